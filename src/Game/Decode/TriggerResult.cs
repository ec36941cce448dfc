namespace Peekarium;

public enum ResultType
{
    Animation, ChangeSprite, ChangeState, ChangeColor, AddToDragList, ChangePosition, ChangeScale, ChangeRotate, ChangeRayCast, PlaySound,
    ChangeSibling, ShowTip, MobileVibration, ShowingItemForbid, ShowingItemFree, ChangeRoom, AnimationChange, ResetDurTimmer, RemoveTpDragList,
    TheScrollActive, FocusWithScroll, IncentiveVideo, Tutorial, TutorialRecover, Blink, InvokeAction, RectMask2D, ChangeLogicID,
    ExchangeStateValue, GetProps, ChangeParent, TargetComplete,
}

public enum OperationType { Minus, Add, Set, Random }
public enum AnimationOperationType { Play, Stop, Pause, Resume, Kill }
public enum ActionParamType { @void, @bool, @int, @float, @string }

/// <summary>One effect of an event that fired. Triggers are named by their ids.</summary>
public sealed class TriggerResult : IJsonRecord
{
    public ResultType resultType;

    public int animItemID, callItemID, animID;
    public AnimationOperationType animOpeType;
    public string animName = "";
    public int loop = 1;

    public int[] showItemsID = [], hideItemsID = [];

    public int stateTargetGoID, stateValue, maxRandomValue;
    public OperationType operationType = OperationType.Set;

    public int colorTargetGoID;
    public Color targetColor = new(0, 0, 0, 0);

    public int dragItemID, noDragItemID;
    /// <summary>The scene scrolls when the thing is carried to its edge.</summary>
    public bool moveCanvas;

    public int tsfItemID;
    public Vector3 endValue = Vector3.One;
    public bool increment, isWorldPosition;

    public int raycastItemID;
    public bool enable;

    public string soundName = "";
    public AnimationOperationType soundOpeType;
    public bool soundLoop;

    public int sibingItemID, sibingindex = -1;

    public int tipItemID;
    public string tipName = "";
    public Direction tipDir = Direction.Up;

    public int vibCount = 1;
    public int showingItemID;
    public RoomMessage roomMessage = new();
    public int durTarID;
    public bool activeScroll;
    public ScrollFocus scrollFocus = new();
    public int incentiveId;
    public int[] tutorialsId = [];
    /// <summary>Seconds of closing, of being shut, of opening.</summary>
    public float[] blinkDurtime = [1, 0, 1];

    public int actionTriggerId;
    public ActionParamType paramType;
    public bool[] actParamsBool = [];
    public int[] actParamsInt = [];
    public float[] actParamsFloat = [];
    public string[] actParamsString = [];

    public int maskId;
    public bool isEnabled = true;

    public int logicItemID, logicid;
    public int firstItemID, secondItemID;

    public string getPropsKey = "";
    public int propType, propQuantity;

    public int targetObjectID, targetParentID;
    public int completeTargetID;

    public void Members(JsonMembers json)
    {
        json.Number("resultType", ref resultType);
        switch (resultType)
        {
            case ResultType.Animation: Animation(json); break;
            case ResultType.ChangeSprite:
                json.Ints("showItems", ref showItemsID);
                json.Ints("hideItems", ref hideItemsID);
                break;
            case ResultType.ChangeState:
                json.Int("stateItem", ref stateTargetGoID);
                json.Number("opeType", ref operationType);
                json.Int("stateValue", ref stateValue);
                json.Int("maxRandomValue", ref maxRandomValue, optional: !json.Knows("maxRandomValue"));
                break;
            case ResultType.ChangeColor:
                json.Int("colorTargetGo", ref colorTargetGoID);
                json.Tint("targetColor", ref targetColor);
                break;
            case ResultType.AddToDragList:
                json.Int("dragItem", ref dragItemID);
                json.Bool("moveCanvas", ref moveCanvas, optional: true);
                break;
            case ResultType.ChangePosition or ResultType.ChangeScale or ResultType.ChangeRotate:
                json.Int("tsfItemID", ref tsfItemID);
                json.Bool("increment", ref increment, optional: true);
                json.Bool("isWorldPosition", ref isWorldPosition, optional: true);
                json.Vector("endValue", ref endValue);
                break;
            case ResultType.ChangeRayCast:
                json.Int("raycastItem", ref raycastItemID);
                json.Bool("enable", ref enable);
                break;
            case ResultType.PlaySound:
                json.Text("soundName", ref soundName);
                json.Number("soundOpeType", ref soundOpeType);
                json.Bool("soundLoop", ref soundLoop);
                break;
            case ResultType.ChangeSibling:
                json.Int("sibingItemID", ref sibingItemID);
                json.Int("sibingindex", ref sibingindex);
                break;
            case ResultType.ShowTip:
                json.Int("tipItemID", ref tipItemID);
                json.Text("tipName", ref tipName);
                json.Number("tipDir", ref tipDir);
                break;
            case ResultType.MobileVibration: json.Int("vibCount", ref vibCount); break;
            case ResultType.ShowingItemForbid: json.Int("showingItemID", ref showingItemID); break;
            case ResultType.ChangeRoom: json.One("roomMessage", ref roomMessage, optional: true); break;
            case ResultType.AnimationChange:
                Animation(json);
                json.Text("animName", ref animName);
                json.Int("loop", ref loop);
                break;
            case ResultType.ResetDurTimmer: json.Int("durTarID", ref durTarID); break;
            case ResultType.RemoveTpDragList: json.Int("noDragItemID", ref noDragItemID); break;
            case ResultType.TheScrollActive: json.Bool("activeScroll", ref activeScroll); break;
            case ResultType.FocusWithScroll: json.One("scrollFocus", ref scrollFocus, optional: true); break;
            case ResultType.IncentiveVideo: json.Int("incentiveId", ref incentiveId); break;
            case ResultType.Tutorial: json.Ints("tutorialsId", ref tutorialsId); break;
            case ResultType.Blink: Blink(json); break;
            case ResultType.InvokeAction: Action(json); break;
            case ResultType.RectMask2D:
                json.Int("maskId", ref maskId);
                json.Bool("isEnabled", ref isEnabled);
                break;
            case ResultType.ChangeLogicID:
                json.Int("logicItemID", ref logicItemID);
                json.Int("logicid", ref logicid);
                break;
            case ResultType.ExchangeStateValue:
                json.Int("firstItemID", ref firstItemID);
                json.Int("secondItemID", ref secondItemID);
                break;
            case ResultType.GetProps:
                json.Text("getPropsKey", ref getPropsKey);
                json.Int("propType", ref propType);
                json.Int("propQuantity", ref propQuantity);
                break;
            case ResultType.ChangeParent:
                json.Int("targetObjectID", ref targetObjectID);
                json.Int("targetParentID", ref targetParentID);
                break;
            case ResultType.TargetComplete: json.Int("completeTargetID", ref completeTargetID); break;
        }
    }

    void Animation(JsonMembers json)
    {
        json.Int("animItem", ref animItemID);
        json.Number("animOpeType", ref animOpeType);
        json.Int("animID", ref animID);
        json.Int("callItemID", ref callItemID, optional: true);
    }

    void Blink(JsonMembers json)
    {
        var times = blinkDurtime;
        json.Reals("blinkDurTime", ref times);
        if (times.Length >= 3) blinkDurtime = times[..3];
    }

    void Action(JsonMembers json)
    {
        json.Int("actionTriggerId", ref actionTriggerId);
        json.Number("paramType", ref paramType);
        switch (paramType)
        {
            case ActionParamType.@bool when json.Reading || actParamsBool.Length > 0: json.Bools("actParamsBool", ref actParamsBool); break;
            case ActionParamType.@int when json.Reading || actParamsInt.Length > 0: json.Ints("actParamsInt", ref actParamsInt); break;
            case ActionParamType.@float when json.Reading || actParamsFloat.Length > 0: json.Reals("actParamsFloat", ref actParamsFloat); break;
            case ActionParamType.@string when json.Reading || actParamsString.Length > 0: json.Texts("actParamsString", ref actParamsString); break;
        }
    }
}

/// <summary>Scrolls the scene until a clip stands in the middle.</summary>
public sealed class ScrollFocus : IJsonRecord
{
    public int ease = 32;
    /// <summary>Seconds.</summary>
    public float moveSp = 1;
    public int focusTriId;

    public void Members(JsonMembers json)
    {
        json.Int("ease", ref ease);
        json.Real("moveSp", ref moveSp);
        json.Int("focusTriId", ref focusTriId);
    }
}

/// <summary>A change of rooms: pages come and go, each with its motions.</summary>
public sealed class RoomMessage : IJsonRecord
{
    /// <summary>The page that the player is in afterwards.</summary>
    public int actId;
    public List<RoomInfo> roomInfos = [];

    public void Members(JsonMembers json)
    {
        json.Int("actId", ref actId);
        json.List("roomInfos", ref roomInfos, optional: false);
    }
}

public sealed class RoomInfo : IJsonRecord
{
    public int id;
    public List<RoomAniInfo> aniInfos = [];

    public void Members(JsonMembers json)
    {
        json.Int("id", ref id);
        json.List("aniInfos", ref aniInfos);
    }
}

public enum RoomAniType { idle = -1, move, scale, alpha }

public sealed class RoomAniInfo : IJsonRecord
{
    public RoomAniType aniType;
    /// <summary>From x and y to x and y, or from one value to another.</summary>
    public float[] values = [];
    public float duration;
    public int aniEase;

    public void Members(JsonMembers json)
    {
        json.Number("aniType", ref aniType);
        json.Reals("values", ref values);
        json.Real("duration", ref duration);
        json.Int("aniEase", ref aniEase);
    }
}
