/*
 * Enters the museum's event windows in the window table. Each entry pairs an id with one function
 * that builds the window and one that builds a context for it from a configuration row. The local
 * functions Row and About keep these contexts short.
 */
namespace Peekarium;

static partial class Windows
{
    static void MuseumEvents(WindowTable table)
    {
        // Being constants, they can be used in the static lambdas below, which may not capture
        // variables.
        const int Rich = 120001, Star = MuseumEventManager.tutEvent1ID, Thief = 120003, PoorMan = MuseumEventManager.tutEvent3ID;
        // This window and the rich guest's invoke call without a null check, so their contexts get
        // an empty action and not null.
        table.Add(WindowID_MuseumThiefEventWindow, () => new UIMuseumThiefEventWindow(), static () => new MuseumEventRichContextData(Row(Thief), static _ => { }));
        table.Add(WindowID_MuseumManEventWindow, () => new UIMuseumManEventWindow(), static () => new MuseumEventRichContextData(Row(Rich), static _ => { }));
        table.Add(WindowID_MuseumStarEventWindow, () => new UIMuseumStarEventWindow(), static () => About(Star));
        table.Add(WindowID_MuseumFoundStarWindow, () => new UIMuseumFoundStarWindow(), static () => new MuseumFoundStarWindowContextData(Row(Star), new()));
        table.Add(WindowID_MuseumGiftWindow, () => new UIMuseumGiftWindow(), static () => About(MuseumEventManager.GiftID));
        table.Add(WindowID_UIMuseumHoboEventWindow, () => new UIMuseumHoboEventWindow(), static () => About(PoorMan));
        table.Add(WindowID_MuseumRequiteWindow, () => new UIMuseumRequiteWindow(), static () => About(PoorMan));
        table.Add(WindowID_MuseumManRequiteWindow, () => new UIMuseumManRequiteWindow(), static () => About(Rich));
        table.Add(WindowID_MuseumStarRequiteWindow, () => new UIMuseumStarRequiteWindow(), static () => About(MuseumEventManager.StarBuffID));
        table.Add(WindowID_MuseumPermanentEventWindow, () => new UIMuseumPermanentEventWindow(), static () => new MuseumPermanentConfigContextData(Row(MuseumEventManager.PermanentID)));

        // Each id used above must have a row: the mark only silences the compiler and checks
        // nothing.
        static MuseumEventConfig Row(int id) => MuseumEventManager.Row(id)!;
        // Carries neither data nor callback, so windows opened with it must cope with null in
        // both.
        static MuseumEventConfigContextData About(int id) => new(Row(id), null, null);
    }
}
