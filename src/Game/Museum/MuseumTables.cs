namespace Peekarium;

// The museum's tables.
partial class ConfigurationManager
{
    const string MuseumFolder = "Json/";

    public List<WebMuseumConfig> webMuseumConfig { get; private set; } = [];
    public List<WebMuseumThingsConfig> webMuseumThingsConfig { get; private set; } = [];
    public List<WebMuseumTableUnlockConfig> webMuseumTableUnlockConfig { get; private set; } = [];
    /// <summary>Thousands of rows, read when the first is needed.</summary>
    public List<WebMuseumBasicOutputConfig> webMuseumBasicOutputConfig { get => field ??= ReadMuseumTable<WebMuseumBasicOutputConfig>("WebMuseumBasicOutputConfig"); private set; }
    public List<WebMuseumThingsGroupConfig> webMuseumThingsGroupConfig { get; private set; } = [];
    public List<AvatarConfig> museumAvatarConfig { get; private set; } = [];
    public List<AvatarSkillTypeConfig> museumAvatarSkillTypeConfigs { get; private set; } = [];
    public List<AvatarDataConfigs> museumAvatarDataConfigs { get; private set; } = [];
    public List<AvatarSkillDataConfig> museumAvatarSkillDataConfigs { get; private set; } = [];
    public List<AvatarPool> museumAvatarPoolConfigs { get; private set; } = [];
    public List<AvatarPoolLimit> museumAvatarPoolLimitConfigs { get; private set; } = [];
    public List<VisitorConfig> museumVisitorConfigs { get; private set; } = [];
    public List<MuseumPetDataConfig> MuseumPetDataConfigs { get; private set; } = [];
    public List<MuseumPetPoolDataConfig> MuseumPetPoolDataConfigs { get; private set; } = [];
    public List<MuseumEventConfig> museumEventConfig { get; private set; } = [];
    public List<MuseumEventPoolConfig> museumEventPoolConfig { get; private set; } = [];
    public List<MuseumAppearanceConfig> museumAppearanceConfig { get; private set; } = [];
    public List<MuseumTaskConfig> museumTaskConfig { get; private set; } = [];
    public List<MuseumPetMoodConfig> musuemPetMoodConfigList { get; private set; } = [];
    public List<MuseumPetDialogConfig> museumPetDialogConfigList { get; private set; } = [];
    // The second generation: empty while its switch is off.
    public List<Pet2_PetConfig> pet2_PetConfigs { get; private set; } = [];
    public List<Pet2_FoodConfig> pet2_FoodConfigs { get; private set; } = [];
    public List<Pet2_GashaponConfig> pet2_GashaponConfigs { get; private set; } = [];
    public List<Avatar2Config> avatar2Configs { get; private set; } = [];

    /// <summary>What lives in the halls.</summary>
    public List<HallDetail> HallDetails { get; private set; } = [];

    public void ReadMuseumConfig()
    {
        webMuseumConfig = ReadMuseumTable<WebMuseumConfig>("WebMuseumConfig");
        webMuseumThingsConfig = ReadMuseumTable<WebMuseumThingsConfig>("WebMuseumThingsConfig");
        webMuseumTableUnlockConfig = ReadMuseumTable<WebMuseumTableUnlockConfig>("WebMuseumTableUnlockConfig");
        (webMuseumBasicOutputConfig, levelsOfSeats) = (null!, null!);
        webMuseumThingsGroupConfig = ReadMuseumTable<WebMuseumThingsGroupConfig>("WebMuseumThingsGroupConfig");
        museumAvatarConfig = ReadMuseumTable<AvatarConfig>("MuseumAvatarConfig");
        museumAvatarSkillTypeConfigs = ReadMuseumTable<AvatarSkillTypeConfig>("MuseumAvatarSkillTypeConfig");
        museumAvatarDataConfigs = ReadMuseumTable<AvatarDataConfigs>("MuseumAvatarDataConfig");
        museumAvatarSkillDataConfigs = ReadMuseumTable<AvatarSkillDataConfig>(ABTest_022.ContainNewAvatar() ? "MuseumAvatarSkillDataConfig_2" : "MuseumAvatarSkillDataConfig");
        museumAvatarPoolConfigs = ReadMuseumTable<AvatarPool>("MuseumAvatarPoolDataConfig");
        museumAvatarPoolLimitConfigs = ReadMuseumTable<AvatarPoolLimit>("MuseumAvatarPoolLimitDataConfig");
        museumVisitorConfigs = ReadMuseumTable<VisitorConfig>("MuseumVisitorDataConfig");
        MuseumPetDataConfigs = ReadMuseumTable<MuseumPetDataConfig>("MuseumPetDataConfig");
        MuseumPetPoolDataConfigs = ReadMuseumTable<MuseumPetPoolDataConfig>("MuseumPetPoolDataConfig");
        museumEventConfig = ReadMuseumTable<MuseumEventConfig>("MuseumEventConfig");
        museumEventPoolConfig = ReadMuseumTable<MuseumEventPoolConfig>("MuseumEventPoolConfig");
        museumAppearanceConfig = ReadMuseumTable<MuseumAppearanceConfig>("MuseumAppearanceConfig");
        ReadMuseumTaskConfig();
        musuemPetMoodConfigList = ReadMuseumTable<MuseumPetMoodConfig>("MuseumPetMoodConfig");
        HallDetails = ReadMuseumTable<HallDetail>("HallDetails");
        museumPetDialogConfigList = ReadMuseumTable<MuseumPetDialogConfig>("MuseumPetDialogConfig");
        if (ABTest_022.ContainNewPet())
        {
            pet2_PetConfigs = ReadMuseumTable<Pet2_PetConfig>("Pet2_PetConfig");
            pet2_FoodConfigs = ReadMuseumTable<Pet2_FoodConfig>("Pet2_FoodConfig");
            pet2_GashaponConfigs = ReadMuseumTable<Pet2_GashaponConfig>("Pet2_GashaponConfig");
        }
        if (ABTest_022.ContainNewAvatar()) avatar2Configs = ReadMuseumTable<Avatar2Config>("MuseumAvatarDataConfig_2");
    }

    public void ReadMuseumTaskConfig() =>
        museumTaskConfig = ReadMuseumTable<MuseumTaskConfig>(ABTest_022.ContainNewMuseumTask() ? "MuseumTaskDataConfig_02" : "MuseumTaskDataConfig");

    static List<T> ReadMuseumTable<T>(string name) => ReadResourcesCfg<List<T>>(name, MuseumFolder);
}
