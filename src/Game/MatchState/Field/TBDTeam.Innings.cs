namespace Longball.Game.MatchState;

// The runs of a side, inning by inning.
public sealed partial class TBDTeam
{
    private const int MostInnings = 12;

    private int[] m_InningScore = new int[MostInnings];

    public IReadOnlyList<int> GetInningScore() => m_InningScore;

    /// <summary>Returns a copy of this roster that shares its players but counts its own runs.</summary>
    public TBDTeam ShareWithOwnScores()
    {
        var copy = (TBDTeam)MemberwiseClone();
        copy.m_InningScore = [.. m_InningScore];
        return copy;
    }

    /// <summary>Adds runs to one of the first twelve innings. <see cref="TBAETeam.TOTAL_SCORE"/> counts all runs.</summary>
    public void AddScore(int inning, int score)
    {
        if (inning < MostInnings)
        {
            m_InningScore[inning] += score;
        }
    }

    public void SetInningScore(int inning, int score) => m_InningScore[inning] = score;

    /// <summary>The runs from one inning to another, both included and counted from 1.</summary>
    public int GetPlayedInningScore(int startInning, int endInning) => m_InningScore.Take((startInning - 1)..endInning).Sum();
}
