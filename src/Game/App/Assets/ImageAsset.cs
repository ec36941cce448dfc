namespace Peekarium;

/// <summary>A picture, like the preview on a level's card.</summary>
public sealed class ImageAsset(string name, string streamingPath, string savedPath, string webPath) : AssetBase(name, streamingPath, savedPath, webPath)
{
    /// <summary>Named like the file.</summary>
    public Sprite? Texture2D => (Sprite?)Content;

    // Two cards may wait with the same action.
    public override void AddCompleteAction(Action? action) => KeepCompleteAction(action);

    protected override string Kind => "Texture";
    protected override object Open(byte[] file) => new Sprite(Name, Picture.Decode(file));
}
