using Kind = Longball.Game.Scene.E_TLDIRECTOR_TYPE;

namespace Longball.Game.Tests;

/// <summary>The cut scenes of a match: their players, gear, cameras and events.</summary>
public sealed class MatchSceneTests : DerbyTest
{
    public MatchSceneTests()
    {
        Start(1, 1);
        PlayUntil(TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_THROW_START);
    }

    private static TBAEPlayInfo Match => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;

    [Fact]
    public void TheWinningScenesBatterAndDugoutPlayersAreAllDifferent()
    {
        for (int round = 0; round < 2; round++)
        {
            Cast(Kind.eTT_WIN_HOME1);
            IEnumerable<TBAEPlayer> batters = Enum.GetValues<BATTER_LINEUP>().Select(Match.HOME_TEAM.GetBatterLineup);
            Assert.Equal(4, batters.Count(batter => batter.PLAYER_ROLE == SIPLAYER_ROLE.eSR_DUGOUT_PLAYER));
        }
    }

    [Fact]
    public void InCutScenesOnlyTheBatterHasABatAndAllFieldersWearJerseys()
    {
        TPTimeLineRole[] withBat = [.. Cast(Kind.eTT_LOSE_HOME).Where(place => Wears(place, FigurePaint.Bat))];
        Assert.Equal([E_TLDIRECTOR_ACTOR_ROLE.eTAR_HOME_BATTER], withBat.Select(place => place.E_ACTOR_ROLE));

        List<TPTimeLineRole> field = Cast(Kind.eTT_INTRO);
        Assert.All(field, place => Assert.True(Wears(place, FigurePaint.Jersey)));
        Assert.False(field[^1].Owner.Get<Animator>()!.LeftHanded);
    }

    [Fact]
    public void ACutSceneReplacesTheMatchsFiguresAndCameraUntilItEnds()
    {
        SceneObject pitcher = Match.DEFENSE_TEAM.CURR_PITCHER.GetBaseObject()!;
        Cast(Kind.eTT_INNING_CHANGE_HOME_INF);
        KOV.TL_DIRECTOR.Play();
        Camera first = Camera.Main!;
        Assert.Equal((false, first), (pitcher.ActiveSelf, KOV.TL_DIRECTOR.GetCullTargetCamera()));

        Step(3);
        Assert.NotEqual(first, Camera.Main);
        Assert.Equal(Camera.Main, KOV.TL_DIRECTOR.GetCullTargetCamera());

        KOV.TL_DIRECTOR.PlayComplete();
        Step(0.05f);
        Assert.True(pitcher.ActiveSelf);
        Assert.Null(KOV.TL_DIRECTOR.GetCullTargetCamera());
    }

    [Fact]
    public void ACutSceneCanSendTheEventOfAButton()
    {
        const string skip = "ebtc_open_pack_3d_animation_play_end";
        Screen.Clicks.Clear();
        SceneObject node = new("Event");
        node.Add(new TPTimelineEvent { BTEventString = skip });
        node.SetActive(false);
        node.SetActive(true);
        node.Add<TPTimelineAniEvent>().ExecuteEvent(skip);
        node.Get<TPTimelineAniEvent>()!.ExecuteEvent("nonsense");
        Assert.Equal(Enumerable.Repeat(BTC_TYPE2.eBTC_OPEN_PACK_3D_ANIMATION_PLAY_END, 3), Screen.Clicks);
    }

    [Fact]
    public void CutSceneRolesAreConvertedToPlayerRolesOfTheMatch()
    {
        int[] posts =
        [
            -1, 0, 1, 2, 3, 5, 4, 6, 7, 8, 9, 10, 0, 1, 2, 3, 5, 4, 6, 7, 8, 9, 10, 1, 2, 3, 5, 4, 6, 7, 8, 22, -1, -1, -1,
            -1, -1, -1,
        ];
        Assert.Equal(
            posts,
            Enum.GetValues<E_TLDIRECTOR_ACTOR_ROLE>().Select(role => (int)TPTimelineDirector.ConvertActorRole2PlayerRole(role)));
    }

    private static List<TPTimeLineRole> Cast(Kind type) =>
        KOV.TL_DIRECTOR.LoadDirector(type, Match, bBuildPlayer: true)!.Get<TPTimeLineObject>()!.m_ActorRoleList;

    private static bool Wears(TPTimeLineRole place, FigurePaint paint) =>
        place.Owner.GetAllInChildren<FigurePart>().Exists(part => part.Paint == paint);
}
