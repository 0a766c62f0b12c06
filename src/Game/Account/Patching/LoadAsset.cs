namespace Longball.Game.Account;

/// <summary>Shows the progress of a patch on a gauge, and the start button, which is disabled meanwhile.</summary>
public sealed class LoadAsset : Component
{
    private static readonly Color s_ready = Color.Parse("F98706");
    private static readonly Color s_readyLabel = Color.Parse("FFFFFF");
    private static readonly Color s_waiting = Color.Parse("6C6C6C");
    private static readonly Color s_waitingLabel = Color.Parse("ABABAB");

    [TemplateName("gauge")]
    public Slider m_Gauge = null!;

    [TemplateName("info")]
    public Text m_Info = null!;

    [TemplateName("start")]
    public Button m_Start = null!;

    [TemplateName("label")]
    public Text m_StartLabel = null!;

    [TemplateName("plate")]
    public Image m_StartPlate = null!;

    public void Setup()
    {
        m_Gauge.Owner.SetActive(false);
        SetInteractableStartBtn(true);
    }

    public void SetInteractableStartBtn(bool bActive)
    {
        m_Start.Interactable = bActive;
        m_StartLabel.Color = bActive ? s_readyLabel : s_waitingLabel;
        m_StartPlate.Color = bActive ? s_ready : s_waiting;
    }

    /// <summary>Prepares for a download: shows the gauge and disables the start button.</summary>
    public void UI_ConnectInfo()
    {
        m_Gauge.Owner.SetActive(true);
        SetInteractableStartBtn(false);
    }

    public void ShowProgress(string file, float arrived)
    {
        m_Info.Value = file;
        m_Gauge.Value = arrived;
    }

    public void UI_PatchEnd()
    {
        m_Info.Value = "";
        Owner.SetActive(false);
    }
}
