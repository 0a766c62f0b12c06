namespace Longball.Game.Tables;

/// <summary>
/// By grade: the gold that promoting the user's own player costs, and the gold that releasing a card pays per copy. For a surplus
/// copy in a pack, the user gets rubies: as many as the gold for releasing a card one grade lower. So grade 0 also has a row.
/// Without a row, all values are 0.
/// </summary>
public sealed class SI2GradeUPBatterTBL() : SlotTable<SI2GradeUPBatterTBL.GRADE_UP_DATA>(7, row => row.btGrade)
{
    protected override IEnumerable<GRADE_UP_DATA> StoredRows => Slots;

    public int GetGradeUpCost(int btGrade) => Slot(btGrade).nGradeUpCost;

    public int GetEmitCost(int btGrade) => Slot(btGrade).nEmitCost;

    public struct GRADE_UP_DATA : ITableRow
    {
        public byte btGrade;
        public int nGradeUpCost;
        public byte btGiveStat;
        public int nEmitCost;

        public void Define(Columns c)
        {
            c.Add("grade", ref btGrade);
            c.Add("grade_up_cost", ref nGradeUpCost);
            c.Add("stat_points", ref btGiveStat);
            c.Add("release", ref nEmitCost);
        }
    }
}
