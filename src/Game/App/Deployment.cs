using System.Runtime.CompilerServices;

namespace Peekarium;

/// <summary>Values that belong to a deployment, not to the game: addresses, tokens, links. The file "Configs/Deployment" holds them by name.</summary>
public static class Deployment
{
    /// <summary>The value of this name; the calling property's own name unless given.</summary>
    public static string Value([CallerMemberName] string name = "") => Find(name) ?? "";

    /// <summary>As <see cref="Value"/>, but an unset one is its own name, so that no two are alike.</summary>
    public static string Token([CallerMemberName] string name = "") => Find(name) ?? name;

    /// <summary>Another value for this run.</summary>
    public static void Set(string name, string value) => Stage.Now.One<Memory>().Values[name] = value;

    static string? Find(string name) => Stage.Now.One<Memory>().Values.GetValueOrDefault(name);

    sealed class Memory
    {
        public readonly Dictionary<string, string> Values = Json.Read(Resources.Text("Configs/Deployment"), ProgressJson.Of<Dictionary<string, string>>()) ?? [];
    }
}
