/*
 * Shows an invitation with a button that puts the deployment's link on the clipboard, confirms it
 * with a tooltip and sends the ShowShare message.
 */
namespace Peekarium;

/// <summary>Gives the player a link for friends.</summary>
public sealed class UIShareWindow : PopupWindow
{
    /// <summary>
    /// Asks the deployment anew at each read instead of keeping a copy.
    /// </summary>
    static string ShareLink => Deployment.Value();

    public UIShareWindow()
    {
        PageType = 3;
        Add(Container = new PopupFrame("Container", 880, 640)
        {
            Children =
            [
                new Node("titleImg") { Anchor = new(0.5f, 1), Children = [new Title("Text", Strings.Invite)] },
                new Label("label", Strings.M_43) { FontSize = 46, SmallestSize = 28, Size = new(740, 240), Y = 60 },
                new GreenButton("duplicateBtn", Strings.M_44) { Width = 480, Y = -190, Clicked = Copy },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    static void Copy()
    {
        // Without a link the method stops here, so the clipboard keeps its content and no success
        // is shown.
        if (ShareLink.Length == 0)
        {
            Stage.Now.Log(LogKind.Error, "This deployment has no ShareLink.");
            return;
        }
        Stage.Now.Platform.Clipboard = ShareLink;
        GameUtility.ShowTooltip(I18n.GetText(Strings.CopySuccess));
        KelboAgent.SendMessage(SystemDefine.ShowShare, 0);
    }
}
