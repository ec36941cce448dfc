namespace Peekarium;

/// <summary>What the prop reward window shows, one after another.</summary>
public sealed record AcquireContextData : BaseWindowContextData
{
    public Queue<(int PropID, int Quantity)> Items = new();
    public Queue<(int PropID, BigNum? Quantity)> BigNumItems = new();
    public Action? CloseCallback;
    public string titleStr = "";

    public void AddItems(int propID, int quantity) => Items.Enqueue((propID, quantity));
    public void AddItems(int propID, BigNum? quantity) => BigNumItems.Enqueue((propID, quantity));
}

/// <summary>One reward that is credited already.</summary>
public sealed class AcquirePropInfo
{
    public int id;
    public bool isBigNum;
    public int num;
    public BigNum bigNum;
}
