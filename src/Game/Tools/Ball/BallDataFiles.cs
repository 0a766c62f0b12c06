namespace Longball.Game.Tools;

/// <summary>Stores pitches in files of the data folder, each as a row of its table.</summary>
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
