namespace Longball.Game.Actions;

/// <summary>
/// A player's fielding and running values, calculated from the rule tables and his card's stats. His roster entry owns them.
/// </summary>
public sealed class AIStat
{
    private readonly float[] m_AIStatList = new float[(int)SI_PLAYER_AI_STAT.E_MAX];

    private PlayerCard m_CardInfo = null!;

    public void Initialize(PlayerCard cardInfo)
    {
        m_CardInfo = cardInfo;
        Array.Clear(m_AIStatList);
    }

    public float GetAIStat(SI_PLAYER_AI_STAT type) => m_AIStatList[(int)type];

    public void SetAIStat(SI_PLAYER_AI_STAT type, float value) => m_AIStatList[(int)type] = value;

    public void CalcAIStat()
    {
        CalcAIDefenderState();
        Derive(SI_PLAYER_AI_STAT.E_DEF_WAIT_TIME, NMPLAYER_STAT.E_DEFENSE, DEFENSE_RULE.eDR_DEF_ACTIONSPEED_MAX);
        Derive(SI_PLAYER_AI_STAT.E_DEF_WAIT_TIME_OUTFIELDER, NMPLAYER_STAT.E_DEFENSE, DEFENSE_RULE.eDR_DEF_ACTIONSPEED2_MAX);
        Derive(SI_PLAYER_AI_STAT.E_JUMPCATCH_HEIGHT, NMPLAYER_STAT.E_DEFENSE, DEFENSE_RULE.eDR_DEF_JUMPCATCH_HEIGHT_MAX);
        Derive(SI_PLAYER_AI_STAT.E_OF_THROW_POWER, NMPLAYER_STAT.E_THROW, DEFENSE_RULE.eDR_DEF_OF_THROWPOWER_MAX);
        Derive(SI_PLAYER_AI_STAT.E_OF_THROW_POWER2, NMPLAYER_STAT.E_THROW, DEFENSE_RULE.eDR_DEF_OF_THROWPOWER2_MAX);
        Derive(SI_PLAYER_AI_STAT.E_IF_THROW_POWER, NMPLAYER_STAT.E_THROW, DEFENSE_RULE.eDR_DEF_IF_THROWPOWER_MAX);
    }

    /// <summary>
    /// Sets the player's pace as a fielder or as a runner, depending on the role. Does nothing for a role without a pace.
    /// </summary>
    public void CalcPace(SIPLAYER_ROLE role)
    {
        switch (role)
        {
            case >= SIPLAYER_ROLE.eSR_CATCHER and <= SIPLAYER_ROLE.eSR_RFMAN or SIPLAYER_ROLE.eSR_PRACTICE_PITCHER:
                CalcAIDefenderState();
                break;
            case >= SIPLAYER_ROLE.eSR_BATTER and <= SIPLAYER_ROLE.eSR_3ST_RUNNER
                or SIPLAYER_ROLE.eSR_DERBY_BATTER or SIPLAYER_ROLE.eSR_TRADE_BATTER:
                CalcAIRunnerState();
                break;
        }
    }

    /// <summary>Sets a fielder's pace, in seconds per 100 m.</summary>
    public void CalcAIDefenderState() =>
        Derive(SI_PLAYER_AI_STAT.E_MOVESPEED_TIME, NMPLAYER_STAT.E_SPEED, DEFENSE_RULE.eDR_DEF_MOVESPEED_MAX);

    /// <summary>Sets a runner's pace, in seconds per 100 m.</summary>
    public void CalcAIRunnerState() =>
        SetAIStat(SI_PLAYER_AI_STAT.E_MOVESPEED_TIME, PaceOnBases(m_CardInfo.GetPhysicsStatRate(NMPLAYER_STAT.E_SPEED, false)));

    /// <summary>A runner's pace with the skills that apply to his current run, in seconds per 100 m.</summary>
    public float GetRunnerSpeed(RUNNER_STATE eRunState, PLAYER_STATUS pStatus) =>
        PaceOnBases(m_CardInfo.GetPhysicsStatRate_Runner(NMPLAYER_STAT.E_SPEED, eRunState, pStatus));

    /// <summary>The force of a catcher's throw against a base stealer.</summary>
    public float CalcCatcherSTBThrowStat() => Between(
        DEFENSE_RULE.eDR_DEF_CATCER_STB_THROWPOWER_MAX, m_CardInfo.GetPhysicsStatRate(NMPLAYER_STAT.E_THROW, false));

    private static float PaceOnBases(float rate) =>
        Maths.Lerp(PlayRules.Of(BATTER_RULE.eDR_RUNNER_MOVESPEED_MIN), PlayRules.Of(BATTER_RULE.eDR_RUNNER_MOVESPEED_MAX), rate);

    private void Derive(SI_PLAYER_AI_STAT value, NMPLAYER_STAT stat, DEFENSE_RULE atHighest) =>
        SetAIStat(value, Between(atHighest, m_CardInfo.GetPhysicsStatRate(stat, false)));

    // A rule that depends on a stat has two rows: the value for the highest stat, then the value for the lowest.
    private static float Between(DEFENSE_RULE atHighest, float rate) =>
        Maths.Lerp(PlayRules.Of(atHighest + 1), PlayRules.Of(atHighest), rate);
}
