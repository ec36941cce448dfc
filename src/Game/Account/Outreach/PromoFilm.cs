namespace Peekarium;

/// <summary>Stands in for a promotional video: the friends of the game hop by, for ever.</summary>
public sealed class PromoFilm : Diorama
{
    const float Feet = 60;
    static readonly string[] cast = ["cat", "owl", "hedgehog", "squirrel", "bunny", "frog"];

    readonly Friend[] friends;
    Routine? film;

    public PromoFilm(string name, float width, float height) : base(name, width, height)
    {
        Add(Hall("floor_1", height / 760, 540, 640));
        friends = [.. cast.Select(who => Add(new Friend(who, who, height * 0.44f) { Anchor = new(0.5f, 0), Y = Feet, Active = false }))];
        friends[0].Active = true;
    }

    public void Play()
    {
        Stop();
        film = Run(Film());
    }

    public void Stop() => film?.Stop();

    IEnumerator<Wait> Film()
    {
        for (var scene = 0; ; scene = (scene + 1) % friends.Length)
        {
            var friend = friends[scene];
            foreach (var other in friends) other.Active = other == friend;
            friend.X = -Width;
            yield return Wait.For(friend.MoveXTo(0, 0.9f).Ease(Ease.OutBack));
            friend.Cheer();
            yield return Wait.Seconds(1.8f);
            yield return Wait.For(friend.MoveXTo(Width, 0.6f).Ease(Ease.InQuad));
        }
    }
}
