/*
 * Shows one team's players and compares two versions of a player's season record. Show requests
 * the team, and the answer fills m_TeamRecod and the player list. Choosing a row displays the
 * stored record, AskForRecord fetches a second one for that player, and ChangeRecord copies it
 * over the stored one. The selected player and the received record belong together, so Choose
 * resets both. The copy changes only this panel's records and sends nothing to the server.
 */
using Batting = Longball.Game.Cards.BATTER_RECORD_TYPE;
using Pitching = Longball.Game.Cards.PITCHER_RECORD_TYPE;

namespace Longball.Game.Tools;

/// <summary>
/// The players of a managed team, and two records of the selected player: the one from the team's list, and below it the server's
/// answer to a request for that player alone.
/// </summary>
internal sealed class DevRosterPanel : TPUIObject
{
    private static readonly string[] s_grades = ["노말", "스페셜", "레어", "에픽", "레전드", "슈퍼스타"];

    /// <summary>
    /// Columns are plain numbers so that batting and pitching lists have the same type and Fill can
    /// use either. The order here is the order of the cells on screen.
    /// </summary>
    private static readonly (string Name, int Column)[] s_batting =
    [
        ("G", (int)Batting.E_GAMES), ("PA", (int)Batting.E_BATS), ("1B", (int)Batting.E_HIT1),
        ("HR", (int)Batting.E_HOMERUN), ("R", (int)Batting.E_RUNS),
    ];

    private static readonly (string Name, int Column)[] s_pitching =
    [
        ("G", (int)Pitching.E_GAMES), ("OUT", (int)Pitching.E_OUTS), ("W", (int)Pitching.E_WIN), ("L", (int)Pitching.E_LOSE),
        ("H", (int)Pitching.E_HITS), ("SO", (int)Pitching.E_STRIKEOUTS),
    ];

    private readonly RecordManager m_TeamRecod = new();
    [At("Players")] private readonly DevTeamContentFiller m_DevTeamFiller = null!;
    [At("Player/Name")] private readonly Text m_PlayerName = null!;
    [At("Player/Grade")] private readonly Text m_PlayerGrade = null!;
    [At("Player/Level")] private readonly Text m_PlayerLevel = null!;
    [At("Player/Record")] private readonly SceneObject m_Record = null!;
    [At("Player/Received")] private readonly SceneObject m_Received = null!;
    private TeamPlayerBlock? m_pSelected_TeamPlayer;
    /// <summary>
    /// Null until the server has answered for the selected player; ChangeRecord relies on this.
    /// </summary>
    private PLAYER_CARD_RECORD? m_pRecvRecord;
    private SIDEV_USER m_pSelected_TeamUser = null!;
    private int m_KeyCode;

    private static TPU2_Popup Box => KOV.UI_GLOBAL.POPUP;

    /// <summary>Asks the server for an account's players.</summary>
    public void Show(SIDEV_USER user, int keyCode)
    {
        m_pSelected_TeamUser = user;
        m_KeyCode = keyCode;
        // Empties the list and hides the player's details, so the previous team is not on show
        // while the request is pending.
        m_DevTeamFiller.SetDataList([]);
        Choose(null);
        Ask<A_DEVMAN_TEAM_DATA>(
            new R_DEVMAN_TEAM_DATA(keyCode, user.m_UserIndex, user.m_TeamIndex), ANS_DEVMAN_TEAM_DATA,
            Refuse, (Result.AnyOther, null));
    }

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_PLAYER_RECORD_REQ: AskForRecord(); return true;
            case BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_PLAYER_RECORD_CHANGE: ChangeRecord(); return true;
            default: return false;
        }
    }

    public override bool OnClick(BTC_TYPE2 iButton, int iValue)
    {
        if (iButton != BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_ITEM_CLICK)
        {
            return false;
        }

        // The value is a card uid, set by the row's Initialize, and not a row index. First would
        // throw if no player had it.
        Choose(m_DevTeamFiller.ITEM_LIST.First(player => player.CardUid == iValue));
        return true;
    }

    /// <summary>
    /// Decides the record table, the columns shown and the flag in the request. Any position other
    /// than pitcher counts as a batter.
    /// </summary>
    private static bool IsPitcher(TeamPlayerBlock player) => player.Position == (byte)DEF_POSITION.ePDP_PITCHER;

    private static RECORD_DATA_TYPE TableOf(TeamPlayerBlock player) =>
        IsPitcher(player) ? RECORD_DATA_TYPE.E_VSTEAM_SEASON_PITCHER : RECORD_DATA_TYPE.E_VSTEAM_SEASON_BATTER;

    private static PLAYER_CARD_RECORD RecordOf(int cardUid, int[] values)
    {
        var record = new PLAYER_CARD_RECORD((uint)cardUid);
        foreach ((int column, int value) in values.Index())
        {
            // Values are matched to columns by position alone: the first goes to column 0, the
            // second to column 1. The indexer takes the batting type, so pitching columns are cast
            // to it too.
            record[(Batting)column] = value;
        }

        return record;
    }

    private void Refuse(byte result)
    {
        if (result == OperatorResult.NoSuchAccount)
        {
            Box.ShowPopup(DevManagerTexts.NoSuchAccount(m_pSelected_TeamUser.m_UserIndex, m_pSelected_TeamUser.m_TeamIndex));
        }
        else
        {
            // Any result other than a missing account is treated as a refused key, and its popup
            // uses the application-quit case.
            Box.ShowPopup(DevManagerTexts.KeyRefused, POPUP_CASE2.ePC_APPLICATION_QUIT);
        }
    }

    private void ANS_DEVMAN_TEAM_DATA(A_DEVMAN_TEAM_DATA answer)
    {
        // The previous team's records must go before the new ones are added, or they would remain
        // available for lookup.
        m_TeamRecod.ClearRecord(RECORD_DATA_TYPE.E_MAX);
        foreach ((RECORD_DATA_TYPE table, CardRecordBlock[] records) in new[]
        {
            (RECORD_DATA_TYPE.E_VSTEAM_SEASON_BATTER, answer.Batters),
            (RECORD_DATA_TYPE.E_VSTEAM_SEASON_PITCHER, answer.Pitchers),
        })
        {
            Array.ForEach(records, record => m_TeamRecod.AddRecord(table, RecordOf(record.CardUid, record.Values)));
        }

        // Filled after the records, so a player's record is already stored by the time his row can
        // be clicked.
        m_DevTeamFiller.SetDataList(answer.Players);
    }

    private void Choose(TeamPlayerBlock? chosen)
    {
        m_pSelected_TeamPlayer = chosen;
        // Without this, ChangeRecord could store one player's received record for another.
        m_pRecvRecord = null;
        // The parent holds the name, grade, level and both record rows, so one call shows or hides
        // them all.
        m_PlayerName.Owner.Parent!.SetActive(chosen is not null);
        if (chosen is { } player)
        {
            m_PlayerName.Value = DevTeamPlayerData.NameOf(player);
            // Grades count from 1: grade 1 gives index 0, "노말". Grade 0 or a player missing from
            // the tables gives index -1, and that or a grade above 6 falls back to "유망주".
            m_PlayerGrade.Value = s_grades.ElementAtOrDefault((DevTeamPlayerData.BaseOf(player)?.m_Grade ?? 0) - 1) ?? "유망주";
            m_PlayerLevel.Value = $"Lv. {player.Level}";
            Fill(m_Record, player, m_TeamRecod.GetRecord(TableOf(player), (uint)player.CardUid));
            m_Received.SetActive(false);
        }
    }

    /// <summary>Fills a row with the main statistics of a batter or pitcher. Without a record, they are all 0.</summary>
    private static void Fill(SceneObject row, TeamPlayerBlock player, PLAYER_CARD_RECORD? record)
    {
        var columns = IsPitcher(player) ? s_pitching : s_batting;
        for (int i = 0; i < row.ChildCount; i++)
        {
            SceneObject cell = row.GetChild(i);
            // Also turns cells back on: a batter uses five and a pitcher six, so a sixth cell
            // hidden for a batter has to return for a pitcher.
            cell.SetActive(i < columns.Length);
            if (i < columns.Length)
            {
                cell.Require<Text>("Name").Value = columns[i].Name;
                cell.Require<Text>("Value").Value = $"{record?[(Batting)columns[i].Column] ?? 0}";
            }
        }
    }

    private void AskForRecord()
    {
        if (m_pSelected_TeamPlayer is { } player)
        {
            // Pitchers use this request too, marked by 0 instead of 1. The callback keeps the
            // player it was sent for, so that Receive can compare.
            Ask<A_DEVMAN_TEAM_PLAYER_BATTER_DATA>(
                new R_DEVMAN_TEAM_PLAYER_BATTER_DATA(m_KeyCode, player.TableId, (byte)(IsPitcher(player) ? 0 : 1), player.Level),
                answer => Receive(player, answer), Refuse, (Result.AnyOther, null));
        }
    }

    private void Receive(TeamPlayerBlock player, A_DEVMAN_TEAM_PLAYER_BATTER_DATA answer)
    {
        // Drops an answer that arrives after the operator has chosen another player or opened
        // another team.
        if (player == m_pSelected_TeamPlayer)
        {
            m_pRecvRecord = RecordOf(player.CardUid, answer.Values);
            Fill(m_Received, player, m_pRecvRecord);
            m_Received.SetActive(true);
        }
    }

    /// <summary>Replaces the selected player's statistics by those that the server has sent for him alone.</summary>
    private void ChangeRecord()
    {
        if (m_pSelected_TeamPlayer is not { } player || m_pRecvRecord is not { } received)
        {
            Box.ShowPopup(DevManagerTexts.NoRecord);
            return;
        }

        // The stored record is emptied first, so none of its values can mix with the received
        // ones.
        m_TeamRecod.GetRecord(TableOf(player), received.m_CardUID)?.ClearRecord();
        m_TeamRecod.AddRecord(TableOf(player), received);
        // Redraws the stored row with the new values and discards the received record, so another
        // change needs a new request.
        Choose(player);
    }
}
