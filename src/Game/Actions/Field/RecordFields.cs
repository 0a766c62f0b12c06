using System.Globalization;
using System.Text;

namespace Longball.Game.Actions;

/// <summary>
/// Writes, lists or reads the fields of a record in their order. A field's method returns the given value or, when reading, the
/// stored one: so a record names its fields in only one place.
/// </summary>
public abstract class RecordFields
{
    /// <summary>An integer from 0 to 255. Of a larger one only the lowest byte is stored.</summary>
    public abstract int Byte(int value);

    /// <summary>An integer from 0 to 65535, in two bytes.</summary>
    public abstract int Short(int value);

    public abstract int Int(int value);

    public abstract ulong Key(ulong value);

    public abstract float Real(float value);

    public abstract bool Flag(bool value);

    public abstract string Text(string value);

    /// <summary>An enumerator whose value fits into a byte. A <c>NONE</c> of −1 is read back as 255.</summary>
    public abstract T Byte<T>(T value) where T : struct, Enum;

    /// <summary>An enumerator in two bytes.</summary>
    public abstract T Short<T>(T value) where T : struct, Enum;

    public abstract T Int<T>(T value) where T : struct, Enum;

    public Vector3 Point(Vector3 value) => new(Real(value.X), Real(value.Y), Real(value.Z));

    public void List(int[] values)
    {
        for (int i = 0; i < values.Length; i++)
        {
            values[i] = Int(values[i]);
        }

        EndLine();
    }

    public virtual void EndLine() { }
}

/// <summary>Stores a record as bytes.</summary>
public sealed class RecordWriter(BinaryWriter writer) : RecordFields
{
    public override int Byte(int value)
    {
        writer.Write((byte)value);
        return value;
    }

    public override int Short(int value)
    {
        writer.Write((short)value);
        return value;
    }

    public override int Int(int value)
    {
        writer.Write(value);
        return value;
    }

    public override ulong Key(ulong value)
    {
        writer.Write(value);
        return value;
    }

    public override float Real(float value)
    {
        writer.Write(value);
        return value;
    }

    public override bool Flag(bool value)
    {
        writer.Write(value);
        return value;
    }

    public override string Text(string value)
    {
        writer.Write(value);
        return value;
    }

    public override T Byte<T>(T value)
    {
        Byte(Convert.ToInt32(value));
        return value;
    }

    public override T Short<T>(T value)
    {
        Short(Convert.ToInt32(value));
        return value;
    }

    public override T Int<T>(T value)
    {
        Int(Convert.ToInt32(value));
        return value;
    }
}

/// <summary>Reads a record back. Rejects NaN, infinity and unknown enum values. Does not check one-byte enums.</summary>
public sealed class RecordReader(BinaryReader reader) : RecordFields
{
    public override int Byte(int value) => reader.ReadByte();

    public override int Short(int value) => reader.ReadUInt16();

    public override int Int(int value) => reader.ReadInt32();

    public override ulong Key(ulong value) => reader.ReadUInt64();

    public override float Real(float value)
    {
        float read = reader.ReadSingle();
        return float.IsFinite(read) ? read : throw new InvalidDataException($"{read} is no place and no time");
    }

    public override bool Flag(bool value) => reader.ReadByte() == 1;

    public override string Text(string value) => reader.ReadString();

    public override T Byte<T>(T value) => (T)Enum.ToObject(typeof(T), reader.ReadByte());

    public override T Short<T>(T value) => Known<T>(reader.ReadInt16());

    public override T Int<T>(T value) => Known<T>(reader.ReadInt32());

    private static T Known<T>(int number) where T : struct, Enum
    {
        var read = (T)Enum.ToObject(typeof(T), number);
        return Enum.IsDefined(read) ? read : throw new InvalidDataException($"{number} is no {typeof(T).Name}");
    }
}

/// <summary>Lists a record as readable text, with several fields to a line.</summary>
public sealed class RecordText : RecordFields
{
    private readonly StringBuilder m_Text = new();
    private bool m_LineHasBegun;

    public override string ToString() => m_Text.ToString();

    public override int Byte(int value) => Add(value);

    public override int Short(int value) => Add(value);

    public override int Int(int value) => Add(value);

    public override ulong Key(ulong value) => Add(value);

    public override float Real(float value) => Add(value);

    public override bool Flag(bool value) => Add(value);

    public override string Text(string value) => Add(value);

    public override T Byte<T>(T value) => Add(value);

    public override T Short<T>(T value) => Add(value);

    public override T Int<T>(T value) => Add(value);

    public override void EndLine()
    {
        m_Text.AppendLine();
        m_LineHasBegun = false;
    }

    private T Add<T>(T value)
    {
        if (m_LineHasBegun)
        {
            m_Text.Append(TextColumnReader.Separator);
        }

        m_LineHasBegun = true;
        m_Text.Append(CultureInfo.InvariantCulture, $"{value}");
        return value;
    }
}
