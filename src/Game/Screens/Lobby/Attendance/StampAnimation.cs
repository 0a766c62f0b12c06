namespace Longball.Game.Screens.Lobby;

/// <summary>Handles the clip events of the attendance stamp, and tells the screen what to do next.</summary>
public sealed class StampAnimation : Component
{
    public E_CUR_TYPE m_CurType;
    public E_NEXT_TYPE m_NextType;

    public enum E_CUR_TYPE
    {
        NONE,
        STAMP_DEFAULT_DAILY,
        STAMP_CONTINUOUS_DAILY,
        MAX,
    }

    public enum E_NEXT_TYPE
    {
        NONE,
        STAMP_PLAY_DAILY_ANI,
        OPEN_REWARD_POPUP,
        MAX,
    }

    private static TPUI2Group? Screen => KOV.UI_MANAGER.CURR_UI;

    public void AnimationMid()
    {
        switch (m_CurType, m_NextType)
        {
            case (E_CUR_TYPE.STAMP_CONTINUOUS_DAILY, E_NEXT_TYPE.OPEN_REWARD_POPUP):
                Screen?.PushUIEvent(UI2_EVENT.eUE_ATTENDANCE_REWARD_POPUP_DELAY);
                break;
            case (E_CUR_TYPE.STAMP_CONTINUOUS_DAILY, E_NEXT_TYPE.STAMP_PLAY_DAILY_ANI):
                Screen?.ExecuteUICommand(TPUI2_COMMAND.eTU2C_STAMP_PLAY_DAILY_ANI);
                break;
        }
    }

    public void AnimationEnd()
    {
        switch (m_CurType, m_NextType)
        {
            case (E_CUR_TYPE.STAMP_CONTINUOUS_DAILY, _):
                Screen?.ExecuteUICommand(TPUI2_COMMAND.eTU2C_ACTIVE_TODAY_REWARD_CHECKBOX);
                break;
            case (E_CUR_TYPE.STAMP_DEFAULT_DAILY, E_NEXT_TYPE.OPEN_REWARD_POPUP):
                Screen?.ExecuteUICommand(TPUI2_COMMAND.eTU2C_ACTIVE_TODAY_REWARD_CHECKBOX2);
                break;
        }
    }
}
