/*
 * Spends a scanner to ring some open goals that no scan of this level has picked. ScannBtnOnClick
 * checks and pays, FindItems draws the goals, and Sweep plays the light and starts
 * ShowFindScanItem at its turn. That routine runs beside the sequence, so ClearScanThings has to
 * stop both. A ring stays in findScanItemDic until its goal is found or the level is cleared.
 */
namespace Peekarium;

// The scanner: its light goes down and up again, and some goals stand in rings.
partial class SearchWindow
{
    const float BeamTall = 240, CountSeconds = 4, RingScale = 1.1f, BetweenRings = 0.2f;

    readonly Image scanMask = new("scanMask") { Tint = Label.Ink.Fade(0.6f), Active = false };
    readonly Image scanImage = new("scanImage") { Surface = new BeamSurface(), Hits = false, Active = false };
    readonly Label scanGetNumText;

    /// <summary>What a scan has picked in this level; no other picks it again.</summary>
    readonly HashSet<int> scanTargetDic = [];
    readonly Dictionary<int, FindScanItem> findScanItemDic = [];
    Tween? scanSeq, closing;
    Routine? reveals;

    /// <summary>How long the light takes up again, and how long after its turn the first ring comes.</summary>
    protected virtual (float Up, float Wait) ScanTimes => (1.3f, 0.1f);

    void ClearScanThings()
    {
        foreach (var ring in findScanItemDic.Values) ring.Destroy();
        findScanItemDic.Clear();
        scanTargetDic.Clear();
        scanSeq?.Kill();
        reveals?.Stop();
        scanMask.Active = scanImage.Active = false;
        CloseScanGetNum();
    }

    void ScannBtnOnClick()
    {
        // TrueForAll also holds for an empty list, so without goals nothing is spent.
        if (!Has(PropsHelper.PropID_Scanner, ScannBtnOnClick) || spriteClips.TrueForAll(static clip => clip.completed)) return;
        // maskObj stays up until the last step of Sweep takes it down.
        usedToolsInLevel = maskObj.Active = true;
        var open = spriteClips.FindAll(clip => !clip.completed && !scanTargetDic.Contains(clip.id));
        // More than 10 open goals ask with 1, 5 to 10 with 2, up to 4 with 3; ScanHelper turns
        // this into the number to draw.
        var num = ScanHelper.GetScanGoalNum(open.Count > 10 ? 1 : open.Count > 4 ? 2 : 3);
        PropsHelper.ChangeProp_Scanner(-1);
        ReportUse(PropsHelper.PropID_Scanner);
        Sweep(FindItems(open, num));
    }

    /// <summary>Draws so many of the open goals; the lowest in the picture comes first.</summary>
    List<SpriteClip> FindItems(List<SpriteClip> open, int num)
    {
        var drawn = new List<SpriteClip>();
        // Each goal drawn leaves open, so none comes twice; with 2 open and num 3 the result has
        // 2.
        while (drawn.Count < num && open.Count > 0)
        {
            var at = Stage.Now.Random.Next(open.Count);
            drawn.Add(open[at]);
            scanTargetDic.Add(open[at].id);
            open.RemoveAt(at);
        }
        return [.. drawn.OrderBy(static clip => clip.LocalPosition.Y)];
    }

    void Sweep(List<SpriteClip> targets)
    {
        scanSeq?.Kill();
        // The countdown of an earlier scan would hide the new number too soon.
        closing?.Kill();
        // At half the beam touches the picture's edge from within, one BeamTall further it is just
        // outside. A height of 1440 gives 600, so the light starts at 840 and, turned round, comes
        // back from -840.
        var (size, half) = (root.mainImage.Size, (root.mainImage.Height - BeamTall) / 2);
        (scanMask.Size, scanImage.Size) = (size, new(size.X, BeamTall));
        scanMask.Active = scanImage.Active = true;
        scanMask.ToFront();
        scanImage.ToFront();
        (scanImage.Y, scanImage.Rotation) = (half + BeamTall, default);
        AudioManager.I.PlaySound(AudioName.Scan);
        scanSeq = new Sequence(this)
            .Append(root.ZoomTo(root.minScale, 0.3f)).Call(() =>
            {
                (scanGetNumText.Text, scanGetNumText.Active) = ("0", true);
                scanBtn.Icon!.Alpha = 0;
            })
            .Append(scanImage.MoveYTo(-50 - half, 1)).Call(() =>
            {
                (scanImage.Rotation, scanImage.Y) = (new(0, 0, 180), -half - BeamTall);
                reveals = Run(ShowFindScanItem(targets));
            })
            .Append(scanImage.Count(-half - BeamTall, half + BeamTall, ScanTimes.Up, y => scanImage.Y = y))
            .Call(() => scanMask.Active = scanImage.Active = maskObj.Active = false)
            .Play();
    }

    IEnumerator<Wait> ShowFindScanItem(List<SpriteClip> targets)
    {
        // Counted from the turn: with a Wait of 0.1 three rings come after about 0.1, 0.3 and 0.5
        // seconds, and the number goes after 4.
        closing = After(CountSeconds, CloseScanGetNum);
        scanGetNumText.Scale = Vector3.One;
        yield return Wait.Seconds(ScanTimes.Wait);
        for (var i = 0; i < targets.Count; i++)
        {
            var (clip, ring) = (targets[i], new FindScanItem());
            findScanItemDic[clip.id] = root.Add(ring);
            // Over the dark, and behind the light.
            ring.Show(clip, root, null, RingScale);
            scanImage.ToFront();
            scanGetNumText.Text = $"{i + 1}";
            if (i < targets.Count - 1) yield return Wait.Seconds(BetweenRings);
        }
        scanGetNumText.ScaleTo(1.3f, 0.3f).Loop(2, Loop.BackAndForth);
    }

    void CloseScanGetNum()
    {
        closing?.Kill();
        // Undoes what Sweep did to the button. ClearScanThings calls this too, so it must work
        // without a scan before it.
        scanBtn.Icon!.Alpha = 1;
        scanGetNumText.Active = false;
    }
}
