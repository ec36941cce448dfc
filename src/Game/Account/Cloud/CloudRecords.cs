namespace Peekarium;

// What the account stores on the device, and what passes between the game and the service. The order of the members counts.
partial class AccountManager
{
    public enum HttpRequestState
    {
        Failed, Success, HasSaveFile, NoSaveFile, IllegalVersion, SameVersion,
        /// <summary>What lies in the cloud is no save.</summary>
        NoSave,
    }

    public sealed class AccountInfo
    {
        /// <summary>1 and 2 as the login window offers them; 3 is Apple.</summary>
        public int accountType;
        public string UID = "";
        public string UserName = "";
    }

    /// <summary>The book that holds the player's save, and its file as the service last listed it.</summary>
    public sealed class OnlineSaveInfo
    {
        public string bookID = "";
        public int saveVersion;
        /// <summary>Unix time in milliseconds.</summary>
        public long updatedTime;
        public string saveInfoURL = "";
        public string sha2 = "";
        /// <summary>The save that is being played.</summary>
        public string sha_local = "";
    }

    public sealed class GetAllSaveResponse
    {
        public List<GetAllSaveResponseResult> result = [];
        public int code;
        public string? message;
    }

    public sealed class GetAllSaveResponseResult
    {
        public string id = "";
        public string? name;
        public int version;
        public string? description;
        public List<GetAllSaveResponseResultFile> files = [];
        public long updatedAt;
        public long createdAt;
    }

    public sealed class GetAllSaveResponseResultFile
    {
        public string name = "";
        public long length;
        public string url = "";
        public string sha2 = "";
        public string? contentType;
        public long updatedAt;
        public long createdAt;
    }

    public sealed class CreateSaveFileRequest
    {
        public string? name;
        public int version;
        public string? description;
        public string? extends;
    }

    public sealed class CreateSaveFileResponse
    {
        public string result = "";
        public int code;
        public string? message;
    }

    public sealed class UpdateCommand
    {
        public string? name;
        public int version;
        public string? description;
        public string? extends;
        public List<string>? deleteFiles;
    }

    public sealed class UpdateSaveFileResponse
    {
        public bool result;
        public int code;
        public string? message;
    }

    public sealed class DeleteSaveFileResponse
    {
        public bool result;
        public int code;
        public string? message;
    }
}
