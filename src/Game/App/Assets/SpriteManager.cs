namespace Peekarium;

/// <summary>Small pictures that many windows share, by name or by number. One that an atlas doesn't hold is null.</summary>
public sealed class SpriteManager() : Node("SpriteManager")
{
    const string Heads = "Sprites/Atlas/HeadsAtlas", GrayHeads = "Sprites/Atlas/GrayHeadsAtlas", LevelHeads = "Sprites/Atlas/LevelHeadAtlas",
        DecodeItems = "Sprites/Atlas/DecodeItemAtlas", RankBackgrounds = "Sprites/Atlas/RankItemBackgroundAtlas",
        PetTitles = "Sprites/Atlas/PetTitleAtlas", PetBalls = "Sprites/Atlas/PetBallAtlas";

    static readonly string[] corners = ["LB", "LT", "RB", "RT"];

    public static SpriteManager I => Stage.Now.One<SpriteManager>();

    /// <summary>Behind a goal whose item isn't known yet.</summary>
    public Sprite? m_DecodeUnkownBg => Resources.Sprite("goal_unknown");
    public Sprite? GetStar_1(bool active) => Resources.Sprite(active ? "star" : "star-off");

    public int HeadCount => Count(Heads);
    public int LevelHeadCount => Count(LevelHeads);

    public Sprite? GetHead(string name, bool gray = false) => Find(gray ? GrayHeads : Heads, name);
    public Sprite? GetHead(int index, bool gray = false) => index >= 0 && index < HeadCount ? GetHead($"ic_avatar_{index + 1}", gray) : null;
    public Sprite? GetLevelHead(int index) => index >= 0 && index < LevelHeadCount ? Find(LevelHeads, $"pic_lv{index + 1}") : null;
    public Sprite? GetDecodeItemBG(int index) => index >= 1 ? Find(DecodeItems, $"play_ring_{index}") : null;
    public Sprite? GetDecodeItemUnCompleteBG(bool normal) => Find(DecodeItems, normal ? "play_ring_4" : "play_ring_0");
    public Sprite? GetRankBG(int index) => index >= 0 && index < Count(RankBackgrounds) ? Find(RankBackgrounds, $"ic_leaderboard_badge_{index}") : null;
    public Sprite? GetAcquirePetTitleBG(int quality) => quality >= 1 && quality <= Count(PetTitles) ? Find(PetTitles, $"pop_pet_title_{quality}") : null;
    public Sprite? GetAcquirePetBall(int quality) => quality >= 1 && quality <= Count(PetBalls) ? Find(PetBalls, $"ic_ball_{quality}") : null;

    public Sprite? GetPetAvatar(string name) => Find("Sprites/Atlas/PetAvatarAtlas_2", name);
    public Sprite? GetPetHead(string name) => Find("Sprites/Atlas/PetHeadAtlas", name);
    public Sprite? GetRankGiftSprite(string name) => Find("Sprites/Atlas/RankGiftAtlas", name);
    public Sprite? GetPropIcon(string name) => Find("Sprites/Atlas/PropIconAtlas", name);
    public Sprite? GetPropDisplay(string name) => Find("Sprites/Atlas/PropDisplayAtlas", name);
    public Sprite? GetPropIcon(int prop) => GetPropIcon(PropsHelper.GetPropConfig(prop)?.propIcon ?? "");
    public Sprite? GetPropDisplay(int prop) => GetPropDisplay(PropsHelper.GetPropConfig(prop)?.propBareIcon ?? "");
    public Sprite? GetPet2_PetIcon(string name) => Find("Atlas/Pet2_PetIconAtlas", name);
    public Sprite? GetPet2_PetQualityIcon(string name) => Find("Atlas/Pet2_PetQualityBGAtlas", name);
    public Sprite? GetPet2_FoodIcon(string name) => Find("Atlas/Pet2_FoodAtlas", name);
    public Sprite? GetAvatar2_QualityIcon(string name) => Find("Atlas/Avatar2_QualityAtlas", name);

    /// <summary>The four corners of a level's picture; only two levels have them.</summary>
    public List<Sprite?>? GetLevelSlice(string? levelNameHead) =>
        levelNameHead is "06" or "13" ? [.. corners.Select(corner => Find("Sprites/Atlas/LevelSliceAtlas", $"Decodelevel{levelNameHead}_{corner}"))] : null;

    static int Count(string atlas) => Resources.Atlas(atlas).Count;
    static Sprite? Find(string atlas, string name) => Resources.Sprite($"{atlas}/{name}");
}
