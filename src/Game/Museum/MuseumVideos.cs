/*
 * Builds the JSON of a museum video's event in two steps: channel and reward are fixed first, the
 * result comes later.
 */
namespace Peekarium;

/// <summary>The older reports of the museum's videos.</summary>
static class MuseumVideos
{
    public const int Museum = 8;

    /// <summary>
    /// `about` is asked when the result arrives, not when the report is prepared.
    /// </summary>
    public static Func<string, string> Report(int channel, int reward, int number, Func<string>? about = null) => result => new AdjustHelper.ADEvent_Old
    {
        stage_type = Museum,
        type = 1,
        type_sub = 2,
        channel = channel,
        reward_type = reward,
        reward_num = number,
        reward_num_sub = about?.Invoke(),
        result = result,
    }.ToJson();
}
