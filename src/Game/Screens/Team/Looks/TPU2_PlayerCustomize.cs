namespace Longball.Game.Screens.Team;

/// <summary>The look, names and numbers of the user's own player and of his team.</summary>
public sealed class TPU2_PlayerCustomize(TeamModel model) : TeamPage
{
    private readonly LookEditor m_LookEditor = new(model);

    public override void FillData() => m_LookEditor.ShowPage(LookPage.Face);

    protected override void OnBind() => Attach(m_LookEditor, "Pages");
}
