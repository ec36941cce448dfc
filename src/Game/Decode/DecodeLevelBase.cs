namespace Peekarium;

/// <summary>What a level does beyond its triggers.</summary>
public abstract class DecodeLevelBase
{
    bool mask = true;

    /// <summary>The level's window, once the level is played.</summary>
    protected UISeventhModeWindow? Adapter { get; private set; }

    public virtual void Init(UISeventhModeWindow? window) => (Adapter, mask) = (window, false);
    public virtual void Hide() { }
    protected virtual void OnUpdate() { }

    public void Update()
    {
        if (!mask) OnUpdate();
    }

    protected static KWTrigger? Trigger(int id) => GameUtility.GetTriggerScriptByID(id);
}

/// <summary>A script that results can call.</summary>
public interface IActionEvent { void InvokeAction(int triggerId); }

/// <summary>A script that results can call with values: an array of bool, int, float or string, none where there are no values.</summary>
public interface IActionEvent<T> where T : class { void InvokeAction(int triggerId, T? value); }
