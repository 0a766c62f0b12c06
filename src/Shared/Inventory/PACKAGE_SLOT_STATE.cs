namespace Longball.Game.Inventory;

/// <summary>The states of a package slot; E_UNLOCK_START counts down.</summary>
public enum PACKAGE_SLOT_STATE
{
    E_NONE,
    E_LOCKED,
    E_UNLOCK_START,
    E_OPEN,
}
