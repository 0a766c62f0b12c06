using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>Both halves of a versus match against the computer, with a picture of every moment.</summary>
internal sealed class VersusMatchScene : PlateScene
{
    private readonly HashSet<string> _taken = [];

    protected override void Run()
    {
        StartInLobby();
        FillOpponent();
        UI.DestroyUIGroup(TPUI2_GROUP.eT2G_MAIN_NETWORK, TPUI2_GROUP.eT2G_BOTTOMBAR_MAIN, TPUI2_GROUP.eT2G_TOPBAR);
        KOV.GROUND_MANAGER.DestoryMainLobby3D();
        KOV.TPLAY_MANAGER.ExecuteUICommand(CORUTINE_WORKER2.eCW_SCENE_VXVSPLAY_AI);
        Until("the match", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME), ServerPatience);
        BatUntil("the report", () =>
        {
            Watch();
            return Now == State.eTPS_QRZ7_VXVSPLAY_GAME_END_READY;
        }, limit: 900);
        Seconds(0.3f);
        NetworkClient.Deliver(
            new A_BSERVER_VSPLAY_AI_GAME_END(0, new(1, 30, 900, 1)),
            () => Match.OnProcessPacket(PACKET_TYPE.A_BSERVER_VSPLAY_AI_GAME_END));
        Until("the end", () => Now == State.eTPS_QRZ7_VXVSPLAY_GAME_END);
        Seconds(1.2f);
        Shot("versus-end-rolling");
        Seconds(2.6f);
        Shot("versus-end-result");
    }

    private static void FillOpponent()
    {
        VEXIL_TEAM_INFO team = KOV.VSPLAY.VSTEAM_INFO;
        team.m_TeamDBKey = 999;
        team.m_TeamIndex = 10000002;
        team.m_TeamName = "Velvet Crows";
        PlayerCard ace = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!;
        team.m_AceCardUID = ace.TBL_CARD_ID;
        Add(ace, PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER);
        Add(KOV.PLAYERCARD_MANAGER.GetEquipPitcherCardList()[0], PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER);
        KOV.CUST_SYSTEM.BuildProfile(team);

        void Add(PlayerCard original, PLAYERCARD_SLOT_TYPE slot)
        {
            var info = new SD_USER_PLAYER_BASE_INFO
            {
                m_CardUID = original.m_UniqueID + 1000,
                m_TeamDBKey = 999,
                m_TblCardID = original.TBL_CARD_ID,
                m_CardType = slot,
                m_Level = 1,
                m_Grade = 2,
                m_DefPostion = original.m_DefensePosition,
            };
            info.m_CostumeInfo.CopyData(original.m_CostumeInfo);
            if (slot == PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER)
            {
                info.m_CostumeInfo.DefaultSetting(original.TBL_CARD_ID);
            }

            team.AddPlayerCard(info);
        }
    }

    private void Watch()
    {
        string side = Match.TPLAY_INFO!.MY_TEAM.IS_ATTACK_TEAM ? "bat" : "pitch";
        Keep(State.eTPS_QRZ7_HDERBY_PITCHER_APP, 1.8f, $"{side}-pitcher");
        Keep(State.eTPS_QRZ7_HDERBY_BATTER_APP, 1.8f, $"{side}-batter");
        Keep(State.eTPS_QRZ7_HDERBY_BATTING_READY, 1, $"{side}-count-in");
        Keep(State.eTPS_QRZ7_HDERBY_THROW_START, 0.6f, $"{side}-wind-up");
        Keep(State.eTPS_QRZ7_HDERBY_THROW, 0.5f, $"{side}-throw");
        Keep(State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY, 0.3f, $"{side}-hit");
        Keep(State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_START_1, 1.2f, "change");
    }

    private void Keep(State state, float delay, string name)
    {
        if (Now == state && Match.MD_STATE_TIME >= delay && _taken.Add(name))
        {
            Shot($"versus-{name}");
        }
    }
}
