namespace Longball.Game.Players;

public class LookIKManager
{
}
