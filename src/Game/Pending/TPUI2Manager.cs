namespace Longball.Game.Ui;

public class TPUI2Manager
{
}
