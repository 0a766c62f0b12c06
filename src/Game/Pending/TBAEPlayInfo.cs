namespace Longball.Game.MatchState;

public class TBAEPlayInfo
{
    public void ApplyBooster() { }
}
