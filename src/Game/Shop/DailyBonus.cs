/*
 * Pays one prop a day from a card whose button and red dot both follow CheckInUtils.HasDailyBonus.
 * OnCreate and each click call Refresh, which asks for the stored day anew, so the card keeps no
 * flag of its own. A click stores the day first and pays last.
 */
namespace Peekarium;

/// <summary>A magnifier a day, for nothing. The shop keeps it for later and hides it.</summary>
public sealed class DailyBonus : Card
{
    const string Shop_DailyBonus = "Shop_DailyBonus";

    readonly PushButton m_DailyBonusBtn;
    readonly Node m_DailyBonusRedDot;

    public DailyBonus(string name) : base(name, Palette.Cream, 876, 200) => Children =
    [
        new Label("m_DailyBonusTitleText", Strings.ABTestUnlock_17) { Look = TextLook.Heading, FontSize = 48, SmallestSize = 30, Size = new(460, 120), X = -170 },
        m_DailyBonusBtn = new GreenButton("m_DailyBonusBtn") { Size = new(300, 120), X = 250, Clicked = DailyBonusBtnOnClick, Children = [m_DailyBonusRedDot = new RedDot("m_DailyBonusRedDot", 44)] },
    ];

    protected override void OnCreate()
    {
        Refresh();
        Active = false;
    }

    void Refresh()
    {
        var there = CheckInUtils.HasDailyBonus(Shop_DailyBonus);
        (m_DailyBonusBtn.Off, m_DailyBonusBtn.Text.Key, m_DailyBonusRedDot.Active) = (!there, there ? Strings.Free : Strings.Got, there);
    }

    // The day may have been taken meanwhile.
    void DailyBonusBtnOnClick()
    {
        var there = CheckInUtils.HasDailyBonus(Shop_DailyBonus);
        // Must come before Refresh, which then finds the day taken and turns the button off.
        if (there) CheckInUtils.SaveGetDailyBonusDay(Shop_DailyBonus);
        Refresh();
        if (there) PropsHelper.AcquireProp(1);
    }
}
