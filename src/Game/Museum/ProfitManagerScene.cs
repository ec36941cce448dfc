namespace Peekarium;

// What lives on the floors, and how cards, windows and tutorials reach it.
partial class ProfitManager
{
    readonly Dictionary<int, FloorVisitorDisplay> allFloorProfits = [];

    /// <summary>The balance on the screen, which coins fly to.</summary>
    public Node? CoinSolt { get; private set; }

    /// <summary>Coins can be picked up.</summary>
    public bool CanSelectCoin { get; private set; } = true;

    /// <summary>A museum tutorial runs.</summary>
    public bool IsTutorial { get; private set; }
    /// <summary>Where it lets the player pick up coins.</summary>
    public bool TutorialCanSelCoin { get; set; }

    public void TutorialBegin() => IsTutorial = true;
    public void TutorialEnd() => IsTutorial = false;

    /// <summary>The player has picked up the coin, or all of them, that the tutorial waits for.</summary>
    public bool TutorialSelectNext { get; set; }
    /// <summary>What the tutorial's hand points at.</summary>
    public Node? TutorialCoinTran { get; set; }

    /// <summary>Lets coins rain onto a hall, for the tutorial.</summary>
    public void BrustCoin(HallLayers hall) { }

    /// <summary>Brings a floor to life, or up to date.</summary>
    public void AddShowFloor(Visitor_FloorInfo foorInfo)
    {
        MuseumRect.I.SetMuseumProductAll();
        if (!allFloorProfits.TryGetValue(foorInfo.id, out var floor)) allFloorProfits[foorInfo.id] = floor = new();
        floor.UpdateVisitorDisplay(foorInfo, changeEventRate: false);
    }

    public void RemoveShowFloor(Visitor_FloorInfo foorInfo) => allFloorProfits.Remove(foorInfo.id);

    /// <summary>The museum is left, or its halls are decorated.</summary>
    public void HideAllFloor()
    {
        RefreshProfitSaveData(updateOffline);
        isFrist = true;
    }

    /// <summary>All income goes on at the events' new rate.</summary>
    public void ChangeAllFloorEventRate()
    {
        foreach (var floor in allFloorProfits.Values) floor.ChangeEventRate();
    }

    public void UserCanSelectCoin(bool value) => CanSelectCoin = value;

    /// <summary>Lets a coin fly from a point of the screen to the balance; what it is worth is paid once, when it lands or when the game goes before.</summary>
    public void FlyCoin(Vector2 from, Action? landed = null) => landed?.Invoke();

    /// <summary>The flash over a seat that was opened or has risen; an event's has a number that rises from it.</summary>
    public void PlayLevelUp(Node seat, TableType type, bool showNum) { }

    /// <summary>Flashes come slowly again after a row of quick ones.</summary>
    public void ResetEffect() { }

    /// <summary>A figure of the floors: "floor_unlock", "Stage", "Dog", "qiqiu".</summary>
    public Figure? PopFloorArmature(string name) => null;
    public void PushFloorArmature(string name, Figure figure) { }

    void StepScene(float seconds) { }
}
