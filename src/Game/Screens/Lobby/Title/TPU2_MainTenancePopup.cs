namespace Longball.Game.Screens.Lobby;

/// <summary>The title screen's notice that the servers are closed. Both of its buttons quit the program.</summary>
public sealed class TPU2_MainTenancePopup() : Popup(close: BTC_TYPE2.eBTC_NONE)
{
    [At("Dialog/Time/Text_RemainTime")] private readonly Text m_Text_RemainTime = null!;
    [At("Dialog/Time")] private readonly SceneObject m_Time = null!;
    [At("Dialog/BtnGroup/Homepage")] private readonly SceneObject m_Homepage = null!;

    /// <param name="end">When the servers open again; null if unknown.</param>
    public void FillData(DateTime? end)
    {
        m_Text_RemainTime.Value = end?.Text("yyyy-M-d HH:mm") ?? "";
        m_Time.SetActive(end is not null);
        m_Homepage.SetActive(KOV.SETTINGS.StorePage != "");
    }
}
