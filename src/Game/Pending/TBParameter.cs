namespace Longball.Game.Ball;

public class TBParameter
{
}
