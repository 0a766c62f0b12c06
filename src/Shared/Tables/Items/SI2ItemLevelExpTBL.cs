namespace Longball.Game.Tables;

/// <summary>The experience and cost of one item level. Each array has one value per item grade, from grade 1.</summary>
public sealed class SI_ITEM_LEVELEXP_INFO : ITableRow
{
    public const int Grades = 8;

    public uint[] m_EXP = new uint[Grades];
    public uint[] m_TotalEXP = new uint[Grades];
    public uint[] m_Cost = new uint[Grades];

    public void Define(Columns c)
    {
        c.Ordinal("level", first: 1);
        for (int i = 0; i < Grades; i++)
        {
            c.Add($"exp{i + 1}", ref m_EXP[i]);
            c.Add($"total_exp{i + 1}", ref m_TotalEXP[i]);
            c.Add($"cost{i + 1}", ref m_Cost[i]);
        }
    }
}

/// <summary>Item levels. A level's experience limit is in the next level's row. Outside the table all values are 0.</summary>
public sealed class SI2ItemLevelExpTBL : RowTable<SI_ITEM_LEVELEXP_INFO>
{
    public uint GetItemMaxExp(int grade, int level) => OfGrade(At(level)?.m_EXP, grade);

    public uint GetItemEnchantExp(int grade, int level) => OfGrade(At(level - 1)?.m_TotalEXP, grade);

    public uint GetItemEnchantCost(int grade, int level) => OfGrade(At(level - 1)?.m_Cost, grade);

    private static uint OfGrade(uint[]? byGrade, int grade) => byGrade?.ElementAtOrDefault(grade - 1) ?? 0;
}
