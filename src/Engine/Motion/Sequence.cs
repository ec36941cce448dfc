namespace Peekarium.Engine;

/// <summary>Motions one after another or side by side. The tween that <see cref="Play"/> gives loops the whole, pauses included.</summary>
public sealed class Sequence(Node owner)
{
    readonly List<Entry> entries = [];
    float end, lastStart, at = -1;
    int cycle;

    sealed record Entry(float Start, float End, Tween? Tween, Action? Call);

    public Sequence Append(Tween t) => Insert(end, t);
    public Sequence Join(Tween t) => Insert(lastStart, t);

    public Sequence Insert(float at, Tween t)
    {
        var until = at + t.Enter();
        entries.Add(new(at, until, t, null));
        lastStart = at;
        end = Math.Max(end, until);
        return this;
    }

    public Sequence Pause(float seconds)
    {
        lastStart = end;
        end += seconds;
        return this;
    }

    public Sequence Call(Action a)
    {
        entries.Add(new(end, end, null, a));
        return this;
    }

    public Tween Play()
    {
        var whole = new Tween(owner, end, null, static _ => { });
        whole.Timeline = (now, part) =>
        {
            for (; cycle < now; cycle++)
            {
                Move(whole.Kind == Loop.BackAndForth && cycle % 2 == 1 ? 0 : end, whole);
                if (whole.Kind == Loop.BackAndForth) continue;
                if (whole.Kind == Loop.Restart) Rewind();
                at = -1;
            }
            Move(part * end, whole);
        };
        return whole;
    }

    void Move(float to, Tween whole)
    {
        var from = at;
        at = to;
        var added = whole.Kind == Loop.Incremental ? cycle : 0;
        if (to > from)
        {
            foreach (var entry in entries)
            {
                if (!whole.Alive) return;
                if (entry.Start > to || entry.End <= from) continue;
                entry.Tween?.Seek(to < entry.End ? to - entry.Start : Tween.End, added);
                entry.Call?.Invoke();
                if (to >= entry.End) entry.Tween?.Tell();
            }
        }
        else if (to < from)
        {
            for (var i = entries.Count - 1; i >= 0; i--)
            {
                var entry = entries[i];
                if (entry.End < to || entry.Start >= from) continue;
                entry.Tween?.Seek(Math.Max(0, to - entry.Start), added);
                entry.Call?.Invoke();
            }
        }
    }

    void Rewind()
    {
        for (var i = entries.Count - 1; i >= 0; i--) entries[i].Tween?.Seek(0);
    }
}
