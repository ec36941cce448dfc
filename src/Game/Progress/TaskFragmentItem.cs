namespace Peekarium;

/// <summary>Fragments that were won: how many there were, and are now.</summary>
public sealed record TaskFragment(PropConfig TargetProp, int LastCount, int CurrentCount);

public sealed class TaskFragmentItem : Card
{
    readonly Image m_RewardIcon, m_Fragment;
    readonly ProgressBar m_Process;
    Tween? filling;

    public TaskFragmentItem(string name) : base(name, Palette.Cream, 216, 190)
    {
        Children =
        [
            m_RewardIcon = new Image("m_RewardIcon") { Size = new(116), Y = 26 },
            m_Fragment = new Image("m_Fragment", "fragment") { Size = new(56), AnchoredPosition = new(70, 60) },
            m_Process = new ProgressBar("m_Process", 192, 46) { Y = -60 },
        ];
    }

    public void Show(TaskFragment fragment)
    {
        Active = true;
        var prop = fragment.TargetProp;
        m_RewardIcon.Sprite = SpriteManager.I.GetPropIcon(prop.propIcon);
        m_Fragment.Active = prop.isPiece;
        m_Process.Text.Text = $"{fragment.CurrentCount}/{prop.composeNum}";
        var needed = Math.Max(prop.composeNum, 1);
        filling?.Kill();
        RefreshProcess(Math.Min((float)fragment.LastCount / needed, 1));
        filling = this.Count((float)fragment.LastCount / needed, (float)fragment.CurrentCount / needed, 0.5f, RefreshProcess).Delay(0.8f).Ease(Ease.OutSine);
    }

    void RefreshProcess(float percent) => m_Process.Value = Fragments.Filled(percent);
}
