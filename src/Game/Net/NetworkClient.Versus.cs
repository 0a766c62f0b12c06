namespace Longball.Game.Net;

// The battle channel: logging in there, finding an opponent, and paying for the match.
public sealed partial class NetworkClient
{
    private static readonly (byte Result, TextId? Text)[] s_entryRefusals =
    [
        (Result.ConnectionLost, null),
        (VersusResult.NotEnoughGold, Texts.NeedGold), (VersusResult.NoTickets, Texts.NoTickets),
        (Result.AnyOther, Texts.MatchFellThrough),
    ];

    private static HVSPlayManager Versus => KOV.VSPLAY;

    private static byte League => (byte)(Versus.SELECTED_MATCH_DATA?.m_Level ?? 0);

    private static int PitcherUid => (int)(KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0)?.m_UniqueID ?? 0);

    public bool REQ_BSERVER_LOGIN() => Info.m_AccountName != "" && Send(
        new R_BSERVER_LOGIN(Info.m_AccountName, Info.m_AccountType, Info.m_UniqueKey, KOV.QOR_MANAGER.DeviceId));

    public bool REQ_BSERVER_GAME_BASEINFO() => Send(new R_BSERVER_GAME_BASEINFO((int)Info.m_TeamDBKey));

    /// <summary>Looks for an opponent. The answer tells whether one was already waiting.</summary>
    public bool REQ_BSERVER_QUICK_MATCH_JOIN_CREATE() => Send(new R_BSERVER_QUICK_MATCH_JOIN_CREATE(
        PitcherUid, League, [.. Enumerable.Range(0, 3).Select(KOV.BOOSTER.GetReservedBoosterItem)]));

    /// <summary>Looks for an opponent after a match, possibly the last one again.</summary>
    public bool REQ_BSERVER_QUICK_MATCH_LEAVE_AND_JOIN() =>
        Send(new R_BSERVER_VSPLAY_MATCH_LEAVE_AND_JOIN(PitcherUid, League));

    /// <summary>Asks for a computer opponent, as no person has joined.</summary>
    public bool REQ_BSERVER_CHANGE_QUICK_AI_MATCH() => Send(new R_BSERVER_CHANGE_QUICK_AI_MATCH(
        (int)Versus.MATCH_UID, KOV.PLAYERCARD_MANAGER.ACE_PLAYERCARD?.CalcBatterOverall() ?? 0, League));

    /// <summary>Returns to the leagues. But if a person has just been found, the match begins without a message.</summary>
    public void REQ_BSERVER_QUICK_MATCH_LEAVE(LayoutOwner? asker, Action<byte>? onRefused = null) =>
        Ask<A_BSERVER_QUICK_MATCH_LEAVE>(
            asker, new R_BSERVER_QUICK_MATCH_LEAVE(),
            _ =>
            {
                Versus.ClearAll();
                KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_VSPLAY_LOBBY_2_CHANEL);
            },
            onRefused, (VersusResult.AlreadyPaired, null), (Result.AnyOther, Texts.MatchFellThrough));

    /// <summary>Pays the entry, unless the server has already taken it. Then starts the lobby's countdown.</summary>
    public void REQ_BSERVER_VSPLAY_AI_GAME_START(LayoutOwner? asker, Action<byte>? onRefused = null) =>
        Enter<A_BSERVER_VSPLAY_AI_GAME_START>(
            asker, new R_BSERVER_VSPLAY_AI_GAME_START((int)Versus.MATCH_UID),
            () => TellScreen(TPUI2_COMMAND.eTU2C_BSERVER_VSPLAY_AI_GAME_START), onRefused);

    public void REQ_BSERVER_VSPLAY_AI_REMATCH_REQUEST(LayoutOwner? asker, Action<byte>? onRefused = null) =>
        Enter<A_BSERVER_VSPLAY_AI_REMATCH_REQUEST>(
            asker, new R_BSERVER_VSPLAY_AI_REMATCH_REQUEST(),
            () =>
            {
                Versus.AI.AddRematchCount();
                KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_VSPLAY_AI_BATTLE_START);
            },
            onRefused);

    /// <summary>Adds back what a match has cost, after it was called off. The server has done so too.</summary>
    public void RefundEntry()
    {
        bool isTaken = m_bGamePaid && !m_Pending.Exists(request => request is R_BSERVER_VSPLAY_AI_GAME_START);
        if (isTaken && Versus.SELECTED_MATCH_DATA is { } league)
        {
            m_bGamePaid = false;
            Info.GOLD += (uint)league.m_CostGold;
            Info.PLAY_TICKET += league.m_btCostTicket;
            KOV.BOOSTER.ReturnToStock();
        }
    }

    /// <summary>Stores a match against another user. His team arrives later, in a packet of its own.</summary>
    private static void ExpectOpponent(int matchUid)
    {
        Versus.MATCH_UID = (uint)matchUid;
        Versus.BATTLE_TYPE = VSPLAY_BATTLE_TYPE.eVBT_VSPLAY_QUICK;
    }

    /// <summary>Says why there is no match, in a box that leads back to the leagues.</summary>
    private static void ShowSearchRefused(byte result)
    {
        int told = Array.FindIndex(s_entryRefusals, entry => entry.Result == result || entry.Result == Result.AnyOther);
        ShowGameText(s_entryRefusals[told].Text!.Value, POPUP_CASE2.ePC_MATCHING_FAILED, result);
    }

    private static void TakeOpponent(LineupBlock team, int trophies, int streak, VSPLAY_BATTLE_TYPE kind)
    {
        VEXIL_TEAM_INFO opponent = Versus.VSTEAM_INFO;
        opponent.Read(team);
        opponent.m_TeamExp = trophies;
        opponent.m_Streak = (uint)streak;
        opponent.BuildProfile();
        Versus.BATTLE_TYPE = kind;
        TellScreen(TPUI2_COMMAND.eTU2C_BSERVER_VSTEAM_DATA_READY);
    }

    /// <summary>In one of five matches, gives the computer one to three boosters.</summary>
    private static void DrawBoosters(VEXIL_TEAM_INFO opponent)
    {
        if (!BBMath.CalcRandomPer100(20))
        {
            return;
        }

        opponent.m_BoosterItemID1 = (int)enumBoosterItemID.power_up;
        if (BBMath.CalcRandomPer100(50))
        {
            opponent.m_BoosterItemID2 = (int)enumBoosterItemID.contact_up;
            opponent.m_BoosterItemID3 = (int)enumBoosterItemID.focus_up;
        }
        else if (BBMath.CalcRandomPer100(50))
        {
            opponent.m_BoosterItemID2 = (int)enumBoosterItemID.contact_up;
        }
    }

    /// <summary>
    /// Pays for a match. If the connection breaks before the answer arrives, the server may have taken the ticket already. A
    /// match against the computer then begins without a connection.
    /// </summary>
    private void Enter<TAnswer>(LayoutOwner? asker, ValueType request, Action begin, Action<byte>? onRefused)
        where TAnswer : notnull
    {
        m_Pending.Add(request);
        m_bGamePaid = true;
        Ask<TAnswer>(
            asker, request, _ => begin(),
            result =>
            {
                if (result == Result.ConnectionLost && IsResuming)
                {
                    begin();
                }
                else
                {
                    m_Pending.Remove(request);
                    m_bGamePaid = false;
                    onRefused?.Invoke(result);
                }
            },
            s_entryRefusals);
    }

    private void ANS_BSERVER_VSPLAY_AI_GAME_START()
    {
        var answer = Read<A_BSERVER_VSPLAY_AI_GAME_START>();
        TakeEntry(answer.Result, answer.Gold, answer.Tickets);
    }

    private void ANS_BSERVER_VSPLAY_AI_REMATCH_REQUEST()
    {
        var answer = Read<A_BSERVER_VSPLAY_AI_REMATCH_REQUEST>();
        TakeEntry(answer.Result, answer.Gold, answer.Tickets);
    }

    private void TakeEntry(byte result, int gold, TicketBlock tickets)
    {
        if (result == 0)
        {
            Info.SetBalances(gold: gold);
            Info.SetTickets(tickets);
        }
    }

    private void ANS_BSERVER_LOGIN()
    {
        byte result = Read<A_BSERVER_LOGIN>().Result;
        Info.m_bServerLogin = true;
        if (result == 0)
        {
            REQ_BSERVER_GAME_BASEINFO();
        }
        else if (result == LoginResult.Unavailable)
        {
            ShowSystemText(SystemTexts.ServerUnavailable, POPUP_CASE2.ePC_APPLICATION_QUIT);
        }
        else
        {
            TextId text = result switch
            {
                1 => Texts.VersusTeamNotFound,
                2 => Texts.VersusTeamIsIn,
                3 => Texts.VersusPassOver,
                LoginResult.WrongVersion => Texts.VersusNeedsUpdate,
                LoginResult.Blocked => Texts.VersusTeamBarred,
                _ => Texts.VersusLoginFailed,
            };
            ShowGameText(text, POPUP_CASE2.ePC_APPLICATION_QUIT, result);
        }
    }

    private void ANS_BSERVER_GAME_BASEINFO()
    {
        var answer = Read<A_BSERVER_GAME_BASEINFO>();
        Info.m_TeamLevel = answer.TeamLevel;
        Info.TROPHY = (uint)answer.Trophies;
        Info.m_Streak = (uint)answer.Streak;
    }

    private void NOTIFY_BSERVER_GAME_PLAYINFO() => TellScreen(TPUI2_COMMAND.eTU2C_BSERVER_LOGIN_SUCCESS);

    private void ANS_BSERVER_QUICK_MATCH_JOIN_CREATE()
    {
        var answer = Read<A_BSERVER_QUICK_MATCH_JOIN_CREATE>();
        if (answer.Result == VersusResult.Joined)
        {
            ExpectOpponent(answer.MatchUid);
        }
        else if (answer.Result == 0)
        {
            Versus.MATCH_UID = (uint)answer.MatchUid;
            KOV.UI_MANAGER.CURR_UI?.PushUIEvent(UI2_EVENT.eUE_VSPLAY_MATCH_CREATE_WAIT);
        }
        else
        {
            ShowSearchRefused(answer.Result);
        }
    }

    /// <summary>
    /// Removes the last opponent before storing the new match. Otherwise a computer opponent could still leave, and his exit
    /// would also clear the new match.
    /// </summary>
    private void ANS_BSERVER_VSPLAY_MATCH_LEAVE_AND_JOIN()
    {
        var answer = Read<A_BSERVER_VSPLAY_MATCH_LEAVE_AND_JOIN>();
        if (answer.Result is not (0 or VersusResult.Joined))
        {
            ShowSearchRefused(answer.Result);
            return;
        }

        TellScreen(TPUI2_COMMAND.eTU2C_BSERVER_VSTEAM_DATA_CLEAR);
        if (answer.Result == VersusResult.Joined)
        {
            ExpectOpponent(answer.MatchUid);
            return;
        }

        Versus.MATCH_UID = (uint)answer.MatchUid;
        TellScreen(TPUI2_COMMAND.eTU2C_BSERVER_VSPLAY_MATCH_CREATE_WAIT);
        KOV.UI_MANAGER.CURR_UI?.PushUIEvent(UI2_EVENT.eUE_VSPLAY_MATCH_CREATE_WAIT);
    }

    private void ANS_BSERVER_CHANGE_QUICK_AI_MATCH()
    {
        var answer = Read<A_BSERVER_CHANGE_QUICK_AI_MATCH>();
        switch (answer.Result)
        {
            case 0:
                VEXIL_TEAM_INFO opponent = Versus.VSTEAM_INFO;
                opponent.Clear();
                opponent.m_Nation_Buff_ID = answer.NationBuffId;
                opponent.m_World_Buff_ID = answer.WorldBuffId;
                opponent.SetBoosters(answer.Boosters);
                DrawBoosters(opponent);
                TakeOpponent(answer.Team, answer.Trophies, answer.Streak, VSPLAY_BATTLE_TYPE.eVBT_VSPLAY_QUICK_AI);
                break;
            case VersusResult.PersonFirst:
                break;
            case VersusResult.NoOpponent when KOV.UI_MANAGER.CURR_UI is not { UI_GROUP: TPUI2_GROUP.eT2G_VSPLAY_LOBBY }:
                // Tells the match that it is called off. If the match is still loading, the server repeats this packet later.
                KOV.TMATCH_MANAGER.CURR_MATCH?.OnProcessPacket(PACKET_TYPE.A_BSERVER_CHANGE_QUICK_AI_MATCH);
                break;
            case VersusResult.NoOpponent:
                RefundEntry();
                TellScreen(TPUI2_COMMAND.eTU2C_BSERVER_VSTEAM_DATA_CLEAR);
                ShowGameText(Texts.MatchFellThrough, POPUP_CASE2.ePC_MATCHING_FAILED, answer.Result);
                break;
            default:
                ShowGameText(Texts.NoOpponentFound, POPUP_CASE2.ePC_MATCHING_FAILED, answer.Result);
                break;
        }
    }

    private void EVENT_BSERVER_MATCH_JOIN()
    {
        var found = Read<E_BSERVER_MATCH_JOIN>();
        if (found.Result == 0)
        {
            Versus.SetTeamIndex(TEAM_TYPE.eTM_AWAY, (uint)found.AwayTeam);
            Versus.SetTeamIndex(TEAM_TYPE.eTM_HOME, (uint)found.HomeTeam);
            Versus.VSTEAM_INFO.Clear();
            Versus.VSTEAM_INFO.m_Nation_Buff_ID = found.NationBuffId;
            Versus.VSTEAM_INFO.SetBoosters(found.Boosters);
            TakeOpponent(found.Team, found.Trophies, found.Streak, VSPLAY_BATTLE_TYPE.eVBT_VSPLAY_QUICK);
        }
    }
}
