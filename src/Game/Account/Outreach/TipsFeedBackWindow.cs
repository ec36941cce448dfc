namespace Peekarium;

/// <summary>Which hint the player has read, and where. Its names go to the analytics.</summary>
public sealed class TipsFeedBackMsg
{
    public string gameMode = "", levelCode = "";
    public int position;
    public string tag = "", language = "";
}

/// <param name="submitCallback">Runs when the window is gone, if the player has said something.</param>
public sealed record TipsFeedBackContextData(string tips, TipsFeedBackMsg msg, Action? submitCallback) : BaseWindowContextData;

/// <summary>What a player thinks of a hint.</summary>
public abstract class TipsFeedBackWindow : PopupWindow<TipsFeedBackContextData>
{
    protected TipsFeedBackWindow() => PageType = 3;

    protected void Submit(string reason)
    {
        ZQReportHelper.TipsFeedbackReport(Given.msg.tag, Given.msg.language, reason);
        Close(Given.submitCallback);
    }
}
