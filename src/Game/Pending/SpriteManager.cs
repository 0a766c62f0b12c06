namespace Longball.Game.Ui;

public class SpriteManager
{
}
