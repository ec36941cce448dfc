namespace Peekarium.Content;

/// <summary>A drawing in its place, from the middle of the scene, y up. <see cref="Shadow"/>: soft, floor, wall, or none.</summary>
record SceneThing(float X, float Y, float Width, float Height, float Rotate, string Shadow)
{
    public string? Draw { get; init; }
    public string? State { get; init; }
    public string? Swap { get; init; }
    public bool Flip { get; init; }
    public float Alpha { get; init; } = 1;

    public static SceneThing Of(RiddleThing thing) =>
        new(thing.Middle.X, thing.Middle.Y, thing.Clip.width, thing.Clip.height, thing.Clip.startRotate.Z, thing.Shadow.ToString().ToLowerInvariant())
        {
            Draw = thing.Drawing,
            State = thing.State,
            Swap = thing.Swap,
            Flip = thing.Mirrored,
        };
}
