namespace Peekarium;

public enum ActionType
{
    None, WaitTime, Click, PressDown, Press, PressUp, BeginDrag, Drag, EndDrag, GoalItemFound, Hide, Show, Touch, Shake, Create, Slide, Overturn,
    MultiFinger, MultiSlide, MultiPress, UVScroll, DoubleFingerZoom, Gyroscope, Reset, BackRoom, LeaveRoom, Rotate, Erasure, DoubleFingerZoomPro,
    GyroscopePro, GyroAttitude, NativeKeyDown, IncentiveVideo, PhoneCharging, ErasureTarget, GameCallBack,
}

public enum Axis { X, Y, Z }

public enum Direction
{
    Left, Right, Up, Down, UpperRight, UpperLeft, LowerRight, LowerLeft,
    OppositeHorizontal, OppositeVertical, RelativeHorizontal, RelativeVertical, None,
}

public enum ErasureDir { None, UD, LR }
public enum NativeKey { soundPlus, soundMinus }

/// <summary>Something that a trigger waits for, and what comes of it.</summary>
public sealed class KWEvent : IJsonRecord
{
    /// <summary>As the file holds it.</summary>
    public ActionType actionType;

    /// <summary>What the event waits for on this device: a tap where it can't sense what the file asks for.</summary>
    public ActionType Played { get; private set; }

    public int clickCount = 1;
    public float clickInterval = 0.2f;
    public string clickSound = "";
    public float waitTime = 3;
    public float slideDis = 100;
    public Direction slideDir;
    public int fingers = 2;
    public float sDis = 100;
    public Direction sDir;
    public int slideFingers = 2, multiPressFingers = 2;
    /// <summary>Widths and heights of the picture in a second.</summary>
    public float USpeed = 1, VSpeed = 1;
    public Axis gyroscopeAxis = Axis.Z;
    public GyroValue gyroPro = new();
    public NativeKey nativeKey;
    public Axis checkAxis;
    public float gyroFactor = 0.02f;
    public bool reversal;
    public Erasure erasure = new(), erasureAction = new();
    /// <summary>The trigger that follows the rubbing finger.</summary>
    public int addDragMoveID;
    public ErasurePos erasurePos = new();
    /// <summary>Counts strokes also while nobody touches the clip.</summary>
    public bool erasureWithOutPointer;
    public List<ConditionTrigger> conditions = [];
    public List<AdditionAction> additionActions = [];
    public List<TriggerResult> results = [];

    public void FitTo(ISensors sensors) => Played = actionType switch
    {
        ActionType.Shake or ActionType.Overturn or ActionType.Gyroscope or ActionType.GyroscopePro or ActionType.GyroAttitude
            when !sensors.HasGyroscope => ActionType.Click,
        ActionType.PhoneCharging when sensors.Battery == Battery.Unknown => ActionType.Click,
        _ => actionType,
    };

    public JsonMembers Members(JsonMembers json) => TypeMembers(json.Number(ref actionType, "triggerType")).List(ref conditions).List(ref additionActions).List(ref results);

    JsonMembers TypeMembers(JsonMembers json) => actionType switch
    {
        ActionType.WaitTime => json.Real(ref waitTime),
        ActionType.Click => json.Int(ref clickCount).Real(ref clickInterval).Text(ref clickSound),
        ActionType.Slide => json.Real(ref slideDis).Number(ref slideDir),
        ActionType.MultiFinger => json.Int(ref fingers),
        ActionType.MultiSlide => json.Real(ref sDis).Number(ref sDir).Int(ref slideFingers),
        ActionType.MultiPress => json.Int(ref multiPressFingers),
        ActionType.UVScroll => json.Real(ref USpeed).Real(ref VSpeed),
        ActionType.Gyroscope => json.Number(ref gyroscopeAxis),
        ActionType.Rotate => json.Bool(ref reversal),
        ActionType.Erasure => json.Int(ref addDragMoveID).One(ref erasure),
        ActionType.GyroscopePro => json.One(ref gyroPro, optional: true),
        ActionType.GyroAttitude => json.Number(ref checkAxis).Real(ref gyroFactor),
        ActionType.NativeKeyDown => json.Number(ref nativeKey),
        ActionType.ErasureTarget => json.One(ref erasurePos).One(ref erasureAction).Bool(ref erasureWithOutPointer, optional: true),
        _ => json,
    };
}

/// <summary>Where gravity must lie on an axis.</summary>
public sealed class GyroValue : IJsonRecord
{
    public Axis axis;
    public float valueMax = 1, valueMin = -1;

    public JsonMembers Members(JsonMembers json) => json.Number(ref axis).Real(ref valueMax).Real(ref valueMin);
}

/// <summary>What counts as a stroke: the way between two looks, and the time.</summary>
public sealed class Erasure : IJsonRecord
{
    public ErasureDir dir;
    public float disLimit = 50, offTime = 0.02f;

    public JsonMembers Members(JsonMembers json) => json.Number(ref dir).Real(ref disLimit).Real(ref offTime);
}

/// <summary>The box in which a moving clip rubs.</summary>
public sealed class ErasurePos : IJsonRecord
{
    public float minX, maxX, minY, maxY;

    public JsonMembers Members(JsonMembers json) => json.Real(ref minX).Real(ref minY).Real(ref maxX).Real(ref maxY);
}
