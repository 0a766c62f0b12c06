namespace Longball.Game.MatchState;

// The count, the outs and the half innings of a whole game.
public sealed partial class TBAEPlayInfo
{
    private const int MostPickOffs = 3;

    private readonly int[] m_BallCountList = new int[(int)BALL_COUNT_TYPE.E_MAX];

    private TBAEPlayer? m_LastPlayer;

    public int STRIKE_COUNT => GetBallCount(BALL_COUNT_TYPE.E_STRIKE);

    public int BALL_COUNT => GetBallCount(BALL_COUNT_TYPE.E_BALL);

    public int OUT_COUNT => GetBallCount(BALL_COUNT_TYPE.E_OUT);

    public int PICK_OFF_COUNT => GetBallCount(BALL_COUNT_TYPE.E_PICKOFF);

    /// <summary>Strikeouts of this half inning. <see cref="TBEEngine"/> does not count those on foul bunts.</summary>
    public int KKK_COUNT => GetBallCount(BALL_COUNT_TYPE.E_KKK_COUNT);

    public bool IS_SAME_SCORE => AWAY_TEAM.TOTAL_SCORE == HOME_TEAM.TOTAL_SCORE;

    public int GetBallCount(BALL_COUNT_TYPE eType) => m_BallCountList[(int)eType];

    public void SetBallCount(int sCount, int bCount)
    {
        Count(BALL_COUNT_TYPE.E_STRIKE) = sCount;
        Count(BALL_COUNT_TYPE.E_BALL) = bCount;
    }

    public void SetOutCount(int outCount) => Count(BALL_COUNT_TYPE.E_OUT) = outCount;

    /// <summary>Sets the half inning, and with it the side that bats.</summary>
    public void SetCurrInning(int inning)
    {
        CURR_INNING = inning;
        AWAY_TEAM.IS_ATTACK_TEAM = inning % 2 == 0;
        HOME_TEAM.IS_ATTACK_TEAM = !AWAY_TEAM.IS_ATTACK_TEAM;
    }

    public void Make3BallCount() => Count(BALL_COUNT_TYPE.E_BALL) = 3;

    public void DecBallCount() => TakeBack(BALL_COUNT_TYPE.E_BALL);

    public void DecStrikeCount() => TakeBack(BALL_COUNT_TYPE.E_STRIKE);

    public void DecOutCount() => TakeBack(BALL_COUNT_TYPE.E_OUT);

    public void AddStrikeCount() => AddPitch(BALL_COUNT_TYPE.E_STRIKE);

    public void AddBallCount() => AddPitch(BALL_COUNT_TYPE.E_BALL);

    /// <summary>Counts a foul as a strike, though never as the third.</summary>
    public void AddFoul()
    {
        if (STRIKE_COUNT < 2)
        {
            Count(BALL_COUNT_TYPE.E_STRIKE)++;
        }
    }

    /// <summary>Counts a pitch that was hit foul. A foul bunt can also be the third strike.</summary>
    public void AddFoulCount(bool bBunt)
    {
        Count(BALL_COUNT_TYPE.E_PITCHING_1TURN)++;
        Count(BALL_COUNT_TYPE.E_FOUL)++;
        Count(BALL_COUNT_TYPE.E_STREAK_FOUL)++;
        if (bBunt && STRIKE_COUNT == 2)
        {
            Count(BALL_COUNT_TYPE.E_STRIKE)++;
        }
        else
        {
            AddFoul();
        }
    }

    public void AddOutCount() => Count(BALL_COUNT_TYPE.E_OUT)++;

    public void AddKKKCount() => Count(BALL_COUNT_TYPE.E_KKK_COUNT)++;

    public void AddPickOffCount() => Count(BALL_COUNT_TYPE.E_PICKOFF) = Math.Min(PICK_OFF_COUNT + 1, MostPickOffs);

    public void ClearPickOffCount() => Count(BALL_COUNT_TYPE.E_PICKOFF) = 0;

    /// <summary>Whether the pitcher may try another pick-off: three are allowed for each batter.</summary>
    public bool PickOffPossible() => PICK_OFF_COUNT < MostPickOffs;

    public bool Is2OutFullCount() => OUT_COUNT == 2 && STRIKE_COUNT == 2 && BALL_COUNT == 3;

    public bool IsFullCountStrikeOut() => STRIKE_COUNT >= 3 && BALL_COUNT >= 3;

    public bool IsBuntSwing() => BSWING_TYPE is BATTER_SWING_TYPE.eBST_BUNT_SWING or BATTER_SWING_TYPE.eBST_BUNT_SUDDEN_SWING;

    /// <summary>Resets the swing before each pitch.</summary>
    public void ClearTurnVariable()
    {
        BSWING_TYPE = BATTER_SWING_TYPE.eBST_NONE;
        BSWING_MODE = BATTER_SWING_MODE.eBST_NORMAL_SWING;
        BSWING_JUDGE = BATTER_SWING_JUDGMENT.eBSJ_NONE;
    }

    /// <summary>Passes on the user's order to his fielders, if his team is in the field.</summary>
    public void OnDefenceActionEVent(DEFENCE_THROW_EVENT eDTEvent)
    {
        if (MY_TEAM.IS_DEFENSE_TEAM)
        {
            MY_TEAM.OnDefenceActionEVent(eDTEvent);
        }
    }

    /// <summary>Passes on the user's order to his runners, if his team bats.</summary>
    public void OnAttackActionEVent(ATTACK_RUNNER_EVENT eAEvent)
    {
        if (MY_TEAM.IS_ATTACK_TEAM)
        {
            MY_TEAM.OnAttackActionEVent(eAEvent);
        }
    }

    /// <summary>Puts all players back in position for the next pitch.</summary>
    public void PreparePitch()
    {
        m_OutsBefore = OUT_COUNT;
        ClearTurnVariable();
        ATTACK_TEAM.ClearPrevData();
        DEFENSE_TEAM.ClearPrevData();
        DEFENSE_TEAM.PrepareDefence(DEFENSE_TEAM.FORMATION);
        DEFENSE_TEAM.ResetDefensePosition();
        ATTACK_TEAM.BatterResetPosition();
        ATTACK_TEAM.ATTACK_RUNNER.RunnerPrepare();
        ATTACK_TEAM.ATTACK_RUNNER.UpdateRegistBaseRunner();
        CheckAllPlayerSkill(derby: null);
    }

    /// <summary>Puts nine fielders on the field and prepares the other side's batters.</summary>
    public void InitializeInning()
    {
        Count(BALL_COUNT_TYPE.E_KKK_COUNT) = 0;
        DEFENSE_TEAM.BuildMotionList(false);
        DEFENSE_TEAM.Initialize4Defense();
        ATTACK_TEAM.BuildMotionList(true);
    }

    /// <summary>Changes sides after the third out, and brings up the next batter if the last one's turn is over.</summary>
    public void StartNextPitch()
    {
        if (PLAYER_AI.CheckChangeInning(this))
        {
            // A batter who was still at bat when a runner made the last out bats first in his side's next inning.
            if (ATTACK_TEAM.ATTACK_RUNNER.IsExistRunner(RUNNER_TYPE.eRT_BATTER))
            {
                ATTACK_TEAM.BattingOrderStatus = BATTING_ORDER_STATUS.eBOS_CURR_BATTER;
            }

            ChangeInning();
            InitializeInning();
            CheckVexilStartSkill();
        }

        if (!ATTACK_TEAM.ATTACK_RUNNER.IsExistRunner(RUNNER_TYPE.eRT_BATTER))
        {
            NextBatter();
            ClearPickOffCount();
        }
    }

    public void NextBatter()
    {
        ATTACK_TEAM.CreateBatter(DEFENSE_TEAM);
        ClearBatterCount();
    }

    /// <summary>Adds a play's runs to the score. Marks the pitcher for a change if he allowed the user's team too many.</summary>
    public void UpdateTurnResult(int addScore)
    {
        if (addScore == 0)
        {
            return;
        }

        int inning = CURR_INNING / 2;
        float patience = PlayRules.Of(SI_RULE_DEFINE.eSRD_PITCHER_CHANGE_CONDITION_1);
        ATTACK_TEAM.AddScore(inning, addScore);
        PlayerCard pitcher = DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;
        PlayerRecordData? pitching = P12_GLOBAL.PLAYER_RECORD_MANAGER.GetPitcherTodayRecord(pitcher);
        if (MY_TEAM.IS_ATTACK_TEAM && ATTACK_TEAM.TEAM_DATA.GetPlayedInningScore(inning + 1, inning + 1) >= patience
            && pitching?.GetRecord(PLAYER_RECORD_TYPE.ePRT_P_RUNS) > patience)
        {
            DEFENSE_TEAM.CHECK_CHANGE_PLAYER = CHANGED_PLAYER_TYPE.eCPT_PITCHER_REQUIRE;
        }
    }

    /// <summary>Records who brought about an out: the man who caught, threw, pitched or bunted the ball.</summary>
    public void CalcLastPlayer(TBAEPlayer oPlayer, PLAYER_OUT_TYPE ePOutType, RUNNER_STATE eRState)
    {
        m_LastPlayer = ePOutType switch
        {
            PLAYER_OUT_TYPE.ePOT_FLY_BALL => DEFENSE_TEAM.CatchPlayer,
            PLAYER_OUT_TYPE.ePOT_BASE when eRState >= RUNNER_STATE.eRRE_OUT_T_1B => DEFENSE_TEAM.LAST_THROWPLAYER,
            PLAYER_OUT_TYPE.ePOT_BATTER => DEFENSE_TEAM.CURR_PITCHER,
            PLAYER_OUT_TYPE.ePOT_BUNT_OUT => oPlayer,
            _ => m_LastPlayer,
        };
    }

    public TBAEPlayer? GetLastPlayer() => m_LastPlayer;

    private ref int Count(BALL_COUNT_TYPE type) => ref m_BallCountList[(int)type];

    private void TakeBack(BALL_COUNT_TYPE type) => Count(type) = Math.Max(GetBallCount(type) - 1, 0);

    private void AddPitch(BALL_COUNT_TYPE called)
    {
        Count(called)++;
        Count(BALL_COUNT_TYPE.E_STREAK_FOUL) = 0;
        Count(BALL_COUNT_TYPE.E_PITCHING_1TURN)++;
    }

    private void ClearBatterCount()
    {
        SetBallCount(0, 0);
        Count(BALL_COUNT_TYPE.E_FOUL) = 0;
        Count(BALL_COUNT_TYPE.E_STREAK_FOUL) = 0;
        Count(BALL_COUNT_TYPE.E_PITCHING_1TURN) = 0;
    }
}
