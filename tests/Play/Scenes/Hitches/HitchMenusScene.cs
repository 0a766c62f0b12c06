using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Packs, gifts, the gold box and the next grade of the user's own player.</summary>
internal sealed class HitchMenusScene : HitchScene
{
    protected override Action[] Flows => [Pack, Attendance, GoldBox, GradeUp];

    /// <summary>Buys a pack whose best player appears in a cut scene.</summary>
    private void Pack()
    {
        const int StarPack = 41004;
        Tap(Control.eBTC_MAINS_SHOP);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        uint gems = Account.CASH;
        KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_SHOP, wireNumber: 0, useGem: false, StarPack);
        UI.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
        UntilScreen(TPUI2_GROUP.eT2G_OPEN_PACK2);
        Tap(Control.eBTC_OPEN_PACK_CLICK);
        Until("the pack's contents show and its price is paid", () => !UI.IsLocked && Account.CASH < gems);
        Check($"the pack is paid once; it cost {gems - Account.CASH} gems", gems - Account.CASH is > 800 and <= 1200);
    }

    private void Attendance()
    {
        Account.m_AccAttendance_Count = Math.Max(1, Account.m_AccAttendance_Count);
        Account.m_ConAttendance_Days[0] = 1;
        Account.m_ConAttendacne_Failed = false;
        Account.m_IsNewAccAttendanceItem = Account.m_IsNewConAttendanceItem = true;
        UI.PushUIEvent(UI2_EVENT.eUE_MAIN_2_ATTENDANCE);
        UntilScreen(TPUI2_GROUP.eT2G_ATTENDANCE);
        Until("the attendance gift appears", () => ControlFor(Control.eBTC_ATTENDANCE_REWARD_POPUP_CLOSE) is not null);
        Seconds(0.5f);
    }

    private void GoldBox()
    {
        Grant("GoldBoxLevel", "1");
        OpenAreas();
        Tap(Control.eBTC_SINGLE_OCCUPY_INFO_POPUP_OPEN);
        Tap(Control.eBTC_GOLDBOX_UPGRADE);
        Seconds(0.4f);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        Until(
            "a message says that the gold box is larger",
            () => MessageBox.Message == Texts.GoldBoxEnlarged && MessageBox.GetActive(),
            ServerPatience);
    }

    private void GradeUp()
    {
        Grant("Cards[0].Level", "7");
        Grant("Cards[0].Grade", "1");
        BeginAgain();
        Tap(Control.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        PlayerCard ace = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!;
        Tap(Control.eBTC_EQUIP_PLAYER_CLICK, (int)ace.m_UniqueID);
        Tap(Control.eBTC_EQUIP_PLAYER_INFO_CLICK);
        Seconds(0.5f);
        Tap(Control.eBTC_EQUIP_GRADEUP_PLAYER);
        Until("the user's player has risen to grade 2", () => ace.CUR_GRADE == 2 && !UI.IsLocked);
    }
}
