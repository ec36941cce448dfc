namespace Peekarium;

/// <summary>The open scene as its triggers see it. Whoever shows one says what it can do; what it leaves out does nothing.</summary>
public interface ITriggerScene
{
    /// <summary>The first trigger of the scene with this id. Asked many times a frame.</summary>
    KWTrigger? GetTriggerScriptByID(int id);

    /// <summary>The same; ids below 1 stand for no trigger.</summary>
    sealed KWTrigger? Find(int id) => id < 1 ? null : GetTriggerScriptByID(id);

    /// <summary>The first of the level's pictures with this name.</summary>
    Sprite? GetSprite(string name);

    /// <summary>One of the level's texts: the data of a jointed figure.</summary>
    string? GetText(string name);

    /// <summary>The player has found a goal item.</summary>
    void ClickGoalItemHandle(KWTrigger trigger);

    /// <summary>A result has completed this goal; it is hidden already.</summary>
    void FixgameGoalItemFound(KWTrigger trigger) { }

    /// <summary>Locks the card of a goal; frees them all.</summary>
    void ShowingItemForbid(int triggerid) { }
    void ShowingItemFree() { }

    /// <summary>Whether the player has opened the tip of this goal.</summary>
    bool GoalItemTipsUnlock(int id) => false;

    /// <summary>Closes the panel with the tip.</summary>
    void CloseTips() { }

    void ChangeRoom(RoomMessage message) { }

    /// <summary>Whether the player can scroll the scene.</summary>
    void ActiveScroll(bool active) { }

    /// <summary>Scrolls on for a frame when this clip, which hangs on the finger, is at an edge.</summary>
    void MoveSceneCanvas(KWTrigger trigger) { }

    /// <summary>A clip was let go, perhaps where it can't be taken up again.</summary>
    void BringIntoReach(KWTrigger trigger) { }

    /// <summary>Scrolls until the clip stands in the middle.</summary>
    void FocusWithTrigger(KWTrigger trigger, float moveSp, int ease) { }

    /// <summary>Lifts a clip over a mask that keeps all other touches away; brings all lifted ones back.</summary>
    void Tutorial(KWTrigger trigger) { }
    void RecoverTutorialTrigger() { }

    /// <summary>Shuts the player's eyes: seconds of closing, of being shut, of opening.</summary>
    void Blink(float[] durations) { }

    /// <summary>Asks for a video; when it was watched, the trigger hears of it.</summary>
    void OpenDecodeIncentiveVideo(int triId) { }

    /// <summary>The level's own script, if it has one.</summary>
    DecodeLevelBase? LevelBase => null;
}
