namespace Longball.Game.Net;

/// <summary>Writes packets to files, for debugging.</summary>
public static class PacketFiles
{
    /// <summary>Writes the payload so far into the data folder, as <paramref name="tblName"/>.txt.</summary>
    public static bool SaveDataBin(this PacketWriter writer, string tblName) => DataFiles.Write($"{tblName}.txt", writer.Payload);
}
