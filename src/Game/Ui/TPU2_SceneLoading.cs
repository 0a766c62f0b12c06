namespace Longball.Game.Ui;

/// <summary>The loading screen, or only its spinner over the current screen.</summary>
[Layout("AssetExclude/Prefab/TPU_SceneLoading")]
public sealed class TPU2_SceneLoading : TPUIObject
{
    [At("Bg")] private readonly SceneObject m_BG = null!;
    [At("Blocker")] private readonly SceneObject m_Blocker = null!;
    [At("LoadingObject")] private readonly SceneObject m_Spinner = null!;
    [At("HighSpinner")] private readonly SceneObject m_HighSpinner = null!;

    public bool IsSpinner => !m_BG.ActiveSelf;

    /// <summary>Shows the spinner on the loading picture.</summary>
    public void InitRotateLoading() => Show(withPicture: true, blocksInput: true);

    /// <summary>Shows only the spinner, over the current screen.</summary>
    public void InitBlackRotateLoading(bool blocksInput) => Show(withPicture: false, blocksInput);

    public void ShowSpinner(bool shown)
    {
        m_Spinner.SetActive(shown && m_Blocker.ActiveSelf);
        m_HighSpinner.SetActive(shown && !m_Blocker.ActiveSelf);
    }

    private void Show(bool withPicture, bool blocksInput)
    {
        m_BG.SetActive(withPicture);
        m_Blocker.SetActive(blocksInput);
        ShowSpinner(true);
    }
}
