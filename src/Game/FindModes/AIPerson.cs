namespace Peekarium;

/// <summary>Somebody who plays a duel: the player with the number 0, or an opponent.</summary>
public sealed class AIPerson(DifferentAI? aiCore, int id, bool isPlayer)
{
    public int id = id;
    public bool isPlayer = isPlayer;
    /// <summary>None for the player.</summary>
    public DifferentAI? aiCore = aiCore;
    public int star = 3;
    public int score;
    /// <summary>In this round.</summary>
    public int foundItemCount;

    public string Name => aiCore?.aiName ?? ConfigurationManager.I.props.currentName;
    public Sprite? Face => aiCore is { head: var head } ? SpriteManager.I.GetHead(head) : SpriteManager.I.GetHead(ConfigurationManager.I.props.currentHeadIndex);
}

/// <summary>Who an opponent is, and what he will find when.</summary>
public sealed class DifferentAI
{
    public string aiName = "unknown";
    public string head = "defualt";
    public List<DifferentAIClip> clips_1 = [], clips_2 = [], clips_3 = [];

    /// <param name="round">From 0.</param>
    public List<DifferentAIClip> Clips(int round) => round switch { 1 => clips_2, 2 => clips_3, _ => clips_1 };
}

/// <summary>So many seconds after the last find there are so many.</summary>
public sealed class DifferentAIClip(float time, int count)
{
    public float time = time;
    public int count = count;
}
