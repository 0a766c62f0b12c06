namespace Longball.Game.Core;

public class VornBehaviourExt
{
}
