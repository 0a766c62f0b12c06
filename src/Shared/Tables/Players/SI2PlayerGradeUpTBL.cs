/*
 * Looks up card grades by row position: Define numbers the grades from 1 while GetGradeInfo takes
 * an index from 0, so the row of grade g is at g - 1.
 */
namespace Longball.Game.Tables;

/// <summary>The limits and costs of one card grade.</summary>
public sealed class SI_PLAYER_GRADEUP_INFO : ITableRow
{
    public uint m_Grade_EXP;
    public uint m_ExpTrainingCost;
    public uint m_GradeTrainingCost;
    public uint m_GradeUpCost;
    public uint m_Limit_LV;
    public byte m_AddAllStat;
    public byte m_RewardSP;
    public uint[] m_NeedItem = new uint[3];
    public uint[] m_NeedItemCount = new uint[3];

    public void Define(Columns c)
    {
        c.Ordinal("grade", first: 1);
        c.Add("exp", ref m_Grade_EXP);
        c.Add("exp_training_cost", ref m_ExpTrainingCost);
        c.Add("grade_training_cost", ref m_GradeTrainingCost);
        c.Add("grade_up_cost", ref m_GradeUpCost);
        c.Add("level_limit", ref m_Limit_LV);
        c.Add("all_stats", ref m_AddAllStat);
        c.Add("reward_sp", ref m_RewardSP);
        for (int i = 0; i < m_NeedItem.Length; i++)
        {
            c.ItemId($"item{i + 1}", ref m_NeedItem[i]);
            c.Add($"count{i + 1}", ref m_NeedItemCount[i]);
        }
    }
}

/// <summary>Card grades from 1. A grade's experience limit is in the next grade's row.</summary>
public sealed class SI2PlayerGradeUpTBL : RowTable<SI_PLAYER_GRADEUP_INFO>
{
    /// <summary>
    /// Passes the grade unshifted to reach the next grade's row: for grade 3 it reads index 3, the
    /// row of grade 4. The last grade has no next row, so it logs an error and returns 0.
    /// </summary>
    public uint GetGradeMaxExp(int grade) => GetGradeInfo(grade)?.m_Grade_EXP ?? 0;

    /// <summary>
    /// Subtracts 1 because the level limit is in the grade's own row: grade 3 reads index 2.
    /// </summary>
    public uint GetGradeLVLimit(int grade) => GetGradeInfo(grade - 1)?.m_Limit_LV ?? 0;

    public byte GetGradeRewardSP(int grade) => GetGradeInfo(grade - 1)?.m_RewardSP ?? 0;

    /// <summary>
    /// Takes a row index despite the parameter's name; a miss is logged and returned as null.
    /// </summary>
    public SI_PLAYER_GRADEUP_INFO? GetGradeInfo(int grade)
    {
        var row = At(grade);
        if (row == null)
        {
            Log.Error($"SIPlayerGradeUpTBL GetGradeInfo not find grade = {grade} totalData = {Rows.Count}");
        }

        return row;
    }
}
