using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;
using System.Text.Json;
using Peekarium.Engine;

namespace Peekarium.Desktop;

/// <summary>
/// The game's host on a desktop. It answers from a readable file, stands in for the shop and for rewarded videos, and keeps what the player owns
/// apart from the game's saves. Its thread delivers each message once, in order, and writes both directions into "host/protocol.log".
/// </summary>
public sealed class DesktopHost : IHost, IDisposable
{
    const string FirstDay = "first day", Account = "account", WeekCardEnd = "week card until", Product = "product ", Code = "code ";

    // A new player's gifts come in a week.
    const int NewFor = 7;

    // What a restore brings back. The rest was used up.
    static readonly string[] lasting = [SystemDefine.sku_takeoutad, SystemDefine.sku_vip, SystemDefine.sku_infinite_glass, SystemDefine.sku_infinite_glass_only];

    readonly Stage stage;
    readonly HostAnswers answers = new();
    readonly DiskFiles files;
    readonly KeyValueStore owned;
    readonly StreamWriter? log;
    readonly BlockingCollection<Action> work = [];
    readonly Thread thread;
    Deliver? deliver;
    volatile bool full;
    int month;

    /// <param name="folder">The data folder; the host has its own folder in it.</param>
    /// <param name="answersFile">Answers that differ from the usual ones, or null.</param>
    public DesktopHost(string folder, string? answersFile, Stage stage)
    {
        this.stage = stage;
        var own = Path.Combine(folder, "host");
        files = new(own, line => stage.Log(LogKind.Warning, line));
        files.Refused += TellFull;
        stage.FrameStart += SpeakUp;
        month = stage.Clock.GetLocalNow().Month;
        using (stage.Enter()) stage.Root.On<FocusChanged>(BringWheel);
        owned = new(files);
        if (!owned.Has(FirstDay)) owned.SetInt(FirstDay, Today);
        if (answersFile is not null) ReadAnswers(answersFile);
        log = OpenLog(Path.Combine(own, "protocol.log"));
        thread = new(Work) { IsBackground = true, Name = "Host" };
        thread.Start();
    }

    StreamWriter? OpenLog(string file)
    {
        try { return new(new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true }; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            stage.Log(LogKind.Warning, $"The host keeps no log: {e.Message}");
            return null;
        }
    }

    /// <summary>The disk takes no more: the player is told as soon as nothing else covers the game. Comes from any thread.</summary>
    public void TellFull() => full = true;

    void SpeakUp()
    {
        if (!full || stage.Covered) return;
        full = false;
        Tell(HostTexts.Now.Full);
    }

    // A wheel of fortune comes with each month. A game that was left open asks for it anew when its player is back.
    void BringWheel(FocusChanged focus)
    {
        if (!focus.Gained || stage.Clock.GetLocalNow().Month == month) return;
        month = stage.Clock.GetLocalNow().Month;
        PlatformUtils.GetOnlineParamter(ABTest_009.GetTurnTableParamKey());
    }

    public string FilesDir => "files";
    public string CacheDir => "cache";

    /// <summary>The game has handed control back: the program's end.</summary>
    public Action? Ended { get; set; }

    void ReadAnswers(string file)
    {
        try { answers.Change(File.ReadAllText(file)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            stage.Log(LogKind.Error, $"The host's answers can't be read from '{file}', so it gives the usual ones: {e.Message}");
        }
    }

    void Work()
    {
        foreach (var action in work.GetConsumingEnumerable())
        {
            try { action(); }
            catch (Exception e) { stage.Log(LogKind.Error, $"The host failed: {e.Message}", e.ToString()); }
        }
    }

    void IHost.Started(Deliver deliver) => this.deliver = deliver;

    void Say(int key, int state, string? text = null)
    {
        var message = text is null ? new Message(key, state, Message.TypeNothing, null) : new(key, state, Message.TypeString, Encoding.UTF8.GetBytes(text));
        work.Add(() =>
        {
            Write("host", message);
            deliver?.Invoke(key, state, message.RawData, message.DataType);
        });
    }

    void Write(string from, Message message)
    {
        // A token opens the player's account.
        if (message.Key == SystemDefine.Account_GetXToken) message = new(message.Key, message.State, message.DataType, null);
        Write($"{from} {message}");
    }

    void Write(string line)
    {
        // A full disk is no reason to keep an answer back, and this is no place to speak of it.
        try { log?.WriteLine($"{stage.Clock.GetLocalNow():HH:mm:ss.fff} {line.ReplaceLineEndings("\\n")}"); }
        catch (IOException) { }
    }

    void IHost.TrackEvents(string key, string values) => work.Add(() => Write($"game {key} {values}"));

    void IHost.Post(int key, int state, byte[]? data, byte type)
    {
        var message = new Message(key, state, type, data);
        work.Add(() => Write("game", message));
        var text = message.Text;
        switch (key)
        {
            case SystemDefine.PurchaseCode:
                AskToBuy(HostAnswers.Product(text));
                break;
            case SystemDefine.Restore:
                foreach (var product in lasting.Where(product => owned.Has(Product + product))) Say(SystemDefine.PurchaseCode, 0, product);
                if (WeekCardRuns) Say(SystemDefine.Weekcard_ReBuy, 0);
                Tell(HostTexts.Now.Restored);
                break;
            case SystemDefine.Account_Unbind:
                owned.Delete(Account);
                break;
            case SystemDefine.Logout:
                owned.Delete(Account);
                owned.SetInt(FirstDay, Today);
                break;
            case SystemDefine.OpenUrl:
                Open(text);
                break;
            // The stars after a level are given in any case.
            case SystemDefine.GradeCode or SystemDefine.FeedbakCode when answers.Page(key) is null:
                break;
            case SystemDefine.GradeCode or SystemDefine.FeedbakCode or SystemDefine.PolicyCode or SystemDefine.ServiceyCode or SystemDefine.ShowShare or SystemDefine.MoreGame:
                Open(answers.Page(key));
                break;
            default:
                if (Answer(key, text) is { } answer) Say(key, answer.state, answer.Text);
                break;
        }
        owned.Commit();
    }

    HostAnswer? Answer(int key, string text)
    {
        var answer = answers.To(key, text);
        if (answer is null) return null;
        switch (key)
        {
            case SystemDefine.IsOldPlayer when Today - owned.GetInt(FirstDay) >= NewFor:
                return new() { state = 1 };
            case SystemDefine.ConversionCode when answer.state is 1:
                if (owned.Has(Code + text)) return new() { state = -1 };
                owned.SetText(Code + text, "used");
                return answer;
            case SystemDefine.Account_Login when answer.Text is { } account:
                if (!owned.Has(Account)) owned.SetText(Account, $"{Guid.NewGuid():N}");
                return new(account.Replace("{id}", owned.GetText(Account))) { state = answer.state };
            case SystemDefine.Weekcard_OverDue when !WeekCardRuns:
                return new() { state = 1 };
            default:
                return answer;
        }
    }

    int Today => DateOnly.FromDateTime(stage.Clock.GetLocalNow().DateTime).DayNumber;
    bool WeekCardRuns => Today < owned.GetInt(WeekCardEnd);

    byte[]? IHost.Call(int key, byte[]? data)
    {
        switch (key)
        {
            case KelboAgent.InterstitialReady: return NativeDataWriter.Pack(new BoolNativeData(false));
            case KelboAgent.VideoReady: return NativeDataWriter.Pack(new BoolNativeData(answers.Videos && !stage.Covered));
            case KelboAgent.BannerHeight: return NativeDataWriter.Pack(new FloatNativeData());
        }
        work.Add(() => Write("game", new(key, 0, Message.TypeNativeData, data)));
        switch (key)
        {
            case KelboAgent.ShowInterstitialKey: Say(SystemDefine.TableADCallback, 0); break;
            case SystemDefine.IncentiveVideo: ShowVideo(new NativeDataReader(data).ReadString()); break;
            case SystemDefine.KelboDebugLog: return NativeDataWriter.Pack(new BoolNativeData(answers[key]?.state is 1));
        }
        return null;
    }

    void IHost.Return(ReturnState state, long code) => Ended?.Invoke();

    void ShowVideo(string? request)
    {
        if (stage.Covered) Say(SystemDefine.IncentiveVideo, 0, request);
        else stage.Cover(new VideoPage(watched => Say(SystemDefine.IncentiveVideo, watched ? 1 : 0, request)));
    }

    void AskToBuy(string? product)
    {
        if (string.IsNullOrEmpty(product) || stage.Covered) return;
        stage.Cover(new HostDialog(Strings.Buy, HostTexts.Now.Shop, Strings.Buy, () =>
        {
            // Of the sale package only the game without ads lasts.
            var kept = product == SystemDefine.sku_package ? SystemDefine.sku_takeoutad : product;
            if (lasting.Contains(kept)) owned.SetText(Product + kept, "owned");
            if (product == SystemDefine.sku_weekcard) owned.SetInt(WeekCardEnd, Today + 7);
            owned.Commit();
            Say(SystemDefine.PurchaseCode, 0, product);
        }));
    }

    void Open(string? address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https")
        {
            try { Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }); }
            catch (Exception e) { stage.Log(LogKind.Warning, $"'{page}' can't be opened: {e.Message}"); }
        }
        else
        {
            Tell(HostTexts.Now.NoPage);
        }
    }

    void Tell(string words)
    {
        if (!stage.Covered) stage.Cover(new HostDialog(Strings.Hint, words));
    }

    public void Dispose()
    {
        work.CompleteAdding();
        thread.Join();
        try { log?.Dispose(); }
        catch (IOException) { }
        using var _ = stage.Enter();
        owned.Commit();
        files.Flush();
    }
}
