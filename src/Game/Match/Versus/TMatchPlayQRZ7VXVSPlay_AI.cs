using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

/// <summary>
/// Runs a versus match against the computer, which pitches to the user and then bats against him, or the other way round.
/// </summary>
public sealed partial class TMatchPlayQRZ7VXVSPlay_AI : VersusCycle
{
    private const float ThinkingTime = 1;

    public TMatchPlayQRZ7VXVSPlay_AI()
    {
        Extend(State.eTPS_QRZ7_HDERBY_PITCHER_APP, after: OfferSkip);
        Extend(State.eTPS_QRZ7_HDERBY_TARGET_VIEW, after: OfferSkip);
        Extend(State.eTPS_QRZ7_HDERBY_BATTER_APP, before: CalcOVRLevel, after: OfferSkip);
        Extend(State.eTPS_QRZ7_HDERBY_THROW, before: CalcThrow, after: CalcAIAttackStrategyByThrow);
        Extend(State.eTPS_QRZ7_HDERBY_THROW_SLOW, before: CalcThrow, after: CalcAIAttackStrategyByThrow);
        Extend(State.eTPS_QRZ7_HDERBY_THROW_END, after: CountMiss);
        Extend(State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_RESET, after: CountFoul);
        Extend(State.eTPS_QRZ7_VXVSPLAY_GAME_END, after: EndContest);
    }

    private static AI_CONTROLLER Opponent => Versus.AI;

    public override void OnUpdate(State eState)
    {
        base.OnUpdate(eState);
        Versus.Update();
    }

    /// <summary>An opening shot is cut short only when both sides agree.</summary>
    public override bool OnClick(BTC_TYPE2 eButton)
    {
        if (eButton != BTC_TYPE2.eBTC_ACTION_SKIP)
        {
            return base.OnClick(eButton);
        }

        Show(TPUI2_COMMAND.eTU2C_DEACTIVE_SKIP_GROUP);
        Opponent.IS_USER_SKIP = true;
        SkipIfAgreed();
        return true;
    }

    public override bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj)
    {
        switch (ePlayEvent)
        {
            case PLAY_EVENT.ePE_AI_CHECK_SKIP_STATE:
                SkipIfAgreed();
                return true;
            case PLAY_EVENT.ePE_TBA_PTHROW_UPDATE:
                OnPthrowUpdate();
                return true;
            default:
                return base.OnPlayEvent(ePlayEvent, tbeObj);
        }
    }

    /// <summary>Tells the computer whether the user can pay for a rematch and, if so, whose batter is stronger.</summary>
    public REMATCH_CASE CalcRematchCase()
    {
        if (Versus.SELECTED_MATCH_DATA is { } channel && !HVSPlayManager.CanPay(channel))
        {
            return REMATCH_CASE.CannotPay;
        }

        return LevelOf(PlayInfo.MY_TEAM).CompareTo(LevelOf(PlayInfo.OTHER_TEAM)) switch
        {
            < 0 => REMATCH_CASE.WeakerBatter,
            0 => REMATCH_CASE.EqualBatter,
            > 0 => REMATCH_CASE.StrongerBatter,
        };

        static int LevelOf(TBAETeam team) => OverallLevel(team.GetBatterLineup(BATTER_LINEUP.eBL_NUM_1).PLAYER_CARD);
    }

    private static void OfferSkip()
    {
        Opponent.ClearAllSkip();
        Opponent.PushState(E_AI_CONTROLE_STATUS.eACS_CALC_SKIP, ThinkingTime);
    }

    private void SkipIfAgreed()
    {
        if (Opponent.CheckAllSkip())
        {
            SkipShot();
        }
    }

    private void EndContest()
    {
        Opponent.ClearRematchState();
        Opponent.PushState(E_AI_CONTROLE_STATUS.eACS_CALC_REMATCH, ThinkingTime);
    }
}
