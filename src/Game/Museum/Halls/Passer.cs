namespace Peekarium;

/// <summary>Somebody who comes into a hall on one side, stops somewhere and leaves on the other.</summary>
public abstract class Passer : Node
{
    internal const float FigureWidth = 205;

    float stopX, endX, moveSpeed, rested;
    State state = State.Away;

    enum State { Away, Comes, Rests, Leaves }

    protected Passer(string name) : base(name)
    {
        Active = false;
        Children = [new Image("shadow", "Museum/shadow"), Figure = new Walker("figure", FigureWidth)];
    }

    protected Walker Figure { get; }

    /// <summary>He is on his way.</summary>
    public bool Out => state is not State.Away && !Destroyed;

    protected abstract float RestSeconds { get; }
    /// <summary>Units a second by which he moves on while he rests.</summary>
    protected virtual float Drift => 0;

    protected abstract void Walk();
    protected abstract void Rest();
    protected virtual void Leave() => Walk();
    protected virtual void Gone() { }

    /// <summary>Sends him out along a line of the hall: from one x by his stop to the last.</summary>
    /// <param name="speed">Units a second.</param>
    protected void SetOut(Node line, (float Start, float Stop, float End) path, float speed)
    {
        (stopX, endX, moveSpeed, rested) = (path.Stop, path.End, path.End < path.Start ? -speed : speed, 0);
        SetParent(line, keepWorld: false);
        AnchoredPosition = new(path.Start, 0);
        Figure.Left = moveSpeed < 0;
        Active = true;
        state = State.Comes;
        Walk();
    }

    bool Passed(float x) => moveSpeed < 0 ? X < x : X > x;

    public void TimeGo(float seconds)
    {
        if (state is State.Comes or State.Leaves) X += moveSpeed * seconds;
        else if (state is State.Rests)
        {
            rested += seconds;
            X += MathF.CopySign(Drift, moveSpeed) * seconds;
        }

        if (state is State.Comes && Passed(stopX))
        {
            state = State.Rests;
            Rest();
        }
        else if (state is State.Rests && rested >= RestSeconds)
        {
            state = State.Leaves;
            Leave();
        }
        else if (state is State.Leaves && Passed(endX))
        {
            state = State.Away;
            Active = false;
            Gone();
        }
    }
}
