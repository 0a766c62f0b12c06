namespace Longball.Game.Ui;

public class TPGlobalUI2
{
}
