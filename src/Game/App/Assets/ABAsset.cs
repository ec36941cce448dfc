namespace Peekarium;

/// <summary>A bundle, most of the time that of a level.</summary>
public sealed class ABAsset(string name, string streamingPath, string savedPath, string webPath) : AssetBase(name, streamingPath, savedPath, webPath)
{
    public Bundle? Asset => (Bundle?)Content;

    protected override string Kind => "AB包";
    protected override object Open(byte[] file) => Bundle.Read(file);
}
