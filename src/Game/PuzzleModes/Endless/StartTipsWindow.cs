namespace Peekarium;

/// <summary>Before a stage: what it asks for, and three, two, one. New tasks within a stage are only shown for a moment.</summary>
public sealed class StartTipsWindow : Node
{
    const float Center = 120, HideSeconds = 0.2f, ReadSeconds = 2;

    readonly Label levelText;
    readonly TaskCard[] tasks = [new("TaskImg_1", "taskText_1") { Size = new(720, 150) }, new("TaskImg_2", "taskText_2") { Size = new(720, 150) }];
    readonly CountdownImg countdown_1 = new("CountdownImg_1", "countdownText_1"), countdown_2 = new("CountdownImg_2", "countdownText_2");
    readonly Rays rays;
    Routine? cor;
    Tween? motion, shading;

    public StartTipsWindow() : base("StartTips")
    {
        Stretch();
        Active = false;
        Children =
        [
            new Friend("friend", "frog", 330) { Y = 420, Glad = true },
            new PopupFrame("frame", 900, 520) { Y = Center },
            levelText = new Title("levelText", width: 420) { Anchor = new(0.5f, 0.5f), Y = 384 },
            .. tasks,
            rays = new Rays("rays", Palette.Yellow) { Y = CountdownImg.Place, Scale = new(0.4f, 0.4f, 1) },
            countdown_1, countdown_2,
        ];
    }

    /// <summary>Darkens the game behind it.</summary>
    public Blocker Shade { get; } = new("shade") { Tint = Label.Ink.Fade(0.72f), Active = false };

    /// <param name="countdown">Else it goes by itself once it could be read.</param>
    public void Show(string heading, GameTask? task1, GameTask? task2, float startTime, float delay, bool countdown, Action? done)
    {
        levelText.Text = heading;
        (tasks[0].Text, tasks[1].Text) = (task1?.GetTaskCountStr(), task2?.GetTaskCountStr());
        (tasks[0].Y, tasks[1].Y) = (task2 is null ? Center - 10 : Center + 80, Center - 100);
        countdown_1.Alpha = countdown_2.Alpha = 0;
        rays.Active = countdown;
        Stop();
        (Active, Scale, Shade.Active, Shade.Alpha) = (true, default, true, 0);
        cor = Run(Tell(startTime, delay, countdown, done));
    }

    IEnumerator<Wait> Tell(float startTime, float delay, bool countdown, Action? done)
    {
        shading = Shade.FadeTo(1, startTime).Delay(delay);
        motion = this.ScaleTo(1, startTime).Delay(delay);
        yield return Wait.For(motion);
        if (countdown)
        {
            yield return Wait.For(Run(CountDown()));
            done?.Invoke();
            Shrink();
        }
        else
        {
            yield return Wait.Seconds(ReadSeconds);
            Shrink();
            done?.Invoke();
        }
    }

    IEnumerator<Wait> CountDown()
    {
        yield return Wait.Seconds(1);
        foreach (var (holder, digit) in ((CountdownImg, int)[])[(countdown_1, 3), (countdown_2, 2), (countdown_1, 1)])
        {
            AudioManager.I.PlaySound(AudioName.Countdown);
            holder.Pop(digit);
            yield return Wait.Seconds(1);
        }
        AudioManager.I.PlaySound(AudioName.CountdownLast);
    }

    void Shrink()
    {
        shading = Shade.FadeTo(0, HideSeconds);
        motion = this.ScaleTo(0, HideSeconds).Then(Hide);
    }

    /// <summary>At once.</summary>
    public void Hide()
    {
        Stop();
        Active = Shade.Active = false;
    }

    void Stop()
    {
        cor?.Stop();
        motion?.Kill();
        shading?.Kill();
    }
}

/// <summary>A digit of the countdown.</summary>
public sealed class CountdownImg : Image
{
    public const float Place = -380;
    const float PopSeconds = 0.2f, SeenSeconds = 0.8f;

    readonly Label text;

    public CountdownImg(string name, string digit) : base(name)
    {
        (Size, Y, Surface, Alpha) = (new(340), Place, new CoinSurface(Palette.Red), 0);
        text = Add(new Heading(digit, fontSize: 240) { Size = new(300), Outline = 16 });
    }

    public void Pop(int digit)
    {
        ToFront();
        text.Text = $"{digit}";
        (Alpha, Scale) = (0, new(2, 2, 1));
        this.ScaleTo(1, PopSeconds);
        this.FadeTo(1, PopSeconds);
        this.FadeTo(0, PopSeconds).Delay(SeenSeconds);
    }
}

/// <summary>What to look for, and how many of it.</summary>
public sealed class TaskCard : Card
{
    readonly Label text;

    public TaskCard(string name, string wanted) : base(name, Palette.Yellow, 430, 136)
    {
        text = Add(new Label(wanted) { Look = TextLook.Heading, FontSize = 56, SmallestSize = 32 });
        text.Stretch(20, 10, 20, 10);
    }

    /// <summary>Without a text there is no task.</summary>
    public string? Text { set => (text.Text, Active) = (value ?? "", value is not null); }
}
