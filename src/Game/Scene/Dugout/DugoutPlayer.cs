namespace Longball.Game.Scene;

/// <summary>A figure that a scene's template already contains, such as a player on the dugout's bench.</summary>
public abstract class DugoutPlayer : Component
{
    /// <summary>
    /// Dresses the figure as a fielder: the user's card in its own clothes, a card from the tables in the uniform of club
    /// <paramref name="teamNo"/>. Another user's card gets no clothes.
    /// </summary>
    public abstract void Initialize(PlayerCard card, TEAM_TYPE side, byte teamNo);

    /// <summary>Takes off everything that the figure wears.</summary>
    public abstract void Release();

    public abstract void PlayAnimation(string name);
}
