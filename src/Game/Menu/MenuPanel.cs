namespace Peekarium;

/// <summary>The pages of the menu by their numbers. 0 stands for the last of the find modes.</summary>
public static class MenuPanel
{
    public const int FindHide = 1, Different = 2, FindObj = 3, Decode = 4, PvP = 6, Museum = 7, Marlo = 9, FixGame = 11;
}
