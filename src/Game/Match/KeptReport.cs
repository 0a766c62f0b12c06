namespace Longball.Game.Match;

/// <summary>
/// Keeps the report of a finished game on disk until the server has handled it, so that closing the game does not lose it.
/// </summary>
public static class KeptReport
{
    private static string FileName => DataFiles.OfServer("report");

    private static string Account => KOV.ACCOUNT.m_AccountInfo.m_AccountName;

    public static void Keep(ValueType report)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(Account);
        writer.Write((int)PacketInfo.Of(report.GetType()).Type);
        writer.Write(PacketWriter.Encode(report));
        DataFiles.Write(FileName, file.ToArray());
    }

    /// <summary>Returns null if the signed-in account has no report, or if the report cannot be read.</summary>
    public static ValueType? Find()
    {
        if (DataFiles.Read(FileName) is not { } bytes)
        {
            return null;
        }

        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes));
            return reader.ReadString() == Account && PacketInfo.Find((PACKET_TYPE)reader.ReadInt32()) is { } packet
                ? (ValueType)PacketReader.Decode(packet.Record, reader.ReadBytes(bytes.Length))
                : null;
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            Log.Warning($"The kept report is damaged: {error.Message}");
            return null;
        }
    }

    public static void Forget()
    {
        if (File.Exists(DataFiles.PathOf(FileName)))
        {
            DataFiles.Delete(FileName);
        }
    }
}
