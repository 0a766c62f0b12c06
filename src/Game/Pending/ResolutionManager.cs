namespace Longball.Game.Ui;

public class ResolutionManager
{
}
