/*
 * Holds the records that the player's progress is copied into before it is written as JSON, and
 * the keys under which its parts are filed. SaveFile is the root: levels lie in one list per mode,
 * props and museum in records of their own. Data comes in from the live game objects through the
 * Take methods and the copying constructors; Give writes a level's record back into the game, and
 * Merge raises a museum seat to the better of two states. Reading a save empties the museum's
 * default parts first, so that what remains afterwards comes from the text.
 */
using System.ComponentModel.DataAnnotations;
using System.Text.Json.Serialization;

namespace Peekarium;

// The player's progress as the cloud keeps it. What an older or newer game has put there under other keys is carried along.
partial class AccountManager
{
    /// <summary>
    /// These texts are written into the save as dictionary keys. A changed text no longer finds
    /// what older saves hold under the former one, while the constants' own names can change
    /// freely.
    /// </summary>
    public const string Level_Decode_Key = "Decode", Level_FindObj_Key = "Findobj", Level_Different_Key = "Different",
        Level_FindHide_Key = "FindHide", Level_LimitTime_Key = "LimitTime", Level_Festival_Key = "Festival";
    public const string Level_FindHideChapter_Key = "FindHideChapter", LimitLevel_PassTime = "LimitLevelPassTime";
    public const string Prop_UnlockMode_Key = "UnlockMode", Prop_Head_Key = "Head", Purchase_SalePackage = "SalePackage",
        Purchase_Newwelfare = "Newwelfare", Purchase_SpecialLevel = "SpecialLevel", Purchase_FirstPurchase = "FirstPurchase";
    public const string Mum_MuseumAvatar_Key = "MuseumAvatar", Mum_MuseumThingsInfos_Key = "MuseumThingsInfos", Mum_MuseumFloorInfos_Key = "MuseumFloorInfos",
        Mum_MuseumUnlockTableSkinList_Key = "MuseumUnlockTableSkinList", Mum_MuseumCurrentTaskID_Key = "MuseumCurrentTaskID";

    public sealed class SaveFile : SavedRecord, IJsonOnDeserializing
    {
        /// <summary>
        /// A new save starts with an empty list for each of the six modes. The lists may be null,
        /// so whoever reads a mode has to expect a missing key as well as a null value.
        /// </summary>
        public Dictionary<string, List<LevelSaveInfo>?> levelSaveInfos = new()
        {
            [Level_Decode_Key] = [],
            [Level_FindObj_Key] = [],
            [Level_Different_Key] = [],
            [Level_FindHide_Key] = [],
            [Level_LimitTime_Key] = [],
            [Level_Festival_Key] = [],
        };
        public PropsInfo propsInfo = new();
        public MuseumInfo museumInfo = new();
        public Dictionary<string, List<int>?> intDic = new() { [Level_FindHideChapter_Key] = [] };
        public Dictionary<string, List<string>?> stringDic = [];
        public Dictionary<string, List<double>?> doubleDic = [];

        /// <summary>
        /// A text without museumInfo leaves the initializer's object in place, and the callback of
        /// MuseumInfo doesn't run for it. Its default parts are cleared here, or they would pass
        /// for saved ones.
        /// </summary>
        void IJsonOnDeserializing.OnDeserializing() => museumInfo.keyToJsonDic.Clear();
    }

    public sealed class LevelSaveInfo : SavedRecord
    {
        public string levelName = "";
        public bool unlockLevel;
        public bool passLevel;
        /// <summary>
        /// Zero to three stars. The attribute declares the range, but an assignment doesn't enforce
        /// it: Take copies the number as it comes.
        /// </summary>
        [Range(0, 3)] public int starCount;
        public bool packageAcquired;
        /// <summary>Of riddles and festival levels.</summary>
        public List<string> unlockTips = [];

        /// <summary>
        /// The serializer creates the record through this constructor and fills the members
        /// afterwards; the parameter of the other one matches no member.
        /// </summary>
        public LevelSaveInfo() { }

        public LevelSaveInfo(NormalLevelInfo info)
        {
            Take(info);
            // Runs after Take, which looks after the tips of a DecodeLevelInfo. The spread makes a
            // list of its own, so tips unlocked later in the game don't change the record.
            if (info is SceneLevelInfo scene) unlockTips = [.. scene.unlockTips];
        }

        /// <summary>
        /// Overwrites and doesn't merge: a record with 3 stars that takes a level with 1 star ends
        /// with 1. Whoever wants the better of two has to compare before the call.
        /// </summary>
        public void Take(NormalLevelInfo info)
        {
            (levelName, unlockLevel, passLevel, starCount, packageAcquired) = (info.levelName, info.unlockLevel, info.passLevel, info.starCount, info.packageAcquired);
            if (info is DecodeLevelInfo riddle) unlockTips = [.. riddle.unlockTips];
        }

        /// <summary>The level is known by the head of its name, and keeps its own.</summary>
        public void Give(NormalLevelInfo info)
        {
            (info.unlockLevel, info.passLevel, info.starCount, info.packageAcquired) = (unlockLevel, passLevel, starCount, packageAcquired);
            if (info is DecodeLevelInfo riddle) riddle.unlockTips = [.. unlockTips];
        }
    }

    public sealed class PropsInfo : SavedRecord
    {
        /// <summary>Counts by the prop's id.</summary>
        public Dictionary<string, int> normalProps = [];
        public Dictionary<string, BigNum> bigNumProps = [];
        /// <summary>A pet's id by its place.</summary>
        public Dictionary<string, int> pets = [];
        public Dictionary<string, List<int>?> intDic = [];
        public Dictionary<string, List<string>?> stringDic = [];
        public Dictionary<string, List<double>?> doubleDic = [];
    }

    /// <summary>
    /// JSON within JSON: each part is written to a text first, and that text is a plain string in
    /// the save. The defaults are valid texts of the matching shape, such as "[]" for a list and
    /// "{}" for a dictionary, so a new save can be parsed part by part.
    /// </summary>
    public sealed class MuseumInfo : SavedRecord, IJsonOnDeserializing
    {
        /// <summary>The museum's parts, each a JSON text of its own.</summary>
        public Dictionary<string, string?> keyToJsonDic = new()
        {
            [Mum_MuseumAvatar_Key] = Json.Write(new MuseumAvatar(), ProgressJson.Of<MuseumAvatar>()),
            [Mum_MuseumThingsInfos_Key] = "[]",
            [Mum_MuseumFloorInfos_Key] = "[]",
            [Mum_MuseumUnlockTableSkinList_Key] = "{}",
            [Mum_MuseumCurrentTaskID_Key] = "0",
        };
        public Dictionary<string, List<int>?> intDic = [];
        public Dictionary<string, List<string>?> stringDic = [];
        public Dictionary<string, List<double>?> doubleDic = [];

        // A save that lacks a part says nothing about it.
        void IJsonOnDeserializing.OnDeserializing() => keyToJsonDic.Clear();
    }

    /// <summary>The museum's staff.</summary>
    public sealed class MuseumAvatar : SavedRecord
    {
        public Dictionary<string, int> avatarPairs = [];
        public string? freeGetDT;
        public int adGetCount;
        public int allGetCount;
        public string? adRefreshDT;
        public int AdFreshDays;

        /// <summary>
        /// The dictionary is assigned here and not copied, unlike the tips of a level, so treat it
        /// as shared with the source. Returning the record lets it be created, filled and written
        /// in one expression.
        /// </summary>
        public MuseumAvatar Take(MuseumAvatarSaveData savaData)
        {
            (avatarPairs, freeGetDT, adGetCount, allGetCount, adRefreshDT, AdFreshDays) =
            (savaData.avatarPairs, savaData.freeGetDT, savaData.adGetCount, savaData.allGetCount, savaData.adRefreshDT, savaData.AdFreshDays);
            return this;
        }
    }

    public sealed class FloorSaveData : SavedRecord
    {
        public int id;
        public bool unlock;
        public List<TableSaveData> frameInfos = [];
        public List<TableSaveData> tableInfos = [];
    }

    /// <summary>A seat of the museum.</summary>
    public sealed class TableSaveData : SavedRecord
    {
        public int id;
        public int stage;
        public int level;
        public bool unlock;

        public TableSaveData() { }
        public TableSaveData(TableInfo info) => (id, stage, level, unlock) = (info.id, info.stage, info.level, info.unlock);

        /// <summary>Becomes the better of the two.</summary>
        public void Merge(TableInfo info)
        {
            // Each value is compared by itself, so the result can be a mix that neither side had:
            // stage 2, level 5, locked and stage 3, level 1, unlocked become stage 3, level 5,
            // unlocked. A seat with another id changes nothing.
            if (info.id == id) (stage, level, unlock) = (Math.Max(stage, info.stage), Math.Max(level, info.level), unlock || info.unlock);
        }
    }
}
