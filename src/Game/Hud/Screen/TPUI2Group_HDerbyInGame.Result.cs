namespace Longball.Game.Hud;

// The panel that ends a game. Its buttons lead on.
public sealed partial class TPUI2Group_HDerbyInGame
{
    private Popup? m_Result;

    private bool HasEnded => m_Result?.GetActive() == true;

    private void ShowGameEnd()
    {
        m_ObjExitBtn.SetActive(false);
        m_Result = Open<Popup>(Mode switch
        {
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK => new TPU2_ResultVXRankingGameEnd(practice: false),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE => new TPU2_ResultVXRankingGameEnd(practice: true),
            _ => new TPU2_ResultSingleGameEnd(),
        });
    }
}
