namespace Longball.Game.Net;

// Messages of a match between two people. R_ messages go to the server. The server sends N_ messages to both players, D_ messages
// to the sender's opponent, and E_ messages to one player. Exception: N_BSERVER_MATCH_LOST_RECOVER_STATE goes to the server.

/// <summary>The pitch that the pitching side has chosen, and the point in the strike zone's plane that it is thrown to.</summary>
public readonly record struct PitchBlock(float AimX, float AimY, int BallType, int BallTypeId, byte Release);

/// <summary>A swing that missed: where the bat was, and the animation that was played.</summary>
public readonly record struct MissBlock(float ContactX, float ContactY, int Motion, byte SwingMode);

/// <summary>
/// A batted ball: where it was met, its launch angles upward and sideways, its power, and the force that curves its flight.
/// </summary>
public readonly record struct HitBlock(
    float X, float Y, float Z, float LaunchAngle, float SideAngle, float Power, float ForceX, float ForceY, float ForceZ);

/// <summary>Sent when this side has loaded the match. The server's notice follows when both have.</summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_LOAD_READY(int MatchUid);
[Packet] public readonly record struct N_BSERVER_VSPLAY_MATCH_START(byte Unused);

/// <summary>Sent when this side has seen the players enter. The server's notice follows when both have.</summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_MATCH_AWAY_START(int MatchUid);
[Packet] public readonly record struct N_BSERVER_VSPLAY_MATCH_AWAY_START(byte Unused);

/// <summary>
/// Sent when this side is ready for the pitch. The server's notice follows when both are, with the pitching side's choice.
/// </summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_MATCH_THROW_START(int MatchUid, PitchBlock Pitch);
[Packet] public readonly record struct N_BSERVER_VSPLAY_MATCH_THROW_START(PitchBlock Pitch);

/// <summary>The pitch is over, and the ball was not hit.</summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_MATCH_THROW_END(int MatchUid);
[Packet] public readonly record struct D_BSERVER_VSPLAY_MATCH_THROW_END(byte Unused);

/// <summary>The batter has swung and missed.</summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_MATCH_AHUTSWING(int MatchUid, MissBlock Miss);
[Packet] public readonly record struct D_BSERVER_VSPLAY_MATCH_AHUTSWING(MissBlock Miss);

/// <summary>The batter has hit the ball.</summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_MATCH_AHIT(int MatchUid, HitBlock Hit, float FrameTime, byte SwingMode);
[Packet] public readonly record struct D_BSERVER_VSPLAY_MATCH_AHIT(HitBlock Hit, byte SwingMode);

/// <summary>
/// The batting side's next state, and its score in this half so far. The opponent's game then enters the same state.
/// </summary>
[Packet] public readonly record struct N_BSERVER_MATCH_LOST_RECOVER_STATE(int MatchUid, int State, int Total);
[Packet] public readonly record struct D_BSERVER_MATCH_LOST_RECOVER_STATE(int State, int Total);

/// <summary>Sent after a login if a match that the player left unfinished has counted as a defeat.</summary>
[Packet] public readonly record struct E_BSERVER_MATCH_LOST(byte Unused);

/// <summary>The opponent has left or given up. This side has won, and gets its new standing.</summary>
[Packet] public readonly record struct E_BSERVER_VSPLAY_MATCH_LEAVE(StandingBlock Standing);
[Packet] public readonly record struct D_BSERVER_VSPLAY_GAME_GIVEUP(StandingBlock Standing);
