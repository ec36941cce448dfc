using System.Text;

namespace Peekarium;

/// <summary>A text that a server can replace. The saved copy holds before the built-in one, and each run fetches a new copy for the next.</summary>
public sealed class ConfigAsset(string name, string savedPath, string webPath, bool isJson) : AssetBase(name, "", savedPath, webPath)
{
    const float WebTimeout = 45;

    /// <summary>Read this, not the state: that only tells how the fetching went.</summary>
    public string? Context => (string?)Content;

    protected override string Kind => "Text";

    protected override object Open(byte[] file) => Accepted(file) ?? throw new InvalidDataException($"'{Name}' holds nothing that can be used.");

    string? Accepted(byte[]? file)
    {
        var text = Encoding.UTF8.GetString(file ?? []);
        return text.Length > 0 && (!isJson || JsonSplit.IsJson(text)) ? text : null;
    }

    protected override IEnumerator<Wait> Load()
    {
        Content = Accepted(Files.Read(SavedPath)) ?? Accepted(Resources.Bytes($"Configs/{Name.Split('.')[0]}"));
        if (!HasWebPath)
        {
            End(AssetState.LoadFail);
            yield break;
        }
        var load = Stage.Now.Web.Send(new(WebPath, Timeout: WebTimeout));
        do yield return Wait.Frame;
        while (!load.Done);
        if (!load.Succeeded || Accepted(load.Data) is not { } text) yield break;
        Files.Write(SavedPath, load.Data!);
        Content ??= text;
        End(AssetState.LoadSuccess);
    }
}
