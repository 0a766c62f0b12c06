namespace Longball.Game.Net;

// The requests of a match between two people to the server. Without a connection, these requests send nothing and return false.
public sealed partial class NetworkClient
{
    private static int MatchUid => (int)Versus.MATCH_UID;

    public bool REQ_BSERVER_VSPLAY_LOAD_READY() => Send(new R_BSERVER_VSPLAY_LOAD_READY(MatchUid));

    public bool REQ_BSERVER_VSPLAY_MATCH_AWAY_START() => Send(new R_BSERVER_VSPLAY_MATCH_AWAY_START(MatchUid));

    public bool REQ_BSERVER_VSPLAY_MATCH_THROW_START(PitchBlock pitch) =>
        Send(new R_BSERVER_VSPLAY_MATCH_THROW_START(MatchUid, pitch));

    public bool REQ_BSERVER_VSPLAY_MATCH_THROW_END() => Send(new R_BSERVER_VSPLAY_MATCH_THROW_END(MatchUid));

    public bool REQ_BSERVER_VSPLAY_MATCH_AHUTSWING(MissBlock miss) => Send(new R_BSERVER_VSPLAY_MATCH_AHUTSWING(MatchUid, miss));

    public bool REQ_BSERVER_VSPLAY_MATCH_AHIT(HitBlock hit, byte swingMode)
    {
        Log.Info($"SEND BATTER SWING MODE = {(BATTER_SWING_MODE)swingMode}");
        return Send(new R_BSERVER_VSPLAY_MATCH_AHIT(MatchUid, hit, Clock.Delta, swingMode));
    }

    public bool NOTIFY_BSERVER_MATCH_LOST_RECOVER_STATE(TMATCHPLAYER_STATE state, int total) =>
        Send(new N_BSERVER_MATCH_LOST_RECOVER_STATE(MatchUid, (int)state, total));

    // The requests of nine-player matches. The current server refuses them.
    public bool REQ_BSERVER_MATCH_JOIN_CREATE() => Send(new R_BSERVER_MATCH_JOIN_CREATE());

    public bool REQ_BSERVER_MATCH_ERROR(int errorType, int returnType) => Send(new R_BSERVER_MATCH_ERROR(errorType, returnType));

    public bool REQ_BSERVER_RTPLAY_LOAD_READY() => Send(new R_BSERVER_RTPLAY_LOAD_READY(MatchUid));

    public bool REQ_BSERVER_RTPLAY_QUICK_MATCH_GAME_GIVEUP(int myScore, int targetScore) =>
        Send(new R_BSERVER_RTPLAY_QUICK_GAME_GIVEUP(myScore, targetScore));

    public bool REQ_BSERVER_RTPLAY_DIRECTOR_UID_LOST() => Send(default(R_BSERVER_RTPLAY_DIRECTOR_UID_LOST));

    /// <summary>Sends test bytes. A server that returns them unchanged has read the packet correctly.</summary>
    public bool REQ_BSERVER_SAMPLE() => Send(new R_BSERVER_SAMPLE([.. Enumerable.Range(0, 10).Select(i => (byte)i)]));

    private void ANS_BSERVER_MATCH_JOIN_CREATE()
    {
        if (Read<A_BSERVER_MATCH_JOIN_CREATE>().Result is > 1 and byte result)
        {
            ShowGameText(Texts.MatchFellThrough, code: result);
        }
    }
}
