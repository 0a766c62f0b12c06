namespace Longball.Game.MatchState;

/// <summary>The state of a derby before a pitch, as far as the conditions of skills ask about it.</summary>
public readonly record struct SkillSituation(
    int AttackRuns, int DefenceRuns, int BatterGrade, int PitcherGrade, int Combo, int BallsLeft, bool MissedLastPitch)
{
    private const int EpicGrade = 4;

    /// <param name="batting">Whether the skill's owner is the batter; otherwise he is the pitcher.</param>
    public bool Holds(SKILL_CONDITION_TYPE condition, bool batting)
    {
        int lead = batting ? AttackRuns - DefenceRuns : DefenceRuns - AttackRuns;
        return condition switch
        {
            SKILL_CONDITION_TYPE.WHEN_ONE_IS_LOSING => lead < 0,
            SKILL_CONDITION_TYPE.WHEN_A_DRAW_OR_A_LOSS => lead <= 0,
            SKILL_CONDITION_TYPE.LOSING_WITHIN_2_POINT => lead is -1 or -2,
            SKILL_CONDITION_TYPE.WINNING_WITHIN_1_POINT => lead == 1,
            SKILL_CONDITION_TYPE.WINNING_WITHIN_2_POINT => lead is 1 or 2,
            SKILL_CONDITION_TYPE.WHEN_THERE_IS_A_RUNNER
                or SKILL_CONDITION_TYPE.RUNNER_WAS_ON_1_BASE
                or SKILL_CONDITION_TYPE.RUNNER_WAS_ON_2_BASE
                or SKILL_CONDITION_TYPE.RUNNER_WAS_ON_3_BASE
                or SKILL_CONDITION_TYPE.RUNNER_WAS_ON_2_OR_3_BASE => false,
            SKILL_CONDITION_TYPE.UNDER_EPIC_PITCHER => batting && PitcherGrade <= EpicGrade,
            SKILL_CONDITION_TYPE.EPIC_OR_HIGHER_PITCHER => batting && PitcherGrade >= EpicGrade,
            SKILL_CONDITION_TYPE.UNDER_EPIC_HITTER => !batting && BatterGrade <= EpicGrade,
            SKILL_CONDITION_TYPE.EPIC_OR_HIGHER_HITTER => !batting && BatterGrade >= EpicGrade,
            SKILL_CONDITION_TYPE.PITCHER_UP_TO_1_POINT => !batting && AttackRuns < 1,
            SKILL_CONDITION_TYPE.REMAIN_VEXIL_COMBO_6_HIGH => !batting || Combo >= 6,
            SKILL_CONDITION_TYPE.REMAIN_VEXIL_BALL_3_LOW => !batting || BallsLeft <= 3,
            SKILL_CONDITION_TYPE.REMAIN_VEXIL_BALL_4_LOW => BallsLeft <= 4,
            SKILL_CONDITION_TYPE.REMAIN_VEXIL_PREV_HIT_FAIL => !batting || MissedLastPitch,
            _ => true,
        };
    }
}
