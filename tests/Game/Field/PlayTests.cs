namespace Longball.Game.Tests;

public sealed class PlayTests : NinePlayerTest
{
    [Fact]
    public void NineFieldersAndABattingOrderTakeTheField()
    {
        Near.Equal(new(0, 0, BBMath.MoundDistance), BBMath.Flat(Info.GetPlayer(SIPLAYER_ROLE.eSR_PITCHER)!.GetPosition()), 0.01f);
        Match.SetSituation(1, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        for (var role = SIPLAYER_ROLE.eSR_CATCHER; role <= SIPLAYER_ROLE.eSR_RFMAN; role++)
        {
            Near.Equal(TBAETeam.GetDefencePosition(role), BBMath.Flat(Info.GetPlayer(role)!.GetPosition()), 0.01f);
        }

        Near.Equal(PlayRules.Of(BASE_ROLE.eBR_3BASE), Info.GetPlayer(SIPLAYER_ROLE.eSR_3ST_RUNNER)!.GetPosition(), 0.01f);
        Assert.Null(Info.GetPlayer(SIPLAYER_ROLE.eSR_2ST_RUNNER));

        Match.Hit(20, 10, 300);
        PlayOut(10);
        if (Match.IsLive)
        {
            Match.EndPlay();
        }

        Assert.NotNull(Info.GetPlayer(SIPLAYER_ROLE.eSR_BATTER));
        Assert.Empty(Errors);
    }
}
