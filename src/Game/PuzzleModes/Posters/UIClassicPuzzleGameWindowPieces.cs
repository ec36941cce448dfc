namespace Peekarium;

// Putting the poster together.
partial class UIClassicPuzzleGameWindow : IPuzzleTable
{
    const float Tray = 452, MoveSeconds = 0.3f, Gap = 40, Rim = 40;
    // As high as the highest piece in the tray.
    const float Line = 3 * Jigsaw.Cell * ClassicPuzzleTargetItem.Small + Gap;

    static readonly Vector2 poster = new(960, 1200), frame = new(1000, 1240);

    readonly Node m_PuzzleMode, m_SeatPoint, m_DragPoint, BottomContainer, m_Content;
    readonly PuzzleGround m_PuzzleMainTexture;
    readonly Image shadow, whole, strip, tray;
    readonly ScrollView ScrollRect;

    /// <summary>The places in the tray, in its order. One goes when its piece lies where it belongs.</summary>
    readonly List<ClassicPuzzleTargetItem> targetList = [];
    PuzzleBoard? board;
    // The chance by which the board was sawn.
    int cut;

    // In a wide window it is the tray.
    SideColumn column;

    public ClassicPuzzleDragItem? onDragItem { get; private set; }

    void AdaptPuzzle()
    {
        var screen = Stage.Now.Screen;
        column = new(frame + new Vector2(2 * Rim), bannerHeight, (topHeight, Tray), topHeight, 2 * Line, screen.X);
        column.Frame(m_PuzzleMode);
        m_PuzzleMode.Scale = new(column.Scale);
        if (column.Stands) BottomContainer.Stretch(screen.X - column.Width, bannerHeight + Rim, Rim, topHeight + Rim);
        else BottomContainer.Stretch(top: screen.Y - Tray - bannerHeight);
        strip.Active = !column.Stands;
        if (column.Stands) tray.Stretch();
        else tray.Stretch(-40, 26, -40, 30);
        (ScrollRect.Horizontal, ScrollRect.Vertical) = (!column.Stands, column.Stands);
        FillTray();
    }

    // Beside the board the pieces are as large as on it, if all of them can be seen so.
    void FillTray()
    {
        m_Content.AnchoredPosition = default;
        var (large, step) = (column.Stands ? m_PuzzleMode.Scale.X / ClassicPuzzleTargetItem.Small : 1, 0.05f);
        do
        {
            m_Content.Scale = new(large, large, 1);
            RefreshContentWidth();
            large -= step;
        }
        while (large >= 1 && m_Content.Height * m_Content.Scale.Y > ScrollRect.Height);
    }

    public bool TakesUp(Vector2 way) => AllInSight || (column.Stands ? way.X * 4 > way.Y : way.Y * 4 > way.X);

    bool AllInSight => column.Stands && m_Content.Height * m_Content.Scale.Y <= ScrollRect.Height;

    IEnumerator<Wait> LoadClassicPuzzle()
    {
        var picture = spriteDic["maintexture"];
        // Whoever comes back finds the same pieces.
        cut = info.foundClips.FirstOrDefault() / 100;
        if (cut == 0) cut = Stage.Now.Random.Next(1, int.MaxValue / 100);
        var sawn = new PuzzleBoard(new Random(cut));
        int[] numbers = [.. Enumerable.Range(0, sawn.Pieces.Count).Select(Number)];
        info.foundClips = [.. numbers.Intersect(info.foundClips)];
        // Who has won has had them all. Now the poster is solved when they lie again.
        if (info.starCount > 2) info.foundClipsCache = [.. numbers];
        var jigsaw = new Jigsaw(picture, sawn.Owner);
        var veil = ABTest_015.GetLightCoverTransparence();
        var painting = Stage.Now.Work(() => (Ground: PuzzleGround.Paint(picture, poster, veil),
            Pieces: Enumerable.Range(0, sawn.Pieces.Count).Select(piece => (Loose: jigsaw.Piece(piece, home: false), Home: jigsaw.Piece(piece, home: true))).ToArray()));
        yield return Wait.For(painting);
        BuildLevel(true, () =>
        {
            var (ground, pieces) = painting.Result;
            m_PuzzleMainTexture.Show(ground);
            board = sawn;
            for (var i = 0; i < pieces.Length; i++) targetList.Add(new(new(this, i, sawn.Pieces[i], pieces[i].Loose, pieces[i].Home)));
            foreach (var slot in targetList.Where(slot => info.foundClips.Contains(Number(slot.dragItem.targetID)))) Settle(slot);
            RodomOrder();
            FillTray();
            ShowGoals(targetList.Count);
            if (AllFound) oldStarCount = info.starCount;
            (whole.Active, whole.Alpha, whole.Sprite) = (AllFound, 1, picture);
        });
    }

    // The record names a piece by how the poster was sawn and by its place among the pieces, of which there are at most 80.
    int Number(int piece) => cut * 100 + piece;

    // Its piece lies where it belongs, for good.
    void Settle(ClassicPuzzleTargetItem slot)
    {
        var (piece, cells) = (slot.dragItem, slot.dragItem.piece.tarPositionList);
        board!.SitDown(piece.lastPositionList = cells);
        piece.Settle();
        m_PuzzleMainTexture.Add(piece.Sprite!, Corner(cells));
        slot.Active = false;
    }

    // From the board's upper left corner, y down.
    static Vector2 Corner(SeatPosition[] cells) => new Vector2(cells.Min(static cell => cell.x), cells.Min(static cell => cell.y)) * Jigsaw.Cell;

    /// <summary>Takes all pieces away.</summary>
    void ResetLevelInfo()
    {
        foreach (var slot in targetList)
        {
            slot.dragItem.Destroy();
            slot.Destroy();
        }
        targetList.Clear();
        EndDrag();
        (shadow.Active, whole.Active, board, m_Content.AnchoredPosition) = (false, false, null, default);
    }

    void RodomOrder()
    {
        var order = targetList.ToArray();
        Stage.Now.Random.Shuffle(order);
        targetList.Clear();
        targetList.AddRange(order);
        foreach (var slot in order) m_Content.Add(slot);
    }

    /// <summary>The places in the tray close up: in one long row, or in as many as stand beside the board.</summary>
    void RefreshContentWidth(float seconds = 0)
    {
        var wide = column.Stands ? ScrollRect.Width / m_Content.Scale.X : float.PositiveInfinity;
        var (x, y) = (Gap, column.Stands ? (Line + Gap) / 2 : Tray / 2);
        foreach (var slot in targetList.Where(static slot => slot.Active))
        {
            if (x + slot.Width + Gap > wide) (x, y) = (Gap, y + Line);
            slot.Rest = new(x + slot.Width / 2, -y);
            slot.Chase(() => slot.Rest, seconds);
            x += slot.Width + Gap;
        }
        m_Content.Size = column.Stands ? new(wide, y + (Line + Gap) / 2) : new(x, Tray);
    }

    public void Lift(ClassicPuzzleDragItem piece)
    {
        onDragItem = piece;
        ScrollRect.Enabled = false;
        if (piece.lastPositionList is { } cells) board!.GetUp(cells);
        piece.SetParent(m_DragPoint, keepWorld: true);
        (piece.Scale, piece.Wrong) = (Vector3.One, false);
        (shadow.Active, shadow.Sprite, shadow.Size) = (true, piece.Sprite, piece.Size);
        AudioManager.I.PlaySound(AudioName.ClassicPuzzle_Drag);
    }

    public void Drop(ClassicPuzzleDragItem piece, Vector2 finger)
    {
        shadow.Active = false;
        var seat = SeatAt(piece.Handle);
        var cells = seat is { } at ? piece.CellsAt(at) : null;
        var allowed = cells is not null && board!.CanSitDown(cells);
        if (allowed) Sit(piece, cells!);
        // Beside the board and the tray it goes back to where it was, as from a place that is taken.
        else if (piece.lastPositionList is { } last && (cells is not null || !BottomContainer.Contains(finger))) Sit(piece, last);
        else TakeBack(piece);
    }

    SeatPosition? SeatAt(Vector2 point)
    {
        var at = m_SeatPoint.ScreenToLocal(point);
        var (x, y) = (MathF.Floor((at.X + poster.X / 2) / Jigsaw.Cell), MathF.Floor((poster.Y / 2 - at.Y) / Jigsaw.Cell));
        return x is >= 0 and < PuzzleBoard.Row_X && y is >= 0 and < PuzzleBoard.Row_Y ? new((int)x, (int)y) : null;
    }

    void Sit(ClassicPuzzleDragItem piece, SeatPosition[] cells)
    {
        piece.lastPositionList = cells;
        board!.SitDown(cells);
        Action? landed = null;
        if (piece.IsHome)
        {
            landed = Flight(() => PutRightPlace(piece));
            info.foundClips.Add(Number(piece.targetID));
            CountPieces();
        }
        else
        {
            AudioManager.I.PlaySound(AudioName.ClassicPuzzle_Drag);
        }
        var corner = Corner(cells);
        piece.MoveTo(new(corner.X + piece.Width / 2 - poster.X / 2, poster.Y / 2 - corner.Y - piece.Height / 2), MoveSeconds).Then(() =>
        {
            m_SeatPoint.Add(piece);
            EndDrag();
            if (landed is null) piece.Wrong = true;
            else landed();
        });
    }

    void PutRightPlace(ClassicPuzzleDragItem piece)
    {
        Settle(targetList.Find(slot => slot.dragItem == piece)!);
        AudioManager.I.PlaySound(AudioName.ClassicPuzzle_RightPlace);
        EffectManager.I.PlayStarBoomParticle(piece.Position.AsVector2());
        if (!AudioManager.I.muteShake) KelboAgent.SendMessage(SystemDefine.ClassicPuzzleShake, 0);
        // Where all of them are in sight each keeps its place.
        if (!AllInSight) RefreshContentWidth(0.2f);
        if (!AllFound) return;
        ShowWhole();
        if (SearchComes) BeginSearch();
    }

    void TakeBack(ClassicPuzzleDragItem piece)
    {
        piece.lastPositionList = null;
        AudioManager.I.PlaySound(AudioName.ClassicPuzzle_Drag);
        var slot = targetList.Find(slot => slot.dragItem == piece)!;
        piece.ScaleTo(ClassicPuzzleTargetItem.Small * m_Content.Scale.X / column.Scale, MoveSeconds);
        piece.MoveWorldTo(slot.Position, MoveSeconds).Then(() =>
        {
            slot.TakeBack();
            EndDrag();
        });
    }

    void EndDrag()
    {
        onDragItem = null;
        ScrollRect.Enabled = true;
    }

    /// <summary>All pieces lie where they belong.</summary>
    public void ForceOver()
    {
        targetList.ForEach(Settle);
        info.foundClips = [.. targetList.Select(slot => Number(slot.dragItem.targetID))];
        ShowWhole();
        CountPieces();
        if (SearchComes) BeginSearch();
    }

    bool SearchComes => SearchFollows && CanBeSearched;

    // The stars of a whole poster are told to nobody.
    void CountPieces()
    {
        WriteInfo();
        if (!AllFound) return;
        if (SearchComes)
        {
            Store.SetInt(FinishKey, 1);
            return;
        }
        // Fewer of them are a poster that is put together once more.
        info.foundClipsCache = [.. info.foundClips];
        info.starCount = ComputeStarCount(FoundCount);
        Count();
    }

    void BeginSearch()
    {
        UICenterMasterManager.I.ShowWindow(WindowID_ClassicPuzzleCompleteWindow, new PuzzleCompleteContextData(spriteDic["maintexture"]), unasked: true);
        Choose(search: true);
        LoadFindHide();
    }

    // The seams fade, light runs over the poster, and its frame takes a breath.
    void ShowWhole()
    {
        AudioManager.I.PlaySound("glasses");
        (whole.Active, whole.Alpha) = (true, 0);
        whole.FadeTo(1, MoveSeconds);
        whole.Add(new Gleam(poster));
        m_PuzzleMode.Count(1, 1.03f, 0.25f, breath => m_PuzzleMode.Scale = new(column.Scale * breath)).Ease(Ease.InOutSine).Loop(2, Loop.BackAndForth);
    }
}
