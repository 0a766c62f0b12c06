namespace Longball.Game.Tables;

/// <summary>The reward for hitting a target.</summary>
public enum E_DERBY_POINT_TYPE
{
    eDPT_NONE,
    eDPT_POINT,
    eDPT_MULTIPLE,
    eDPT_GOLD,
    eDPT_BALL,
    eDPT_GEM,
}

/// <summary>The kinds of reward that a slot of a star gift can hold.</summary>
public enum E_SIGNLE_GROUP_REWARD_DP_TYPE
{
    eSGRDT_NONE,
    eSGRDT_GOLD,
    eSGRDT_GEM,
    eSGRDT_ACE_CARD,
    eSGRDT_PITCHER_PACKAGE,
    eSGRDT_EQUIP_PACKAGE,
}
