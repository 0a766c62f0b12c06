namespace Longball.Game.Hud;

// The panel that ends a game. Its button is the match's to answer.
public sealed partial class TPUI2Group_HDerbyInGame
{
    private readonly TPU2_ResultSingleGameEnd m_ResultSingle = new();

    private void ShowGameEnd()
    {
        m_ObjExitBtn.SetActive(false);
        Open(m_ResultSingle);
    }
}
