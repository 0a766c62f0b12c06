namespace Longball.Game.Cards;

public class SD_GAME_ACCOUNT_INFO
{
    public int m_AccountType { get; set; }
    public int m_UserIndex { get; set; }
    public int m_TeamDBKey { get; set; }
}
