using System.Runtime.CompilerServices;

namespace Peekarium;

public interface IABTestCell
{
    string GetKey();
    bool CheckNeedSave();
    /// <summary>The player's group has changed.</summary>
    void OnConfirmed();
    /// <summary>What the manager's loop-back test reports for this cell.</summary>
    string GetTestOption();
    int OptionCount();
}

/// <summary>A behaviour that was once put to a test. Its questions are static; most have one answer, which <see cref="ABAnswers"/> can change.</summary>
public abstract class ABTestCell<TCell>(string key, int optionCount, string testOption) : IABTestCell
{
    public string GetKey() => key;
    public bool CheckNeedSave() => true;
    public virtual void OnConfirmed() { }
    public string GetTestOption() => testOption;
    public int OptionCount() => optionCount;

    protected static void CloseTutorial() => GameCenterController.I.tutorialWindow?.End();

    protected static T Answer<T>(T usual, [CallerMemberName] string question = "") => ABAnswers.Get(typeof(TCell).Name, question, usual);
}
