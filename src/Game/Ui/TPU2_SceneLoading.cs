namespace Longball.Game.Ui;

/// <summary>Covers the screen while a match is built or a connection is made.</summary>
public sealed class TPU2_SceneLoading : TPUIObject
{
    private SceneObject m_BG = null!;

    public void ShowPicture(bool shown) => m_BG.SetActive(shown);

    protected override void OnBind() => Bind(out m_BG, "Bg");
}
