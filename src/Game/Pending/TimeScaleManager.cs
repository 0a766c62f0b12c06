namespace Longball.Game.Match;

public class TimeScaleManager
{
}
