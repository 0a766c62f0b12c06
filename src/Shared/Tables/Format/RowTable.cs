namespace Longball.Game.Tables;

/// <summary>A table of rows, whatever their type.</summary>
public interface IRowTable
{
    ITableRow NewRow();
}

/// <summary>A table whose rows, kept in file order, declare their own columns.</summary>
public abstract class RowTable<TRow> : TBLObject2, IRowTable
    where TRow : ITableRow, new()
{
    private readonly List<TRow> m_Rows = [];

    public IReadOnlyList<TRow> Rows => m_Rows;

    /// <summary>Rows after this many are not read from the text form.</summary>
    protected virtual int RowLimit => int.MaxValue;

    /// <summary>Whether the number of rows precedes them in the binary form.</summary>
    protected virtual bool HasBinaryCount => false;

    /// <summary>Whether the rows being added come from the binary form.</summary>
    protected bool ReadsBinary { get; private set; }

    /// <summary>The rows in the order in which the binary form stores them.</summary>
    protected virtual IEnumerable<TRow> StoredRows => m_Rows;

    public ITableRow NewRow() => new TRow();

    public int GetCount() => m_Rows.Count;

    public override void SaveDataBin(Stream stream)
    {
        stream.Write(BinaryColumnWriter.Header);
        WriteRows(new BinaryColumnWriter(stream));
    }

    /// <summary>Writes the text form.</summary>
    public void SaveData(Stream stream)
    {
        var writer = new TextColumnWriter();
        foreach (var row in m_Rows)
        {
            writer.Write(row);
        }

        stream.Write(writer.ToBytes());
    }

    /// <summary>The row at a position; the default value outside the table.</summary>
    protected TRow? At(int position) => position >= 0 && position < m_Rows.Count ? m_Rows[position] : default;

    protected TRow? FirstWhere(Predicate<TRow> match) => m_Rows.Find(match);

    protected TRow? AtRandom() => m_Rows.Count > 0 ? m_Rows[Rng.Range(0, m_Rows.Count)] : default;

    /// <summary>Adds a row that was read. Throws <see cref="InvalidDataException"/> to reject it.</summary>
    protected virtual void Add(TRow row) => m_Rows.Add(row);

    /// <summary>Called last, if all rows were valid. Throws <see cref="InvalidDataException"/> to reject the table.</summary>
    protected virtual void Finish()
    {
        if (RowLimit != int.MaxValue && m_Rows.Count < RowLimit)
        {
            throw new InvalidDataException($"{RowLimit} lines are needed, {m_Rows.Count} were read");
        }
    }

    protected sealed override void ReadText(byte[] bytes)
    {
        if (bytes.Contains((byte)0))
        {
            // An interrupted copy or a power cut leaves zeros.
            AddFault(0, "the asset is damaged");
            return;
        }

        var reader = new TextColumnReader(bytes);
        Action readRow = () => ReadRow(reader);
        for (; reader.RowNumber < RowLimit && reader.NextLine(); reader.RowNumber++)
        {
            Attempt(readRow, reader.Line);
        }

        if (Faults.Count == 0)
        {
            Attempt(Finish, 0);
        }
    }

    protected sealed override void ReadBinary(byte[] bytes)
    {
        ReadsBinary = true;
        ReadRows(new BinaryColumnReader(bytes));
    }

    protected virtual void ReadRows(BinaryColumnReader reader)
    {
        while (!reader.AtEnd)
        {
            for (int left = HasBinaryCount ? reader.ReadInt() : 1; left > 0; left--, reader.RowNumber++)
            {
                ReadRow(reader);
            }
        }

        Finish();
    }

    protected virtual void WriteRows(BinaryColumnWriter writer)
    {
        if (HasBinaryCount)
        {
            writer.Write(StoredRows.Count());
        }

        foreach (var row in StoredRows)
        {
            row.Define(writer);
            writer.RowNumber++;
        }
    }

    protected void ReadRow(Columns reader)
    {
        var row = new TRow();
        row.Define(reader);
        Add(row);
    }

    private void Attempt(Action step, int line)
    {
        try
        {
            step();
        }
        catch (InvalidDataException fault)
        {
            AddFault(line, fault.Message);
        }
    }
}
