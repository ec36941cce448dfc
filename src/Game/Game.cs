namespace Peekarium;

/// <summary>The game as a host loads it: composes the first scene, then waits for the host's start command.</summary>
public sealed class Game
{
    readonly Stage stage;

    public Game(Stage stage, IHost host)
    {
        this.stage = stage;
        using var _ = stage.Enter();
        KelboAgent.Connect(host);
        PathUtilsEx.InitDir();
        var table = stage.One<WindowTable>();
        Windows.App(table);
        Windows.PlayFrame(table);
        Windows.Progress(table);
        Windows.Decode(table);
        Windows.FindModes(table);
        Windows.PuzzleModes(table);
        Windows.Menu(table);
        Windows.Museum(table);
        Windows.Shop(table);
        Windows.Account(table);
        Compose();
    }

    /// <summary>The host's command: two numbers and a text, with # between them.</summary>
    public void StartGame(string command)
    {
        using var _ = stage.Enter();
        stage.Guard(() => GameCenterController.I.StartGame(command));
    }

    /// <summary>Opens a window by the name that it has in the scene, or the sheet of the skin. False when there is none.</summary>
    public bool ShowWindow(string name)
    {
        using var _ = stage.Enter();
        if (name == nameof(SkinSheet)) return stage.Spawn(new SkinSheet()).ActiveInTree;
        if (UIResourceDefine.Named(name) is not { } id) return false;
        stage.Guard(() => UICenterMasterManager.I.ShowWindow(id, new ShowWindowData { contextData = stage.One<WindowTable>().Example(id) }));
        return UICenterMasterManager.I.GetGameWindow(id) is not null;
    }

    /// <summary>Opens the museum of somebody who knows it, and begins one of its tutorials.</summary>
    public void ShowLesson(int tutorial)
    {
        using var _ = stage.Enter();
        for (var known = MuseumLesson.Table; known <= MuseumLesson.StaffHome; known++)
            if (known != MuseumLesson.StartFromMuseum) SystemDefine.WriteMuseumTutorial(known);
        var saves = ConfigurationManager.I;
        saves.props.unlockMuseum = true;
        // Who has passed the first riddle isn't led to it.
        if (saves.GetWebAssetConfig_Decode(1) is { } first) saves.GetWebLevelInfo_DecodeForName(first.assetName)?.passLevel = true;
        WindowID? window = tutorial switch { MuseumLesson.FirstPet => WindowID_PetWindow, MuseumLesson.PetHome => WindowID_Pet2Window, MuseumLesson.StaffHome => WindowID_Avatar2Window, _ => null };
        if (tutorial > MuseumLesson.StartFromMuseum) OpenHalls();
        if (tutorial == MuseumLesson.FirstPet && saves.props.petItems is []) saves.AcquirePet(saves.MuseumPetDataConfigs[0].id);
        GameCenterController.I.Run(Begin());

        // Pets and staff need a museum to live in. The second table would bring the first guest, who has a lesson of his own.
        void OpenHalls()
        {
            for (var id = 1; id <= 2; id++)
            {
                if (saves.GetWebMuseumFloorInfosForID(id) is not { } floor) saves.webMuseumFloorInfos.infos.Add(floor = saves.CreateFloorData(saves.GetWebMuseumConfig(id)!, first: false));
                floor.unlock = true;
                foreach (var seat in floor.tableInfos.Concat(floor.frameInfos)) seat.unlock = seat.id != 102;
            }
        }

        IEnumerator<Wait> Begin()
        {
            yield return Wait.Until(static () => UIMenuWindow.I is { ActiveInTree: true });
            UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Museum, true, false);
            yield return Wait.Until(static () => ProfitManager.I.CanUpdate && !GameCenterController.I.MuseumTutorialRuns);
            if (window is { } home) UICenterMasterManager.I.ShowWindow(home);
            GameCenterController.I.GetMuseumTutorialWindow().ShowWindow(new TutorialContextData(tutorial, null, true));
        }
    }

    /// <summary>Opens a developer's scene, or lays it over the game.</summary>
    public void OpenTool(Tool tool, ToolOptions options)
    {
        using var _ = stage.Enter();
        DebugSys.EnableDebugLog(true);
        stage.One<I18n>();   // Labels find their texts.
        stage.Guard(() =>
        {
            var scene = stage.Spawn(tool.Open(options));
            // What it opens lies over it.
            if (!tool.OverGame) scene.ToBack();
        });
    }

    // The message router comes first: who registers first hears the host first.
    void Compose()
    {
        stage.Root.Add(new GameCenterController
        {
            Children =
            [
                new MessageManager(), new ConfigurationManager(), new AudioManager(), new TextureManager(), new SpriteManager(), new EffectManager(),
                new DownloadManager(), new ABTestManager(), new PurchaseManager(), new OnlineParaManager(), new AccountManager(), new Household(),
            ],
        });
        stage.Root.Add(new UICenterMasterManager());
        Messages.Menu(MessageManager.I);
        Messages.Shop(MessageManager.I);
        Messages.FindModes(MessageManager.I);
        Messages.Account(MessageManager.I);
    }
}
