namespace Peekarium;

/// <summary>The tips of a level in one language.</summary>
public sealed class TipClause : IJsonRecord
{
    public const string Missing = "No Language Configuration";

    /// <summary>The language, as it names itself.</summary>
    public string type = "";
    public List<TipClip> contexts = [];

    public JsonMembers Members(JsonMembers json) => json.Text(ref type).List(ref contexts);

    /// <summary>The tip of a goal by its clip's name, or none.</summary>
    public string? Of(string name) => contexts.Find(tip => tip.name == name)?.context;

    /// <summary>The tips in the player's language, else the last English ones, else none.</summary>
    /// <exception cref="FormatException">The text holds no tips.</exception>
    public static TipClause? Choose(string? tips, string language)
    {
        if (string.IsNullOrWhiteSpace(tips)) return null;
        if (language == "Chinese") language = "ChineseSimplified";
        if (ExactJson.Parse(tips) is not List<object?> list) throw new FormatException("The tips are no list.");
        var clauses = list.ConvertAll(JsonMembers.Read<TipClause>);
        return clauses.Find(clause => clause.type == language) ?? clauses.FindLast(static clause => clause.type == "English");
    }
}

public sealed class TipClip : IJsonRecord
{
    public string name = "", context = "";

    public JsonMembers Members(JsonMembers json) => json.Text(ref name).Text(ref context);
}
