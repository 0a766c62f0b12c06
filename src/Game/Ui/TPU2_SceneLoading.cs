namespace Longball.Game.Ui;

/// <summary>Covers the screen while a match is built or a connection is made.</summary>
public sealed class TPU2_SceneLoading : TPUIObject
{
    private SceneObject m_BG = null!;

    /// <summary>The spinner on the loading picture.</summary>
    public void InitRotateLoading() => m_BG.SetActive(true);

    /// <summary>The spinner alone, over whatever is showing.</summary>
    public void InitBlackRotateLoading() => m_BG.SetActive(false);

    protected override void OnBind() => Bind(out m_BG, "Bg");
}
