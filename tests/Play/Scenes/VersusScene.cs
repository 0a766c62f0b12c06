using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>A versus game against the computer, from the leagues to the rematch.</summary>
internal sealed class VersusScene : PlayScene
{
    protected override void Run()
    {
        StartInLobby();
        Seconds(0.5f);
        UI.PushUIEvent(UI2_EVENT.eUE_MAIN_2_VSPLAY_CONNECT_COMPLETE);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
        Seconds(0.5f);
        TestScene.Shot("versus-leagues");
        KOV.ACCOUNT.m_AccountInfo.m_TeamExp = 120;
        World.Find("VSPlayChanel")!.Get<MatchUpScrollView>()!.ForceSelect(1);
        Seconds(0.6f);
        TestScene.Shot("versus-leagues-2");
        World.Find("VSPlayChanel")!.Get<MatchUpScrollView>()!.ForceSelect(0);
        Seconds(0.6f);
        UI.PushUIEvent(UI2_EVENT.eUE_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        UI.CURR_UI!.PushUIEvent(UI2_EVENT.eUE_VSPLAY_MATCH_CREATE_WAIT);
        Seconds(1.6f);
        TestScene.Shot("versus-search");
        KOV.BOOSTER.ClearData();
        bool there = false;
        NetworkClient.Ask<A_VSPLAY_RANK_LIST>(null, new R_VSPLAY_RANK_LIST(), list =>
            NetworkClient.Ask<A_USER_PROFILE_2>(null, new R_USER_PROFILE_2(KOV.VSPLAY.m_RankManager.Top100RankDataList[8].m_TeamIndex is var i ? (int)i : 0), a =>
            {
                KOV.VSPLAY.VSTEAM_INFO.Clear();
                KOV.VSPLAY.VSTEAM_INFO.Read(a.Team);
                KOV.VSPLAY.VSTEAM_INFO.m_TeamExp = 240;
                KOV.VSPLAY.VSTEAM_INFO.m_Streak = 3;
                KOV.VSPLAY.VSTEAM_INFO.m_BoosterItemID1 = 1000;
                KOV.VSPLAY.VSTEAM_INFO.m_Nation_Buff_ID = 4;
                KOV.VSPLAY.VSTEAM_INFO.BuildProfile();
                there = true;
            }, null), null);
        Until("team", () => there, ServerPatience);
        UI.CURR_UI!.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BSERVER_VSTEAM_DATA_READY);
        UI.CURR_UI!.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BSERVER_VSPLAY_AI_GAME_START);
        UI.SetUILock(false);
        Seconds(3.2f);
        MessageBox.ClosePopupCase();
        TestScene.Shot("versus-found");
        foreach (int turn in (int[])[-90, -45, 45, 90, 135])
        {
            foreach (SpinWithMouse2 f in World.FindAll("MyPlayer").SelectMany(o => o.GetAllInChildren<SpinWithMouse2>()).Concat(World.FindAll("VSPlayer").SelectMany(o => o.GetAllInChildren<SpinWithMouse2>())))
            {
                f.Transform.LocalRotation = Maths.Euler(0, turn, 0);
            }
            Frames();
            TestScene.Shot($"versus-turn{turn}");
        }
        KOV.VSPLAY.BATTLE_STATUS = VSPLAY_BATTLE_STATUS.eVBS_PLAY_END;
        KOV.VSPLAY.RESULT = GAME_RESULT_TYPE.eGRT_WIN;
        KOV.VSPLAY.AI.PushState(E_AI_CONTROLE_STATUS.eACS_REMATCH_PROCESS, 1000);
        KOV.VSPLAY.AI.Update();
        UI.DestroyUIGroup(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        UI.CURR_UI!.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BSERVER_VSPLAY_AI_REMATCH_SUGGEST);
        Seconds(1);
        TestScene.Shot("versus-end");
    }
}
