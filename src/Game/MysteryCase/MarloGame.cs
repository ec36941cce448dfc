namespace Peekarium;

/// <summary>The picture of a case with its answers on it, as large as its parent allows.</summary>
public sealed class MarloGame : Node
{
    const float Near = 60;

    readonly Image content;
    // The nodes that answer each question, by its number.
    readonly Dictionary<string, List<Node>> items = [];

    public MarloGame() : base("MarloGame")
    {
        Stretch();
        Add(content = new Image("content"));
    }

    public Sprite? Cover => content.Sprite;

    /// <summary>Gives what is told of the case, or null when something of it is missing or spoilt.</summary>
    public void InitResView(int resIndex, Action<GameBean?> callback)
    {
        Run(Load());

        IEnumerator<Wait> Load()
        {
            var (folder, lang) = (PathConstant.GetGameLvPath(resIndex), BuildConfig.curLang);
            var config = LoadUtil.LoadRes($"{folder}/config.json", static file => new GameConfig(file));
            var picture = LoadUtil.LoadRes(PathConstant.Picture(resIndex), Picture.Decode);
            var texts = LoadUtil.LoadRes($"{folder}/dsc.json", file => GameJsonData.Read(file, lang));
            yield return Wait.Until(() => config.IsCompleted && picture.IsCompleted && texts.IsCompleted);
            var whole = config.Result is { } spots && picture.Result is { } image && texts.Result is { } bean && Build(spots, new(BuildConfig.GetGameResName(resIndex)!, image), bean.count);
            callback(whole ? texts.Result : null);
        }
    }

    // False where a question has no answer.
    bool Build(GameConfig config, Sprite picture, int questions)
    {
        (content.Sprite, content.Size) = (picture, picture.Size * config.scale);
        var nodes = new Dictionary<string, Node>();
        foreach (var part in config.part)
        {
            if (part is not { nodeName: { } name } || part.name == picture.Name) continue;
            var node = nodes[name] = content.Add(new Node(name) { Size = new Vector2(part.width, part.height) * config.scale, Active = !config.hideList.Contains(part.name ?? "") });
            node.AnchoredPosition = new(part.dx + (node.Width - content.Width) / 2, node.Height / 2 - part.height + content.Height / 2 - part.dy);
        }
        foreach (var (question, names) in config.decrypt) items[question] = [.. names.Select(nodes.GetValueOrDefault).OfType<Node>()];
        content.Scale = new(MathF.Min(Width / content.Width, Height / content.Height));
        return Enumerable.Range(1, questions).All(question => items.GetValueOrDefault($"{question}") is { Count: > 0 });
    }

    /// <summary>Whether a point of the screen answers a question, counted from 0: on one of its answers, or near the middle of one.</summary>
    public bool IsClickTarget(Vector2 point, int targetIndex) => items[$"{targetIndex + 1}"].Exists(node =>
    {
        var far = Vector2.Abs(node.ScreenPosition - point);
        return node.Contains(point) || far is { X: < Near, Y: < Near };
    });

    /// <summary>What lies at a point of the screen, seen through a lens.</summary>
    public Lens Evidence(Vector2 point) =>
        new Lens("evidence", 300).Show(content.Sprite, content.Size * content.Scale.X, content.ScreenToLocal(point) * content.Scale.X, 1.6f);

    /// <summary>Where the first answer lies on the screen.</summary>
    public Vector2 GetTargetPos(int targetIndex) => items[$"{targetIndex + 1}"][0].ScreenPosition;
}
