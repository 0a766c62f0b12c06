namespace Longball.Game.Scene;

public class TPTimelineDirector
{
    public void RePlay() { }
    public bool IsPlaying() => false;
}
