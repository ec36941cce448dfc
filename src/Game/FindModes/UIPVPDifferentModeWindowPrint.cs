namespace Peekarium;

// For authors: all pictures that duels have, each found out and photographed.
partial class UIPVPDifferentModeWindow
{
    bool prints;

    /// <summary>Instead of its duel a window that has just been opened plays one round of every picture there is, by itself.</summary>
    public void ResetLevelSet()
    {
        prints = true;
        loaders.Clear();
        foreach (var picture in ConfigurationManager.I.pvpSublevelSet) loaders.Add(Fetch(new() { sublevelid = picture.SublevelId, textureIndex = loaders.Count }, picture.SublevelName));
        Stage!.Log(LogKind.Log, $"{loaders.Count}");
    }

    /// <summary>Finds all that is still hidden in this picture.</summary>
    public void CompleteAll()
    {
        m_PersonItems.Stop();
        foreach (var clip in MainContainer.spriteClips_1.Where(static clip => !clip.completed).ToArray()) ClickSuccessHandle(clip);
    }

    IEnumerator<Wait> CheckCompleteForPrint()
    {
        yield return Wait.Seconds(1);
        SaveImage(GetCurrentLoader()!.sublevelid);
        EffectManager.I.Clear();
        yield return Wait.Seconds(0.5f);
        if (GetLoader(round, textureIndex + 1) is null) ReturnMenu();
        else GoOn();
    }

    void SaveImage(int picture) => Files.Write($"{KelboAgent.Host.FilesDir}/{picture}.png", Stage!.Photograph());
}
