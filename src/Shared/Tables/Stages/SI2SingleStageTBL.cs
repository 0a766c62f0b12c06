/*
 * Finds stages by a key computed from level and number, and scans the rows of a level to report or
 * clear their dirty flags, which start out set.
 */
namespace Longball.Game.Tables;

/// <summary>The stages of the map: Derby Night (level 0) and the ten areas.</summary>
public sealed class SI2SingleStageTBL() : KeyedTable<SI_SINGLE_STAGE>(row => row.m_usTeamID)
{
    public const int LastLevel = 10;

    /// <summary>
    /// Level 0 starts at 900, the others at level times 1000: (0, 3) gives 903 and (2, 5) gives
    /// 2005. Rows must carry these keys, since GetStage searches by them.
    /// </summary>
    public static int KeyOf(int stageLevel, int numStage) => numStage + (stageLevel == 0 ? 900 : stageLevel * 1000);

    public SI_SINGLE_STAGE? GetStage(int stageLevel, int numStage) => stageLevel < 0 ? null : Find(KeyOf(stageLevel, numStage));

    public SI_SINGLE_STAGE? GetStage(uint usKey) => Find(usKey);

    public IEnumerable<SI_SINGLE_STAGE> StagesOf(int stageLevel) => Rows.Where(row => row.m_btLevel == stageLevel);

    public bool GetLevelDirty(int stageLevel) => StagesOf(stageLevel).Any(stage => stage.GetDirty());

    public void ClearLevelDirty(int stageLevel)
    {
        foreach (var stage in StagesOf(stageLevel))
        {
            stage.SetDirty(false);
        }
    }

    protected override void Add(SI_SINGLE_STAGE row) => base.Add(row.m_btLevel <= LastLevel
        ? row
        : throw new InvalidDataException($"column 0 level: {row.m_btLevel} is outside 0..{LastLevel}"));
}
