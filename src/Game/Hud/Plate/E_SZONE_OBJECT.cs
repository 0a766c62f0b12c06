namespace Longball.Game.Hud;

/// <summary>Parts of the display at the plate, such as the strike zone and the bat.</summary>
public enum E_SZONE_OBJECT
{
    StrikeZone,
    PitcherBallPos,
    AimControl,
    BContact,
    BContact_Mid_Size,
    BContact_Control_Point,
    BContact_Ext,
    BContact_Mid,
    BContact_Cen,
    Bat_Area,
    Bat,
    Bat_Left,
    Bat_Right,
    PitcherAimPos,
}

/// <summary>The look of the ball's mark: on its way, within reach of a swing, or as the pitcher's aim.</summary>
public enum AIM_IMAGE
{
    eAI_NONE,
    eAI_BATTER,
    eAI_BATTER_HIT,
    eAI_PITCHER,
}
