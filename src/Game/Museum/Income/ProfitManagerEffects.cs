namespace Peekarium;

// What flashes over seats.
partial class ProfitManager
{
    // The first flash can be watched. Those that follow it in a row are quick.
    const float FirstFlash = 1, NextFlash = 2.5f, QuickAfter = 0.15f, FlashSeconds = 2, NumberAfter = 0.5f;

    float effectSpeed = FirstFlash, effectTimmer;
    bool effectShow;

    /// <summary>Flashes over a seat that has risen; where an event raised it, an arrow climbs from it, too.</summary>
    public void PlayLevelUp(Node seat, TableType type, bool showNum)
    {
        var table = type is TableType.Table;
        var flash = Flash(seat, new(table ? 400 : 560), effectSpeed);
        if (flash is null) return;
        effectShow = true;
        flash.After(FlashSeconds, flash.Destroy);
        if (!showNum) return;
        var arrow = flash.Add(new Image("number", "arrow-up") { Active = false, Scale = new(0.5f) });
        arrow.After(NumberAfter, () =>
        {
            arrow.Active = true;
            arrow.MoveTo(new(0, table ? 200 : 250), 0.5f).Ease(Ease.Linear);
            arrow.ScaleTo(1, 0.5f).Ease(Ease.Linear);
            arrow.After(1, arrow.Destroy);
        });
    }

    /// <summary>Flashes are slow again: the player has let go of the button.</summary>
    public void ResetEffect() => (effectShow, effectTimmer, effectSpeed) = (false, 0, FirstFlash);

    /// <summary>Celebrates a seat that was opened or has a new look.</summary>
    public void PlayUnlock(Node seat, Action? then = null)
    {
        if (Flash(seat, new(460), speed: 1) is not { } flash) return;
        flash.Completed = _ =>
        {
            flash.Destroy();
            then?.Invoke();
        };
    }

    static Figure? Flash(Node seat, Vector2 size, float speed)
    {
        if (Resources.Figure("unlock") is not { } skeleton) return null;
        var flash = seat.Add(new Figure("Effect_lvUp", skeleton) { Size = size, Speed = speed });
        flash.Play("unlock", 1);
        return flash;
    }

    void StepEffects(float seconds)
    {
        if (!effectShow || (effectTimmer += seconds) < QuickAfter) return;
        (effectShow, effectTimmer, effectSpeed) = (false, 0, NextFlash);
    }
}
