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

    public void Members(JsonMembers json)
    {
        json.Number("triggerType", ref actionType);
        switch (actionType)
        {
            case ActionType.WaitTime: json.Real("waitTime", ref waitTime); break;
            case ActionType.Click:
                json.Int("clickCount", ref clickCount);
                json.Real("clickInterval", ref clickInterval);
                json.Text("clickSound", ref clickSound);
                break;
            case ActionType.Slide:
                json.Real("slideDis", ref slideDis);
                json.Number("slideDir", ref slideDir);
                break;
            case ActionType.MultiFinger: json.Int("fingers", ref fingers); break;
            case ActionType.MultiSlide:
                json.Real("sDis", ref sDis);
                json.Number("sDir", ref sDir);
                json.Int("slideFingers", ref slideFingers);
                break;
            case ActionType.MultiPress: json.Int("multiPressFingers", ref multiPressFingers); break;
            case ActionType.UVScroll:
                json.Real("USpeed", ref USpeed);
                json.Real("VSpeed", ref VSpeed);
                break;
            case ActionType.Gyroscope: json.Number("gyroscopeAxis", ref gyroscopeAxis); break;
            case ActionType.Rotate: json.Bool("reversal", ref reversal); break;
            case ActionType.Erasure:
                json.Int("addDragMoveID", ref addDragMoveID);
                json.One("erasure", ref erasure);
                break;
            case ActionType.GyroscopePro: json.One("gyroPro", ref gyroPro, optional: true); break;
            case ActionType.GyroAttitude:
                json.Number("checkAxis", ref checkAxis);
                json.Real("gyroFactor", ref gyroFactor);
                break;
            case ActionType.NativeKeyDown: json.Number("nativeKey", ref nativeKey); break;
            case ActionType.ErasureTarget:
                json.One("erasurePos", ref erasurePos);
                json.One("erasureAction", ref erasureAction);
                json.Bool("erasureWithOutPointer", ref erasureWithOutPointer, optional: true);
                break;
        }
        json.List("conditions", ref conditions);
        json.List("additionActions", ref additionActions);
        json.List("results", ref results);
    }
}

/// <summary>Where gravity must lie on an axis.</summary>
public sealed class GyroValue : IJsonRecord
{
    public Axis axis;
    public float valueMax = 1, valueMin = -1;

    public void Members(JsonMembers json)
    {
        json.Number("axis", ref axis);
        json.Real("valueMax", ref valueMax);
        json.Real("valueMin", ref valueMin);
    }
}

/// <summary>What counts as a stroke: the way between two looks, and the time.</summary>
public sealed class Erasure : IJsonRecord
{
    public ErasureDir dir;
    public float disLimit = 50, offTime = 0.02f;

    public void Members(JsonMembers json)
    {
        json.Number("dir", ref dir);
        json.Real("disLimit", ref disLimit);
        json.Real("offTime", ref offTime);
    }
}

/// <summary>The box in which a moving clip rubs.</summary>
public sealed class ErasurePos : IJsonRecord
{
    public float minX, maxX, minY, maxY;

    public void Members(JsonMembers json)
    {
        json.Real("minX", ref minX);
        json.Real("minY", ref minY);
        json.Real("maxX", ref maxX);
        json.Real("maxY", ref maxY);
    }
}
