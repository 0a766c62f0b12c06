namespace Longball.Game.MatchState;

/// <summary>One side on the field: its roster turned into match players.</summary>
public sealed partial class TBAETeam
{
    private readonly TBAEPlayer[] m_BatterLineupList;
    private readonly TBAEPlayer[] m_DefenderLineupList;

    private TBAETeam(TBDTeam roster, TBDPlayer[] batters, TBDPlayer[] defenders, bool useTBE = false)
    {
        TEAM_DATA = roster;
        USE_TBE = useTBE;
        ATTACK_RUNNER = new(this);
        m_BatterLineupList = Array.ConvertAll(batters, TakePlayer);
        m_DefenderLineupList = Array.ConvertAll(defenders, TakePlayer);
    }

    public TBDTeam TEAM_DATA { get; }

    public uint TeamDBKey => TEAM_DATA.TeamDBKey;

    public uint TEAM_TABLE_ID => TEAM_DATA.TEAM_TABLE_ID;

    public byte TEAM_LOGO => TEAM_DATA.TEAM_LOGO;

    public TEAM_TYPE TEAM_TYPE => TEAM_DATA.TEAM_TYPE;

    public string TEAM_NAME => TEAM_DATA.TEAM_NAME;

    public bool IS_AWAY_TEAM => TEAM_TYPE == TEAM_TYPE.eTM_AWAY;

    public bool IS_ATTACK_TEAM { get; set; }

    public bool IS_DEFENSE_TEAM => !IS_ATTACK_TEAM;

    /// <summary>The team's runs; always 0 in a derby, whose points the derby manager keeps.</summary>
    public int TOTAL_SCORE { get; set; }

    /// <summary>Unused, like <see cref="CAP_TEXTURE"/>: the emblems come from the customisation system.</summary>
    public Texture? UF_TEXTURE { get; set; }

    public Texture? CAP_TEXTURE { get; set; }

    public TBAEPlayer? CURR_DERBY_BATTER { get; private set; }

    public TBAEPlayer CURR_PITCHER => GetDefenceLineup(DEFENSE_ROLE.eDR_PITCHER);

    public PlayerCard CURR_PITCHER_PLAYER_CARD => CURR_PITCHER.PLAYER_CARD;

    public PITCHER_HAND PITCHER_HAND => CURR_PITCHER_PLAYER_CARD.GetPitcherHand();

    /// <summary>Null when the roster lacks a batter or a fielder.</summary>
    public static TBAETeam? Create(TBDTeam roster)
    {
        IEnumerable<int> slots = Enumerable.Range(0, TBDTeam.LineupSize);
        TBDPlayer[] batters = [.. slots.Select(roster.GetBatterLineUPPlayer).OfType<TBDPlayer>()];
        TBDPlayer[] defenders = [.. slots.Select(roster.GetDefenderLineUPPlayer).OfType<TBDPlayer>()];
        if (batters.Length < TBDTeam.LineupSize || defenders.Length < TBDTeam.LineupSize)
        {
            return null;
        }

        foreach (TBDPlayer player in batters.Union(defenders))
        {
            player.PLAYER_CARD.ApplyBuff(KOV.TBL.Get<SI2BuffTBL>().GetData(roster.Nation_Buff_ID));
        }

        return new TBAETeam(roster, batters, defenders);
    }

    public TBAEPlayer? FindBatterLineUp(uint tblCardID) =>
        Array.Find(m_BatterLineupList, batter => batter.PLAYER_CARD.TBL_CARD_ID == tblCardID);

    public TBAEPlayer GetBatterLineup(BATTER_LINEUP eSlot) => m_BatterLineupList[(int)eSlot];

    public TBAEPlayer GetDefenceLineup(DEFENSE_ROLE eRole) => m_DefenderLineupList[(int)eRole];

    public TBAEPlayer InitializeDerbyBatter(PlayerCard card)
    {
        ClearDerbyBatter();
        CURR_DERBY_BATTER = TakePlayer(TEAM_DATA.CreateDerbyBatterData(card));
        CURR_DERBY_BATTER.BuildMotionList(true);
        return CURR_DERBY_BATTER;
    }

    /// <summary>Gives the derby batter his body and puts him in the batter's box.</summary>
    public void CreateHRDerbyBatter(TBAEPlayInfo playInfo, SIPLAYER_ROLE eRole)
    {
        if (CURR_DERBY_BATTER is not { } batter)
        {
            return;
        }

        TBAETeam opponent = playInfo.DEFENSE_TEAM;
        batter.PLAYER_ROLE = eRole;
        batter.CreateObject(opponent.PITCHER_HAND);
        batter.DerbyBatterResetPosition();
        batter.PLAYER_CARD.m_OpponentPitcherUID = opponent.CURR_PITCHER_PLAYER_CARD.TBL_CARD_ID;
        BindActionPlayer(batter);
    }

    /// <summary>Puts the batter back in the box, whatever he did after the last pitch.</summary>
    public void BatterResetPosition()
    {
        if ((CURR_DERBY_BATTER ?? CURR_BATTER) is not { } batter)
        {
            return;
        }

        batter.BatterWait();
        batter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_WAIT);
        batter.DerbyBatterResetPosition();
        batter.LookAt(new Vector3(0, 0, 18));
        batter.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, true);
        batter.POBJECT?.SetActive(true);
        batter.RUN_STATE = RUNNER_STATE.eRRE_BATTER;
    }

    /// <summary>Gives the pitcher his body and puts him on the mound.</summary>
    public void Initialize4DerbyDefense()
    {
        CURR_PITCHER.BuildMotionList(false);
        CURR_PITCHER.PLAYER_ROLE = SIPLAYER_ROLE.eSR_PITCHER;
        CURR_PITCHER.CreateObject(PITCHER_HAND);
        PitcherResetPosition();
        BindActionPlayer(CURR_PITCHER);
    }

    public void PitcherResetPosition()
    {
        CURR_PITCHER.SetPosition(BBMath.Mound);
        CURR_PITCHER.LookAt(Vector3.Zero);
    }

    public void UpdateDefenceAction(E_TEAM_UPDATE_TYPE eUpdateType)
    {
        switch (eUpdateType)
        {
            case E_TEAM_UPDATE_TYPE.eTUT_DERBY:
                CURR_PITCHER.FixedUpdatePlayer();
                break;
            case E_TEAM_UPDATE_TYPE.eTUT_PITCHER_PRACTICE:
                CURR_PRACTICE_PITCHER?.FixedUpdatePlayer();
                CURR_PRACTICE_CATCHER?.FixedUpdatePlayer();
                break;
            default:
                Array.ForEach(m_DefenderLineupList, static fielder => fielder.FixedUpdatePlayer());
                break;
        }
    }

    /// <summary>Updates the batter and the runners, except in a pitching practice.</summary>
    public void UpdateAttackAction(E_TEAM_UPDATE_TYPE eUpdateType)
    {
        switch (eUpdateType)
        {
            case E_TEAM_UPDATE_TYPE.eTUT_DERBY: CURR_DERBY_BATTER?.FixedUpdatePlayer(); break;
            case E_TEAM_UPDATE_TYPE.eTUT_NORMALL: ATTACK_RUNNER.UpdateAttackAction(); break;
        }
    }

    public static SI_RESULT GetBallResultForHomerunDerby(BBHitBall hitBall)
    {
        if (BBMath.CalcFoulBall2(hitBall, PlayRules.Of(OBJECT_POSITION.eOP_BASE_1B)))
        {
            return SI_RESULT.eSI_FOULBALL;
        }

        return BBMath.CheckHomeRun(hitBall) ? SI_RESULT.eSIH_HOMERUN : SI_RESULT.eSI_HIT;
    }

    public void Destroy()
    {
        ATTACK_RUNNER.ClearRunnerList();
        BASE_MANAGER.ClearBasePlayer();
        Array.ForEach(m_BatterLineupList, Return);
        Array.ForEach(m_DefenderLineupList, Return);
        ClearDerbyBatter();
        ClearPractice();
    }

    private void ClearDerbyBatter()
    {
        Return(CURR_DERBY_BATTER);
        CURR_DERBY_BATTER = null;
    }

    private static void Return(TBAEPlayer? player)
    {
        if (player is not null)
        {
            player.ClearData();
            KOV.TBAE_CACHE.PushTBAECache(player);
        }
    }

    private TBAEPlayer TakePlayer(TBDPlayer entry)
    {
        TBAEPlayer player = KOV.TBAE_CACHE.PopTBAECache<TBAEPlayer>();
        player.Initialize(this, entry);
        return player;
    }

    /// <summary>Gives a player of this team the object that carries out his actions.</summary>
    public void BindActionPlayer(TBAEPlayer player)
    {
        if (USE_TBE)
        {
            player.TBE_PLAYER = KOV.TBAE_CACHE.PopTBAECache<TBE_BBPlayer>();
            player.TBE_PLAYER.Initialize(player);
            return;
        }

        TBAE_BBPlayer actions = KOV.TBAE_CACHE.PopTBAECache<TBAE_BBPlayer>();
        actions.Initialize(this, player);
        player.TBA_PLAYER = actions;
    }
}
