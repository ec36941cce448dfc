namespace Peekarium;

/// <summary>Stands for something that is to be mended: a question until it is done, a cross when the scene has spoilt it.</summary>
public sealed class FixGameQuestion : Node
{
    readonly Image m_UnCompleteImg, m_CompleteImg, m_Forbid;
    Tween? se;

    public FixGameQuestion() : base("FixGameQuestion")
    {
        Size = new(126);
        Children =
        [
            m_UnCompleteImg = Mark("m_UnCompleteImg", Palette.Dark, "question"),
            m_CompleteImg = Mark("m_CompleteImg", Palette.Green, "tick"),
            m_Forbid = Mark("m_Forbid", Palette.Red, "cross"),
        ];
        Init();
    }

    public bool isCompeleted { get; set; }
    public bool isForbid { get; private set; }
    public bool Open => !isCompeleted && !isForbid;

    Image Mark(string name, Hue hue, string icon) => new(name) { Surface = new CoinSurface(hue), Size = Size, Children = [new Image("icon", icon) { Size = new(86) }] };

    public void Init()
    {
        isForbid = false;
        Show(isCompleted: false, useAnimation: false, null);
    }

    /// <param name="complete">Runs when the animation is over; never without one.</param>
    public void Show(bool isCompleted, bool useAnimation, Action? complete)
    {
        isCompeleted = isCompleted;
        Turn(isCompleted ? m_CompleteImg : m_UnCompleteImg, useAnimation && isCompleted ? 0.2f : 0, complete);
    }

    public void Forbid(bool useAnimation, Action? complete)
    {
        isForbid = true;
        Turn(m_Forbid, useAnimation ? 0.3f : 0, complete);
    }

    // The question shrinks, then its answer pops up, in twice the time.
    void Turn(Image mark, float seconds, Action? complete)
    {
        se?.Kill();
        foreach (var one in (ReadOnlySpan<Image>)[m_UnCompleteImg, m_CompleteImg, m_Forbid]) (one.Active, one.Scale) = (one == mark, Vector3.One);
        if (seconds == 0) return;
        (m_UnCompleteImg.Active, mark.Scale) = (true, default);
        se = new Sequence(this).Append(m_UnCompleteImg.ScaleTo(0, seconds)).Append(mark.ScaleTo(1, 2 * seconds).Ease(Curves.ElasticityCurve)).Play().Then(() =>
        {
            m_UnCompleteImg.Active = false;
            complete?.Invoke();
        });
    }
}
