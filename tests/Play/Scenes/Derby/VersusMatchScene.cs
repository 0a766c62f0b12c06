using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>Both halves of a versus match against the computer, with a picture of every moment.</summary>
internal sealed class VersusMatchScene : PlateScene
{
    private readonly HashSet<string> _taken = [];

    protected override void Run()
    {
        StartInLobby();
        FindOpponent();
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

    /// <summary>A team from the ranking.</summary>
    private void FindOpponent()
    {
        bool found = false;
        NetworkClient.Ask<A_VSPLAY_RANK_LIST>(null, new R_VSPLAY_RANK_LIST(), _ => AskFor(8), null);
        Until("an opponent", () => found, ServerPatience);

        void AskFor(int place) => NetworkClient.Ask<A_USER_PROFILE_2>(
            null,
            new R_USER_PROFILE_2((int)KOV.VSPLAY.m_RankManager.Top100RankDataList[place].m_TeamIndex),
            answer =>
            {
                KOV.VSPLAY.VSTEAM_INFO.Read(answer.Team);
                KOV.VSPLAY.VSTEAM_INFO.BuildProfile();
                found = true;
            },
            null);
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
