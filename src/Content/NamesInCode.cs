using System.Text.RegularExpressions;

namespace Peekarium.Content;

/// <summary>Finds the pictures and sounds that game code asks for by name: a constructor's or method's "picture", "icon" or "sound".</summary>
static partial class NamesInCode
{
    static readonly string[] pictures = ["picture", "icon"], sounds = ["sound", "soundName"];

    /// <summary>Which argument of a call is a name, and of what.</summary>
    readonly record struct Place(int Index, string Name, bool Sound);

    public static Job Job(Sources sources)
    {
        Source[] code = [.. sources.In("src/Game", "*.cs").Where(file => !file.Path.Contains("/obj/"))];
        var list = sources["content/names.tsv"];
        Source[] engine = [.. sources.In("src/Engine/Ui", "*.cs")];
        return new("names in code", [.. sources.Code("NamesInCode", "PictureName"), list, sources["content/art/sound/effects.txt"], .. code, .. engine], () =>
        {
            var known = PictureName.Read(list, sources).Select(row => row.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);
            var heard = Sounds.Known(sources);
            var calls = Calls(engine.Concat(code), Declaration());
            foreach (var file in code)
                foreach (var (name, sound, at) in Used(file.Text, Calls([file], Method()), calls))
                    if (!(sound ? heard : known).Contains(name))
                        throw file.Wrong(file.Text.AsSpan(0, at).Count('\n') + 1, $"The {(sound ? "sound" : "picture")} '{name}' has no row in content/names.tsv.");
            foreach (var field in typeof(AudioName).GetFields())
                if (field.GetValue(null) is string name && !heard.Contains(name)) throw list.Wrong(0, $"The sound '{name}' of AudioName has no row.");
            return [];
        });
    }

    static Dictionary<string, Place> Calls(IEnumerable<Source> code, Regex declaration)
    {
        var calls = new Dictionary<string, Place> { ["Resources.Sprite"] = new(0, "name", false), ["PlaySound"] = new(0, "name", true), ["PlayMusic"] = new(0, "name", true) };
        foreach (var declared in code.SelectMany(file => declaration.Matches(file.Text)))
        {
            var parameters = declared.Groups[2].Value.Split(',').Select(parameter => parameter.Split('=')[0].Trim().Split(' ')).ToList();
            var index = parameters.FindIndex(words => words is ["string" or "string?", var name] && (pictures.Contains(name) || sounds.Contains(name)));
            if (index >= 0) calls.TryAdd(declared.Groups[1].Value, new(index, parameters[index][1], sounds.Contains(parameters[index][1])));
        }
        return calls;
    }

    static IEnumerable<(string Name, bool Sound, int At)> Used(string text, Dictionary<string, Place> own, Dictionary<string, Place> calls)
    {
        foreach (Match call in Call().Matches(text))
        {
            var called = call.Groups[1].Value + call.Groups[2].Value;
            if (!own.TryGetValue(called, out var place) && !calls.TryGetValue(called, out place)) continue;
            var arguments = Arguments(text, call.Index + call.Length);
            var argument = arguments.Find(argument => text.AsSpan(argument.Start..argument.End).TrimStart().StartsWith(place.Name + ":"));
            if (argument == default && place.Index < arguments.Count) argument = arguments[place.Index];
            // A condition or a switch gives several names; one that is put together can't be known here.
            foreach (Match name in Literal().Matches(text[argument.Start..argument.End]))
                yield return (name.Groups[1].Value, place.Sound, argument.Start + name.Index);
        }
    }

    static List<(int Start, int End)> Arguments(string text, int start)
    {
        var arguments = new List<(int, int)>();
        var depth = 0;
        for (var i = start; i < text.Length; i++)
        {
            if (text[i] == '"') i = text.IndexOf('"', i + 1);
            else if (text[i] is '(' or '[' or '{') depth++;
            else if (text[i] is ')' or ']' or '}' && --depth < 0 || text[i] == ',' && depth == 0)
            {
                arguments.Add((start, i));
                start = i + 1;
                if (depth < 0) break;
            }
        }
        return arguments;
    }

    // A class with its parameters, a constructor, a method.
    [GeneratedRegex(@"(?:class|public|protected|static|void) (\w+)\(([^()]*)\)")]
    private static partial Regex Declaration();

    // A method that makes something, for the rest of its file.
    [GeneratedRegex(@"\w (\w+)\(([^()]*)\)(?= *(?:=>|\r?\n))")]
    private static partial Regex Method();

    // "new Image(", "PlaySound(", or "Image star = new(".
    [GeneratedRegex(@"(?:(\w+) \w+ = new|(?<!class )\b(Resources\.Sprite|\w+))\(")]
    private static partial Regex Call();

    [GeneratedRegex("""(?<!\$)"([^"{}]+)"(?! *(?:=>|\+))""")]
    private static partial Regex Literal();
}
