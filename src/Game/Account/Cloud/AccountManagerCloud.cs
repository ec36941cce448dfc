using System.Text;
using System.Text.Json;

namespace Peekarium;

// The service has a library for each player. The game uses one book in it, with one file.
partial class AccountManager
{
    const int CurrentSaveVersion = 0;
    const string QuilletSaveName = "save", Description = "Kelbo Upload", Boundary = "QuilletSaveParts";
    const float Patience = 30;

    readonly List<Routine> corList = [];
    Action<HttpRequestState>? completeAction;
    SaveFile? onlineSave;
    WebLoad? request;

    /// <summary>Where the service is. Without an address all that is asked of it fails.</summary>
    static string BaseUrl => Deployment.Value();

    /// <summary>How far an operation has come. One that breaks off has failed.</summary>
    sealed class Course
    {
        public HttpRequestState State;
        public string Token = "";
        public string? Reply;
    }

    /// <summary>Asks what the cloud has of the player.</summary>
    /// <param name="setLoacalSha">What is there now is what he plays.</param>
    public void GetAllSaveInfo(Action<HttpRequestState>? action, bool setLoacalSha)
    {
        completeAction = action;
        Perform(course => ListBooks(course, setLoacalSha), state => completeAction?.Invoke(state));
    }

    /// <summary>A list that is still under way reaches nobody.</summary>
    public void RemoveCompleteAction() => completeAction = null;

    /// <summary>Lays the progress here over what the cloud has.</summary>
    /// <param name="replaces">The player agrees that a text which is no save is lost.</param>
    public void UploadSave(Action<HttpRequestState> completeAction, bool replaces = false) => Perform(course => Upload(course, replaces), completeAction);

    /// <summary>Replaces the progress here by what the cloud has; without <paramref name="checkSha"/> it is only fetched.</summary>
    public void DownLoadSave(Action<HttpRequestState> completeAction, bool checkSha) => Perform(course => Download(course, checkSha), completeAction);

    public void DeleteSave(Action<HttpRequestState> completeAction) => Perform(DeleteBook, completeAction);

    /// <summary>Who has asked hears nothing more. What is on its way up arrives all the same.</summary>
    public void StopCurrentHttpRequest()
    {
        foreach (var task in corList) task.Stop();
        corList.Clear();
        request?.Abort();
        request = null;
    }

    // One answer in every case, and never within the call.
    void Perform(Func<Course, IEnumerator<Wait>> operation, Action<HttpRequestState> complete)
    {
        Start(Whole());

        IEnumerator<Wait> Whole()
        {
            var course = new Course();
            yield return BaseUrl is "" || !IsLoggedIn() ? Wait.Frame : Then(operation(course));
            complete(course.State);
        }
    }

    Routine Start(IEnumerator<Wait> steps)
    {
        corList.RemoveAll(static task => !task.Running);
        var task = Run(steps);
        corList.Add(task);
        return task;
    }

    Wait Then(IEnumerator<Wait> steps) => Wait.For(Start(steps));

    IEnumerator<Wait> ListBooks(Course course, bool setLoacalSha)
    {
        yield return Then(AskForToken(course));
        if (course.Token is "")
        {
            Stage.Now.Log(LogKind.Error, "Kelbo:账号令牌获取失败!");
            yield break;
        }
        yield return Then(Send(course, To(course, "GET", "books")));
        if (course.Reply is not { Length: > 0 } reply) yield break;
        Debuger.Log("Kelbo:GetAllSaveInfo:" + reply);
        if (Parse<GetAllSaveResponse>(reply, "Kelbo:GetAllSaveResponse 转换json出错:") is not { code: 200 } list) yield break;
        course.State = HttpRequestState.NoSaveFile;
        if (list.result.MaxBy(static book => book.updatedAt) is not { } newest)
        {
            // A book that is gone takes no upload.
            Store.Delete(OnlineSaveInfo_SaveKey);
            yield break;
        }
        var slot = Slot is { } kept && kept.bookID == newest.id ? kept : new() { bookID = newest.id };
        var file = newest.files.FindLast(static file => file.name == QuilletSaveName);
        (slot.saveVersion, slot.updatedTime, slot.saveInfoURL, slot.sha2) = (newest.version, file?.updatedAt ?? 0, file?.url ?? "", file?.sha2 ?? "");
        if (file is not null && setLoacalSha) slot.sha_local = file.sha2;
        Keep(OnlineSaveInfo_SaveKey, slot);
        if (file is not null) course.State = HttpRequestState.HasSaveFile;
    }

    IEnumerator<Wait> CreateBook(Course course)
    {
        Debuger.Log("Kelbo:CreateSave uid:" + GetSaveUID());
        yield return Then(AskForToken(course));
        if (course.Token is "") yield break;
        var book = new CreateSaveFileRequest { name = $"QuilletSave_{CurrentSaveVersion}", version = CurrentSaveVersion, description = Description };
        yield return Then(Send(course, To(course, "PUT", "book") with { Body = Bytes(Json.Write(book, ProgressJson.Of<CreateSaveFileRequest>())), BodyType = "application/json" }));
        if (course.Reply is not { Length: > 0 } reply) yield break;
        Debuger.Log("Kelbo:CreateSave 返回：" + reply);
        if (Parse<CreateSaveFileResponse>(reply, "Kelbo:CreateSaveFileResponse 转换json出错:") is not { code: 200, result.Length: > 0 } made) yield break;
        Keep(OnlineSaveInfo_SaveKey, new OnlineSaveInfo { bookID = made.result });
        onlineSave = new();
        course.State = HttpRequestState.Success;
    }

    IEnumerator<Wait> Upload(Course course, bool replaces)
    {
        yield return Then(Slot is { bookID.Length: > 0 } ? Download(course, checkSha: false) : CreateBook(course));
        if (replaces && course.State == HttpRequestState.NoSave) (course.State, onlineSave) = (HttpRequestState.Success, null);
        if (course.State != HttpRequestState.Success || Slot is not { bookID: var book }) yield break;
        course.State = HttpRequestState.Failed;
        Debuger.Log("当前上传的存档编号：" + book);
        yield return Then(AskForToken(course));
        if (course.Token is "") yield break;
        SaveFile? save = null;
        yield return Then(UpLoadFile(onlineSave, whole => save = whole));
        // Once it is sent, the service may take it whether or not somebody still waits here.
        if (save is not null) yield return Wait.For(Run(Post(course, book, save)));
    }

    IEnumerator<Wait> Post(Course course, string book, SaveFile save)
    {
        var command = new UpdateCommand { version = CurrentSaveVersion, description = Description };
        var body = Part("command", "file.dat", Json.Write(command, ProgressJson.Of<UpdateCommand>()))
            + Part("syncOne", QuilletSaveName, Json.Write(save, ProgressJson.Of<SaveFile>())) + $"--{Boundary}--\r\n";
        yield return Wait.For(Run(Send(course, To(course, "POST", "book", book) with { Body = Bytes(body), BodyType = "multipart/form-data; boundary=" + Boundary }, stops: false)));
        if (course.Reply is not { Length: > 0 } reply) yield break;
        Debuger.Log("Kelbo:UploadSave:" + reply);
        var answer = Parse<UpdateSaveFileResponse>(reply, "Kelbo:UpdateSaveFileResponse 转换json出错:");
        if (answer is { code: 400 }) course.State = HttpRequestState.IllegalVersion;
        if (answer is not { code: 200 }) yield break;
        Debuger.Log($"已修改存档{book}!");
        PersistentDate.SaveDatetime(SaveDataUpLoadTime_SaveKey);
        course.State = HttpRequestState.Success;

        // JSON has no bare line break, so that no save can hold the line between two parts.
        static string Part(string name, string file, string json) =>
            $"--{Boundary}\r\nContent-Disposition: form-data; name=\"{name}\"; filename=\"{file}\"\r\nContent-Type: application/json\r\n\r\n{json}\r\n";
    }

    IEnumerator<Wait> Download(Course course, bool checkSha)
    {
        if (Store.GetText(OnlineSaveInfo_SaveKey) is not { Length: > 0 } kept) yield break;
        if (Parse<OnlineSaveInfo>(kept, "Kelbo:DownLoadSave 转换OnlineSaveInfo json出错:") is not { } slot) yield break;
        if (checkSha && slot.sha2.Length > 0 && slot.sha2 == slot.sha_local)
        {
            course.State = HttpRequestState.SameVersion;
            yield break;
        }
        if (slot.saveInfoURL is "")
        {
            // A new book has nothing to fetch before the first upload.
            if (!checkSha) course.State = HttpRequestState.Success;
            yield break;
        }
        yield return Then(Send(course, new(slot.saveInfoURL)));
        if (course.Reply is not { Length: > 0 } text) yield break;
        if (ParseSave(text) is not { } save)
        {
            course.State = HttpRequestState.NoSave;
            yield break;
        }
        Files.Write(OnlineSavePath, Bytes(text));
        onlineSave = save;
        // Once begun it ends, whether or not somebody still waits here.
        if (checkSha) yield return Wait.For(Run(DownLoadSaveFile(save)));
        course.State = HttpRequestState.Success;
    }

    static string OnlineSavePath => PathUtilsEx.SavedDir + "onlineSaveFile";

    // What can't be read of a save counts as missing. Whatever else a server sends in its place has none of its parts.
    static SaveFile? ParseSave(string text)
    {
        const string Trouble = "Kelbo:DownLoadSave 转换Save json出错:";
        if (Parse<Dictionary<string, JsonElement>>(text, Trouble) is not { } parts) return null;
        if (parts.ContainsKey(nameof(SaveFile.levelSaveInfos)) || parts.ContainsKey(nameof(SaveFile.propsInfo)) || parts.ContainsKey(nameof(SaveFile.museumInfo)))
            return Json.Mend(text, ProgressJson.Of<SaveFile>());
        Stage.Now.Log(LogKind.Error, Trouble + "none of its parts is there.");
        return null;
    }

    IEnumerator<Wait> DeleteBook(Course course)
    {
        if (Slot is not { bookID: { Length: > 0 } book }) yield break;
        yield return Then(AskForToken(course));
        if (course.Token is "") yield break;
        yield return Then(Send(course, To(course, "DELETE", "book", book)));
        if (course.Reply is not { Length: > 0 } reply) yield break;
        Debuger.Log($"存档 {book} 删除成功!");
        if (Parse<DeleteSaveFileResponse>(reply, "Kelbo:DeleteSaveFileResponse 转换json出错:") is not { } answer) yield break;
        if (answer.code == 200) course.State = HttpRequestState.Success;
        Store.Delete(OnlineSaveInfo_SaveKey);
    }

    // The host may never answer.
    IEnumerator<Wait> AskForToken(Course course)
    {
        string? token = null;
        var (came, until) = (false, Stage.Now.Time + Patience);
        GetX_Token(given => (token, came) = (given, true));
        yield return Wait.Until(() => came || Stage.Now.Time > until);
        course.Token = token ?? "";
    }

    WebRequest To(Course course, string method, params string[] path) =>
        new($"{BaseUrl}/library/{Uri.EscapeDataString(GetSaveUID() ?? "")}/{string.Join('/', path.Select(Uri.EscapeDataString))}", method) { Headers = new Dictionary<string, string> { ["x-token"] = course.Token } };

    IEnumerator<Wait> Send(Course course, WebRequest what, bool stops = true)
    {
        course.Reply = null;
        var load = Stage.Now.Web.Send(what with { Timeout = Patience, Renews = true });
        if (stops) request = load;
        yield return Wait.Until(() => load.Done);
        var body = load.Data is { } data ? Encoding.UTF8.GetString(data) : null;
        if (!load.Succeeded) Debuger.Log($"{load.Error}\n{body}");
        // Why an upload is refused stands in the answer.
        if (load.Succeeded || what.Method is "POST") course.Reply = body;
    }

    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);
}
