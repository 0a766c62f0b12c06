namespace Longball.Game.Sim;

public class TBE_Recorder
{
}
