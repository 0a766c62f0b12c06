namespace Longball.Game.Account;

public class FirstPatchLoader
{
}
