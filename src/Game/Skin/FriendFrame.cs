namespace Peekarium;

/// <summary>The frame of a pop-up with what stands on its upper edge: its friend, its name on a ribbon, and the way out.</summary>
public sealed class FriendFrame : Node
{
    public FriendFrame(string name, string friend, float width, float height, string? title = null, float ribbon = 620) : base(name)
    {
        Size = new(width, height);
        Friend = Add(new Friend("friend", friend, 320) { Anchor = new(0.5f, 1), Y = 52 });
        Add(new PopupFrame("frame", width, height));
        Title = Add(new Title("m_TitleText", title, ribbon));
        Close = Add(new CloseButton("m_CloseBtn"));
    }

    /// <summary>Where the window's parts have names of their own; "titleImg/Text" puts the title into a part.</summary>
    public string TitleName
    {
        init
        {
            var names = value.Split('/');
            Title.Name = names[^1];
            if (names.Length > 1) Add(new Node(names[0]) { Anchor = new(0.5f, 1) }).Add(Title);
        }
    }

    public string CloseName { init => Close.Name = value; }

    public Friend Friend { get; }
    public Label Title { get; }
    public CloseButton Close { get; }
}
