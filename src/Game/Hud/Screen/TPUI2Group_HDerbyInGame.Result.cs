namespace Longball.Game.Hud;

// The panels that end a game. Their buttons lead on.
public sealed partial class TPUI2Group_HDerbyInGame
{
    private readonly DEPLOY_POPUP m_Deploy = new();
    private Popup m_Result = null!;

    private bool HasEnded => m_Deploy.GetActive() || m_Result.GetActive();

    private void PrepareGameEnd()
    {
        m_Result = Mode switch
        {
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE => new TPU2_ResultVXOccupyGameEnd(),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK => new TPU2_ResultVXRankingGameEnd(practice: false),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE => new TPU2_ResultVXRankingGameEnd(practice: true),
            _ => new TPU2_ResultSingleGameEnd(),
        };
        Prepare(m_Result);
    }

    private void ShowGameEnd()
    {
        m_ObjExitBtn.SetActive(false);
        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BROADCAST_ADJUST_POS_INGAME, 1);
        Open(m_Result);
    }
}
