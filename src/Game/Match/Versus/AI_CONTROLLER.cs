namespace Longball.Game.Match;

/// <summary>The computer opponent's current decision or next action.</summary>
public enum E_AI_CONTROLE_STATUS
{
    eACS_NONE,
    eACS_CALC_SKIP,
    eACS_CALC_REMATCH,
    eACS_REMATCH_PROCESS,
    eACS_REMATCH_NOT_PROCESS,
    eACS_REMATCH_SUGGEST,
    eACS_REMATCH_SUGGEST_WAIT,
    eACS_AI_EXIT,
}

/// <summary>The facts that the computer knows about the user when it decides on a rematch.</summary>
public enum REMATCH_CASE
{
    None,
    WeakerBatter,
    EqualBatter,
    StrongerBatter,
    CannotPay,
}

/// <summary>
/// Lets the computer opponent act like a person: after a while it may agree to skip an opening shot, suggest a rematch or leave.
/// </summary>
public sealed class AI_CONTROLLER
{
    /// <summary>Seconds for which a decision about a rematch is kept for <see cref="ProcessNextStatus"/>.</summary>
    private const float Held = 1000;

    private readonly TimeEventProcess<E_AI_CONTROLE_STATUS> m_Thoughts;

    public AI_CONTROLLER() => m_Thoughts = new(end: OnEVEnd);

    public bool IS_AI_SKIP { get; set; }

    public bool IS_USER_SKIP { get; set; }

    public bool IS_AI_REMATCH { get; set; }

    public bool IS_USER_REMATCH { get; set; }

    public int REMATCH_COUNT { get; private set; }

    public E_AI_CONTROLE_STATUS STATE => m_Thoughts.EV_STATE;

    public void AddRematchCount() => REMATCH_COUNT++;

    public void ClearAllSkip() => IS_AI_SKIP = IS_USER_SKIP = false;

    public bool CheckAllSkip() => IS_AI_SKIP && IS_USER_SKIP;

    public void ClearRematchState() => IS_AI_REMATCH = IS_USER_REMATCH = false;

    public void ClearRematchAll()
    {
        ClearRematchState();
        REMATCH_COUNT = 0;
    }

    public bool CheckAllRematch() => IS_AI_REMATCH && IS_USER_REMATCH;

    public bool CheckHaveEvent() => m_Thoughts.CheckHaveEvent();

    public void PushState(E_AI_CONTROLE_STATUS eState, float fWaitTime) => m_Thoughts.PushEVState(eState, fWaitTime);

    public void Clear()
    {
        ForceClearEVStatus();
        ClearAllSkip();
        ClearRematchAll();
    }

    /// <summary>Drops the pending decisions. Agreements to skip a scene or to play again stay.</summary>
    public void ForceClearEVStatus() => m_Thoughts.ForceClearEVStatus();

    /// <summary>Call it once a frame.</summary>
    public void Update() => m_Thoughts.Update(KOV.UPDATE_TIME);

    /// <summary>Makes the computer suggest a rematch or leave, as it has decided, after a few seconds.</summary>
    public void ProcessNextStatus()
    {
        switch (STATE)
        {
            case E_AI_CONTROLE_STATUS.eACS_REMATCH_NOT_PROCESS:
                PushState(E_AI_CONTROLE_STATUS.eACS_AI_EXIT, Rng.Range(4f, 8f));
                break;
            case E_AI_CONTROLE_STATUS.eACS_REMATCH_PROCESS:
                PushState(E_AI_CONTROLE_STATUS.eACS_REMATCH_SUGGEST, Rng.Range(2f, 6f));
                break;
            default:
                Log.Error($"처리되지 않은 컨트롤러 상태입니다. eState = {STATE}");
                return;
        }

        m_Thoughts.CutShort();
    }

    private static void Show(TPUI2_COMMAND eCommand) => KOV.UI_MANAGER.CURR_UI?.ExecuteUICommand(eCommand);

    private void OnEVEnd(E_AI_CONTROLE_STATUS eState)
    {
        switch (eState)
        {
            case E_AI_CONTROLE_STATUS.eACS_CALC_SKIP when BBMath.CalcRandomPer100(70):
                IS_AI_SKIP = true;
                KOV.TPLAY_MANAGER.OnPlayEvent(PLAY_EVENT.ePE_AI_CHECK_SKIP_STATE, null);
                break;
            case E_AI_CONTROLE_STATUS.eACS_CALC_REMATCH:
                PushState(
                    WantsRematch() ? E_AI_CONTROLE_STATUS.eACS_REMATCH_PROCESS : E_AI_CONTROLE_STATUS.eACS_REMATCH_NOT_PROCESS,
                    Held);
                break;
            case E_AI_CONTROLE_STATUS.eACS_REMATCH_SUGGEST:
                Show(TPUI2_COMMAND.eTU2C_BSERVER_VSPLAY_AI_REMATCH_SUGGEST);
                break;
            case E_AI_CONTROLE_STATUS.eACS_REMATCH_SUGGEST_WAIT:
                Show(TPUI2_COMMAND.eTU2C_BSERVER_VSPLAY_AI_REMATCH_SUGGEST_WAIT_END);
                break;
            case E_AI_CONTROLE_STATUS.eACS_AI_EXIT:
                Show(TPUI2_COMMAND.eTU2C_BSERVER_VSPLAY_AI_EXIT);
                break;
        }
    }

    /// <summary>
    /// The computer wants one rematch at most, and none if the user's batter is stronger or the user cannot pay.
    /// </summary>
    private bool WantsRematch()
    {
        var match = KOV.TMATCH_MANAGER.CURR_MATCH?.MATCH_PLAYER as TMatchPlayQRZ7VXVSPlay_AI;
        return REMATCH_COUNT == 0 && match?.CalcRematchCase() switch
        {
            REMATCH_CASE.WeakerBatter => BBMath.CalcRandomPer100(50),
            REMATCH_CASE.EqualBatter => BBMath.CalcRandomPer100(30),
            _ => false,
        };
    }
}
