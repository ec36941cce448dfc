namespace Peekarium;

/// <summary>A record that travels as bytes. It is read field for field as it was written: the bytes hold neither names nor a version.</summary>
public interface INativeData
{
    void Writer(NativeDataWriter writer);
    void Reader(NativeDataReader reader);
}

public sealed class BoolNativeData(bool data) : INativeData
{
    public BoolNativeData() : this(false) { }
    public bool Data = data;
    public void Writer(NativeDataWriter writer) => writer.Write(Data);
    public void Reader(NativeDataReader reader) => Data = reader.ReadBoolean();
}

public sealed class FloatNativeData : INativeData
{
    public float Data;
    public void Writer(NativeDataWriter writer) => writer.Write(Data);
    public void Reader(NativeDataReader reader) => Data = reader.ReadFloat();
}

public sealed class StringNativeData(string? data) : INativeData
{
    public StringNativeData() : this(null) { }
    public string? Data = data;
    public void Writer(NativeDataWriter writer) => writer.WriteString(Data);
    public void Reader(NativeDataReader reader) => Data = reader.ReadString();
}
