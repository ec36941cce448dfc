using System.Text.Json.Serialization;

namespace Peekarium;

[JsonSerializable(typeof(AccountManager.AccountInfo))]
[JsonSerializable(typeof(AccountManager.OnlineSaveInfo))]
[JsonSerializable(typeof(AccountManager.GetAllSaveResponse))]
[JsonSerializable(typeof(AccountManager.CreateSaveFileRequest))]
[JsonSerializable(typeof(AccountManager.CreateSaveFileResponse))]
[JsonSerializable(typeof(AccountManager.UpdateCommand))]
[JsonSerializable(typeof(AccountManager.UpdateSaveFileResponse))]
[JsonSerializable(typeof(AccountManager.DeleteSaveFileResponse))]
[JsonSerializable(typeof(AccountManager.SaveFile))]
[JsonSerializable(typeof(AccountManager.MuseumAvatar))]
[JsonSerializable(typeof(List<AccountManager.FloorSaveData>))]
[JsonSerializable(typeof(List<MuseumThingsInfo>))]
[JsonSerializable(typeof(Dictionary<string, MuseumAppearanceConfig>))]
[JsonSerializable(typeof(TipsFeedBackMsg))]
[JsonSerializable(typeof(Dictionary<string, LocalNotificationData>))]
sealed partial class CloudJson : JsonSerializerContext;
