namespace Longball.Game.Account;

public class HLoginProcess
{
    public enum enumStep { none, eStep_ans_version = 10, eStep_AtferPathAwake = 30 }
    public enumStep m_eStep;
}
