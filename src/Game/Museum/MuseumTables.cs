/*
 * Serves the museum's tables from one shared store, `museumTables`, keyed by table name. A
 * property names its table and asks `Table`, which reads it from the resources on a miss and hands
 * out the stored list from then on. The `ABTest_022` switches are asked at each access; they
 * choose a table's name or put an empty list in its place. `ReadMuseumConfig` and
 * `ReadMuseumTaskConfig` read nothing themselves: they drop stored lists, so that the next access
 * reads.
 */
namespace Peekarium;

// The museum's tables. Each is read when it is first needed.
partial class ConfigurationManager
{
    /// <summary>
    /// Holds lists of differing row types as `object`; `Table` casts them back.
    /// </summary>
    readonly Dictionary<string, object> museumTables = [];

    public List<WebMuseumConfig> webMuseumConfig => Table<WebMuseumConfig>("WebMuseumConfig");
    public List<WebMuseumThingsConfig> webMuseumThingsConfig => Table<WebMuseumThingsConfig>("WebMuseumThingsConfig");
    public List<WebMuseumTableUnlockConfig> webMuseumTableUnlockConfig => Table<WebMuseumTableUnlockConfig>("WebMuseumTableUnlockConfig");
    public List<WebMuseumBasicOutputConfig> webMuseumBasicOutputConfig => Table<WebMuseumBasicOutputConfig>("WebMuseumBasicOutputConfig");
    public List<WebMuseumThingsGroupConfig> webMuseumThingsGroupConfig => Table<WebMuseumThingsGroupConfig>("WebMuseumThingsGroupConfig");
    public List<AvatarConfig> museumAvatarConfig => Table<AvatarConfig>("MuseumAvatarConfig");
    public List<AvatarSkillTypeConfig> museumAvatarSkillTypeConfigs => Table<AvatarSkillTypeConfig>("MuseumAvatarSkillTypeConfig");
    public List<AvatarDataConfigs> museumAvatarDataConfigs => Table<AvatarDataConfigs>("MuseumAvatarDataConfig");
    /// <summary>
    /// Both variants have keys of their own in the store, so if the switch turns, the next access
    /// gets the other list without any clearing.
    /// </summary>
    public List<AvatarSkillDataConfig> museumAvatarSkillDataConfigs => Table<AvatarSkillDataConfig>(ABTest_022.ContainNewAvatar() ? "MuseumAvatarSkillDataConfig_2" : "MuseumAvatarSkillDataConfig");
    public List<AvatarPool> museumAvatarPoolConfigs => Table<AvatarPool>("MuseumAvatarPoolDataConfig");
    public List<AvatarPoolLimit> museumAvatarPoolLimitConfigs => Table<AvatarPoolLimit>("MuseumAvatarPoolLimitDataConfig");
    public List<VisitorConfig> museumVisitorConfigs => Table<VisitorConfig>("MuseumVisitorDataConfig");
    public List<MuseumPetDataConfig> MuseumPetDataConfigs => Table<MuseumPetDataConfig>("MuseumPetDataConfig");
    public List<MuseumPetPoolDataConfig> MuseumPetPoolDataConfigs => Table<MuseumPetPoolDataConfig>("MuseumPetPoolDataConfig");
    public List<MuseumEventConfig> museumEventConfig => Table<MuseumEventConfig>("MuseumEventConfig");
    public List<MuseumEventPoolConfig> museumEventPoolConfig => Table<MuseumEventPoolConfig>("MuseumEventPoolConfig");
    public List<MuseumAppearanceConfig> museumAppearanceConfig => Table<MuseumAppearanceConfig>("MuseumAppearanceConfig");
    public List<MuseumTaskConfig> museumTaskConfig => Table<MuseumTaskConfig>(TaskTable);
    public List<MuseumPetMoodConfig> musuemPetMoodConfigList => Table<MuseumPetMoodConfig>("MuseumPetMoodConfig");
    public List<MuseumPetDialogConfig> museumPetDialogConfigList => Table<MuseumPetDialogConfig>("MuseumPetDialogConfig");
    // The second generation: empty while its switch is off.
    public List<Pet2_PetConfig> pet2_PetConfigs => ABTest_022.ContainNewPet() ? Table<Pet2_PetConfig>("Pet2_PetConfig") : [];
    /// <summary>
    /// While the switch is off, each access makes a new empty list, so lookups find nothing and
    /// whatever is added to it is lost.
    /// </summary>
    public List<Pet2_FoodConfig> pet2_FoodConfigs => ABTest_022.ContainNewPet() ? Table<Pet2_FoodConfig>("Pet2_FoodConfig") : [];
    public List<Pet2_GashaponConfig> pet2_GashaponConfigs => ABTest_022.ContainNewPet() ? Table<Pet2_GashaponConfig>("Pet2_GashaponConfig") : [];
    /// <summary>
    /// Hangs on the avatar switch, not on the pet switch of the three tables above.
    /// </summary>
    public List<Avatar2Config> avatar2Configs => ABTest_022.ContainNewAvatar() ? Table<Avatar2Config>("MuseumAvatarDataConfig_2") : [];

    /// <summary>What lives in the halls.</summary>
    public List<HallDetail> HallDetails => Table<HallDetail>("HallDetails");

    static string TaskTable => ABTest_022.ContainNewMuseumTask() ? "MuseumTaskDataConfig_02" : "MuseumTaskDataConfig";

    /// <summary>
    /// The name alone is the key, so a name must be asked for with one `T`; a second row type would
    /// fail in the cast. A null result counts as not stored and is read again at the next access.
    /// </summary>
    List<T> Table<T>(string name) => (List<T>)(museumTables.GetValueOrDefault(name) ?? (museumTables[name] = ReadResourcesCfg<List<T>>(name, "Json/")));

    /// <summary>All tables are read anew.</summary>
    public void ReadMuseumConfig()
    {
        // Lists that were handed out before stay as they were, so a caller that kept one must ask
        // its property again.
        museumTables.Clear();
        levelsOfSeats = null!;
    }

    /// <summary>
    /// Drops the one task table that the switch names at this moment; the other variant, if it was
    /// read, stays stored.
    /// </summary>
    public void ReadMuseumTaskConfig() => museumTables.Remove(TaskTable);
}
