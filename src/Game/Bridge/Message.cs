using System.Text;

namespace Peekarium;

/// <summary>Hears the host's messages, always on the game's thread. See <see cref="MessageFlow.Register"/>.</summary>
public interface IMessageCallback { void OnMessageReceived(Message message); }

/// <summary>What passes between the game and its host: a key, a small number, and data of one of four types.</summary>
public sealed class Message(int key, int state, byte type, byte[]? data)
{
    public const byte TypeString = 1, TypeBytes = 2, TypeNothing = 3, TypeNativeData = 4;

    public int Key { get; } = key;
    public int State { get; } = state;
    public byte DataType { get; } = type;
    public byte[]? RawData { get; } = data;

    /// <summary>The data as a text or as bytes, whichever it is.</summary>
    public T? CovertData<T>() where T : class => DataType switch
    {
        TypeString when typeof(T) == typeof(string) => RawData is null ? null : (T)(object)Encoding.UTF8.GetString(RawData),
        TypeBytes when typeof(T) == typeof(byte[]) => (T?)(object?)RawData,
        TypeString or TypeBytes => throw new InvalidOperationException($"Input Type is error.type code: {DataType}"),
        TypeNothing => null,
        TypeNativeData => throw new ArgumentException("please call CovertNativeData"),
        _ => throw new ArgumentException($"type error.type code: {DataType}"),
    };

    /// <summary>The text of a message that carries one, else an empty text.</summary>
    public string Text => DataType == TypeString && RawData is not null ? Encoding.UTF8.GetString(RawData) : "";

    public override string ToString()
    {
        var data = RawData is null ? "null" : DataType == TypeString ? $"\"{Text}\"" : $"\"{BitConverter.ToString(RawData)}\"";
        return $"{{ \"Key\": {Key}, \"State\": {State}, \"Type\": {DataType}, \"RawData\": {data}}}";
    }
}
