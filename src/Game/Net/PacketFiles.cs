namespace Longball.Game.Net;

/// <summary>Keeps what a packet is made of, for whoever looks for a fault in it.</summary>
public static class PacketFiles
{
    /// <summary>Writes the payload so far into the data folder, as <paramref name="tblName"/>.txt.</summary>
    public static bool SaveDataBin(this PacketWriter writer, string tblName) => DataFiles.Write($"{tblName}.txt", writer.Payload);
}
