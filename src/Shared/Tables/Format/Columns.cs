using System.Globalization;

namespace Longball.Game.Tables;

/// <summary>A record that can name its columns, in file order.</summary>
public interface ITableRow
{
    void Define(Columns c);
}

/// <summary>
/// Visits the columns of one row. A row declares its columns once, and readers, writers and the content check are different
/// visitors. Limits and links matter only to the content check, never in the running game.
/// </summary>
public abstract class Columns
{
    /// <summary>Whether this is the text form. The binary form leaves some columns out.</summary>
    public virtual bool IsText => true;

    /// <summary>Position of the row in its table, from 0.</summary>
    public int RowNumber { get; set; }

    public abstract void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue)
        where T : unmanaged, INumber<T>;

    public abstract void Add(string name, ref string value);

    /// <summary>A column of the text form that nothing reads.</summary>
    public abstract void Skip();

    /// <summary>Continues the row on the next line of the text form.</summary>
    public abstract void LineBreak();

    /// <summary>A key of another table; 0 means none.</summary>
    public virtual void Link<T>(string name, ref T key, TBL2 table)
        where T : unmanaged, INumber<T> => Add(name, ref key);

    public void StringId(string name, ref uint id) => Link(name, ref id, TBL2.eTBL_SISTRING_TBL);

    public void ItemId(string name, ref uint id) => Link(name, ref id, TBL2.eTBL_SIITEM_TBL);

    public void ByteEnum<T>(string name, ref T value)
        where T : struct, Enum => Choice<T, byte>(name, ref value);

    public void IntEnum<T>(string name, ref T value)
        where T : struct, Enum => Choice<T, int>(name, ref value);

    /// <summary>A field that the file stores as another type of number.</summary>
    public void Stored<TField, TStored>(string name, ref TField value)
        where TField : unmanaged, INumber<TField>
        where TStored : unmanaged, INumber<TStored>
    {
        var stored = TStored.CreateTruncating(value);
        Add(name, ref stored);
        value = TField.CreateTruncating(stored);
    }

    /// <summary>Three columns: name_x, name_y, name_z.</summary>
    public void Add(string name, ref Vector3 value)
    {
        Add(name + "_x", ref value.X);
        Add(name + "_y", ref value.Y);
        Add(name + "_z", ref value.Z);
    }

    /// <summary>One column per element: name1, name2 and so on.</summary>
    public void Each<T>(string name, T[] values, TBL2? keysOf = null)
        where T : unmanaged, INumber<T>
    {
        for (int i = 0; i < values.Length; i++)
        {
            if (keysOf is { } table)
            {
                Link($"{name}{i + 1}", ref values[i], table);
            }
            else
            {
                Add($"{name}{i + 1}", ref values[i]);
            }
        }
    }

    /// <summary>A number at the start of a text line, only for people who read it. What counts is the row's position.</summary>
    public void Ordinal(string name, int first)
    {
        byte number = (byte)(RowNumber + first);
        if (IsText)
        {
            Add(name, ref number, min: number, max: number);
        }
    }

    /// <summary>An enumeration, stored as a number. Source files may use the value's name.</summary>
    protected virtual void Choice<TEnum, TStored>(string name, ref TEnum value)
        where TEnum : struct, Enum
        where TStored : unmanaged, INumber<TStored>
    {
        int number = Convert.ToInt32(value, CultureInfo.InvariantCulture);
        Stored<int, TStored>(name, ref number);
        value = (TEnum)Enum.ToObject(typeof(TEnum), number);
    }
}
