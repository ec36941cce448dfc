namespace Peekarium;

/// <summary>The same, plainer: always by the same name, and free to leave at once.</summary>
public sealed class UIPackageBWindow : PackageWindow
{
    protected override void Watch()
    {
        var clicked = GetVideoAdjust(AdjustHelper.Property_onButtonClick);
        AdjustHelper.SendADEvent(clicked);
        if (GameUtility.SendADMessageButtonClick(SystemDefine.AD_Package, clicked)) MessageManager.I.Await(SystemDefine.AD_Package, MessageManager.Once(Grant));
        else AdjustHelper.SendADEvent(GetVideoAdjust(AdjustHelper.Property_noads));
    }
}
