namespace Longball.Game.MatchState;

// Replaces a player by one from the bench.
public sealed partial class TBAETeam
{
    private readonly List<uint> m_ChangedSubPlayerList = [];

    /// <summary>The role last taken over by a substitute, or eCPT_PITCHER_REQUIRE if the pitcher should be replaced.</summary>
    public CHANGED_PLAYER_TYPE CHECK_CHANGE_PLAYER { get; set; }

    public PlayerCard? PREV_CHANGE_PLAYER { get; private set; }

    public PlayerCard? NEW_CHANGE_PLAYER { get; private set; }

    /// <summary>The table ids of all who came off the bench, in order.</summary>
    public IReadOnlyList<uint> GetChangedSubPlayerList() => m_ChangedSubPlayerList;

    public TBAEPlayer? FindDefenseLineUp(uint tblCardID) =>
        Array.Find(m_DefenderLineupList, fielder => fielder.PLAYER_CARD.TBL_CARD_ID == tblCardID);

    /// <summary>Returns false if the first card is not in the current line-up, or the second is not on the bench.</summary>
    public bool ChangePlayer(TBAEPlayInfo play, uint outTblCardID, uint inTblCardID)
    {
        TBAEPlayer? leaving = IS_ATTACK_TEAM ? FindBatterLineUp(outTblCardID) : FindDefenseLineUp(outTblCardID);
        bool onBench = FindBatterLineUp(inTblCardID) is null && FindDefenseLineUp(inTblCardID) is null;
        if (leaving is null || !onBench || !TEAM_DATA.m_PlayerList.TryGetValue(inTblCardID, out TBDPlayer? entry))
        {
            return false;
        }

        TBDPlayer old = leaving.TBD_PLAYER;
        SIPLAYER_ROLE role = leaving.PLAYER_ROLE;
        HandOver(old.PLAYER_CARD, entry.PLAYER_CARD, play);
        Replace(m_BatterLineupList, old, entry);
        Replace(m_DefenderLineupList, old, entry);
        if (IS_ATTACK_TEAM)
        {
            SendIn(FindBatterLineUp(inTblCardID)!, role, play.DEFENSE_TEAM);
        }
        else
        {
            SendIn(FindDefenseLineUp(inTblCardID)!, role, play);
        }

        return true;
    }

    private void HandOver(PlayerCard leaving, PlayerCard coming, TBAEPlayInfo play)
    {
        leaving.m_PitcherEndInning = (byte)play.CURR_INNING;
        coming.m_PitcherStartInning = (byte)play.CURR_INNING;
        coming.m_PitcherSaveConditionOutCount = (byte)play.GetPitcherSaveConditionInning();
        coming.m_DefensePosition = leaving.m_DefensePosition;
        if (leaving.m_DefensePosition is not (DEF_POSITION.ePDP_PITCHER or DEF_POSITION.ePDP_SUB_PITCHER))
        {
            coming.m_BattingOrder = leaving.m_BattingOrder;
        }

        PREV_CHANGE_PLAYER = leaving;
        NEW_CHANGE_PLAYER = coming;
        m_ChangedSubPlayerList.Add(coming.TBL_CARD_ID);
    }

    private void Replace(TBAEPlayer[] lineup, TBDPlayer old, TBDPlayer entry)
    {
        int slot = Array.FindIndex(lineup, player => player.TBD_PLAYER == old);
        if (slot >= 0)
        {
            ATTACK_RUNNER.Forget(lineup[slot]);
            Return(lineup[slot]);
            lineup[slot] = TakePlayer(entry);
            lineup[slot].BuildMotionList(bAttack: lineup == m_BatterLineupList);
        }
    }

    /// <summary>Sends in a pinch hitter or pinch runner. Any other substitute waits for his turn to bat.</summary>
    private void SendIn(TBAEPlayer player, SIPLAYER_ROLE role, TBAETeam fieldingTeam)
    {
        player.PLAYER_ROLE = role;
        player.PLAYER_CARD.m_OpponentPitcherUID = fieldingTeam.CURR_PITCHER_PLAYER_CARD.TBL_CARD_ID;
        if (role == SIPLAYER_ROLE.eSR_BATTER)
        {
            BringToPlate(player, fieldingTeam);
            CHECK_CHANGE_PLAYER = CHANGED_PLAYER_TYPE.eCPT_BATTER;
        }
        else if (role is >= SIPLAYER_ROLE.eSR_1ST_RUNNER and <= SIPLAYER_ROLE.eSR_3ST_RUNNER)
        {
            BringToBase(player, fieldingTeam.PITCHER_HAND);
            CHECK_CHANGE_PLAYER = CHANGED_PLAYER_TYPE.eCPT_RUNNER_1B + (role - SIPLAYER_ROLE.eSR_1ST_RUNNER);
        }
    }

    /// <summary>Puts a new fielder in the position of his role; a new pitcher also gets the ball.</summary>
    private void SendIn(TBAEPlayer player, SIPLAYER_ROLE role, TBAEPlayInfo play)
    {
        TakeTheField(player, role);
        CHECK_CHANGE_PLAYER = role switch
        {
            SIPLAYER_ROLE.eSR_CATCHER => CHANGED_PLAYER_TYPE.eCPT_DEFENCE_CATCHER,
            SIPLAYER_ROLE.eSR_PITCHER => CHANGED_PLAYER_TYPE.eCPT_PITCHER2,
            _ => CHANGED_PLAYER_TYPE.eCPT_DEFENCE_FB + (role - SIPLAYER_ROLE.eSR_FBMAN),
        };
        if (role == SIPLAYER_ROLE.eSR_PITCHER)
        {
            KOV.BALL_MANAGER.DestroyAndAttachBall(player, E_ATTACH_TYPE.eAT_THROW);
            play.ATTACK_TEAM.CURR_BATTER?.PLAYER_CARD.m_OpponentPitcherUID = player.PLAYER_CARD.TBL_CARD_ID;
            play.ATTACK_TEAM.ResetPitchBallAdaptatioinRate();
        }
    }
}
