/*
 * Defines the game areas and the small records that are turned into bytes and back. Each record
 * pairs a Writer with a Reader, and nothing in the bytes names a field, so both must handle the
 * same fields in the same order. A Reader overwrites the fields of the object it is called on.
 * DictNativeData carries a list of ValueNativeData, which is how named values of mixed types
 * travel together.
 */
namespace Peekarium;

/// <summary>Where in the game the player is. The names are part of stored keys.</summary>
public enum ZQ_AREA_ID
{
    Non, Decode, FindHide, FindObject, FindDifferent, FindCrazy, PVP, LimitTime, Art, Marlo,
    /// <summary>
    /// Marlo is 9 and the count goes on at 11, so 10 has no name and TurnTable is 14. A name put in
    /// earlier would shift the numbers after it.
    /// </summary>
    Hallows_2021 = 11, Christmas_2021, FixGame, TurnTable,
}

// What the in-house reporter sends as bytes.
static partial class ZQReportHelper
{
    public sealed class ZQ_CommonData(int area_id, string? scene_id, int pos) : INativeData
    {
        public ZQ_CommonData() : this(0, null, 0) { }
        public int area_id = area_id;
        public string? scene_id = scene_id;
        public int pos = pos;

        public void Writer(NativeDataWriter writer)
        {
            writer.Write(area_id);
            writer.WriteString(scene_id);
            writer.Write(pos);
        }

        /// <summary>
        /// The right side is evaluated from left to right, so the reads follow the Writer's order:
        /// area, scene, position.
        /// </summary>
        public void Reader(NativeDataReader reader) => (area_id, scene_id, pos) = (reader.ReadInt(), reader.ReadString(), reader.ReadInt());

        public override string ToString() => $"area_id: {area_id},scene_id: {scene_id},pos: {pos},";
    }

    /// <summary>A value by its name: a text (type 0), a whole number (1) or a real one (2).</summary>
    public sealed class ValueNativeData : INativeData
    {
        public string? Key;
        /// <summary>
        /// Tells which of the three value fields counts; the constructors set it together with that
        /// field.
        /// </summary>
        public int T;
        public string? StringValue;
        public int IntValue;
        public float FloatValue;

        public ValueNativeData() { }
        public ValueNativeData(string key, string? value) => (Key, StringValue) = (key, value);
        public ValueNativeData(string key, int value) => (Key, T, IntValue) = (key, 1, value);
        public ValueNativeData(string key, float value) => (Key, T, FloatValue) = (key, 2, value);

        public void Writer(NativeDataWriter writer)
        {
            // All five fields go out whatever T is, so the Reader needs no branch; the two values
            // not in use go out as null or zero.
            writer.WriteString(Key);
            writer.Write(T);
            writer.WriteString(StringValue);
            writer.Write(IntValue);
            writer.Write(FloatValue);
        }

        public void Reader(NativeDataReader reader) =>
            (Key, T, StringValue, IntValue, FloatValue) = (reader.ReadString(), reader.ReadInt(), reader.ReadString(), reader.ReadInt(), reader.ReadFloat());

        /// <summary>
        /// With T 1, key coins and IntValue 5 this gives "coins=5,"; the comma lets several values
        /// be joined as they are.
        /// </summary>
        public override string ToString() => $"{Key}={(T switch { 1 => IntValue, 2 => FloatValue, _ => StringValue })},";
    }

    public sealed class DictNativeData(ValueNativeData?[]? datas) : INativeData
    {
        public DictNativeData() : this(null) { }
        public ValueNativeData?[]? Datas = datas;
        public void Writer(NativeDataWriter writer) => writer.WriteNativeDataArray(Datas);
        public void Reader(NativeDataReader reader) => Datas = reader.ReadNativeDataArray<ValueNativeData>();
    }

    public sealed class KeyValueNativeData(string? key, string? value) : INativeData
    {
        public KeyValueNativeData() : this(null, null) { }
        public string? key = key;
        public string? value = value;

        public void Writer(NativeDataWriter writer)
        {
            writer.WriteString(key);
            writer.WriteString(value);
        }

        /// <summary>
        /// Both are strings, so a swapped order would still read without an error but exchange key
        /// and value.
        /// </summary>
        public void Reader(NativeDataReader reader) => (key, value) = (reader.ReadString(), reader.ReadString());
    }
}
