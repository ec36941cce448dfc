namespace Peekarium;

// The pets: the first capsule, the first strokes, and how the second generation is fed.
partial class UIFloorTutorialFirstWindow
{
    // Who has won a pet elsewhere knows them.
    static bool KnowsPets => PropsHelper.GetAllUnlockedPetIDs() is not [];

    static bool IsShown(WindowID window) => UICenterMasterManager.I.IsShown(window);
    static T? Script<T>(WindowID window) where T : UIWindowBase => UICenterMasterManager.I.GetGameWindowScript<T>(window);

    IEnumerator<Wait> Tutorial_Pet()
    {
        if (KnowsPets) yield break;
        yield return Wait.For(Run(Watch(0.5f)));
        yield return Wait.For(Run(Press(Museum.PetBtn, Strings.Pet_Description)));
        Report("7-1");
        yield return Wait.For(Run(Press(WindowID_PetWindow, "GashaponButton")));
        yield return Wait.For(Run(Press(WindowID_PetGashaponWindow, "openButton")));
        Report("7-2");
    }

    // Begins when the capsule has opened.
    IEnumerator<Wait> Tutorial_Pet2()
    {
        if (KnowsPets) yield break;
        if (Script<UIAcquirePetWindow>(WindowID_AcquirePetWindow)?.FindDeep("Continue") is { } goOn) handImg.PointAt(goOn, new(60, 0));
        yield return Until(static () => !IsShown(WindowID_AcquirePetWindow));
        handImg.Active = false;
        if (IsShown(WindowID_PetGashaponWindow)) yield return Wait.For(Run(Press(WindowID_PetGashaponWindow, "close")));
        yield return Wait.For(Run(Watch(0.5f)));
        if (Script<UIPetWindow>(WindowID_PetWindow)?.GetPetTouchArea() is not { ActiveInTree: true } pet) yield break;
        Stroke(pet, new(100, 80));
        yield return Until(() => pet.showedCoin);
    }

    /// <summary>The hand strokes the pet in the air; nothing else can be touched.</summary>
    void Stroke(PetTouchArea pet, Vector2 away)
    {
        m_Mask.Active = false;
        hoImg.Open(pet);
        handImg.Lead(pet, -away, pet, away, 1);
    }

    IEnumerator<Wait> Tutorial_10()
    {
        yield return Wait.For(Run(Introduce(Museum.PetBtn, Strings.Pet2guide_1)));
        done = true;
    }

    /// <summary>Shows something new, to be looked at when the player likes.</summary>
    IEnumerator<Wait> Introduce(Button button, string words)
    {
        yield return Wait.For(Run(Watch(0.5f)));
        yield return Wait.For(Run(Light(button, words)));
        m_Mask.Block();
        yield return WhenRead();
    }

    IEnumerator<Wait> Tutorial_11()
    {
        yield return Wait.For(Run(Watch(0.7f)));
        if (Script<UIPet2Window>(WindowID_Pet2Window) is not { } home || home.GetPetTouchArea() is not { ActiveInTree: true } pet) yield break;
        var touched = false;
        pet.touchedAction = () => touched = true;
        Say(bubble, Strings.Pet2guide_2, pet, new(0, 200));
        Stroke(pet, new(110, 80));
        yield return Until(() => touched);
        (hoImg.Active, handImg.Active, bubble.Active) = (false, false, false);
        yield return Wait.Frame;
        if (IsShown(WindowID_PetMoodGetGoldWindow))
        {
            Say(bubble, Strings.Pet2guide_3, Script<UIPetMoodGetGoldWindow>(WindowID_PetMoodGetGoldWindow)!.FindDeep("Continue"));
            yield return Until(static () => !IsShown(WindowID_PetMoodGetGoldWindow));
        }
        yield return Wait.For(Run(Press(home.GetFeedBtn(), Strings.Pet2guide_4)));
        if (home.GetFoodItem() is null) yield return Wait.For(Run(DrawFood(home)));
        if (home.GetFoodItem() is not { } food) yield break;
        var fed = false;
        food.feedAction = () => fed = true;
        m_Mask.Active = false;
        hoImg.Open(food);
        handImg.Lead(food, default, pet, default, 1.5f);
        yield return Until(() => fed);
        (hoImg.Active, handImg.Active) = (false, false);
        m_Mask.Block();
        Say(bubble, Strings.Pet2guide_7, pet);
        yield return Wait.Seconds(0.5f);
        yield return Tap();
    }

    // Ten capsules, for once without a video.
    IEnumerator<Wait> DrawFood(UIPet2Window home)
    {
        yield return Wait.For(Run(Press(home.GetGashaponBtn())));
        if (Script<UIPetGashaponWindow>(WindowID_PetGashaponWindow) is not { } machine) yield break;
        var over = false;
        machine.animOverAction = () => over = true;
        machine.isTutorial = true;
        yield return Wait.For(Run(Press(WindowID_PetGashaponWindow, "m_AdGetBtn", Strings.Pet2guide_5)));
        yield return Wait.For(Run(Watch(Until(() => over))));
        yield return Wait.For(Run(Press(WindowID_Pet2AcquireFoodWindow, "m_ConfirmBtn")));
        yield return Wait.For(Run(Press(WindowID_PetGashaponWindow, "close", Strings.Pet2guide_6)));
        yield return Wait.For(Run(Watch(0.5f)));
    }
}
