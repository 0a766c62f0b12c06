namespace Longball.Game.Scene;

/// <summary>Where a dugout figure is shown.</summary>
public enum E_DUGOUT_BUILD_TYPE
{
    eDBT_IN_GAME,
    eDBT_LOCKER_ROOM,
    eDBT_CREATE_PLAYER,
    eDBT_CREATE_PLAYER_SELECT,
}

/// <summary>A figure that has its place in a ground's template.</summary>
public abstract class DugoutPlayer : Component
{
    /// <summary>Dresses it for the field, in the uniform of the club with that number unless the card is the user's.</summary>
    public abstract void Initialize(PlayerCard card, TEAM_TYPE side, byte teamNo, E_DUGOUT_BUILD_TYPE build);

    /// <summary>Takes off what it wears.</summary>
    public abstract void Release();

    public abstract void PlayAnimation(string name);
}
