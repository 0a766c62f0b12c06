namespace Longball.Game.Match;

public class TMatch
{
    public void PushState(TMATCHPLAYER_STATE state) { }
    public MATCH_INFO MINFO { get; } = new();
}
