namespace Longball.Game.Sim;

/// <summary>What a player in a computed turn has been told about his way.</summary>
public enum MO_COMMAND
{
    eMC_NONE,
    eMC_MOVE_STOP,
}
