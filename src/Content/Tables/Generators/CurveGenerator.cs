/*
 * Fills three tables by mapping a range of numbers through one row formula each. Strength takes an
 * index, Batter a level from 1 up, and Advantage a level gap that may be negative.
 */
namespace Longball.Content;

/// <summary>Tables computed from simple formulas: fatigue, and the computer's batting by level.</summary>
public sealed class CurveGenerator : TableGenerator
{
    /// <summary>
    /// Gaps start at minus this value, and adding it back gives slot 0 for the lowest gap.
    /// </summary>
    private const int WidestLevelGap = SI2AIBatterRule_P_TBL.ciMaxDiff / 2;

    public override void Generate(TableSet tables)
    {
        tables.Add<SI2StrengthReduceTBL>(Enumerable.Range(0, SI2StrengthReduceTBL.m_ciDataCount).Select(Strength));
        tables.Add<SI2AIBatterRuleTBL>(Enumerable.Range(1, SI2AIBatterRuleTBL.ciMaxLevel - 1).Select(Batter));
        tables.Add<SI2AIBatterRule_P_TBL>(Enumerable.Range(-WidestLevelGap, SI2AIBatterRule_P_TBL.ciMaxDiff).Select(Advantage));
    }

    /// <summary>
    /// Index 0 gives a Reduce of 100 and 60 percent ability; index 100 gives 0 and 100 percent.
    /// </summary>
    private static ITableRow Strength(int index) => new StrengthStep
    {
        Index = index,
        Reduce = 100 - index,
        AbilityPercent = 60 + 0.4f * index,
    };

    /// <summary>
    /// Greenness is 28 at levels 1 and 2 and 16.8 at level 3, so fHutSwingRate goes from 44 at
    /// level 1 to 34.8 at level 3. The high and middle rates shift against each other and add up to
    /// 86 at every level.
    /// </summary>
    private static ITableRow Batter(int level) => new AI_BATTER_RULE_DATA
    {
        btLevel = (byte)level,
        fHutSwingRate = 15 + level + Greenness(level),
        btMaxHutswingCount = (byte)(5 + Greenness(level) / 6),
        fFeverHutSwingRate = 8,
        btFeverMaxHutswingCount = 2,
        fHiBallRate = 28 + level + Greenness(level),
        fMidBallRate = 58 - level - Greenness(level),
        fLowBallRate = 7 + 0.55f * level,
        fPerfectBallRate = 44 - 2 * level,
        fFeverHiBallRate = 20,
        fFeverMidBallRate = 70,
        fFeverLowBallRate = 10,
    };

    /// <summary>
    /// Extra mistakes of the computer at low levels. They fade from level 3 on, so that no level is suddenly harder.
    /// </summary>
    private static float Greenness(int level) => 28 * MathF.Pow(0.6f, Math.Max(0, level - 2));

    /// <summary>
    /// The three ball rates add up to zero, so a gap moves weight between them without changing
    /// their total: a gap of 4 gives -2, 4 and -2.
    /// </summary>
    private static ITableRow Advantage(int gap) => new AI_BATTER_RULE_P_DATA
    {
        btSlot = (byte)(gap + WidestLevelGap),
        sLevelDiff = (short)gap,
        fHutSwingRate = -0.4f * gap,
        fFeverHutSwingRate = -0.3f * gap,
        fHiBallRate = -0.5f * gap,
        fMidBallRate = gap,
        fLowBallRate = -0.5f * gap,
        fFeverHiBallRate = -0.5f * gap,
        fFeverMidBallRate = gap,
        fFeverLowBallRate = -0.5f * gap,
    };
}
