namespace Longball.Game.Match;

public class TimeScaleManager
{
    public void ApplyTimeScale(E_TIME_SCALE scale) { }
}
