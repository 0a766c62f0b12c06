namespace Longball.Game.Ui;

/// <summary>What lies above every screen: the message box, the loading screen, the wait overlay and the toast.</summary>
public sealed class TPGlobalUI2
{
    private readonly SceneObject m_UpperHighCanvasTransform;
    private readonly TPU2_Notice m_TPU_Notice = new();
    private TPU2_SceneLoading m_SceneLoading = new();
    private TPU2_SceneLoading m_LastLoading = new();

    public TPGlobalUI2(SceneObject upperHighTR)
    {
        m_UpperHighCanvasTransform = upperHighTR;
        POPUP.SetUIObject(upperHighTR.Require<SceneObject>("UIGroup_Popup"));
        WAIT_CONNECT.SetUIObject(upperHighTR.Require<SceneObject>("WaitConnection"));
    }

    public TPU2_Popup POPUP { get; } = new();

    public TPU2_WaitConnection WAIT_CONNECT { get; } = new();

    public bool IsLoading => m_SceneLoading.GetActive();

    /// <summary>A spinner is fading out. The next one to be asked for is the same.</summary>
    public bool IsSpinnerLeaving => m_LastLoading is { Root.IsDestroyed: false, IsSpinner: true };

    /// <summary>How often the loading screen or the spinner has been asked for: it belongs to the last who did.</summary>
    public int LoadingCalls { get; private set; }

    /// <summary>
    /// The full loading screen: picture, logo and spinner. It covers all at once, as what lies below is about to go.
    /// </summary>
    public void SetActiveSceneLoading(bool bActive) => SetLoading(bActive, withPicture: true);

    /// <summary>Only the spinner, over whatever is showing.</summary>
    public void SetActiveSceneLoadingAlpha(bool bActive, bool blocksInput = true) =>
        SetLoading(bActive, withPicture: false, blocksInput);

    /// <summary>Behind a message nothing turns: it is the player who is waited for.</summary>
    public void Update()
    {
        if (IsLoading)
        {
            m_SceneLoading.ShowSpinner(!POPUP.GetActive());
        }
    }

    public void SetFront_SceneLoading()
    {
        m_SceneLoading.Root.Alive()?.SetAsLastSibling();
        POPUP.KeepInFront();
    }

    /// <summary>Lets a place that has just replaced another come out of the dark.</summary>
    public void RaiseCurtain() =>
        HDATA.IF.LoadObject("Pieces/Backdrop", m_UpperHighCanvasTransform)?.Add<ScreenFade>().FadeAway();

    public void ShowNotice(string str) => ShowNotice(notice => notice.SetText(str));

    public void ShowNotice(string str, float nShowSecond) => ShowNotice(notice => notice.SetText(str, nShowSecond));

    public void ShowNotice(string str, string strImageName) => ShowNotice(notice => notice.SetText(str, strImageName));

    public bool IsShowNotice() => m_TPU_Notice.GetActive();

    public void RemoveNotice() => m_TPU_Notice.Destroy();

    private void ShowNotice(Action<TPU2_Notice> fill)
    {
        if (Load(m_TPU_Notice))
        {
            fill(m_TPU_Notice);
        }
    }

    private void SetLoading(bool active, bool withPicture, bool blocksInput = true)
    {
        if (!active)
        {
            m_SceneLoading.Root.Alive()?.Get<ScreenFade>()?.FadeAway();
            (m_LastLoading, m_SceneLoading) = (m_SceneLoading, new());
            return;
        }

        if (!IsLoading && !withPicture && IsSpinnerLeaving)
        {
            (m_SceneLoading, m_LastLoading) = (m_LastLoading, new());
            m_SceneLoading.Root.Get<ScreenFade>()!.Return();
        }

        if (Load(m_SceneLoading))
        {
            LoadingCalls++;
            if (withPicture)
            {
                m_SceneLoading.InitRotateLoading();
                m_SceneLoading.Root.Get<ScreenFade>()!.Play(1, 1, 0);
            }
            else
            {
                m_SceneLoading.InitBlackRotateLoading(blocksInput);
            }
            SetFront_SceneLoading();
        }
    }

    private bool Load(TPUIObject panel)
    {
        if (!panel.IsLoaded && HDATA.IF.LoadObject(LayoutAttribute.Of(panel.GetType())!, m_UpperHighCanvasTransform) is { } root)
        {
            panel.SetUIObject(root);
        }
        return panel.IsLoaded;
    }
}
