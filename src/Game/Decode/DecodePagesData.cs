namespace Peekarium;

/// <summary>A scene as the player left it: clips, pages and scroll.</summary>
public sealed class DecodePagesData : IJsonRecord
{
    public DecodeScrollData? scrollData;
    public List<DecodePageData> pageDatas = [];
    public List<DecodeClipData> clipDatas = [];

    /// <summary>What a file holds, be it only the list of clips; none when it can't be read.</summary>
    public static DecodePagesData? Read(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            var json = ExactJson.Parse(text);
            return json is List<object?> clips ? new() { clipDatas = clips.ConvertAll(JsonMembers.Read<DecodeClipData>) } : JsonMembers.Read<DecodePagesData>(json);
        }
        catch (FormatException e)
        {
            Stage.Now.Log(LogKind.Error, $"The saved scene can't be read: {e.Message}");
            return null;
        }
    }

    public override string ToString() => ExactJson.Write(JsonMembers.Write(this));

    /// <summary>The form for a scene of one page: its clips alone.</summary>
    public string ClipsOnly() => ExactJson.Write(clipDatas.ConvertAll<object?>(JsonMembers.Write));

    public JsonMembers Members(JsonMembers json) => json.One(ref scrollData, optional: true).List(ref pageDatas).List(ref clipDatas);
}

public sealed class DecodeScrollData : IJsonRecord
{
    /// <summary>None in a picture to mend.</summary>
    public Vector2? curPos;
    public bool active;

    public JsonMembers Members(JsonMembers json) => json.PairIfAny(ref curPos).Bool(ref active);
}

public sealed class DecodePageData : IJsonRecord
{
    public int id;
    public Vector2 pos;
    public float scale = 1, alpha = 1;
    public bool isActive = true;
    /// <summary>Its clips have not heard yet that the player has come or gone.</summary>
    public bool changes;

    public JsonMembers Members(JsonMembers json)
    {
        json.Int(ref id).Pair(ref pos).Real(ref scale).Real(ref alpha).Bool(ref isActive);
        return json.Reading || changes ? json.Bool(ref changes, optional: true) : json;
    }
}

public sealed class DecodeClipData : IJsonRecord
{
    /// <summary>The id of its trigger.</summary>
    public int kwID;
    public int logicID, stateValue;
    public bool active = true;
    /// <summary>1 the clip takes hits, 2 it does not, 0 as the level says.</summary>
    public int imgRaycast;
    public Color color = Color.White;
    public Vector2 pos;
    public Vector3 rot, scale = Vector3.One;
    public List<AnimationInfo> animInfos = [];
    /// <summary>Only goals say whether they are found.</summary>
    public bool? found;

    public JsonMembers Members(JsonMembers json)
    {
        json.Int(ref kwID).Int(ref logicID).Int(ref stateValue).Bool(ref active).Int(ref imgRaycast)
            .Tint(ref color).Pair(ref pos).Vector(ref rot).Vector(ref scale).List(ref animInfos);
        if (json.Reading ? !json.Knows(nameof(found)) : found is null) return json;
        var known = found is true;
        json.Bool(ref known, nameof(found));
        found = known;
        return json;
    }
}

/// <summary>Whether an animation goes on when the player comes back.</summary>
public sealed class AnimationInfo : IJsonRecord
{
    public int animID;
    public bool autoPlay;
    /// <summary>The trigger that was to appear at its end: it does when the player comes back.</summary>
    public int callItemID;

    public JsonMembers Members(JsonMembers json)
    {
        json.Int(ref animID).Bool(ref autoPlay);
        return json.Reading || callItemID > 0 ? json.Int(ref callItemID, optional: true) : json;
    }
}
