namespace Longball.Game.Scene;

/// <summary>A figure that a scene's template already contains, such as a player on the dugout's bench.</summary>
public abstract class DugoutPlayer : Component
{
    /// <summary>Dresses the figure as a fielder.</summary>
    /// <param name="teamNo">The club whose uniform the figure wears, unless the card belongs to a user.</param>
    public abstract void Initialize(PlayerCard card, TEAM_TYPE side, byte teamNo);

    /// <summary>Takes off everything that the figure wears.</summary>
    public abstract void Release();

    public abstract void PlayAnimation(string name);
}
