namespace Longball.Game.Net;

// Creating the team, and the three packets that describe it: base information, cards, play information.
public sealed partial class NetworkClient
{
    /// <summary>Asks the server to create the team whose table id and name are in <c>Info</c>.</summary>
    public void _REQ_TEAM_CREATE(
        ushort nation, uint aceCardUID, int aceCardIndex, uint teamItemID, IEnumerable<PlayerCostumeData> looks,
        int teamIconNo, int teamSpecID, int lineupID) =>
        Ask<A_TEAM_CREATE>(
            asker: null,
            new R_TEAM_CREATE(
                (int)Info.m_TeamTableUID, Info.m_TeamName, nation, (int)aceCardUID, aceCardIndex, (int)teamItemID, teamIconNo,
                teamSpecID, lineupID, [.. looks.Select(look => look.ToBlock())]),
            ANS_TEAM_CREATE, onRefused: null,
            (TeamResult.NameTaken, Texts.TeamNameTaken), (TeamResult.NameReserved, Texts.TeamNameTaken),
            (TeamResult.NameInvalid, Texts.TeamNameInvalid), (TeamResult.Refused, Texts.TeamRefused),
            (Result.AnyOther, Texts.TeamFailed));

    private void ANS_TEAM_CREATE(A_TEAM_CREATE answer)
    {
        Info.m_RB = 0;
        Info.m_TeamDBKey = (uint)answer.TeamKey;
        Info.m_TeamTableUID = (uint)answer.TeamTableId;
        Info.m_TeamName = answer.TeamName;
        Info.m_nTeamIconNo = answer.IconNo;
        Info.m_nTeamSpecID = answer.SpecId;
        Info.m_NewMailCount = 1;
        KOV.ACCOUNT.OpenGameDB();
        Info.m_LoginCount = KOV.DB_MANAGER.QueryLoginCount();
        KOV.UI_GLOBAL.SetActiveSceneLoading(true);
        Send(new R_GAME_BASEINFO(answer.TeamKey));
    }

    public void ANS_GAMEBASE_INFO()
    {
        var answer = Read<A_GAME_BASEINFO>();
        Info.m_TeamDBKey = (uint)answer.TeamKey;
        Info.m_TeamTableUID = (uint)answer.TeamTableId;
        if (answer.TeamTableId == 0)
        {
            Log.Error("accountInfo.m_TeamTableUID 0");
            return;
        }

        Info.m_TeamName = answer.TeamName;
        Info.m_TeamLevel = answer.TeamLevel;
        Info.TROPHY = (uint)answer.Trophies;
        Info.m_Streak = (uint)answer.Streak;
        Info.m_nTeamIconNo = answer.IconNo;
        Info.m_EmblemNo = (byte)(answer.IconNo - 1);
        Info.EMBLEM_ITEM_ID = (uint)answer.EmblemItemId;
        Info.m_CountryCode = answer.Country;
        Info.m_AceCardUID = (uint)answer.AceTableId;
        Info.m_TCData.m_UsedCustomizing = answer.UsesCustomizing;
        answer.Customizing.CopyTo(Info.m_TCData.m_TCDataList, 0);
        m_bLoginGameServer = true;
    }

    private static bool IsWornEmblem(byte container, byte slot) =>
        container == (byte)EQUIP_ITEM_CONTAINER_TYPE.E_EMBLEM_EQUIP && slot == (byte)ITEM_EQUIP_SLOT2.E_EMBLEM;

    private static void TakeItems(N_GAME_PLAYINFO notice)
    {
        HItemManager items = KOV.ITEM_MANAGER;
        foreach (ItemBlock item in notice.Items)
        {
            if (IsWornEmblem(item.Container, item.EquipSlot))
            {
                Info.EMBLEM_ITEM_ID = (uint)item.TableId;
            }

            items.InsertItem(item.ToItem());
        }

        items.ClearExpireEndItem();
        foreach (int tableId in notice.ExpiredItems)
        {
            items.InsertExpireEndItem((uint)tableId);
        }

        KOV.PLAYERCARD_MANAGER.ResetPlayerCardData();
    }

    private static void TakeSlot(PackageSlotBlock slot)
    {
        bool elapsed = slot is { State: (byte)PACKAGE_SLOT_STATE.E_UNLOCK_START, RemainSeconds: < 1 };
        KOV.ITEM_MANAGER.SetPackageSlotItem(slot.Index - 1, new PACKAGE_SLOT_ITEM
        {
            m_Index = slot.Index,
            m_State = elapsed ? PACKAGE_SLOT_STATE.E_OPEN : (PACKAGE_SLOT_STATE)slot.State,
            m_ItemID = (uint)slot.ItemId,
            m_ItemLv = slot.ItemLevel,
            m_Count = slot.Count,
            m_Reduction = slot.Reduction,
            m_RemainSec = elapsed ? 0 : slot.RemainSeconds,
            m_StartTime = Clock.RealTime,
            m_PackageGrade = slot.Grade,
        });
        if (slot.Index - 1 == HItemManager.FREE_PACKAGE_SLOT && slot.State == (byte)PACKAGE_SLOT_STATE.E_UNLOCK_START && !elapsed)
        {
            // Replaces earlier notices, which may be for another account or in another language.
            HItemManager.OrderFreePackageNotice(slot.RemainSeconds);
        }
    }

    private static void LeaveLoginScreens()
    {
        switch (KOV.UI_MANAGER.CURR_UI?.UI_GROUP)
        {
            case TPUI2_GROUP.eT2G_LOGO_NETWORK:
                KOV.UI_MANAGER.PushUIEvent(KOV.PLAYERCARD_MANAGER.CheckLineUPPlayerPhoto()
                    ? UI2_EVENT.eUE_LOGO_2_MAIN
                    : UI2_EVENT.eUE_MAKE_PHOTO_FOR_LOGO_START);
                break;
            case TPUI2_GROUP.eT2G_CREATE_TEAM:
                KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_CREATETEAM_MAKE_PHOTO_START);
                break;
            case TPUI2_GROUP.eT2G_VSPLAY_CHANEL:
                KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_VSPLAY_2_MAIN_CONNECT_COMPLETE);
                break;
            case not TPUI2_GROUP.eT2G_MAIN_NETWORK and var other:
                Log.Warning($"여기로 들어오면 안됨  ANS_GAMEBASE_INFO UI_GROUP = {other}");
                break;
        }
    }

    /// <summary>Stores the user's cards. If that fails, tells the game server how many were stored.</summary>
    private void ANS_PLAYERCARD_LIST()
    {
        int cards = 0;
        try
        {
            TakeRoster(Read<A_PLAYERCARD_LIST>(), ref cards);
        }
        catch (Exception error)
        {
            KOV.EXCEPTION.SetException(WATCH_EXCEPTION.eWE_PLAY_SCENE_DETECT, error);
            KOV.EXCEPTION.SendExceptionMesg($" ANS_PLAYERCARD_LIST!!!!!!!!!!!!!!!! iPOS = {cards}");
            throw;
        }
    }

    private static void TakeRoster(A_PLAYERCARD_LIST answer, ref int cards)
    {
        KOV.PLAYERCARD_MANAGER.Clear();
        KOV.ITEM_MANAGER.Clear();
        foreach (CardBlock block in answer.Cards)
        {
            PlayerCard? card = KOV.PLAYERCARD_MANAGER.AddPlayerCard(block.ToInfo(Info.m_TeamDBKey, Info.m_TeamTableUID));
            if (card?.TBL_CARD_ID == Info.m_AceCardUID)
            {
                card.m_CostumeInfo.Read(answer.AceLook);
                card.m_CostumeInfo.m_ChangedCount = answer.LookChanges;
                card.m_CostumeInfo.DefaultEquipItem(card.TBL_CARD_ID);
            }

            cards++;
        }
    }

    private void NOTIFY_GAME_PLAYINFO()
    {
        var notice = Read<N_GAME_PLAYINFO>();
        Info.m_bServerLogin = true;
        Info.RemoveSaveDataAll();
        KOV.ACCOUNT.OpenGameDB();
        TakeItems(notice);
        Array.ForEach(notice.Slots, TakeSlot);
        Array.ForEach(notice.Achievements, KOV.ACHIEVE.InsertAchievement);
        if (!KOV.DB_MANAGER.QueryLocalSaveData(out int[] saved))
        {
            KOV.DB_MANAGER.InsertDefaultLocalSaveData();
        }

        KOV.DB_MANAGER.DeleteOutdatedPhotos(CustomizeSystem.PhotoVersion);
        Info.m_iLastAttendaceDay = saved[(int)LOCAL_SAVE_DATA_TYPE.E_LAST_ATTENDANCE_DAY];
        KOV.MAIL.ClearMailData();
        REQ_MAIL_LIST(1);
        REQ_DAILY_REWARD_SELECT();
        KOV.SINGLE.ClearData();

        // Keeps the lobby covered until it can show the player's progress.
        HoldInputFor<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST());
        REQ_CLIENT_OVERRALL();
        KOV.BUFF.REQ_BUFF_NATION_SELECT_LIST();
        LeaveLoginScreens();
    }

    private void ANS_PERSONAL_EQUIP_ADJUST()
    {
        foreach (MovedItem item in Read<A_PERSONAL_EQUIP_ADJUST>().Items)
        {
            Log.Warning($"The server has moved a worn item: {item}");
        }
    }
}
