namespace Peekarium.Engine;

/// <summary>A jointed figure ready to be drawn. Read-only, shared by all figures that are made of it.</summary>
public sealed class Skeleton
{
    readonly Dictionary<string, Motion> motions = [];
    Poses? poses;

    internal sealed record Part(string Name, SKPoint Joint, SKRect Source, SKRect Place, bool Leg);
    internal sealed record Track(int Part, Channel Channel, float[][] Keys);
    internal sealed record Motion(float Duration, int Loops, Track[] Tracks);

    /// <summary>What a track changes; those of the whole figure stand on part -1.</summary>
    internal enum Channel { Turn, X, Y, Scale, ScaleX, ScaleY, Alpha, Bob }

    public Skeleton(SkeletonData data, SkeletonSheet sheet, Sprite picture)
    {
        Picture = picture;
        Size = new(data.Width, data.Height);
        Foot = new(data.Foot[0], data.Foot[1]);
        Parts = [.. data.Parts.Where(part => sheet.Parts.ContainsKey(part.Name)).Select(part => Make(part, sheet.Parts[part.Name]))];
        foreach (var (name, motion) in data.Motions)
            motions[name] = new(MathF.Max(motion.Duration, 0.01f), motion.Loops, [.. motion.Joints.Select(MakeTrack).OfType<Track>()]);
    }

    /// <summary>From the texts "name_ske" and "name_tex" and the picture "name_tex"; null where one is missing or is no figure.</summary>
    public static Skeleton? Read(string? skeleton, string? sheet, Sprite? picture)
    {
        if (picture is null || Json.Read(skeleton, SkeletonJson.Default.SkeletonData) is not { } data) return null;
        if (Json.Read(sheet, SkeletonJson.Default.SkeletonSheet) is not { } parts) return null;
        try { return new(data, parts, picture); }
        catch (Exception e) when (e is IndexOutOfRangeException or NullReferenceException or ArgumentException)
        {
            // A scene is played without its broken figure.
            Stage.Now.Log(LogKind.Error, $"The figure '{picture.Name}' is damaged: {e.Message}");
            return null;
        }
    }

    public Vector2 Size { get; }

    internal Sprite Picture { get; }
    internal SKPoint Foot { get; }
    internal Part[] Parts { get; }

    /// <summary>Its motions as ready pictures.</summary>
    public Poses Poses => poses ??= new(this);

    internal Motion? Find(string name) => motions.GetValueOrDefault(name);

    Part Make(SkeletonPart part, float[] at) => new(part.Name, new(part.Joint[0], part.Joint[1]),
        SKRect.Create(Picture.Source.Left + at[0], Picture.Source.Top + at[1], at[2], at[3]), SKRect.Create(at[4], at[5], at[6], at[7]),
        part.Name.StartsWith("leg", StringComparison.Ordinal));

    Track? MakeTrack(KeyValuePair<string, float[][]> track)
    {
        var (name, keys) = track;
        if (keys.Length == 0) return null;
        switch (name)
        {
            case "lean": return new(-1, Channel.Turn, keys);
            case "step": return new(-1, Channel.X, keys);
            case "lift": return new(-1, Channel.Y, keys);
            case "bob": return new(-1, Channel.Bob, keys);
        }
        var dot = name.IndexOf('.');
        var part = Array.FindIndex(Parts, part => part.Name == (dot < 0 ? name : name[..dot]));
        if (part < 0) return null;
        var channel = Channel.Turn;
        if (dot >= 0 && !Enum.TryParse(name.AsSpan(dot + 1), ignoreCase: true, out channel)) return null;
        return new(part, channel, keys);
    }
}
