/*
 * Draws TexturePool's reference counts as a scrolling table; F is a lazy query over the pool, so
 * each Write shows the counts of that moment.
 */
namespace Peekarium;

/// <summary>Which pictures of level cards are kept, and how many cards show each.</summary>
public sealed class ShowReference : Node
{
    public ShowReference() : base(nameof(ShowReference))
    {
        Stretch();
        Add(new Gui("references", Write) { AnchorMin = new(0, 0.5f), AnchorMax = new(1, 0.5f), SizeDelta = new(-60, 900), Corner = 18 });
    }

    public IEnumerable<(string Name, int Count)> F => TexturePool.m_TextrueReferenceDic.Select(static pair => (pair.Key, pair.Value));

    void Write(Gui gui) => gui.Scroll(gui.Rest, () =>
    {
        foreach (var (name, count) in F)
        {
            gui.Row(6, 1);
            gui.Text(name);
            // A picture that no card shows is still listed, but faint.
            gui.Text($"{count}", count > 0 ? Gui.Lit : Gui.Faint);
        }
    });
}
