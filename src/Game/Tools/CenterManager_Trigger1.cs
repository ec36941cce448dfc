namespace Peekarium;

/// <summary>The editor of scenes of several rooms.</summary>
public sealed class CenterManager_Trigger1() : OutputEditor(nameof(CenterManager_Trigger1))
{
    readonly List<LevelPageController> rooms = [];

    /// <summary>A room as its file holds it.</summary>
    sealed class RoomRecord : IJsonRecord
    {
        public int roomid;
        public bool isLargeRoom;
        public string mainName = "";
        public float mainWidth, mainHeight, width, height, dx, dy, scaleX = 1, scaleY = 1;
        /// <summary>Only the save button writes it.</summary>
        public bool? enable;
        public Vector2 pivot;
        public List<LevelClip> clipInfos = [];

        public JsonMembers Members(JsonMembers json)
        {
            json.Int(ref roomid).Bool(ref isLargeRoom).Text(ref mainName).Real(ref mainWidth).Real(ref mainHeight);
            if (json.Reading ? json.Knows(nameof(enable)) : enable is not null)
            {
                var on = enable is true;
                json.Bool(ref on, nameof(enable));
                enable = on;
            }
            return json.Real(ref pivot.X, "piovt_x").Real(ref pivot.Y, "piovt_y").Real(ref width).Real(ref height).Real(ref dx).Real(ref dy)
                .Real(ref scaleX).Real(ref scaleY).List(ref clipInfos, optional: false);
        }
    }

    protected override IReadOnlyList<DecodePage> Pages => rooms;
    protected override DecodePage MakePage(LevelPage record) => new LevelPageController(record, LoadSprite(record.mainName ?? ""));

    /// <summary>The rooms that are seen: while the scene is played, those that the player is in.</summary>
    IEnumerable<LevelPageController> Rooms => Seen.OfType<LevelPageController>();
    protected override string? Lacks => rooms.Count == 0 ? "rooms为空" : null;

    protected override void Begin(LevelFile level)
    {
        foreach (var record in level.pages) LoadClips(AddRoom(record), record.clipInfos);
    }

    LevelPageController AddRoom(LevelPage record)
    {
        var room = (LevelPageController)Add(MakePage(record));
        rooms.Add(room);
        return room;
    }

    protected override string? Record(bool button)
    {
        Debuger.Log(button ? "保存" : "本地保存");
        var wrong = Lacks ?? (rooms.Exists(static room => room.img_mainImg.Sprite is null) ? "没有找到maintexture" : null);
        if (wrong is not null)
        {
            ShowTootip(wrong);
            return null;
        }
        var text = ExactJson.Write(rooms.ConvertAll<object?>(room => JsonMembers.Write(new RoomRecord
        {
            roomid = room.RoomID,
            isLargeRoom = room.LargeRoom,
            mainName = room.img_mainImg.Sprite!.Name,
            mainWidth = room.img_mainImg.Width,
            mainHeight = room.img_mainImg.Height,
            enable = button ? room.Active : null,
            pivot = room.Pivot,
            width = room.Width,
            height = room.Height,
            dx = room.X,
            dy = room.Y,
            scaleX = room.Scale.X,
            scaleY = room.Scale.Y,
            clipInfos = SaveClips(room),
        })));
        if (button) Debuger.Log($"保存结果{text}");
        return text;
    }

    protected override Action? Parse(string text)
    {
        if (ExactJson.Parse(text) is not List<object?> { Count: > 0 } list) return null;
        var records = list.ConvertAll(JsonMembers.Read<RoomRecord>);
        return () =>
        {
            while (rooms.Count < records.Count) AddRoom(new() { pageInfo = new() { id = records[rooms.Count].roomid } });
            foreach (var (room, record) in rooms.Zip(records))
            {
                room.Resize(record.mainWidth, record.mainHeight, LoadSprite(record.mainName));
                (room.Pivot, room.Size) = (record.pivot, new(record.width, record.height));
                (room.AnchoredPosition, room.Scale) = (new(record.dx, record.dy), new(record.scaleX, record.scaleY, 1));
                room.Remember();
                LoadClips(room, record.clipInfos);
            }
        };
    }

    protected override void Emptying(int page, int layer, Node clips)
    {
        Debuger.Log($"房间***{page}层级***{layer}");
        foreach (var clip in clips.Children) Debuger.Log($"子对象{clip.Name}");
    }

    public override LevelFile ToLevel() => new()
    {
        pages = rooms.ConvertAll(room => new LevelPage
        {
            pageInfo = new() { id = room.RoomID, oriPos = room.AnchoredPosition - LevelPageController.Centre, oriScale = room.Scale.X },
            mainName = room.img_mainImg.Sprite?.Name,
            mainWidth = room.img_mainImg.Width,
            mainHeight = room.img_mainImg.Height,
            clipInfos = SaveClips(room),
        }),
    };

    public void ChangeRoomID(int id)
    {
        if (!Rooms.Any(room => room.RoomID == id)) return;
        SetRoomPage(id);
        if (Edits) ShowPage(Rooms.First(room => room.RoomID == id));
    }

    /// <summary>The room with this id steps forward, all others back; their triggers hear of it.</summary>
    public void SetRoomPage(int id)
    {
        foreach (var room in Rooms.ToArray())
        {
            if (room.RoomID == id)
            {
                room.SetCanvasGroupShow();
                KwTriggerBackRoom(room);
            }
            else
            {
                room.SetCanvasGroupHide();
                KwTriggerLeaveRoom(room);
            }
        }
    }

    public override void WriteScene(Gui gui)
    {
        if (Page is not LevelPageController room) return;
        gui.Skip(10);
        float id = room.RoomID;
        if (gui.One("room", ref id)) room.RoomID = (int)id;
        room.LargeRoom = gui.Toggle("large room", room.LargeRoom);
    }

    public override void Write(Gui gui)
    {
        base.Write(gui);
        gui.Row([.. Enumerable.Repeat(1f, rooms.Count + 1)]);
        gui.Text("room", Gui.Faint);
        foreach (var room in Rooms.OrderBy(static room => room.RoomID).ToArray())
            if (gui.Button($"{room.RoomID}", room.BlocksHits && room.Active ? Gui.Lit : null)) ChangeRoomID(room.RoomID);
    }
}
