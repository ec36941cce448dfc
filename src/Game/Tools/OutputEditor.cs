namespace Peekarium;

/// <summary>The base of the earlier editors: fields and buttons to save and to read a file, and a question before something is lost.</summary>
public abstract class OutputEditor(string name) : ClipEditor(name)
{
    const float Pause = 2;

    protected string saveInput = "", readInput = "";
    string? tootipText;
    Action? PlayAction;
    Routine? loading;

    public string GetPath(string name) => $"Output/{name}.json";

    /// <summary>What the tooltip says now; none while it is hidden.</summary>
    public string? Tootip => tootipText;

    protected override void OnCreate()
    {
        (saveInput, readInput, Shown) = ($"t-{ConfigName}", ConfigName, PicturesOf(ConfigName));
        if (Shown.Config is { } shipped && LevelFile.Read(shipped) is { } level) Begin(level);
        ShowPage(Pages.FirstOrDefault());
    }

    /// <summary>The scene that the editor begins with.</summary>
    protected abstract void Begin(LevelFile level);

    /// <summary>The file's text, or none after a word why there can't be one.</summary>
    /// <param name="button">Whether the save button asks, or the command "save".</param>
    protected abstract string? Record(bool button);

    /// <summary>Reads the whole text; what it gives puts it into the scene. None where there is nothing in it.</summary>
    protected abstract Action? Parse(string text);

    /// <summary>What is missing to hold a scene; none where nothing is.</summary>
    protected abstract string? Lacks { get; }

    public void ShowTootip(string text, Action? action = null) => (tootipText, PlayAction) = (text, action);

    public void HideTootip() => tootipText = null;

    /// <summary>The player of the editor agrees.</summary>
    public void Confirm()
    {
        HideTootip();
        PlayAction?.Invoke();
    }

    /// <summary>The save button: a file that exists is replaced only after a question.</summary>
    public void PerSave()
    {
        if (!Named(saveInput)) return;
        if (Files.Exists(GetPath(saveInput))) ShowTootip($"已有名为‘{saveInput}’的文件，确定覆盖?", Save);
        else Save();
    }

    void Save()
    {
        if (Record(button: true) is not { } text) return;
        EditorFiles.Write(GetPath(saveInput), text);
        ShowTootip("保存成功！");
    }

    /// <summary>The read button.</summary>
    public void PerLoad()
    {
        if (!Named(readInput)) return;
        if (!Files.Exists(GetPath(readInput)))
        {
            ShowTootip($"没有找到文件名为{readInput}的文件");
            return;
        }
        ShowTootip("读取文件将改变场景，确定读取?", () =>
        {
            if (loading is { Running: true }) ShowTootip("正在读取稍后再试");
            else loading = Run(Load());
        });
    }

    bool Named(string name)
    {
        if (EditorFiles.IsName(name)) return true;
        ShowTootip($"'{name}' can't be a file's name.");
        return false;
    }

    IEnumerator<Wait> Load()
    {
        var name = readInput;
        if (Readable(name) is not { } put) yield break;
        Empty();
        yield return Wait.Seconds(Pause);
        Put(name, put);
    }

    /// <summary>The command "load": at once, and without a question.</summary>
    public void LocalLoad()
    {
        if (!EditorFiles.IsName(ConfigName) || Readable(ConfigName) is not { } put) return;
        loading?.Stop();
        Empty();
        Put(ConfigName, put);
    }

    /// <summary>The command "save".</summary>
    public void LocalSave()
    {
        if (!EditorFiles.IsName(ConfigName) || Record(button: false) is not { } text) return;
        EditorFiles.Write(GetPath($"t-{ConfigName}"), text);
        Debuger.Log($"保存t-{ConfigName}成功");
    }

    // The scene stays until the whole file has been understood.
    Action? Readable(string name)
    {
        Action? put = null;
        try { put = EditorFiles.Read(GetPath(name)) is { } text ? Parse(text) : null; }
        catch (FormatException e) { Debuger.LogError(e.Message); }
        if (put is null) ShowTootip("配置信息为空");
        else if (Lacks is { } lacking) ShowTootip(lacking);
        else return put;
        return null;
    }

    void Put(string name, Action put)
    {
        Shown = PicturesOf(name);
        put();
        ShowPage(Page);
    }

    void Empty()
    {
        Choose(null);
        StopAnimations();
        foreach (var (i, page) in Pages.Index())
        {
            foreach (var (j, layer) in page.Layers.Index())
            {
                Emptying(i, j, layer);
                foreach (var clip in layer.Children.ToArray()) clip.Destroy();
            }
        }
    }

    protected virtual void Emptying(int page, int layer, Node clips) { }

    /// <summary>Whether "load" and "save" are there beside the buttons.</summary>
    protected virtual bool Commands => true;

    public override void Write(Gui gui)
    {
        if (tootipText is { } text)
        {
            gui.Paragraph(text, Gui.Warning);
            gui.Row(1, 1);
            if (gui.Button("确定", Gui.Lit)) Confirm();
            if (gui.Button("取消")) HideTootip();
            gui.Skip(10);
        }
        gui.Row(2, 1);
        saveInput = gui.Field("saveInput", saveInput);
        if (gui.Button("save file")) PerSave();
        gui.Row(2, 1);
        readInput = gui.Field("readInput", readInput);
        if (gui.Button("read file")) PerLoad();
        if (!Commands) return;
        if (!PlayButton(gui)) return;
        gui.Row(1, 1, 1);
        ConfigName = gui.Field("ConfigName", ConfigName);
        if (gui.Button("load")) LocalLoad();
        if (gui.Button("save")) LocalSave();
        gui.Row(1, 1, 1);
        if (gui.Button("AllocateID")) AllocateID();
        if (gui.Button("RestartAllocateID")) RestarAllocateID();
        if (gui.Button("animations", Animating ? Gui.Lit : null))
        {
            if (Animating) StopAnimations();
            else PlayAllAutoplayAnimation();
        }
    }

    // Its files hold the pictures' names alone.
    protected override void Sign(EditClip clip, LevelClip info) => (info.objName, info.Mask) = (null, false);

    protected override void Tell(EditClip clip)
    {
        foreach (var lacking in Lacking(clip)) Debuger.Log(lacking);
    }
}
