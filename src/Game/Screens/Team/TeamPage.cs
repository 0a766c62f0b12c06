namespace Longball.Game.Screens.Team;

/// <summary>A page of the team screen. What it has to tidy when it closes belongs into <see cref="TPUIObject.SetActive"/>.</summary>
public abstract class TeamPage : TPUIObject
{
    /// <summary>Called each time the page opens, once it shows.</summary>
    public abstract void FillData();
}
