namespace Longball.Game.Inventory;

/// <summary>The states of a package slot. In <c>E_UNLOCK_START</c> its waiting time runs.</summary>
public enum PACKAGE_SLOT_STATE
{
    E_NONE,
    E_LOCKED,
    E_UNLOCK_START,
    E_OPEN,
}
