namespace Peekarium;

/// <summary>The way to the maker's other games, at the menu's edge. The settings lead there too, so it never shows.</summary>
public sealed class MoreGame_Menu : KWButton
{
    public MoreGame_Menu(string name) : base(name)
    {
        (Size, Tint, Clicked) = (new(150, 160), Color.Clear, static () => KelboAgent.SendMessage(SystemDefine.MoreGame, 0));
        Children = [new Image("icon", "next") { Size = new(136), Hits = false }];
    }

    protected override void OnCreate() => RefreshShow();

    public void RefreshShow() => Active = false;
}
