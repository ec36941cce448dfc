namespace Peekarium;

/// <summary>The same, plainer: always by the same name, and free to leave at once.</summary>
public sealed class UIPackageBWindow : PackageWindow
{
    protected override void Watch()
    {
        var clicked = GetVideoAdjust(AdjustHelper.Property_onButtonClick);
        AdjustHelper.SendADEvent(clicked);
        if (!GameUtility.SendADMessageButtonClick(SystemDefine.AD_Package, clicked)) AdjustHelper.SendADEvent(GetVideoAdjust(AdjustHelper.Property_noads));
    }
}
