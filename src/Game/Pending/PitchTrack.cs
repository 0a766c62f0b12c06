namespace Longball.Game.Hud;

public class PitchTrack
{
}
