namespace Longball.Game.Tables;

/// <summary>The contact bands from top to bottom; <c>e0_UP</c> and <c>e0_DN</c> adjoin the bat's centre line.</summary>
public enum E_AUTO_CONTACT
{
    e4_UP,
    e3_UP,
    e2_UP,
    e1_UP,
    e0_UP,
    e0_DN,
    e1_DN,
    e2_DN,
    e3_DN,
    e4_DN,
    eMax,
}
