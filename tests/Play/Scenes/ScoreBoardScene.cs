namespace Longball.Play;

/// <summary>
/// The stadium screen as the batter sees it: before the game, with both players, after a home run and in fever.
/// </summary>
[ByHand]
internal sealed class ScoreBoardScene : TestScene
{
    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.GROUND_MANAGER.InitializeFromHomeTeamUID2(
            10107, HGroundManager.E_HGROUND_TYPE.eGRT_HDERBY, HGroundManager.enumLightType.night);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R);
        var board = new EHomerunDerbyScoreBoard();
        board.Initialize(KOV.GROUND_MANAGER.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD)!);
        Look("emblem");

        SI2_TEAM_CREATE lineup = KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(101)!;
        board.SetPlayerInfo(CHANGE_PLAYER_TYPE.E_PITCHER, Card(lineup.m_PitcherList[0]));
        board.SetPlayerInfo(CHANGE_PLAYER_TYPE.E_BATTER, Card(lineup.m_BatterList[1]));
        Look("players");
        board.SetHomerun(true);
        Look("homerun");
        board.SetAnimationFever(true);
        Look("fever");
    }

    private void Look(string name)
    {
        Seconds(0.6f);
        Shot($"board-{name}");
    }
}
