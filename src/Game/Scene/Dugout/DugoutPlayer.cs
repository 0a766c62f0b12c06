namespace Longball.Game.Scene;

/// <summary>A figure that has its place in a ground's template.</summary>
public abstract class DugoutPlayer : Component
{
    /// <summary>Dresses it for the field, in the uniform of the club with that number unless the card is the user's.</summary>
    public abstract void Initialize(PlayerCard card, TEAM_TYPE side, byte teamNo);

    /// <summary>Takes off what it wears.</summary>
    public abstract void Release();

    public abstract void PlayAnimation(string name);
}
