using System.Text.Json;

namespace Peekarium;

/// <summary>
/// What the A/B cells answer where it differs from what is written in them. A deployment opens a finished feature by the file
/// "Configs/ABAnswers": {"ABTest_021": {"ContainFixGame": true}}; a test by <see cref="Set"/>.
/// </summary>
public static class ABAnswers
{
    public static void Set(string cell, string question, object answer) => Stage.Now.One<Memory>().Other[(cell, question)] = answer;

    internal static T Get<T>(string cell, string question, T usual) =>
        Stage.Now.One<Memory>().Other is { Count: > 0 } other && other.TryGetValue((cell, question), out var answer) && answer is T given ? given : usual;

    sealed class Memory
    {
        public readonly Dictionary<(string Cell, string Question), object> Other = [];

        public Memory()
        {
            foreach (var (cell, answers) in Json.Read(Resources.Text("Configs/ABAnswers"), BridgeJson.Plain.DictionaryStringDictionaryStringJsonElement) ?? [])
                foreach (var (question, answer) in answers) Other[(cell, question)] = Value(answer);
        }

        static object Value(JsonElement answer) => answer.ValueKind switch
        {
            JsonValueKind.True => true,
            JsonValueKind.False => false,
            JsonValueKind.Number => answer.TryGetInt32(out var number) ? (object)number : answer.GetSingle(),
            _ => answer.ToString(),
        };
    }
}
