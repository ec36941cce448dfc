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

    public JsonMembers Members(JsonMembers json)
    {
        json.Number(ref resultType);
        return resultType switch
        {
            ResultType.Animation => Animation(json),
            ResultType.ChangeSprite => json.Ints(ref showItemsID, "showItems").Ints(ref hideItemsID, "hideItems"),
            ResultType.ChangeState => json.Int(ref stateTargetGoID, "stateItem").Number(ref operationType, "opeType").Int(ref stateValue)
                .Int(ref maxRandomValue, optional: !json.Knows("maxRandomValue")),
            ResultType.ChangeColor => json.Int(ref colorTargetGoID, "colorTargetGo").Tint(ref targetColor),
            ResultType.AddToDragList => json.Int(ref dragItemID, "dragItem").Bool(ref moveCanvas, optional: true),
            ResultType.ChangePosition or ResultType.ChangeScale or ResultType.ChangeRotate =>
                json.Int(ref tsfItemID).Bool(ref increment, optional: true).Bool(ref isWorldPosition, optional: true).Vector(ref endValue),
            ResultType.ChangeRayCast => json.Int(ref raycastItemID, "raycastItem").Bool(ref enable),
            ResultType.PlaySound => json.Text(ref soundName).Number(ref soundOpeType).Bool(ref soundLoop),
            ResultType.ChangeSibling => json.Int(ref sibingItemID).Int(ref sibingindex),
            ResultType.ShowTip => json.Int(ref tipItemID).Text(ref tipName).Number(ref tipDir),
            ResultType.MobileVibration => json.Int(ref vibCount),
            ResultType.ShowingItemForbid => json.Int(ref showingItemID),
            ResultType.ChangeRoom => json.One(ref roomMessage, optional: true),
            ResultType.AnimationChange => Animation(json).Text(ref animName).Int(ref loop),
            ResultType.ResetDurTimmer => json.Int(ref durTarID),
            ResultType.RemoveTpDragList => json.Int(ref noDragItemID),
            ResultType.TheScrollActive => json.Bool(ref activeScroll),
            ResultType.FocusWithScroll => json.One(ref scrollFocus, optional: true),
            ResultType.IncentiveVideo => json.Int(ref incentiveId),
            ResultType.Tutorial => json.Ints(ref tutorialsId),
            ResultType.Blink => Blink(json),
            ResultType.InvokeAction => Parameters(json.Int(ref actionTriggerId).Number(ref paramType)),
            ResultType.RectMask2D => json.Int(ref maskId).Bool(ref isEnabled),
            ResultType.ChangeLogicID => json.Int(ref logicItemID).Int(ref logicid),
            ResultType.ExchangeStateValue => json.Int(ref firstItemID).Int(ref secondItemID),
            ResultType.GetProps => json.Text(ref getPropsKey).Int(ref propType).Int(ref propQuantity),
            ResultType.ChangeParent => json.Int(ref targetObjectID).Int(ref targetParentID),
            ResultType.TargetComplete => json.Int(ref completeTargetID),
            _ => json,
        };
    }

    JsonMembers Animation(JsonMembers json) => json.Int(ref animItemID, "animItem").Number(ref animOpeType).Int(ref animID).Int(ref callItemID, optional: true);

    JsonMembers Blink(JsonMembers json)
    {
        var times = blinkDurtime;
        json.Reals(ref times, "blinkDurTime");
        if (times.Length >= 3) blinkDurtime = times[..3];
        return json;
    }

    JsonMembers Parameters(JsonMembers json) => paramType switch
    {
        ActionParamType.@bool when json.Reading || actParamsBool.Length > 0 => json.Bools(ref actParamsBool),
        ActionParamType.@int when json.Reading || actParamsInt.Length > 0 => json.Ints(ref actParamsInt),
        ActionParamType.@float when json.Reading || actParamsFloat.Length > 0 => json.Reals(ref actParamsFloat),
        ActionParamType.@string when json.Reading || actParamsString.Length > 0 => json.Texts(ref actParamsString),
        _ => json,
    };
}

/// <summary>Scrolls the scene until a clip stands in the middle.</summary>
public sealed class ScrollFocus : IJsonRecord
{
    public int ease = 32;
    /// <summary>Seconds.</summary>
    public float moveSp = 1;
    public int focusTriId;

    public JsonMembers Members(JsonMembers json) => json.Int(ref ease).Real(ref moveSp).Int(ref focusTriId);
}

/// <summary>A change of rooms: pages come and go, each with its motions.</summary>
public sealed class RoomMessage : IJsonRecord
{
    /// <summary>The page that the player is in afterwards.</summary>
    public int actId;
    public List<RoomInfo> roomInfos = [];

    public JsonMembers Members(JsonMembers json) => json.Int(ref actId).List(ref roomInfos, optional: false);
}

public sealed class RoomInfo : IJsonRecord
{
    public int id;
    public List<RoomAniInfo> aniInfos = [];

    public JsonMembers Members(JsonMembers json) => json.Int(ref id).List(ref aniInfos);
}

public enum RoomAniType { idle = -1, move, scale, alpha }

public sealed class RoomAniInfo : IJsonRecord
{
    public RoomAniType aniType;
    /// <summary>From x and y to x and y, or from one value to another.</summary>
    public float[] values = [];
    public float duration;
    public int aniEase;

    public JsonMembers Members(JsonMembers json) => json.Number(ref aniType).Reals(ref values).Real(ref duration).Int(ref aniEase);
}
