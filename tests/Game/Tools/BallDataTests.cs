using Longball.Game.Tools;

namespace Longball.Game.Tests;

/// <summary>Pitches that are stored in files.</summary>
public sealed class BallDataTests : GameTest
{
    [Fact]
    public void ASavedPitchIsReadBackUnchanged()
    {
        var pitch = new SIBallData
        {
            m_UID = 99, m_strName = "Knuckle", m_strNameUID = 7, m_strDesc = "a, b", m_fMaxSpeed = 101.3f, m_fMinSpeed = 80,
            m_fCenterRate = 0.83f, m_fEndRate = 0.9f, m_fHeightMinX = -0.25f,
        };
        pitch.POINT_LIST1[6] = new(0.1f, -1f / 3, 23);
        Assert.True(pitch.SaveData("99.txt"));
        SIBallData again = SIBallData.LoadData("99.txt")!;
        Assert.Equal(File.ReadAllBytes(DataFiles.PathOf("99.txt")), SavedAgain(again));
        Assert.Equal((99u, -0.25f, pitch.POINT_LIST1[6]), (again.m_UID, again.m_fHeightMinX, again.POINT_LIST1[6]));
        Assert.Null(SIBallData.LoadData("98.txt"));
    }

    [Fact]
    public void AnErrorInAPitchFileNamesItsLine()
    {
        Assert.True(new SIBallData { m_UID = 99 }.SaveData("99.txt"));
        File.AppendAllText(DataFiles.PathOf("99.txt"), "\n99\u318DKnuckle");
        Assert.Contains("99.txt:2", Assert.Throws<InvalidDataException>(() => SIBallData.LoadData("99.txt")).Message);
    }

    private static byte[] SavedAgain(SIBallData pitch)
    {
        pitch.SaveData("copy.txt");
        return File.ReadAllBytes(DataFiles.PathOf("copy.txt"));
    }
}
