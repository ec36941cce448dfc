namespace Peekarium;

/// <summary>A level that shows cards with a text between its scenes, as silent films do.</summary>
public abstract class OldFilmLevel : DecodeLevelBase, IActionEvent<string[]>
{
    const string dialog_1 = "dialog_1", dialog_2 = "dialog_2";

    OldFilmDialog? dialog;

    public override void Init(UISeventhModeWindow? window)
    {
        base.Init(window);
        if (window is null || dialog.Alive()) return;
        dialog = window.Add(new OldFilmDialog());
        Place(window, dialog);
    }

    protected virtual void Place(UISeventhModeWindow window, OldFilmDialog dialog) { }

    protected void RepaireDialog(int value)
    {
        if (!dialog.Alive() || Adapter is not { } window) return;
        if (value is 0 or 1) dialog.Text = window.GetTipsStrByTag(value == 0 ? dialog_1 : dialog_2);
        dialog.Show(window.GetLayersScale());
    }

    public void InvokeAction(int triggerId, string[]? value)
    {
        if (triggerId <= 0) return;
        switch (value)
        {
            case ["OLDFILM_1", ..]: RepaireDialog(0); break;
            case ["OLDFILM_2", ..]: RepaireDialog(1); break;
            case ["CLOSE", ..]: dialog?.Active = false; break;
        }
    }

    public override void Hide() => dialog?.Destroy();
}

/// <summary>Tea with the moon: one card more each time the snail sets out.</summary>
public sealed class Level_32 : OldFilmLevel
{
    const int oldFilmId = 1005, woniuStateTriggerId = 216, OnItsWay = -10, Arrived = 1;

    public override void Init(UISeventhModeWindow? window)
    {
        base.Init(window);
        // Who comes back to the level finds the snail at its end.
        if (Trigger(woniuStateTriggerId) is { stateValue: OnItsWay } snail) snail.stateValue = Arrived;
        if (Trigger(oldFilmId) is { ActiveInTree: true } film) RepaireDialog(film.stateValue);
    }
}

/// <summary>The wishing well: the cards go dark with the player's eyes.</summary>
public sealed class Level_45 : OldFilmLevel
{
    protected override void Place(UISeventhModeWindow window, OldFilmDialog dialog) => window.PutBehindBlink(dialog);
}
