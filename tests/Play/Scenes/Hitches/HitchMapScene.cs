namespace Longball.Play;

/// <summary>The map after wins on stages 1-1, 1-2 and 1-5. The second win opens battles.</summary>
internal sealed class HitchMapScene : HitchScene
{
    protected override Action[] Flows => [LevelUp, FirstBattle, Crown];

    private void LevelUp() => ShowWin(stage: 1);

    private void FirstBattle() => ShowWin(stage: 2);

    private void Crown() => ShowWin(stage: 5);

    private void ShowWin(int stage)
    {
        OpenMap(1);
        HSingleManager tour = KOV.SINGLE;
        tour.m_iPrevTotalStar = tour.m_nTotalStar;
        tour.m_nSuccLevel = tour.m_SelectLevel = 1;
        tour.m_nSuccStage = tour.m_iSelectStage = stage;
        tour.m_bReturnPlay_And_Succ = true;
        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_SINGLE_LEVEL_REWARD_REFRESH);
        Seconds(4);
        Until("the map takes input", () => !UI.IsLocked);
    }
}
