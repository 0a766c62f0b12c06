namespace Longball.Game.MatchState;

/// <summary>One side's roster. A Create method that meets bad data stops early and may leave line-up slots empty.</summary>
public sealed partial class TBDTeam(TEAM_TYPE eType, MATCH_TEAM_INFO side)
{
    public const int LineupSize = 9;

    private const uint ComputerUniform = 1000200;
    private const uint DefaultLineup = 101;

    private readonly TBDPlayer?[] m_BatterLineupList = new TBDPlayer?[LineupSize];
    private readonly TBDPlayer?[] m_DefenderLineupList = new TBDPlayer?[LineupSize];
    private TBDPlayer? m_DDerbyBatter;
    private TBDPlayer? m_DPracticePither;
    private TBDPlayer? m_DPracticeCatcher;
    private AI_SETTING_DATA m_AISettingData;

    /// <summary>The roster's players by table card id; of two cards with the same id, only the first.</summary>
    public Dictionary<uint, TBDPlayer> m_PlayerList { get; } = [];

    public TEAM_TYPE TEAM_TYPE => eType;

    public CONTROL_TYPE CTYPE => side.CONTROL_TYPE;

    /// <summary>False for a team from <see cref="CreateSingleTeam"/>, true for all others.</summary>
    public bool MyPlayerTeam { get; private set; }

    public uint TeamDBKey { get; private set; } = side.m_GameIndex;

    public string TEAM_NAME { get; private set; } = side.TEAM_NAME;

    public uint TEAM_TABLE_ID => side.m_TeamTableUID;

    public byte TEAM_LOGO => side.m_TeamLogoNo;

    public uint UNIFORM_ID { get; private set; } = ComputerUniform;

    public int Nation_Buff_ID { get; private set; } = side.m_nNation_Buff_ID;

    public PlayerCard? START_PITCHER => GetDefenderLineUPPlayer((int)DEFENSE_ROLE.eDR_PITCHER)?.PLAYER_CARD;

    public ushort BALL_COURSE_ID => m_AISettingData.usBallCourseID;

    public byte OVERALL_ID => m_AISettingData.btID;

    public byte PITCHING_AI_ID => m_AISettingData.btPitchingAI_ID;

    public byte BATTER_AI_ID => m_AISettingData.btBatterAI_ID;

    public TBDPlayer? GetBatterLineUPPlayer(int idx) => m_BatterLineupList.ElementAtOrDefault(idx);

    public TBDPlayer? GetDefenderLineUPPlayer(int idx) => m_DefenderLineupList.ElementAtOrDefault(idx);

    public PlayerCard? FindPlayerCard(uint cardUID) => m_PlayerList.GetValueOrDefault(cardUID)?.PLAYER_CARD;

    /// <summary>The fielders, and the designated hitter if there is one, sorted by their cards' m_BattingOrder.</summary>
    public IEnumerable<PlayerCard> GetStartingLineup() => m_BatterLineupList
        .Where(batter => batter?.PLAYER_CARD.m_DefensePosition == DEF_POSITION.ePDP_DH)
        .Concat(m_DefenderLineupList)
        .Where(player => player is not null)
        .Select(player => player!.PLAYER_CARD)
        .OrderBy(card => card.m_BattingOrder);

    /// <summary>Builds the roster from the user's equipped cards.</summary>
    public void CreateMyTeam()
    {
        if (!KOV.TBL.Get<SI2TeamTBL>().FindFromTBL(side.m_TeamTableUID, out SI_TEAM_BASE_INFO? team))
        {
            Log.Error($"SITeamTBL ID not Exist!! ID : {side.m_TeamTableUID}");
            return;
        }

        MyPlayerTeam = true;
        UNIFORM_ID = team.m_UniformID;
        foreach ((int rotation, PlayerCard card) in KOV.PLAYERCARD_MANAGER.GetEquipPitcherCardList().Index())
        {
            TBDPlayer pitcher = AddCopy(card, card.m_DefensePosition);
            if (rotation == side.m_PitcherRot)
            {
                PutOnMound(pitcher);
            }
        }

        foreach ((int slot, PlayerCard card) in KOV.PLAYERCARD_MANAGER.GetEquipBatterCardList().Index())
        {
            TBDPlayer batter = AddCopy(card, card.m_DefensePosition);
            if (slot < LineupSize)
            {
                PutInLineup(slot, batter);
            }
        }
    }

    /// <summary>Builds a stage's opponent from its line-up row and its stage players.</summary>
    public void CreateSingleTeam(uint teamID)
    {
        if (KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(teamID) is not { } lineup || !AddTableBatters(lineup))
        {
            return;
        }

        foreach ((int rotation, uint cardID) in lineup.m_PitcherList.Index())
        {
            if (AddTablePlayer(cardID, DEF_POSITION.ePDP_PITCHER, rotation) is not { } pitcher)
            {
                break;
            }

            pitcher.PLAYER_CARD.SetPitcherAllBallType();
            if (rotation == side.m_PitcherRot)
            {
                PutOnMound(pitcher);
            }
        }

        foreach ((uint cardID, TBDPlayer player) in m_PlayerList)
        {
            if (KOV.TBL.Get<SI2SinglePlayerTBL>().GetTeamPlayer(teamID)?.GetPlayer(cardID) is not { } stagePlayer)
            {
                Log.Error("CreateSingleTeam pCHGPlayer == null ");
                Array.Clear(m_DefenderLineupList);
                return;
            }

            player.PLAYER_CARD.ApplyCustomStat(stagePlayer.m_PlayerStat);
        }
    }

    /// <summary>Builds a team wholly from the tables.</summary>
    public void CreateDefaultTeam(uint lineupID = DefaultLineup)
    {
        MyPlayerTeam = true;
        if (KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(lineupID) is { } lineup && AddTableBatters(lineup))
        {
            AddTablePitchers(lineup, firstRotation: 0);
        }
    }

    /// <summary>Builds the team that holds a battle stage: the pitcher that its user left there, and table batters.</summary>
    public void CreateVexilTeam(VEXIL_TEAM_INFO occupier, byte btPitcherSlot)
    {
        TakeIdentity(occupier);
        if (KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(DefaultLineup) is { } lineup && AddTableBatters(lineup))
        {
            AddPitcherOf(occupier, btPitcherSlot);
            AddTablePitchers(lineup, firstRotation: 1);
        }
    }

    /// <summary>Builds a versus opponent's team: his own player, his first pitcher, and cards from the tables.</summary>
    public void CreateVSPlayTeam(VEXIL_TEAM_INFO opponent)
    {
        TakeIdentity(opponent);
        Nation_Buff_ID = opponent.m_Nation_Buff_ID;
        if (KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(DefaultLineup) is not { } lineup
            || opponent.FindAcePlayerCard() is not { } card)
        {
            return;
        }

        TBDPlayer ace = AddCopy(card, lineup.m_BatterPositionList[0]);
        JoinTeam(ace.PLAYER_CARD, 0);
        PutInLineup(0, ace);
        if (AddTableBatters(lineup, first: 1))
        {
            AddPitcherOf(opponent, btSlot: 0);
            AddTablePitchers(lineup, firstRotation: 1);
        }
    }

    /// <summary>Picks the AI setting for the roster's overall strength, and sets the pitchers' mix of pitches from it.</summary>
    public void ApplyAISetting()
    {
        int overall = GameUtil.CalcTeamOverall(m_PlayerList.Values.Select(player => player.PLAYER_CARD));
        int group = KOV.TBL.Get<SI2AIOverallGroupTBL>().FindIndex(overall);
        m_AISettingData = KOV.TBL.Get<SI2AISettingTBL>().GetSettingData(group);
        foreach (TBDPlayer player in m_PlayerList.Values)
        {
            if (player.PLAYER_CARD.m_DefensePosition == DEF_POSITION.ePDP_PITCHER)
            {
                player.PLAYER_CARD.m_usBallmixID = m_AISettingData.usBallMixID;
            }
        }
    }

    /// <summary>The derby batter is a fresh copy, so that power mode and fever never touch the line-up's card.</summary>
    public TBDPlayer CreateDerbyBatterData(PlayerCard card) => Replace(ref m_DDerbyBatter, card);

    /// <summary>Creates the practice pitcher from a copy of the card, and removes the previous one.</summary>
    public TBDPlayer CreatePracticePitcherData(PlayerCard card) => Replace(ref m_DPracticePither, card);

    public TBDPlayer CreatePracticeCatcher() =>
        Replace(ref m_DPracticeCatcher, GetDefenderLineUPPlayer((int)DEFENSE_ROLE.eDR_CATCHER)!.PLAYER_CARD);

    public void Destroy()
    {
        foreach (TBDPlayer player in m_PlayerList.Values)
        {
            KOV.TBAE_CACHE.PushTBAECache(player);
        }

        Remove(ref m_DDerbyBatter);
        Remove(ref m_DPracticePither);
        Remove(ref m_DPracticeCatcher);
        m_PlayerList.Clear();
        Array.Clear(m_BatterLineupList);
        Array.Clear(m_DefenderLineupList);
    }

    private void TakeIdentity(VEXIL_TEAM_INFO team)
    {
        MyPlayerTeam = true;
        TeamDBKey = team.m_TeamDBKey;
        TEAM_NAME = team.m_TeamName;
    }

    private void AddPitcherOf(VEXIL_TEAM_INFO team, byte btSlot)
    {
        if (team.FindPitcherCard(btSlot) is { } card)
        {
            TBDPlayer pitcher = AddCopy(card, DEF_POSITION.ePDP_PITCHER);
            JoinTeam(pitcher.PLAYER_CARD, 0);
            PutOnMound(pitcher);
        }
    }

    private static void Remove(ref TBDPlayer? entry)
    {
        KOV.TBAE_CACHE.PushTBAECache(entry);
        entry = null;
    }

    private TBDPlayer Replace(ref TBDPlayer? entry, PlayerCard card)
    {
        Remove(ref entry);
        return entry = CreatePlayer(card.TBL_CARD_ID, card.m_DefensePosition, card);
    }

    private bool AddTableBatters(SI2_TEAM_CREATE lineup, int first = 0)
    {
        for (int slot = first; slot < LineupSize; slot++)
        {
            if (AddTablePlayer(lineup.m_BatterList[slot], lineup.m_BatterPositionList[slot], slot) is not { } batter)
            {
                return false;
            }

            PutInLineup(slot, batter);
        }

        return true;
    }

    /// <summary>Adds the line-up's pitchers from this index on, and sets the starter by the rotation if none is set.</summary>
    private void AddTablePitchers(SI2_TEAM_CREATE lineup, int firstRotation)
    {
        for (int rotation = firstRotation; rotation < lineup.m_PitcherList.Length; rotation++)
        {
            if (AddTablePlayer(lineup.m_PitcherList[rotation], DEF_POSITION.ePDP_PITCHER, rotation) is not { } pitcher)
            {
                return;
            }

            if (rotation == side.m_PitcherRot && START_PITCHER is null)
            {
                PutOnMound(pitcher);
            }
        }
    }

    private TBDPlayer? AddTablePlayer(uint cardID, DEF_POSITION position, int order)
    {
        if (m_PlayerList.ContainsKey(cardID))
        {
            return null;
        }

        TBDPlayer player = CreatePlayer(cardID, position, null);
        player.PLAYER_CARD.CUR_LEVEL = 1;
        JoinTeam(player.PLAYER_CARD, order);
        m_PlayerList.Add(cardID, player);
        return player;
    }

    /// <summary>Returns an entry with a copy of a card. Adds it to <see cref="m_PlayerList"/> if its id is new there.</summary>
    private TBDPlayer AddCopy(PlayerCard card, DEF_POSITION position)
    {
        TBDPlayer player = CreatePlayer(card.TBL_CARD_ID, position, card);
        m_PlayerList.TryAdd(card.TBL_CARD_ID, player);
        return player;
    }

    private TBDPlayer CreatePlayer(uint cardID, DEF_POSITION position, PlayerCard? original)
    {
        var player = KOV.TBAE_CACHE.PopTBAECache<TBDPlayer>();
        player.CreatePlayer(cardID, position, original);
        player.PLAYER_CARD.m_UniformID = UNIFORM_ID;
        player.PLAYER_CARD.ResetStrengthFull();
        player.AI_STAT.CalcAIStat();
        return player;
    }

    private void JoinTeam(PlayerCard card, int order)
    {
        card.m_TeamDBKey = TeamDBKey;
        card.m_TeamTableUID = TEAM_TABLE_ID;
        card.m_BattingOrder = order;
    }

    private void PutInLineup(int slot, TBDPlayer batter)
    {
        m_BatterLineupList[slot] = batter;
        DEF_POSITION position = batter.PLAYER_CARD.m_DefensePosition;
        if (position is >= DEF_POSITION.ePDP_PITCHER and <= DEF_POSITION.ePDP_RFMAN)
        {
            m_DefenderLineupList[(int)GameUtil.ConvertDefRole2AiRole(position)] = batter;
        }
    }

    private void PutOnMound(TBDPlayer pitcher) => m_DefenderLineupList[(int)DEFENSE_ROLE.eDR_PITCHER] = pitcher;
}
