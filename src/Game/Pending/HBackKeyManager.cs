namespace Longball.Game.Ui;

public class HBackKeyManager
{
}
