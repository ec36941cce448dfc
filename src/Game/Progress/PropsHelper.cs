/*
 * Stores each prop's count under PropFlagHead plus its id, as an integer or, for huge amounts such
 * as museum coins, as BigNum text. Writes end in SetProp or SetProp_BigNum, which store first and
 * publish afterwards, so listeners read the new count. Above these, the Change, Add and Remove
 * methods work out the balance, and some variants for glass, timer and museum coins also feed
 * usage counters or tasks. The ByID methods add a report, and AcquireProp a reward window. Both
 * forms share one key per id, so a prop must be handled in the same form throughout.
 */
namespace Peekarium;

/// <summary>Everything countable that the player owns. The only code that writes a count.</summary>
public static class PropsHelper
{
    /// <summary>
    /// The ids are part of the storage keys and must match those in the prop table; a changed id
    /// would lose the player's count.
    /// </summary>
    public const int PropID_Timer = 43001;
    public const int PropID_Glass = 43002;
    public const int PropID_PetCoin = 43003;
    public const int PropID_MuseumCoin = 43004;
    public const int PropID_PetNormalTicket = 43005;
    public const int PropID_PetAdvenceTicket = 43006;
    public const int PropID_MuseumTimeCoin = 43007;
    public const int PropID_GlassFragment = 43008;
    public const int PropID_TimerFragment = 43009;
    public const int PropID_Scanner = 43025;

    public const string EventType_AllChange = "Change";
    public const string EventType_GlassChange = "ChangeGlass";
    public const string EventType_ScannerChange = "ChangeScanner";
    public const string EventType_TimerChange = "ChangeTimer";
    public const string EventType_PetFoodChange = "ChangePetFood";
    public const string PropsConfigPath = "Configs/PropDataConfig";
    public const string PropFlagHead = "PropFlagHead";

    /// <summary>
    /// Sent as the type of a report; Spend also puts the minus sign before the value.
    /// </summary>
    const int Gain = 1, Spend = 2;

    public static List<PropConfig> PropConfigs => Stage.Now.One<Memory>().Configs;
    public static PropConfig? GetPropConfig(int propId) => PropConfigs.Find(prop => prop.id == propId);
    /// <summary>
    /// A pet counts as unlocked once its prop count is above 0. The result holds the pet ids of the
    /// rows, not their prop ids.
    /// </summary>
    public static List<int> GetAllUnlockedPetIDs() => [.. from prop in PropConfigs where prop.propType is PropConfig.Pet && GetProp(prop.id) > 0 select prop.petId];

    /// <summary>Never below 0, even where more was spent than there was.</summary>
    public static int GetProp(int propId) => Math.Max(Store.GetInt(PropFlagHead + propId), 0);
    public static int GetProp_Glass() => GetProp(PropID_Glass);
    public static int GetProp_Timer() => GetProp(PropID_Timer);
    public static int GetProp_Scanner() => GetProp(PropID_Scanner);
    public static int GetProp_PetCoin() => GetProp(PropID_PetCoin);
    public static int GetProp_PetNormalTicket() => GetProp(PropID_PetNormalTicket);
    public static int GetProp_PetAdvenceTicket() => GetProp(PropID_PetAdvenceTicket);
    public static int GetProp_Pet2Food(int foodID) => GetProp(foodID);
    public static BigNum GetProp_BigNum(int propId) => BigNum.FromJson(Store.GetText(PropFlagHead + propId));
    public static BigNum GetProp_MuseumCoin() => GetProp_BigNum(PropID_MuseumCoin);

    /// <summary>
    /// Only props with a Change event in Prop.All, the ones levels are played with, send their own
    /// event and the host message; every prop sends the general event at the end.
    /// </summary>
    public static void SetProp(int propId, int quantity)
    {
        Store.SetInt(PropFlagHead + propId, quantity);
        if (Prop.Of(propId)?.Change is { } change)
        {
            PropChangeEvent.Trigger(change);
            // The host gets all such counts at once, in the order of Prop.All, for example
            // "43002:4,43001:2,43025:0". They are read back through GetProp, so a stored -2 goes
            // out as 0.
            KelboAgent.SendMessage(SystemDefine.PropsConsumption, 0, string.Join(',', from prop in Prop.All where prop.Change is not null select $"{prop.Id}:{GetProp(prop.Id)}"));
        }
        PropChangeEvent.Trigger(EventType_AllChange);
    }

    public static void SetProp_BigNum(int propId, BigNum bigNum)
    {
        Store.SetText(PropFlagHead + propId, bigNum.ToJson());
        PropChangeEvent.Trigger(EventType_AllChange);
    }

    /// <summary>Takes one of a prop; who has magnifiers without end needs none. False when there is none to take.</summary>
    public static bool TakeOne(int propId)
    {
        // Endless glass counts only when no counted one is left; then nothing is written and no
        // use is recorded.
        if (GetProp(propId) < 1) return propId is PropID_Glass && Store.Has(SystemDefine.HasInfiniteGlass);
        // Glass and timer take their own methods because these also raise the usage counters and
        // tasks.
        if (propId is PropID_Glass) ChangeProp_Glass(-1);
        else if (propId is PropID_Timer) ChangeProp_Timer(-1);
        else ChangeProp(propId, -1);
        return true;
    }

    /// <summary>Adds to the count, or sets it when forced. Gives the new count, which is below 0 when more was spent than there was.</summary>
    public static int ChangeProp(int propId, int quantity, bool force = false)
    {
        // Adds as long, so a huge gain stops at the integer limit instead of wrapping. Spending 5
        // of 3 stores and returns -2, yet the next change starts from GetProp's 0: adding 4 then
        // gives 4, not 2. A forced negative becomes 0.
        var count = force ? Math.Max(quantity, 0) : (int)Math.Clamp((long)GetProp(propId) + quantity, int.MinValue, int.MaxValue);
        SetProp(propId, count);
        return count;
    }

    public static void ChangeProp_Glass(int quantity, bool force = false)
    {
        // Only a negative quantity is a use, and it is counted in full, whatever the balance was.
        if (quantity < 0) PlayerDataHelper.AddUsedGlassCount(-quantity);
        ChangeProp(PropID_Glass, quantity, force);
    }

    public static void ChangeProp_Timer(int quantity, bool force = false)
    {
        if (quantity < 0) PlayerDataHelper.AddUsedTimerCount(-quantity);
        ChangeProp(PropID_Timer, quantity, force);
    }

    /// <summary>
    /// This and the following methods only change the count; no usage counter or task is touched.
    /// </summary>
    public static void ChangeProp_Scanner(int quantity, bool force = false) => ChangeProp(PropID_Scanner, quantity, force);
    public static void ChangeProp_PetCoin(int quantity, bool force = false) => ChangeProp(PropID_PetCoin, quantity, force);
    public static void ChangeProp_PetNormalTicket(int quantity, bool force = false) => ChangeProp(PropID_PetNormalTicket, quantity, force);
    public static void ChangeProp_PetAdvenceTicket(int quantity, bool force = false) => ChangeProp(PropID_PetAdvenceTicket, quantity, force);
    public static int ChangeProp_Pet2Food(int id, int quanity, bool force = false) => ChangeProp(id, quanity, force);

    public static BigNum AddProp(int propId, BigNum quantity, bool force = false) => Keep(propId, force ? quantity : GetProp_BigNum(propId) + quantity);

    /// <summary>Taking more than there is leaves nothing.</summary>
    public static BigNum RemoveProp(int propId, BigNum quantity)
    {
        var balance = GetProp_BigNum(propId);
        // Taking 4 of 10 leaves 6; taking 10 or 12 gives the default value, so the balance never
        // goes below nothing.
        return Keep(propId, quantity < balance ? balance - quantity : default);
    }

    public static void AddProp_MuseumCoin(BigNum quantity, bool force = false)
    {
        // Must be read before AddProp overwrites the balance. Forced from 50 to 80, the task gets
        // 30; forced to 40, it gets nothing. Without force the start is the default value, so the
        // whole quantity counts as earned.
        var before = force ? GetProp_MuseumCoin() : default;
        AddProp(PropID_MuseumCoin, quantity, force);
        // Of a balance that is set only the rise was earned.
        if (quantity > before) TaskHelper.UpdateTaskProcess(TaskTarget.EarnCoins, (quantity - before).ToJson());
    }

    /// <summary>Adds what all floors of the museum earn in that time.</summary>
    public static BigNum AddProp_MuseumCoin(int second, bool force = false)
    {
        // With force the balance becomes this income instead of growing by it; the full income is
        // returned either way.
        var income = ProfitManager.I.AllFloorsProfitWithTime(second);
        AddProp_MuseumCoin(income, force);
        return income;
    }

    public static void RemoveProp_MuseumCoin(BigNum quantity)
    {
        RemoveProp(PropID_MuseumCoin, quantity);
        TaskHelper.UpdateTaskProcess(TaskTarget.SpendCoins, quantity.ToJson());
    }

    // These four also report the gain or the use, and where it came about.
    public static void AcquirePropByID(int id, int num, string key, string key_sub, int position)
    {
        // Changes the count before reporting, since the report reads the balance left afterwards.
        ChangeProp(id, num);
        Report(Gain, id, num, key, key_sub, position);
    }

    public static void AcquirePropByID(int id, BigNum num, string key, string key_sub, int position)
    {
        // Goes to AddProp directly, so coins credited this way do not advance the EarnCoins task.
        AddProp(id, num);
        Report(Gain, id, num, key, key_sub, position);
    }

    public static void ConsumePropByID(int id, int num, string key, string key_sub, int position)
    {
        // Expects a positive number and negates it here. It goes to ChangeProp directly, so glass
        // or timers spent this way do not raise the usage counters.
        ChangeProp(id, -num);
        Report(Spend, id, num, key, key_sub, position);
    }

    public static void ConsumePropByID(int id, BigNum num, string key, string key_sub, int position)
    {
        RemoveProp(id, num);
        Report(Spend, id, num, key, key_sub, position);
    }

    public static void AcquireProp(int glassQuantity, int timerQuantity = 0, int petCoinQuantity = 0, BigNum? musemuQuantity = null,
        Action? closeCallback = null, int scannerQuantity = 0, string titleStr = "") =>
        AcquireProp([(PropID_Glass, glassQuantity), (PropID_Timer, timerQuantity), (PropID_PetCoin, petCoinQuantity), (PropID_Scanner, scannerQuantity)], musemuQuantity, closeCallback, titleStr);

    /// <summary>Credits, then shows the reward window.</summary>
    public static void AcquireProp(IEnumerable<(int Prop, int Count)> props, BigNum? coins = null, Action? closeCallback = null, string titleStr = "")
    {
        var rewards = new AcquireContextData { CloseCallback = closeCallback, titleStr = titleStr };
        foreach (var (prop, count) in props)
        {
            // Counts of zero or less are neither credited nor shown, which lets the overload above
            // pass all four props regardless.
            if (count <= 0) continue;
            rewards.AddItems(prop, count);
            ChangeProp(prop, count);
        }
        // Null means no coins; any amount given, even nothing, adds its entry to the window.
        if (coins is { } income)
        {
            rewards.AddItems(PropID_MuseumCoin, income);
            AddProp(PropID_MuseumCoin, income);
        }
        // Everything is credited by now, so the reward does not depend on the window or its
        // callback.
        UICenterMasterManager.I.ShowWindow(WindowID_AcquireItem, rewards, unasked: true);
    }

    /// <summary>Shows the reward window for what is credited already.</summary>
    public static void ShowAcquirePropWindow(List<AcquirePropInfo> infos, Action? closeCallback = null, string titleStr = "")
    {
        var rewards = new AcquireContextData { CloseCallback = closeCallback, titleStr = titleStr };
        // The flag tells which of the two amounts of an entry is filled in for display.
        foreach (var info in infos)
            if (info.isBigNum) rewards.AddItems(info.id, info.bigNum);
            else rewards.AddItems(info.id, info.num);
        UICenterMasterManager.I.ShowWindow(WindowID_AcquireItem, rewards, unasked: true);
    }

    /// <summary>Loads the table anew; it is loaded by itself when it is first needed.</summary>
    public static void ReadConfig() => Stage.Now.One<Memory>().Configs = Memory.Load();

    /// <summary>Reports a gain that is credited already, and how many there are now.</summary>
    public static void ReportGain(int propId, int count, string key, string? key_sub) =>
        AdjustHelper.SendPropsDepthReport(Gain, NumberInReports(propId), $"{count}", $"{GetProp(propId)}", key, key_sub, 0);

    /// <summary>Reports that one was used, and how many are left.</summary>
    public static void ReportUse(int propId, string key, string key_sub) => AdjustHelper.SendPropsDepthReport(Spend, NumberInReports(propId), "-1", $"{GetProp(propId)}", key, key_sub, 0);

    /// <summary>
    /// Ids outside Prop.All share "0" with listed props that have no number of their own, such as
    /// the pet coin.
    /// </summary>
    static string NumberInReports(int propId) => Prop.Of(propId)?.Number ?? "0";

    /// <summary>
    /// Returns what it stored, so that AddProp and RemoveProp can hand on the new balance in one
    /// expression.
    /// </summary>
    static BigNum Keep(int propId, BigNum value)
    {
        SetProp_BigNum(propId, value);
        return value;
    }

    static void Report(int type, int id, int num, string key, string key_sub, int position)
    {
        // Marks a glass balance as endless in the text only: 3 left is reported as "3+∞".
        var endless = id is PropID_Glass && Store.Has(SystemDefine.HasInfiniteGlass) ? "+∞" : "";
        Report(type, NumberInReports(id), $"{num}", GetProp(id) + endless, key, key_sub, position);
    }

    /// <summary>
    /// Museum coins are not in Prop.All, so their number "4" is given here.
    /// </summary>
    static void Report(int type, int id, BigNum num, string key, string key_sub, int position) =>
        Report(type, id is PropID_MuseumCoin ? "4" : "0", $"{num}", $"{GetProp_BigNum(id)}", key, key_sub, position);

    /// <summary>
    /// Callers pass the amount without a sign: spending 3 is reported as "-3", gaining 3 as "3".
    /// </summary>
    static void Report(int type, string kind, string value, string balance, string key, string key_sub, int position) =>
        AdjustHelper.SendPropsDepthReport(type, kind, type is Spend ? "-" + value : value, balance, key, key_sub, position);

    sealed class Memory
    {
        /// <summary>
        /// Filled when the Memory is made; ReadConfig swaps in a new list, so a list fetched
        /// earlier keeps the old rows.
        /// </summary>
        public List<PropConfig> Configs = Load();

        /// <summary>
        /// A table that reads as null becomes an empty list, so lookups find nothing instead of
        /// failing.
        /// </summary>
        public static List<PropConfig> Load() => Json.Read(Resources.Text(PropsConfigPath), ProgressJson.Of<List<PropConfig>>()) ?? [];
    }
}
