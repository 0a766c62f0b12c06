namespace Longball.Game.Account;

/// <summary>What shows a patch: a gauge while it runs, and the button that goes on from it.</summary>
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

    /// <summary>The player has to wait for what is to be fetched.</summary>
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
