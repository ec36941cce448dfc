namespace Peekarium;

/// <summary>The tutorials of the menu and the levels. From <see cref="Menu"/> on the store knows each by the same number once it was given.</summary>
public static class Lesson
{
    public const int Hidden = 4, Endless = 5, Objects = 6, Modes = 7, Pinch = 8, FirstRiddle = 9, Duel = 10;
    public const int Menu = 11, FirstRiddleWhole = 12, SecondRiddle = 13, Moving = 14, Halloween = 15, Christmas = 16, FestivalChapter = 17, Mending = 18, MendingPage = 19, FindModes = 20;
}

/// <summary>What else the store knows of what a player was taught; see <see cref="SystemDefine.GetTutorialStr"/>.</summary>
public static class TutorialFlag
{
    public const int Searching = 1, Endless = 2, Comparing = 3, StarGoals = 4, Magnifier = 5, Menu = 7, OldRiddles = 8;
}

/// <summary>The museum's tutorials, and the same numbers for what of them is known.</summary>
public static class MuseumLesson
{
    public const int Table = 1, Coins = 2, Frame = 3, Supervisor = 4, Guests = 5, Decoration = 6, Pets = 7, StartFromMuseum = 8;
    public const int FirstPet = 9, NewPets = 10, PetHome = 11, NewStaff = 12, StaffHome = 13;
}
