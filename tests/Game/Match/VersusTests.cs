using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Tests;

/// <summary>Whole versus matches against the computer.</summary>
public sealed class VersusTests : VersusTest
{
    private const float SweetSpot = -0.015f;
    private const State Report = State.eTPS_QRZ7_VXVSPLAY_GAME_END_READY;

    [Theory]
    [InlineData(true, 20)]
    [InlineData(true, 60)]
    [InlineData(false, 20)]
    [InlineData(false, 60)]
    public void EachSideBatsOnceAndTheReportHasBothTotals(bool userBatsFirst, int framesPerSecond)
    {
        Frame = 1f / framesPerSecond;
        StartVersus(userBatsFirst);
        BatOffset = SweetSpot;
        PlayUntil(State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_START_1);
        int away = Derby.AWAY_DATA.TotalScore;
        Assert.True(away > 0);
        Assert.Equal(userBatsFirst, PlayInfo.MY_TEAM.IS_ATTACK_TEAM);
        PlayUntil(State.eTPS_QRZ7_HDERBY_BATTING_READY);
        Assert.Equal((0, 13), (Derby.TOTAL_SCORE, Derby.RemainBallCount));
        Assert.Equal(userBatsFirst, PlayInfo.MY_TEAM.IS_DEFENSE_TEAM);

        PlayUntil(() => Sent.Exists(sent => sent is R_BSERVER_VSPLAY_AI_GAME_END));
        var report = Assert.Single(Sent.OfType<R_BSERVER_VSPLAY_AI_GAME_END>());
        int home = Derby.HOME_DATA.TotalScore;
        Assert.Equal(userBatsFirst ? (away, home) : (home, away), (report.MyScore, report.OtherScore));
    }
}
