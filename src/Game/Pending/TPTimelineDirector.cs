namespace Longball.Game.Scene;

public class TPTimelineDirector
{
}
