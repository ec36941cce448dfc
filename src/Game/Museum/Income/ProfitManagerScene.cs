namespace Peekarium;

// What lives on the floors, and how cards, windows and tutorials reach it.
partial class ProfitManager
{
    const float CoinSoundEach = 1;

    readonly Dictionary<int, FloorVisitorDisplay> allFloorProfits = [];
    readonly List<Node> floorCGS = [];
    readonly Strolls staff = new("Staff", 3, Avatar2Helper.GetWorkingAvatarIDList, Avatar2Helper.Stroll);
    readonly Strolls pets = PetStrolls.Make();
    float coinSoundTimmer = CoinSoundEach;

    /// <summary>The balance on the screen, which coins fly to.</summary>
    public Node? CoinSolt { get; private set; }

    /// <summary>Coins can be picked up.</summary>
    public bool CanSelectCoin { get; private set; } = true;

    /// <summary>Brings a floor to life, or up to date.</summary>
    public void AddShowFloor(Visitor_FloorInfo foorInfo)
    {
        MuseumRect.I.SetMuseumProductAll();
        if (!allFloorProfits.TryGetValue(foorInfo.id, out var floor)) floor = new();
        floor.UpdateVisitorDisplay(foorInfo, changeEventRate: false);
        floor.Showing = true;
        allFloorProfits[foorInfo.id] = floor;
    }

    public void ForgetFloors()
    {
        foreach (var floor in allFloorProfits.Values) floor.Remove();
        allFloorProfits.Clear();
        floorCGS.RemoveAll(static card => card is FloorItem);
    }

    /// <summary>The life of a floor that has been shown.</summary>
    public FloorVisitorDisplay? Floor(int id) => allFloorProfits.GetValueOrDefault(id);

    /// <summary>The museum is left.</summary>
    public void HideAllFloor()
    {
        foreach (var floor in allFloorProfits.Values) floor.Showing = false;
        RefreshProfitSaveData(updateOffline);
        isFrist = true;
    }

    /// <summary>All income goes on at the events' new rate.</summary>
    public void ChangeAllFloorEventRate()
    {
        foreach (var floor in allFloorProfits.Values) floor.ChangeEventRate();
    }

    /// <summary>Where coins lie.</summary>
    internal IEnumerable<Node> Coins => allFloorProfits.Values.Select(static floor => floor.Coins);

    public void UserCanSelectCoin(bool value) => CanSelectCoin = value;

    /// <summary>A card, or the roof, that is drawn only where it can be seen.</summary>
    public void AddFloorCanvaGroup(Node card) => floorCGS.Add(card);

    void StepScene(float seconds)
    {
        foreach (var floor in allFloorProfits.Values) floor.Step(seconds);
        pets.Step(seconds, allFloorProfits.Values);
        SweepRain();
        foreach (var floor in allFloorProfits.Values) floor.Showing = floor.InView;
        if (ABTest_022.ContainNewAvatar()) staff.Step(seconds, allFloorProfits.Values);
        foreach (var card in floorCGS) card.Alpha = InView(card) ? 1 : 0;
        coinSoundTimmer += seconds;
    }

    /// <summary>Whether any of it lies in the list that it stands in.</summary>
    internal static bool InView(Node node)
    {
        var (low, high) = Reach(node);
        var (bottom, top) = node.Above<ScrollView>()?.Viewport is { } view ? Reach(view) : (0, Stage.Now.Screen.Y);
        return high >= bottom && low <= top;

        static (float Low, float High) Reach(Node node)
        {
            var (corner, size) = node.Rectangle;
            return (node.LocalToScreen(corner).Y, node.LocalToScreen(corner + size).Y);
        }
    }

    /// <summary>Lets a coin fly from a point of the screen to the balance. What it brings is the player's once, also when nobody sees it land.</summary>
    /// <param name="purse">Takes the balance's place where a window hides it.</param>
    public void FlyCoin(Vector2 from, Action landed, Node? purse = null)
    {
        if (CoinSolt is { ActiveInTree: true } balance && !Stage.Now.Ending)
        {
            purse?.ScreenPosition = balance.ScreenPosition;
            (purse ?? balance).Add(new Coin_Particle(Land)).Play(from);
        }
        else
        {
            landed();
        }

        void Land()
        {
            landed();
            if (coinSoundTimmer < CoinSoundEach) return;
            coinSoundTimmer = 0;
            AudioManager.I.PlaySound("museum_coin");
        }
    }

    /// <summary>Lets a handful of coins fly. The first brings what they are worth.</summary>
    public void FlyCoins(Vector2 from, Action landed, Node? purse = null)
    {
        const int Handful = 10;
        for (var i = 0; i < Handful; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * Stage.Now.Random.NextSingle());
            FlyCoin(from + 190 * Stage.Now.Random.NextSingle() * new Vector2(cos, sin), i == 0 ? landed : static () => { }, purse);
        }
    }

    /// <summary>A coin of a floor is picked up.</summary>
    /// <param name="landed">Takes it out of the save in which it stood until then.</param>
    internal void PayCoin(Visitor_Coin coin, Action landed)
    {
        var profit = coin.Profit;
        FlyCoin(coin.ScreenPosition, () =>
        {
            AddCoin(profit);
            landed();
            Saves.WriteMuseumProfitSaveData();
        });
        coin.Destroy();
    }
}
