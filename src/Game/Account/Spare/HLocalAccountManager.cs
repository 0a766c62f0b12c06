namespace Longball.Game.Account;

/// <summary>The account of a team that plays without a server.</summary>
public sealed class HLocalAccountManager : AccountManager
{
    protected override HDBManager Store => KOV.LOCAL_DB_MANAGER;
}
