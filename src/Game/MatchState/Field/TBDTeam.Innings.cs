namespace Longball.Game.MatchState;

// The runs of a side, inning by inning.
public sealed partial class TBDTeam
{
    private const int MostInnings = 12;

    private int[] m_InningScore = new int[MostInnings];

    /// <summary>Runs by inning.</summary>
    public IReadOnlyList<int> GetInningScore() => m_InningScore;

    /// <summary>The same roster for a copy of its team, whose runs do not count for this one.</summary>
    public TBDTeam ShareWithOwnScores()
    {
        var copy = (TBDTeam)MemberwiseClone();
        copy.m_InningScore = [.. m_InningScore];
        return copy;
    }

    /// <summary>Later innings than the board holds count only in the total.</summary>
    public void AddScore(int inning, int score)
    {
        if (inning < MostInnings)
        {
            m_InningScore[inning] += score;
        }
    }

    public void SetInningScore(int inning, int score) => m_InningScore[inning] = score;

    /// <summary>The runs of some innings in a row, which are counted from 1.</summary>
    public int GetPlayedInningScore(int startInning, int endInning) => m_InningScore.Take((startInning - 1)..endInning).Sum();
}
