namespace Longball.Game.Tables;

/// <summary>The price of an upgrade from this level. The arrays are indexed by grade - 1.</summary>
public class NM_PLAYER_UPGRADE_DATA : ITableRow
{
    public const int Grades = 8;

    public byte m_Level;
    public int[] m_CardCount = new int[Grades];
    public int[] m_Cost = new int[Grades];
    public int[] m_TrainingCostRuby = new int[Grades];

    protected virtual bool HasGapAfterGrade => false;

    public void Define(Columns c)
    {
        c.Add("level", ref m_Level, min: c.RowNumber + 1, max: c.RowNumber + 1);
        for (int i = 0; i < Grades; i++)
        {
            c.Add($"cards{i + 1}", ref m_CardCount[i]);
            c.Add($"gold{i + 1}", ref m_Cost[i]);
            c.Add($"training{i + 1}", ref m_TrainingCostRuby[i]);
            if (HasGapAfterGrade)
            {
                c.Skip();
            }
        }
    }
}

/// <summary>An upgrade row of the user's own player. Its text form has an unread column after each grade.</summary>
public sealed class AceUpgradeData : NM_PLAYER_UPGRADE_DATA
{
    protected override bool HasGapAfterGrade => true;
}

/// <summary>
/// The upgrade table of the user's own player or of all other cards. Outside the table everything costs 0.
/// </summary>
public interface IUpgradeTable
{
    int GetMaxLevel();

    int GetUpgradeCardCount(int grade, int level);

    int GetUpgradeCost(int grade, int level);

    int GetUpgradeTrainingCost(int grade, int level);

    /// <summary>Number of copies that a card still needs for the top level; 0 or less if it needs none.</summary>
    int GetMaxUpgradeCount(int grade, int level, int curCount);
}

/// <summary>Upgrade prices, one line per level, from level 1.</summary>
public abstract class UpgradeTable<TRow> : RowTable<TRow>, IUpgradeTable
    where TRow : NM_PLAYER_UPGRADE_DATA, new()
{
    public int GetMaxLevel() => Rows.Count + 1;

    public int GetUpgradeCardCount(int grade, int level) => OfGrade(At(level - 1)?.m_CardCount, grade);

    public int GetUpgradeCost(int grade, int level) => OfGrade(At(level - 1)?.m_Cost, grade);

    public int GetUpgradeTrainingCost(int grade, int level) => OfGrade(At(level - 1)?.m_TrainingCostRuby, grade);

    public int GetMaxUpgradeCount(int grade, int level, int curCount) =>
        level >= GetMaxLevel() || grade is < 1 or > NM_PLAYER_UPGRADE_DATA.Grades
            ? 0
            : Rows.Where(row => row.m_Level >= level).Sum(row => OfGrade(row.m_CardCount, grade)) - curCount;

    /// <summary>Returns a level's row; null outside the table and, unlike the other methods, for its last row.</summary>
    public NM_PLAYER_UPGRADE_DATA? GetUpgradeData(int level) => level < Rows.Count ? At(level - 1) : null;

    private static int OfGrade(int[]? byGrade, int grade) => byGrade?.ElementAtOrDefault(grade - 1) ?? 0;
}

/// <summary>Upgrades of the user's own player.</summary>
public sealed class SI2UpGradeBatterTBL : UpgradeTable<AceUpgradeData>;

/// <summary>Upgrades of all cards but the user's own player, batters included.</summary>
public sealed class SI2UpGradePitcherTBL : UpgradeTable<NM_PLAYER_UPGRADE_DATA>;
