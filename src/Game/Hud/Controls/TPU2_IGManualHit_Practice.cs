namespace Longball.Game.Hud;

/// <summary>The group that holds the hit stick.</summary>
public sealed class TPU2_IGManualHit_Practice : TPUIObject
{
    [At("HitStick")] private readonly ScreenStick m_HitStick = null!;

    public void AdjustStickSize() => m_HitStick.AdjustSize();

    public void SetStickLock(bool bLock) => m_HitStick.m_bLock = bLock;

    public void ResetStick() => m_HitStick.ResetPicker();

    public void ExecuteUICommand(TPUI2_COMMAND eCommand) => m_HitStick.CALLBACK_TYPE = eCommand switch
    {
        TPUI2_COMMAND.eTU2C_SET_STICK_HIT_MODE_POS => ZONESTICK_CALLBACK_TYPE.eZSCT_POS_VALUE,
        TPUI2_COMMAND.eTU2C_SET_STICK_HIT_MODE_INDEX => ZONESTICK_CALLBACK_TYPE.eZSCT_INDEX_VALUE,
        _ => m_HitStick.CALLBACK_TYPE,
    };

    protected override void OnBind() => AdjustStickSize();
}
