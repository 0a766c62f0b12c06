namespace Longball.Game.Hud;

// The panels that end a game. Their buttons are the match's to answer.
public sealed partial class TPUI2Group_HDerbyInGame
{
    private readonly DEPLOY_POPUP m_Deploy = new();
    private readonly TPU2_ResultSingleGameEnd m_ResultSingle = new();
    private readonly TPU2_ResultVXOccupyGameEnd m_ResultOccupy = new();
    private readonly TPU2_ResultVXRankingGameEnd m_ResultRanking = new();

    private Popup ResultPanel => Mode switch
    {
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE => m_ResultOccupy,
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE => m_ResultSingle,
        _ => m_ResultRanking,
    };

    private bool IsGameOver => m_Deploy.GetActive() || ResultPanel.GetActive();

    private void ShowGameEnd()
    {
        m_ObjExitBtn.SetActive(false);
        Open(ResultPanel);
    }
}
