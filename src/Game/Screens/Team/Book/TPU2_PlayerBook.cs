namespace Longball.Game.Screens.Team;

/// <summary>Every pitcher of the league.</summary>
public sealed class TPU2_PlayerBook : TeamPage
{
    /// <summary>The card last tapped, which the figure shows.</summary>
    public PlayerCard? m_SelectedPlayerCard { get; private set; }

    public override void FillData() => m_SelectedPlayerCard = null;
}
