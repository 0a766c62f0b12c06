namespace Longball.Game.Match;

/// <summary>The data and actions that the derby rules need from the match and its screen.</summary>
public interface IDerbyField
{
    /// <summary>The card of the derby's batter; null when there is none.</summary>
    PlayerCard? Batter { get; }

    void Show(TPUI2_COMMAND eCommand);

    void Raise(PLAY_EVENT ePlayEvent);
}

/// <summary>The current match and its screen.</summary>
public sealed class LiveDerbyField : IDerbyField
{
    public PlayerCard? Batter => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()?.ATTACK_TEAM.CURR_DERBY_BATTER?.PLAYER_CARD;

    public void Show(TPUI2_COMMAND eCommand) => KOV.UI_MANAGER.CURR_UI?.ExecuteUICommand(eCommand);

    public void Raise(PLAY_EVENT ePlayEvent) => KOV.TPLAY_MANAGER.OnPlayEvent(ePlayEvent, null);
}
