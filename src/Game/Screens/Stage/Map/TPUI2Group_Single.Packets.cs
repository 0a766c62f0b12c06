namespace Longball.Game.Screens.Stage;

// What the screen asks of the server before it shows a map or a stage that can be held.
public sealed partial class TPUI2Group_Single
{
    public override bool OnProcessPacket(PACKET_TYPE ePacketType)
    {
        switch (ePacketType)
        {
            case PACKET_TYPE.A_VEXIL_OCCUPY_INFO: ANS_VEXIL_OCCUPY_INFO(); return true;
            case PACKET_TYPE.A_VEXIL_STAGE_RANKING: ANS_VEXIL_STAGE_RANKING(); return true;
            default: return m_ContentsUI.OnProcessPacket(ePacketType);
        }
    }

    /// <summary>Not knowing who holds the stages is no reason to keep the player from them.</summary>
    private void ANS_VEXIL_OCCUPY_INFO()
    {
        if (NetworkClient.Read<A_VEXIL_OCCUPY_INFO>().Result == 0)
        {
            KOV.BATTLE_TEAM.ANS_VEXIL_OCCUPY_INFO();
        }
        else if (KOV.BATTLE_TEAM.UPDATE_TYPE == E_INFO_UPDATE_TYPE.eIUT_SHOW_LEVEL)
        {
            ShowLevel();
        }
        else
        {
            REQ_VEXIL_STAGE_RANKING();
        }
    }

    private static void REQ_VEXIL_STAGE_RANKING() =>
        UI.SetUILock(Single.m_SelectTeam is { } team && NetworkClient.Send(new R_VEXIL_STAGE_RANKING((int)team.m_TeamID)));

    private static void ANS_VEXIL_STAGE_RANKING()
    {
        (byte result, int stageUid, RankRow[] rows) = NetworkClient.Read<A_VEXIL_STAGE_RANKING>();
        UI.SetUILock(false);
        if (result != 0)
        {
            KOV.UI_GLOBAL.POPUP.ShowFailure($"A STAGE, RANK ERROR = {result}");
        }
        else if (Tour.Stages.GetStage((uint)stageUid) is { } stage)
        {
            stage.RankListClear();
            Array.ForEach(rows, row => stage.AddStageRankData(HRDerbyRankData.From(row)));
            OpenStagePopup();
        }
    }
}
