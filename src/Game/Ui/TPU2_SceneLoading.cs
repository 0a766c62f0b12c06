namespace Longball.Game.Ui;

/// <summary>Covers the screen while a match is built or a connection is made.</summary>
[Layout("AssetExclude/Prefab/TPU_SceneLoading")]
public sealed class TPU2_SceneLoading : TPUIObject
{
    [At("Bg")] private readonly SceneObject m_BG = null!;

    /// <summary>The spinner on the loading picture.</summary>
    public void InitRotateLoading() => m_BG.SetActive(true);

    /// <summary>The spinner alone, over whatever is showing.</summary>
    public void InitBlackRotateLoading() => m_BG.SetActive(false);
}
