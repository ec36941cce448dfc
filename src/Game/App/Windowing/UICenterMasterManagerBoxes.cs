namespace Peekarium;

// The message box, with up to three answers. One that is asked for while another is shown is not heard.
partial class UICenterMasterManager
{
    public void ShowMessageBox(string msg) => ShowMessageBox(msg, static _ => { });

    public void ShowMessageBox(string msg, string centerStr, Action centerAction) =>
        ShowMessageBox(msg, box => box.RegisterMiddleButtonCallback(centerStr, centerAction));

    public void ShowMessageBox(string msg, string leftStr, Action leftAction, string rightStr, Action rightAction) => ShowMessageBox(msg, box =>
    {
        box.RegisterRightButtonCallback(rightStr, rightAction);
        box.RegisterLeftButtonCallback(leftStr, leftAction);
    });

    void ShowMessageBox(string msg, Action<UIMessageBoxWindow> offer)
    {
        if (ReadyToShowBaseWindow(WindowID_MessageBox, null) is not UIMessageBoxWindow box) return;
        box.ResetWindow();
        box.SetMsg(msg);
        offer(box);
        RealShowWindow(box, null);
    }

    public void CloseMessageBox(Action? onComplete = null) => HideWindow(WindowID_MessageBox, onComplete);
    public void CloseTootip(Action? onComplete = null) => HideWindow(WindowID_Tooltip, onComplete);
}
