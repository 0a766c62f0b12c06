namespace Longball.Game.Tables;

/// <summary>What promoting a card of a grade costs, and what releasing it pays per copy. Both are 0 without a row.</summary>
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
