namespace Longball.Game.Tools;

/// <summary>Stores each pitch in a file of its own in the data folder, as one line of text.</summary>
public static class BallDataFiles
{
    extension(SIBallData pitch)
    {
        /// <summary>Reads a pitch saved by <see cref="SaveData"/>; null if the file is missing, empty or unreadable.</summary>
        /// <exception cref="InvalidDataException">The file can be read, but its text is damaged.</exception>
        public static SIBallData? LoadData(string fileName) =>
            DataFiles.Read(fileName) is { } bytes ? SIBallData.Parse(fileName, bytes) : null;

        public bool SaveData(string fileName) => DataFiles.Write(fileName, pitch.ToText());
    }
}
