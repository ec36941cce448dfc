namespace Peekarium;

// What happens to the clip, what others report, and what the device senses.
public sealed partial class KWTrigger
{
    const float FadeSeconds = 0.16f;

    float condTimer, gyroResult, tempV;
    Vector3 previousAcc;
    bool isDischarging;
    Tween? fade;

    static ISensors Sensors => Stage.Now.Sensors;

    /// <summary>Shows the clip, unless it is a goal item that was found.</summary>
    public void ShowItem()
    {
        if ((goalItem && found) || Active) return;
        Active = true;
        fade?.Kill();
        Alpha = 0;
        fade = this.FadeTo(1, FadeSeconds);
        CheckFirst(ActionType.Show);
    }

    /// <summary>Its event runs while the clip still stands.</summary>
    public void HideItem()
    {
        if (!Active) return;
        CheckFirst(ActionType.Hide);
        LeaveShade();
        Active = false;
    }

    // The eye sees it go: one picture melts into another. A found goal comes a little nearer.
    void LeaveShade()
    {
        if (!ActiveInTree || Sprite is null || Cuts || Tint.A == 0 || Children.Any(static child => child.Active)) return;
        var shade = Parent!.Add(new Image("shade")
        {
            AnchorMin = AnchorMin,
            AnchorMax = AnchorMax,
            Pivot = Pivot,
            Size = Size,
            AnchoredPosition = AnchoredPosition,
            Rotation = Rotation,
            Scale = Scale,
            Sprite = Sprite,
            Tint = Tint,
        });
        if (goalItem && found) shade.ScaleTo(Scale * 1.3f, FadeSeconds * 1.5f);
        shade.FadeTo(0, FadeSeconds * 1.5f).Ease(Ease.InQuad).Then(shade.Destroy);
    }

    /// <summary>The clip has just been built.</summary>
    public void CheckAction_Creat()
    {
        if (ActiveInTree) CheckFirst(ActionType.Create);
    }

    /// <summary>A video that this trigger asked for was watched.</summary>
    public void CheckAction_IncentiveVideo(int triggerId)
    {
        if (triggerId == id) CheckFirst(ActionType.IncentiveVideo);
    }

    public void CheckAction_Reset() => CheckFirst(ActionType.Reset);
    public void CheckAction_BackRoom() => CheckFirst(ActionType.BackRoom);
    public void CheckAction_LeaveRoom() => CheckFirst(ActionType.LeaveRoom);

    /// <summary>Called now and then in a picture to mend.</summary>
    public void GameCallBack()
    {
        if (ActiveInTree) CheckFirst(ActionType.GameCallBack, held: true);
    }

    /// <summary>A volume key, "++" or "--". An event that waits for the other key ends the walk.</summary>
    public void CheckAction_KeyKey(string? key)
    {
        if (!Waits(ActionType.NativeKeyDown) || key is not ("++" or "--")) return;
        var clause = live!;
        foreach (var e in clause.events)
        {
            if (e.Played != ActionType.NativeKeyDown) continue;
            if (e.nativeKey != (key == "++" ? NativeKey.soundPlus : NativeKey.soundMinus)) return;
            Try(clause, e);
        }
    }

    // The time of a wait that was left early counts for the next.
    void CheckAction_WaitTime(float seconds)
    {
        if (First(ActionType.WaitTime) is not { } e) return;
        condTimer += seconds;
        if (condTimer < e.waitTime) return;
        condTimer = 0;
        Try(live!, e);
    }

    /// <summary>The event's own test, where it has one.</summary>
    bool Passes(KWEvent e) => e.Played switch
    {
        ActionType.Slide => Slides(e),
        ActionType.MultiFinger => OnClip(e.fingers),
        ActionType.Shake => Shakes(),
        ActionType.Overturn => Sensors.Gravity.Y >= 0.8f,
        ActionType.Gyroscope => Tilts(e.gyroscopeAxis is Axis.X or Axis.Y ? e.gyroscopeAxis : Axis.Z),
        ActionType.GyroscopePro => Leans(e.gyroPro),
        ActionType.GyroAttitude => Turns(e),
        ActionType.PhoneCharging => Charges(),
        _ => true,
    };

    // Each event looks at the jump since the last look.
    bool Shakes()
    {
        var rise = Sensors.Acceleration - previousAcc;
        previousAcc += rise;
        return Math.Max(rise.X, Math.Max(rise.Y, rise.Z)) > 0.8f;
    }

    bool Tilts(Axis axis) => On(Sensors.Acceleration, axis) - On(previousAcc, axis) > 0.4f;

    static bool Leans(GyroValue within)
    {
        var pull = On(Sensors.Gravity, within.axis);
        return Enum.IsDefined(within.axis) && pull >= within.valueMin && pull <= within.valueMax;
    }

    // Never fires: it only leads what follows the device.
    bool Turns(KWEvent e)
    {
        if (Enum.IsDefined(e.checkAxis)) tempV = On(Sensors.Turning, e.checkAxis) * e.gyroFactor;
        gyroResult = Math.Clamp(gyroResult - tempV, 0, 1);
        CheckAdditionAction(e, gyroResult);
        return false;
    }

    bool Charges()
    {
        isDischarging |= Sensors.Battery == Battery.Discharging;
        return isDischarging && Sensors.Battery == Battery.Charging;
    }

    static float On(Vector3 value, Axis axis) => axis switch { Axis.X => value.X, Axis.Y => value.Y, Axis.Z => value.Z, _ => 0 };

    /// <summary>Hands a gesture's amount of this frame to all that follows it.</summary>
    void CheckAdditionAction(KWEvent e, float amount)
    {
        foreach (var action in e.additionActions) action.Check(Scene, amount);
    }
}
