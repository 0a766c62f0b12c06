using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Control = Longball.Game.Ui.BTC_TYPE2;
using Event = Longball.Game.Ui.UI2_EVENT;
using Next = Longball.Game.Screens.Lobby.StampAnimation.E_NEXT_TYPE;

namespace Longball.Game.Screens.Lobby;

/// <summary>The two boards of the daily reward. New gifts are stamped, first on the weekly board, and then presented.</summary>
[Screen(TPUI2_GROUP.eT2G_ATTENDANCE, "Jq_Sample/New/UIGroup_Attendance2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_ATTENDANCE,
    Enter = Event.eUE_MAIN_2_ATTENDANCE, Leave = Event.eUE_ATTENDANCE_2_MAIN)]
public sealed class TPUI2Group_Attendance : TPUI2Group
{
    private const float StampDelay = 0.5f;
    private const float PopupDelay = 0.2f;

    [At("AttendanceGroup/DefaultGroup")] private readonly TPU2_DefaultAttendance m_DefaultAttendance = new();
    [At("AttendanceGroup/ContinuousGroup")] private readonly TPU2_ContinuousAttendance m_ContinuousAttendance = new();
    private readonly TPU2_AttendanceRewardPopup m_RewardPopup = new();
    private bool m_IsDefAttendanceAni;
    private bool m_IsConAttendanceAni;

    public override Control BackButton => Control.eBTC_ATTENDANCE_2_MAINS;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    public override void OnClick(Control iButton)
    {
        if (iButton is Control.eBTC_ATTENDANCE_2_MAINS or Control.eBTC_ATTENDANCE_POPUP_CLOSE)
        {
            UI.PushUIEvent(Event.eUE_ATTENDANCE_2_MAIN);
        }
        else
        {
            ReportUnhandled(iButton);
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case Event.eUE_ATTENDANCE_PLAY_STAMP_ANI: Stamp(); break;
            case Event.eUE_ATTENDANCE_REWARD_POPUP_DELAY: Then(Event.eUE_ATTENDANCE_REWARD_POPUP_OPEN, PopupDelay); break;
            case Event.eUE_ATTENDANCE_REWARD_POPUP_OPEN: Present(); break;
        }
    }

    /// <summary>Handles the commands that the stamp animations send.</summary>
    public override void ExecuteUICommand(Command eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case Command.eTU2C_STAMP_PLAY_DAILY_ANI: m_DefaultAttendance.PlayRewardAni(Next.OPEN_REWARD_POPUP); break;
            case Command.eTU2C_ACTIVE_TODAY_REWARD_CHECKBOX: m_ContinuousAttendance.ActiveTodayRewardCheckBox(); break;
            case Command.eTU2C_ACTIVE_TODAY_REWARD_CHECKBOX2:
                m_DefaultAttendance.ActiveTodayRewardCheckBox();
                PushUIEvent(Event.eUE_ATTENDANCE_REWARD_POPUP_DELAY);
                break;
        }
    }

    protected override void OnOpen()
    {
        FillData();
        FadeIn();
    }

    /// <summary>Stamps new gifts, including those that arrive while the boards are open.</summary>
    protected override void OnUpdate()
    {
        if (!UI.IsLocked && (Account.m_IsNewAccAttendanceItem || Account.m_IsNewConAttendanceItem))
        {
            FillData();
            TakeNewGifts();
            Then(Event.eUE_ATTENDANCE_PLAY_STAMP_ANI, StampDelay);
        }
    }

    private void FillData()
    {
        m_DefaultAttendance.FillData();
        m_ContinuousAttendance.FillData();
        KOV.DB_MANAGER.UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE.E_SHOW_ATTENDANCE_POPUP, 1);
    }

    /// <summary>Notes which gifts are new, and clears their flags, so that each is presented once.</summary>
    private void TakeNewGifts()
    {
        m_IsDefAttendanceAni = Account.m_IsNewAccAttendanceItem;
        m_IsConAttendanceAni = Account.m_IsNewConAttendanceItem && !Account.m_ConAttendacne_Failed;
        Account.m_IsNewAccAttendanceItem = Account.m_IsNewConAttendanceItem = false;
    }

    private void Stamp()
    {
        if (m_IsConAttendanceAni)
        {
            m_ContinuousAttendance.PlayRewardAni(m_IsDefAttendanceAni ? Next.STAMP_PLAY_DAILY_ANI : Next.OPEN_REWARD_POPUP);
        }
        else if (m_IsDefAttendanceAni)
        {
            m_DefaultAttendance.PlayRewardAni(Next.OPEN_REWARD_POPUP);
        }
    }

    private void Present()
    {
        List<(uint Item, uint Amount)> gifts = [];
        if (m_IsDefAttendanceAni)
        {
            gifts.Add(((uint)Account.m_AccAttendance_RewardItemID, (uint)Account.m_AccAttendance_RewardAmount));
        }

        if (m_IsConAttendanceAni)
        {
            gifts.Add(((uint)Account.m_ConAttendance_RewardItemID, (uint)Account.m_ConAttendance_RewardAmount));
        }

        Open(m_RewardPopup).FillData([.. gifts]);
    }
}
