namespace Longball.Game.Tools;

/// <summary>The operator's screen. It may run for days, so its frame rate is low while nobody uses it.</summary>
[Screen(TPUI2_GROUP.eT2G_DEV_AMANAGER_TOOL, "_NR/UI/Prefabs/UIGroup/UIGroupDevTool",
    Enter = UI2_EVENT.eUE_MAIN_2_DEV_MANAGER_TOOL, Leave = UI2_EVENT.eUE_DEV_TOOL_2_MAIN)]
public sealed class TPUI2Group_DevManager : TPUI2Group
{
    private const int IdleFrameRate = 5;
    private const float IdleAfter = 3;

    private double m_TouchedAt = float.MinValue;

    [field: At("ContentsGroup")] public DevManagerUIData Desk { get; } = new();

    public override BTC_TYPE2 BackButton => BTC_TYPE2.eBTC_DEV_MANAGER_TOOL_CLOSE;

    public override void OnClick(BTC_TYPE2 iButton)
    {
        if (iButton == BTC_TYPE2.eBTC_DEV_MANAGER_TOOL_CLOSE)
        {
            UI.PushUIEvent(UI2_EVENT.eUE_DEV_TOOL_2_MAIN);
        }
    }

    public override void Release() => GAME_OPTION_MANAGER.SetFrameRate();

    protected override void OnOpen() => App.TargetFrameRate = IdleFrameRate;

    protected override void OnUpdate()
    {
        if (Input.PointerDelta != Vector2.Zero || Input.PointerHeld || Input.Wheel != 0 || Input.Text != "")
        {
            m_TouchedAt = Clock.ClipTime;
            GAME_OPTION_MANAGER.SetFrameRate();
        }
        else if (Clock.ClipTime > m_TouchedAt + IdleAfter)
        {
            App.TargetFrameRate = IdleFrameRate;
        }
    }
}
