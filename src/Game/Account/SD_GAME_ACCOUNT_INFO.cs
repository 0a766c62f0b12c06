namespace Longball.Game.Account;

/// <summary>The special event that is running, if any.</summary>
public enum GATHERING_EVENT_TYPE
{
    E_NONE,
    E_HAPPY_DAY = 4,
}

/// <summary>The kinds of income that a bonus event increases for a limited time.</summary>
public enum E_ADD_EVENT_TYPE
{
    eAET_PLAYER_EXP,
    eAET_POINT,
    eAET_EMBLEM_COIN,
}

/// <summary>Today's attendance reward.</summary>
public sealed class TODAY_PLAYCHECK_INFO
{
    public int m_AttendanceCount;
    public uint m_AttendanceItemUID;
    public uint m_AttendanceItemTBLID;
    public int m_AttendanceItemCount;
}

/// <summary>An unfinished game that can be continued.</summary>
public sealed record PLAY_SAVE_DATA(
    byte m_GameMode, byte m_GameType, byte m_PlayInning, byte m_Advertise, uint m_ChallengeStageID);

/// <summary>The user's account: team, balances, tickets and attendance. The account manager owns it for the whole run.</summary>
public sealed class SD_GAME_ACCOUNT_INFO
{
    public uint m_UserIndex;
    public uint m_TeamDBKey;
    public string m_AccountName = "";
    public Guid m_UniqueKey;
    public GAME_ACCOUNT_TYPE m_AccountType;

    public uint m_TeamTableUID;

    /// <summary>The table id of the user's own player, not the unique id of his card.</summary>
    public uint m_AceCardUID;
    public byte m_EmblemNo;
    public ushort m_CountryCode;
    public byte m_TeamLogo;
    public string m_TeamName = "";
    public int m_nTeamIconNo;
    public int m_nTeamSpecID;
    public readonly CompactTeamCustomizingData m_TCData = new();

    public uint m_ExpBall;
    public uint m_Ruby;

    /// <summary>The balance of rank balls, a currency.</summary>
    public uint m_RB;
    public uint m_PlayTicket;

    /// <summary>Seconds counted towards the next ticket, up to the time in m_RechargeCountedAt.</summary>
    private float m_PlayTicketRechargeSec;
    private double m_RechargeCountedAt;

    public uint m_SafeBoxLevel, m_SafeBoxSize;

    public ushort m_TeamLevel = 1;
    public uint m_Streak;
    public byte m_btShopLevel = 1;
    public ushort m_ItemInvenCnt;
    public byte m_MissionSlotCnt;
    public byte m_btPitcherSlotOpen;
    public short m_nNameChangeCount, m_nNationChangeCount;
    public bool m_bApplyBat2All = true;
    public bool m_bApplyGlove2All = true;

    public GATHERING_EVENT_TYPE m_CurrentEventType;
    public ushort m_usMarketReviewGameCount;
    public byte m_MarketReview;
    public int m_LoginCount;
    public bool m_bServerLogin;
    public bool m_bInfoRead;
    public bool m_bChangeDevice;
    public bool m_lastLogined;
    public byte m_AdsViewCount;
    public int m_AdsRemoved;
    public byte m_PracticsCount;
    public ushort m_NewMailCount;
    public uint m_Flags;

    public byte m_AttendanceMonthType;
    public bool m_IsNewAccAttendanceItem;
    public int m_AccAttendance_LastDay, m_AccAttendance_Count, m_AccAttendance_RewardItemID, m_AccAttendance_RewardAmount;
    public bool m_IsNewConAttendanceItem;

    /// <summary>When the next day and the next week of attendance begin, in server time.</summary>
    public DateTime m_AccAttendance_RemainTime, m_ConAttendance_RemaniTime;
    public readonly int[] m_ConAttendance_Days = new int[3];
    public bool m_ConAttendance_AllReward, m_ConAttendacne_Failed;
    public int m_ConAttendance_RewardItemID, m_ConAttendance_RewardAmount, m_iLastAttendaceDay;
    public bool m_attendancePopupActivated;

    private readonly List<PLAY_SAVE_DATA> m_SaveDataList = [];
    private readonly byte[] m_btAddEventValue = new byte[3];
    private double m_fAddEventTIME;
    private uint m_nAddEventRemainSec;

    public uint GOLD { get; set; }

    /// <summary>Gems.</summary>
    public uint CASH { get; set; }

    public uint TROPHY { get; set; }

    public uint EMBLEM_ITEM_ID { get; set => field = value == SharedRules.BlankEmblemItem ? 0 : value; }

    public uint PLAY_TICKET
    {
        get => m_PlayTicket;
        set
        {
            CountTicketTime();
            m_PlayTicket = value;
        }
    }

    public float PLAY_TICKET_RECHARGE_SEC
    {
        get => m_PlayTicketRechargeSec;
        set
        {
            m_PlayTicketRechargeSec = value;
            m_RechargeCountedAt = Clock.RealTime;
        }
    }

    public uint SAFE_BOX
    {
        get;
        set
        {
            field = value;
            Log.Warning($"금고 값!! = {value}");
        }
    }

    public bool IsFullTicket() => m_PlayTicket >= SharedRules.FullTickets;

    public bool IsMarketViewOpen() => m_MarketReview == 0;

    /// <summary>Advances the ticket recharge by the real time not counted yet. Time spent in a game counts too.</summary>
    public void CountTicketTime()
    {
        var passed = (float)(Clock.RealTime - m_RechargeCountedAt);
        m_RechargeCountedAt = Clock.RealTime;
        while (passed > 0 && !IsFullTicket())
        {
            float step = Math.Min(passed, SharedRules.TicketRechargeSeconds - m_PlayTicketRechargeSec);
            DecreaseTicketSec(step);
            passed -= step;
        }
    }

    /// <summary>Advances the recharge by some seconds. Adds at most one ticket; seconds left over are lost.</summary>
    public void DecreaseTicketSec(float fElaspedTime)
    {
        m_PlayTicketRechargeSec += fElaspedTime;
        if (m_PlayTicketRechargeSec < SharedRules.TicketRechargeSeconds)
        {
            return;
        }

        m_PlayTicketRechargeSec = 0;
        if (!IsFullTicket())
        {
            m_PlayTicket++;
        }
    }

    public void SetAddEventValue(byte btExpValue, byte btPointValue, byte btEmblemCoinValue, uint nAddEventRemainSec)
    {
        m_btAddEventValue[(int)E_ADD_EVENT_TYPE.eAET_PLAYER_EXP] = btExpValue;
        m_btAddEventValue[(int)E_ADD_EVENT_TYPE.eAET_POINT] = btPointValue;
        m_btAddEventValue[(int)E_ADD_EVENT_TYPE.eAET_EMBLEM_COIN] = btEmblemCoinValue;
        m_nAddEventRemainSec = nAddEventRemainSec;
        m_fAddEventTIME = Clock.RealTime;
    }

    public byte GetAddEventValue(E_ADD_EVENT_TYPE type) => m_btAddEventValue[(int)type];

    /// <summary>Returns how many seconds the event was set to last. After its end, clears its bonuses and returns 0.</summary>
    public uint CheckAndGetRemainAddEventSec()
    {
        if (m_nAddEventRemainSec != 0 && Clock.RealTime - m_fAddEventTIME >= m_nAddEventRemainSec)
        {
            SetAddEventValue(0, 0, 0, 0);
        }

        return m_nAddEventRemainSec;
    }

    public void AddSaveData(PLAY_SAVE_DATA saveData) => m_SaveDataList.Add(saveData);

    /// <summary>The unfinished game of a mode; if there are several, the one added first.</summary>
    public PLAY_SAVE_DATA? GetSaveData(byte mode) => m_SaveDataList.Find(game => game.m_GameMode == mode);

    public void RemoveSaveData(byte mode)
    {
        if (GetSaveData(mode) is { } game)
        {
            m_SaveDataList.Remove(game);
        }
    }

    public void RemoveSaveDataAll() => m_SaveDataList.Clear();

    /// <summary>Clears most of the account before another login, which replaces the rest, such as rubies.</summary>
    public void Clear()
    {
        m_AccountName = m_TeamName = "";
        m_UniqueKey = Guid.Empty;
        m_AccountType = GAME_ACCOUNT_TYPE.ACCOUNT_GUEST;
        m_UserIndex = m_TeamDBKey = m_TeamTableUID = m_AceCardUID = EMBLEM_ITEM_ID = 0;
        GOLD = CASH = m_ExpBall = m_PlayTicket = TROPHY = m_Streak = m_Flags = 0;
        m_CountryCode = m_ItemInvenCnt = m_usMarketReviewGameCount = m_NewMailCount = 0;
        m_EmblemNo = m_TeamLogo = m_MissionSlotCnt = m_MarketReview = m_AdsViewCount = m_PracticsCount = m_btPitcherSlotOpen = 0;
        m_nTeamIconNo = m_nTeamSpecID = 0;
        m_lastLogined = m_bServerLogin = m_bInfoRead = m_bChangeDevice = m_bApplyBat2All = m_bApplyGlove2All = false;
        m_IsNewAccAttendanceItem = m_IsNewConAttendanceItem = false;
        m_CurrentEventType = GATHERING_EVENT_TYPE.E_NONE;
        m_TeamLevel = 1;
        m_PlayTicketRechargeSec = 0;
        SetAddEventValue(0, 0, 0, 0);
        RemoveSaveDataAll();
        m_TCData.Clear();
    }
}
