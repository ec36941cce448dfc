namespace Peekarium;

/// <summary>Events that are on right now, at the menu's left edge. Each decides by itself whether it shows.</summary>
public sealed class MenuLeftItemList : Grid
{
    readonly SalePackage m_SalePackage = new("m_SalePackage");
    readonly TurnTable_Menu m_TurnTable = new("m_TurnTable");
    readonly Questionnaire_Menu m_Questionnaire = new("m_Questionnaire");
    readonly MoreGame_Menu m_MoreGame = new("m_MoreGame");
    readonly IOSTestflight_Menu m_IOSTestflight = new("m_IOSTestflight");

    public MenuLeftItemList() : base("MenuLeftItemList")
    {
        (Size, Cell, Columns, Spacing, Align, VerticalAlign) = (new(850, 1240), new(150, 190), 1, 20, Align.Left, VerticalAlign.Top);
        Children = [m_SalePackage, m_TurnTable, m_Questionnaire, m_IOSTestflight, m_MoreGame, new WeekCard_Menu("m_WeekCard")];
    }

    protected override void OnCreate() => On<RedDotHelper.RedDotEvent>(told =>
    {
        if (told.RedDotType == RedDotHelper.Questionnaire) m_Questionnaire.RefreshShow();
    });

    public void CheckAllItem()
    {
        CheckSalePackage();
        CheckTurnTable();
        CheckIOSTestflight();
        m_MoreGame.RefreshShow();
    }

    public void CheckSalePackage() => m_SalePackage.Check(false);
    public void CheckTurnTable() => m_TurnTable.RefreshShow();
    public void CheckIOSTestflight() => m_IOSTestflight.RefreshShow();
}
