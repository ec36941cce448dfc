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

    public void Members(JsonMembers json)
    {
        json.OneIfAny("scrollData", ref scrollData);
        json.List("pageDatas", ref pageDatas);
        json.List("clipDatas", ref clipDatas);
    }
}

public sealed class DecodeScrollData : IJsonRecord
{
    /// <summary>None in a picture to mend.</summary>
    public Vector2? curPos;
    public bool active;

    public void Members(JsonMembers json)
    {
        json.PairIfAny("curPos", ref curPos);
        json.Bool("active", ref active);
    }
}

public sealed class DecodePageData : IJsonRecord
{
    public int id;
    public Vector2 pos;
    public float scale = 1, alpha = 1;
    public bool isActive = true;

    public void Members(JsonMembers json)
    {
        json.Int("id", ref id);
        json.Pair("pos", ref pos);
        json.Real("scale", ref scale);
        json.Real("alpha", ref alpha);
        json.Bool("isActive", ref isActive);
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

    public void Members(JsonMembers json)
    {
        json.Int("kwID", ref kwID);
        json.Int("logicID", ref logicID);
        json.Int("stateValue", ref stateValue);
        json.Bool("active", ref active);
        json.Int("imgRaycast", ref imgRaycast);
        json.Tint("color", ref color);
        json.Pair("pos", ref pos);
        json.Vector("rot", ref rot);
        json.Vector("scale", ref scale);
        json.List("animInfos", ref animInfos);
    }
}

/// <summary>Whether an animation goes on when the player comes back.</summary>
public sealed class AnimationInfo : IJsonRecord
{
    public int animID;
    public bool autoPlay;

    public void Members(JsonMembers json)
    {
        json.Int("animID", ref animID);
        json.Bool("autoPlay", ref autoPlay);
    }
}
