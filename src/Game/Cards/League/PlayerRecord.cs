namespace Longball.Game.Cards;

/// <summary>A batter's counters and the averages that follow from them.</summary>
public readonly record struct BattingLine(
    int Appearances, int Singles, int Doubles, int Triples, int Homeruns, int Walks, int Sacrifices = 0)
{
    public int Hits => Singles + Doubles + Triples + Homeruns;

    public int AtBats => Appearances - Walks - Sacrifices;

    public float Average => MathF.Min(PlayerRecord.Ratio(Hits, AtBats), 1);

    public float OnBase => PlayerRecord.Ratio(Hits + Walks, Appearances - Sacrifices);

    public float Slugging => PlayerRecord.Ratio(Singles + 2 * Doubles + 3 * Triples + 4 * Homeruns, AtBats);
}

/// <summary>A pitcher's counters and the averages that follow from them.</summary>
public readonly record struct PitchingLine(int Outs, int Runs, int Hits, int Walks)
{
    // Stands for an infinite average: the count is above 0, but the pitcher has got nobody out.
    private const float Worst = 99.99f;

    public float EarnedRuns => PerInning(9 * Runs);

    public float Whip => PerInning(Hits + Walks);

    /// <summary>In baseball notation: 2.1 is two innings and one out.</summary>
    public float Innings => Outs / 3 + 0.1f * (Outs % 3);

    private float PerInning(int count) => Outs > 0 ? 3f * count / Outs : count > 0 ? Worst : 0;
}

/// <summary>The counters of one player, read as a batter's or as a pitcher's.</summary>
public abstract class PlayerRecord(int places)
{
    protected readonly int[] m_RecordList = new int[places];

    protected abstract BattingLine Batting { get; }

    protected abstract PitchingLine Pitching { get; }

    /// <summary>0 if there were no chances.</summary>
    public static float Ratio(int count, int chances) => chances > 0 ? (float)count / chances : 0;

    /// <summary>Adds another record's counters, but leaves out negative ones.</summary>
    public void Add(PlayerRecord record)
    {
        for (int i = 0; i < m_RecordList.Length; i++)
        {
            m_RecordList[i] += Math.Max(record.m_RecordList[i], 0);
        }
    }

    public void ClearRecord() => Array.Clear(m_RecordList);

    public int GetHits() => Batting.Hits;

    public int GetAB() => Batting.AtBats;

    public float GetBA() => Batting.Average;

    public float GetOBP() => Batting.OnBase;

    public float GetSLG() => Batting.Slugging;

    public float GetOPS() => GetOBP() + GetSLG();

    public float GetERA() => Pitching.EarnedRuns;

    public float GetWHIP() => Pitching.Whip;

    public float GetInningCount() => Pitching.Innings;

    /// <summary>Hits and at-bats as one text, such as 3/4.</summary>
    public static string HitsOfAtBats(PlayerRecord? record) =>
        record?.GetAB() > 0 ? $"{record.GetHits()}/{record.GetAB()}" : "0/0";
}
