namespace Longball.Game.Screens.Lobby;

/// <summary>The title screen's notice that the servers are closed. Its buttons both end the program.</summary>
public sealed class TPU2_MainTenancePopup() : Popup(close: BTC_TYPE2.eBTC_NONE)
{
    private Text m_Text_RemainTime = null!;
    private SceneObject m_Time = null!;
    private SceneObject m_Homepage = null!;

    /// <param name="end">When they open again; null when nobody knows.</param>
    public void FillData(DateTime? end)
    {
        m_Text_RemainTime.Value = end?.Text("yyyy-M-d HH:mm") ?? "";
        m_Time.SetActive(end is not null);
        m_Homepage.SetActive(KOV.SETTINGS.StorePage != "");
    }

    protected override void OnBind()
    {
        Bind(out m_Time, "Dialog/Time");
        Bind(out m_Text_RemainTime, "Dialog/Time/Text_RemainTime");
        Bind(out m_Homepage, "Dialog/BtnGroup/Homepage");
    }
}
