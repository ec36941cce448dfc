namespace Peekarium;

/// <summary>Everything countable that the player owns. The only code that writes a count.</summary>
public static class PropsHelper
{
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

    public static List<PropConfig> PropConfigs => [];
    public static PropConfig? GetPropConfig(int propId) => null;
    public static List<int> GetAllUnlockedPetIDs() => [];

    public static int GetProp(int propId) => 0;
    public static int GetProp_Glass() => GetProp(PropID_Glass);
    public static int GetProp_Timer() => GetProp(PropID_Timer);
    public static int GetProp_Scanner() => GetProp(PropID_Scanner);
    public static int GetProp_PetCoin() => GetProp(PropID_PetCoin);
    public static int GetProp_PetNormalTicket() => GetProp(PropID_PetNormalTicket);
    public static int GetProp_PetAdvenceTicket() => GetProp(PropID_PetAdvenceTicket);
    public static int GetProp_Pet2Food(int foodID) => GetProp(foodID);
    public static BigNum GetProp_BigNum(int propId) => default;
    public static BigNum GetProp_MuseumCoin() => GetProp_BigNum(PropID_MuseumCoin);

    public static void SetProp(int propId, int quantity) { }
    public static void SetProp_BigNum(int propId, BigNum bigNum) { }
    public static int ChangeProp(int propId, int quantity, bool force = false) => 0;
    public static void ChangeProp_Glass(int quantity, bool force = false) { }
    public static void ChangeProp_Timer(int quantity, bool force = false) { }
    public static void ChangeProp_Scanner(int quantity, bool force = false) { }
    public static void ChangeProp_PetCoin(int quantity, bool force = false) { }
    public static void ChangeProp_PetNormalTicket(int quantity, bool force = false) { }
    public static void ChangeProp_PetAdvenceTicket(int quantity, bool force = false) { }
    public static int ChangeProp_Pet2Food(int id, int quanity, bool force = false) => 0;

    public static BigNum AddProp(int propId, BigNum quantity, bool force = false) => default;
    public static BigNum RemoveProp(int propId, BigNum quantity) => default;
    public static void AddProp_MuseumCoin(BigNum quantity, bool force = false) { }
    public static BigNum AddProp_MuseumCoin(int second, bool force = false) => default;
    public static void RemoveProp_MuseumCoin(BigNum quantity) { }

    public static void AcquirePropByID(int id, int num, string key, string key_sub, int position) { }
    public static void AcquirePropByID(int id, BigNum num, string key, string key_sub, int position) { }
    public static void ConsumePropByID(int id, int num, string key, string key_sub, int position) { }
    public static void ConsumePropByID(int id, BigNum num, string key, string key_sub, int position) { }

    /// <summary>Credits, then shows the reward window.</summary>
    public static void AcquireProp(int glassQuantity, int timerQuantity = 0, int petCoinQuantity = 0, BigNum? musemuQuantity = null, Action? closeCallback = null, int scannerQuantity = 0, string titleStr = "") { }

    /// <summary>Shows the reward window for what is credited already.</summary>
    public static void ShowAcquirePropWindow(List<AcquirePropInfo> infos, Action? closeCallback = null, string titleStr = "") { }

    public static void ReadConfig() { }
}
