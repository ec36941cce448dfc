/*
 * Carries analytics events and reports as plain data: short records built in one go, and classes
 * whose public fields are filled in one after another. BridgeJson lists most of the top-level
 * types for JSON, and nested ones such as ADMsg come along with their parent. Member names go into
 * the JSON, so renaming one changes what is sent. System.Text.Json skips public fields unless its
 * options include them, so the classes rely on what Json.Options() sets.
 */
namespace Peekarium;

// What the attribution reporter sends as JSON, field by field in this order.

public sealed record ADMsg(string? id = null, string? layer = null);

/// <summary>The state of an ad offer: 1 shown with a video ready, 4 shown without, 2 pressed, 3 pressed in vain.</summary>
public sealed record ADEvent(ADMsg? msg = null, int state = 0);

public sealed record StageMsg(string? level = null, int finishType = 0, int score = 0, string? uid = null);
public sealed record StageEvent(StageMsg? msg = null, int state = 0);
public sealed record PageEvent(string? msg = null, int state = 0);

/// <summary>An event with its parameters.</summary>
public sealed class UmengAdjustModel
{
    /// <summary>
    /// The @ only lets a C# keyword serve as a name; the member itself is called event.
    /// </summary>
    public string? @event;
    /// <summary>
    /// Starts empty, not null, so pairs can be added at once. A value may be null, a key may not.
    /// </summary>
    public Dictionary<string, string?>? data = [];
}

static partial class AdjustHelper
{
    /// <summary>
    /// An int that nobody sets reads as 0, the same as a real 0, while an unset text stays null.
    /// </summary>
    public sealed class StageEvent_Old
    {
        public int stage_type;
        public int stage;
        public int stage_sub;
        public int play_time;
        public string? keep_tool;
        public string? use_tool;
        public int steps_design;
        public string? steps_time;
        public int energy_num;
        public int score;
        public int result;
    }

    public sealed class ADEvent_Old
    {
        public int stage_type;
        public int stage;
        public int stage_sub;
        public int type;
        public int type_sub;
        public int channel;
        public int channel_sub;
        public int reward_type;
        public int reward_num;
        public string? reward_num_sub;
        /// <summary>One of the <see cref="Property_buttonShow"/> kind.</summary>
        public string? result;

        /// <summary>
        /// Uses the metadata generated for this type, so its JsonSerializable line on BridgeJson
        /// has to stay.
        /// </summary>
        public string ToJson() => Json.Write(this, BridgeJson.Plain.ADEvent_Old);
    }

    public sealed class GalleryControlEvent
    {
        public int control;
        public int layer;
        public int control_sub;
        public int control_type;
        public int change_before;
        public int change_after;
        public int cost_type;
        public string? cost_num;
    }

    public sealed class PurchaseEvent
    {
        /// <summary>
        /// HostAnswers.Product returns this field as the product asked for when the text begins
        /// with a brace: {"order_id":"a1"} gives a1.
        /// </summary>
        public string? order_id;
        public int stage_type;
        public int stage;
        public int stage_sub;
        public int channel;
        public string? currency_ype;
        public string? pay_amount;
        public string? price;
        public string? product_id;
        public string? product_num;
        public string? num_before;
    }
}

public sealed class MuseumDepthReport
{
    public string? key;
    public string? layer;
    public string? target_id;
    public string? target_sub_id;
    public int value_before;
    public int value_after;
    public string? use_tools;
    public string? gain_tools;
}

public sealed class PropsDepthReport
{
    public int type;
    public string? res_id;
    public string? res_value;
    public string? res_value_keep;
    public string? key;
    public string? key_sub;
    public long position;
}

public sealed class PaymentDepthReport
{
    public string? product_id;
    public long price;
    public string? price_code;
    public string? order_id;
    public int result;
}

public sealed class InterstitialDepthReport
{
    public string? pageName;
    public string? levelName;
    public int state;
    public string? uid;
}
