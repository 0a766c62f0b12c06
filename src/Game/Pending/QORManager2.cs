namespace Longball.Game.Account;

public class QORManager2
{
    public byte m_btSelected_First_LoginType;
}
