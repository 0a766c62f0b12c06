namespace Longball.Game.Match;

public class TMatchManager
{
    public TMatch? CURR_MATCH { get; set; }
    public void DestoryCurrMatch() { }
    public TBAEPlayInfo? GetCurrMatchPlayInfo() => null;
}
