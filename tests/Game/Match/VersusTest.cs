namespace Longball.Game.Tests;

/// <summary>Plays versus matches against a team of starter cards, controlled by the computer or by the test.</summary>
public abstract class VersusTest(bool realScreen = false) : DerbyTest(realScreen)
{
    private const uint OpponentKey = 9;
    private const uint OpponentTeam = 10000002;
    private const int MatchUid = 77;

    protected static PitchBlock AnyPitch { get; } = new(0.05f, 0.8f, 0, 1010001, 3);

    protected static HVSPlayManager Versus => KOV.VSPLAY;

    protected static TBAEPlayInfo PlayInfo => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;

    protected static TMatchPlayQRZ7VXVSPlay_AI Mode => (TMatchPlayQRZ7VXVSPlay_AI)KOV.TMATCH_MANAGER.CURR_MATCH!.MATCH_PLAYER!;

    internal static void StartVersus(bool userBatsFirst, int league = 1)
    {
        MeetOpponent(league);
        if (userBatsFirst)
        {
            KOV.TMATCH_MANAGER.CreateMatch_VXVSPlayAI_AWAY(Versus.VSTEAM_INFO);
        }
        else
        {
            KOV.TMATCH_MANAGER.CreateMatch_VXVSPlayAI_HOME(Versus.VSTEAM_INFO);
        }

        BuildMatch();
    }

    /// <summary>Starts a match against another user, whom the test plays.</summary>
    protected static void StartAgainstUser(bool userBatsFirst)
    {
        MeetOpponent(league: 1);
        Versus.BATTLE_TYPE = VSPLAY_BATTLE_TYPE.eVBT_VSPLAY_QUICK;
        Versus.SetTeamIndex(userBatsFirst ? TEAM_TYPE.eTM_AWAY : TEAM_TYPE.eTM_HOME, KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey);
        Versus.SetTeamIndex(userBatsFirst ? TEAM_TYPE.eTM_HOME : TEAM_TYPE.eTM_AWAY, OpponentKey);
        KOV.TMATCH_MANAGER.CreateMatch_VXVSPlay(Versus.VSTEAM_INFO);
        BuildMatch();
    }

    protected static void Deliver<T>(T news) where T : struct => Answer(PacketInfo.Of(typeof(T)).Type, news);

    /// <summary>
    /// Answers like a server whose other user is always ready at once. Returns false for packets that it does not answer.
    /// </summary>
    protected static bool GoOnTogether(object sent)
    {
        switch (sent)
        {
            case R_BSERVER_VSPLAY_LOAD_READY: Deliver(default(N_BSERVER_VSPLAY_MATCH_START)); return true;
            case R_BSERVER_VSPLAY_MATCH_AWAY_START: Deliver(default(N_BSERVER_VSPLAY_MATCH_AWAY_START)); return true;
            case R_BSERVER_VSPLAY_MATCH_THROW_START: Deliver(new N_BSERVER_VSPLAY_MATCH_THROW_START(AnyPitch)); return true;
            default: return false;
        }
    }

    /// <summary>Returns the packets that the game has sent since the last call.</summary>
    protected object[] Take()
    {
        object[] sent = [.. Sent];
        Sent.Clear();
        return sent;
    }

    protected static void MeetOpponent(int league)
    {
        Versus.SELECTED_MATCH_DATA = KOV.TBL.Get<SI2QuickMatchTBL>().GetData(league);
        Versus.MATCH_UID = MatchUid;
        FillOpponent();

        // Most tests have no card of the user's own player, so no picture of him can be taken.
        KOV.CUST_SYSTEM.AddEmblemCache(KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey, profile: null);
    }

    private static void BuildMatch()
    {
        CoRutineManager2.RegistWorker(
            new StepWorker(default, CORUTINE_VALUE_TYPE2.eCVT_SCENE_LOAD_VALUE, _ => default, () => { }));
        while (KOV.TMATCH_MANAGER.CURR_MATCH!.BuildMatch2() != CORUTINE_RESULT2.eCR_COMPLETE)
        {
        }

        CoRutineManager2.RemoveWorker();
    }

    private static void FillOpponent()
    {
        VEXIL_TEAM_INFO team = Versus.VSTEAM_INFO;
        team.Clear();
        team.m_TeamDBKey = OpponentKey;
        team.m_TeamIndex = OpponentTeam;
        team.m_TeamName = "Rivals";
        PlayerCard ace = KOV.PLAYERCARD_MANAGER.GetEquipBatterCardList()[0];
        team.m_AceCardUID = ace.TBL_CARD_ID;
        Add(ace, PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER);
        Add(KOV.PLAYERCARD_MANAGER.GetEquipPitcherCardList()[0], PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER);
        foreach (ITEM_BASE item in StartSet())
        {
            team.AddItemEquip(item);
        }

        team.BuildProfile();

        void Add(PlayerCard original, PLAYERCARD_SLOT_TYPE slot) => team.AddPlayerCard(new SD_USER_PLAYER_BASE_INFO
        {
            m_CardUID = original.m_UniqueID + 1000,
            m_TeamDBKey = OpponentKey,
            m_TblCardID = original.TBL_CARD_ID,
            m_CardType = slot,
            m_Level = 1,
            m_Grade = 1,
            m_DefPostion = original.m_DefensePosition,
        });
    }
}
