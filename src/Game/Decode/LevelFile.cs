namespace Peekarium;

/// <summary>A scene as its level file holds it: one page, or several on a common content that may scroll.</summary>
/// <remarks>The records become the scene's own and change as it is played; each building reads the file anew.</remarks>
public sealed class LevelFile
{
    /// <summary>None where the file has no scroll.</summary>
    public TheScrollInfo? scrollInfo;
    public List<LevelPage> pages = [];

    /// <summary>Whether pages have places of their own, or the one page is the file.</summary>
    public bool MultiPage => pages.Count != 1 || pages[0].pageInfo is not null;

    /// <summary>The level, or none with a line in the log when the text can't be read.</summary>
    public static LevelFile? Read(string? text)
    {
        try { return Parse(text ?? ""); }
        catch (FormatException e)
        {
            Stage.Now.Log(LogKind.Error, $"The level can't be read: {e.Message}");
            return null;
        }
    }

    /// <exception cref="FormatException">Says what is wrong, and where.</exception>
    public static LevelFile Parse(string text)
    {
        var json = ExactJson.Parse(text);
        if (json is not OrderedDictionary<string, object?> file) return new() { pages = Pages(json) };
        if (file.ContainsKey("mainWidth"))
        {
            file.Remove("pageInfo");
            return new() { pages = [JsonMembers.Read<LevelPage>(file)] };
        }
        return new()
        {
            scrollInfo = file.GetValueOrDefault("scrollInfo") is { } scroll ? JsonMembers.Read<TheScrollInfo>(scroll) : null,
            pages = Pages(file.GetValueOrDefault("pages")),
        };
    }

    static List<LevelPage> Pages(object? json)
    {
        if (json is not List<object?> list) throw new FormatException("There are no pages.");
        var pages = list.ConvertAll(JsonMembers.Read<LevelPage>);
        if (pages.Exists(static page => page.pageInfo is null)) throw new FormatException("A page's pageInfo is missing.");
        return pages;
    }

    public override string ToString()
    {
        if (!MultiPage) return ExactJson.Write(JsonMembers.Write(pages[0]));
        var list = pages.ConvertAll<object?>(JsonMembers.Write);
        return scrollInfo is null
            ? ExactJson.Write(list)
            : ExactJson.Write(new OrderedDictionary<string, object?> { ["scrollInfo"] = JsonMembers.Write(scrollInfo), ["pages"] = list });
    }
}

/// <summary>How the content of a scene scrolls.</summary>
public sealed class TheScrollInfo : IJsonRecord
{
    public Vector2 size;
    /// <summary>Of the whole way in a second, while a clip is carried to the edge.</summary>
    public float moveSpeed;
    /// <summary>0 to 1 on each axis.</summary>
    public Vector2 currentPos;
    public bool active;

    public JsonMembers Members(JsonMembers json) => json.Bool(ref active).Real(ref moveSpeed).Pair(ref size).Pair(ref currentPos);
}

public sealed class LevelPage : IJsonRecord
{
    /// <summary>None where the page is the whole file.</summary>
    public PageInfo? pageInfo;
    /// <summary>The main picture; none in a picture to mend.</summary>
    public string? mainName;
    public float mainWidth, mainHeight;
    public List<LevelClip> clipInfos = [];

    public JsonMembers Members(JsonMembers json) => (json.Reading || pageInfo is not null ? json.One(ref pageInfo, optional: true) : json)
        .TextIfAny(ref mainName).Real(ref mainWidth).Real(ref mainHeight).List(ref clipInfos, optional: false);
}

/// <summary>Where a page stands on the content, and whether it takes input.</summary>
public sealed class PageInfo : IJsonRecord
{
    public int id;
    public Vector2 oriPos;
    public float oriScale = 1, oriAlpha = 1;
    public bool isActive = true;

    public JsonMembers Members(JsonMembers json) => json.Int(ref id).Pair(ref oriPos).Real(ref oriScale).Real(ref oriAlpha).Bool(ref isActive);
}

/// <summary>A picture of the scene with its trigger and its animations.</summary>
public sealed class LevelClip : IJsonRecord
{
    public string clipName = "";
    /// <summary>The clip's own name where the editor of several pages gave it one.</summary>
    public string? objName;
    public bool enable = true, rayTar = true;
    /// <summary>Cuts the clips on it to its shape.</summary>
    public bool Mask;
    public Vector2 pivot = new(0.5f);
    public int layer;
    public float width, height, dx, dy;
    public Vector3 startRotate, startScale = Vector3.One;
    public Color startColor = Color.White;
    /// <summary>The trigger whose clip it lies on; 0 for the layer.</summary>
    public int parentID;
    public List<BaseAnimation_Trigger> clipAnimations = [];
    public TriggerInfo? triggerInfo;

    public JsonMembers Members(JsonMembers json)
    {
        (json.Reading || clipName.Length > 0 ? json.Text(ref clipName, optional: true) : json.Null("clipName"))
            .TextIfAny(ref objName).Bool(ref enable).Bool(ref rayTar).Real(ref pivot.X, "piovt_x").Real(ref pivot.Y, "piovt_y").Int(ref layer)
            .Real(ref width).Real(ref height).Real(ref dx).Real(ref dy).Vector(ref startRotate).Vector(ref startScale).Tint(ref startColor).Int(ref parentID)
            .List(ref clipAnimations, BaseAnimation_Trigger.Make, optional: false).One(ref triggerInfo, optional: true);
        if (!json.Reading && objName is null && !Mask) return json;
        var mask = Mask ? 1 : 0;
        json.Int(ref mask, "Mask", optional: true);
        Mask = mask != 0;
        return json;
    }
}
