namespace Longball.Game.Ui;

/// <summary>A countdown to a date in server time. The caller has to show its object.</summary>
public sealed class UI_Time_End_Text : Countdown
{
    private DateTime m_EndTime;

    protected override int SecondsLeft => (int)(m_EndTime - GameUtil.ServerNowTime).TotalSeconds;

    public void Show(DateTime EndTime, Action<int>? CallBack)
    {
        m_EndTime = EndTime;
        Begin(CallBack);
    }

    protected override string Describe(uint seconds) => GameUtil.GetTradeRemainTimeStr(seconds);
}
