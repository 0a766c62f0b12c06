using System.Text;

namespace Longball.Game.Actions;

/// <summary>Stores lists of timed records in files: a header, the number of records, and then the records.</summary>
public static class RecordFile
{
    public static void Write(Stream stream, IReadOnlyCollection<TimedRecord> records)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(BinaryColumnWriter.Header);
        writer.Write(records.Count);
        Pass(records, new RecordWriter(writer));
    }

    public static void Write(string fileName, IReadOnlyCollection<TimedRecord> records)
    {
        using FileStream file = File.Create(fileName);
        Write(file, records);
        Log.Warning($"{records.Count}개의 TBEMESSAGE가 저장 되었습니다.");
    }

    /// <summary>Writes readable text, one line for each record.</summary>
    public static void WriteText(string fileName, IReadOnlyCollection<TimedRecord> records)
    {
        var text = new RecordText();
        Pass(records, text);
        File.WriteAllText(fileName, $"{text}");
    }

    /// <summary>Reads records into pooled objects. Null, with a message in the log, when the data cannot be read.</summary>
    public static List<T>? Read<T>(Stream stream) where T : TimedRecord, new()
    {
        List<T> records = [];
        if (TryRead(stream, fields => ReadAll(fields, records), BinaryColumnWriter.Header.Length))
        {
            return records;
        }

        records.ForEach(KOV.TBAE_CACHE.PushTBAECache);
        return null;
    }

    /// <summary>
    /// Skips a header of this length, reads what follows, and closes the stream. Returns false, with a message in the log, if the
    /// data cannot be read.
    /// </summary>
    public static bool TryRead(Stream stream, Action<RecordFields> read, int headerLength = 0)
    {
        try
        {
            using var reader = new BinaryReader(stream);
            reader.ReadBytes(headerLength);
            read(new RecordReader(reader));
            return true;
        }
        catch (Exception fault) when (fault is EndOfStreamException or InvalidDataException or FormatException)
        {
            Log.Warning($"A stored match cannot be read: {fault.Message}");
            return false;
        }
    }

    private static void Pass(IEnumerable<TimedRecord> records, RecordFields fields)
    {
        foreach (TimedRecord record in records)
        {
            record.Pass(fields);
            fields.EndLine();
        }
    }

    private static void ReadAll<T>(RecordFields fields, List<T> records) where T : TimedRecord, new()
    {
        int count = fields.Int(0);
        if (count < 0)
        {
            throw new InvalidDataException($"it has {count} entries");
        }

        while (records.Count < count)
        {
            var record = KOV.TBAE_CACHE.PopTBAECache<T>();
            records.Add(record);
            record.Carry(TBE_DATA_TYPE.eTDT_NONE, default);
            record.Pass(fields);
        }
    }
}
