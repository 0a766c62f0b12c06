namespace Longball.Game.Ui;

/// <summary>The overlays above every screen: message box, loading screen, wait overlay and toast.</summary>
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

    /// <summary>Whether a spinner is fading out. A spinner that is requested now reuses it.</summary>
    public bool IsSpinnerLeaving => m_LastLoading is { Root.IsDestroyed: false, IsSpinner: true };

    /// <summary>Counts the requests for the loading screen or the spinner. Only the latest requester should hide them.</summary>
    public int LoadingCalls { get; private set; }

    /// <summary>
    /// Shows or hides the full loading screen: picture, logo and spinner. It appears without a fade, since the screen below is
    /// about to be removed.
    /// </summary>
    public void SetActiveSceneLoading(bool bActive) => SetLoading(bActive, withPicture: true);

    /// <summary>Shows only the spinner, over the current screen. False hides the spinner or the full loading screen.</summary>
    public void SetActiveSceneLoadingAlpha(bool bActive, bool blocksInput = true) =>
        SetLoading(bActive, withPicture: false, blocksInput);

    /// <summary>Hides the spinner while a message box waits for the player.</summary>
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

    /// <summary>Hides a change of the 3D scene: covers the whole picture with a dark sky, which fades out.</summary>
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

            // The last loading screen may still be fading out, with a spinner at the same spot.
            if (m_LastLoading.Root.Alive() is not null)
            {
                m_LastLoading.ShowSpinner(false);
            }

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
