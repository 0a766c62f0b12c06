/*
 * Drives the shared cut scene director through loading, replaying, completing and cleaning up,
 * with time moved on by Step. A trade scene takes its players from the cards added to the
 * director, so cards are added before the scene is loaded. Loading does not start playback; RePlay
 * or PlayDirector does.
 */
namespace Longball.Game.Tests;

/// <summary>How the director plays, repeats and removes cut scenes.</summary>
public sealed class TimelineTests : GameTest
{
    private const string NewPlayer = "Timeline_TradePlayer1";

    public TimelineTests() => KOV.Initialize();

    private static TPTimelineDirector Director => KOV.TL_DIRECTOR;

    [Fact]
    public void ACutSceneStartsWithItsFirstFrameEachTimeItIsPlayed()
    {
        PlayerCard[] cards = [Pitcher(0), Pitcher(1)];
        Array.ForEach(cards, Director.AddPlayerCard);
        SceneObject scene = Director.LoadDirector(E_TLDIRECTOR_TYPE.eTT_TRADE_RESULT, NewPlayer)!;
        Animator figure = scene.GetInChildren<Animator>()!;
        Camera first = Camera.Main!;
        Step(0.5f);
        Assert.False(Director.IsPlaying());
        // Half a second has passed, yet the figure still stands at time 0. It already has the
        // throwing hand of the first card added.
        Assert.Equal((cards[0].IS_LEFT_PITCHER, 0), (figure.LeftHanded, figure.NormalizedTime));

        Director.RePlay();
        Step(2);
        Assert.True(Director.IsPlaying());
        // The scene has cut to another camera by now, which gives the next replay something to
        // reset.
        Assert.NotEqual(first, Camera.Main);
        float time = figure.NormalizedTime;

        Director.RePlay();
        // There is no Step before this check, so RePlay itself has to restore the first camera and
        // pose.
        Assert.Equal((first, 0), (Camera.Main, figure.NormalizedTime));
        Step(2);
        // The same two seconds must lead to the same pose, so nothing of the first run carries
        // over.
        Assert.Equal(time, figure.NormalizedTime, 0.001f);
    }

    [Fact]
    public void ACutSceneLeavesNothingBehind()
    {
        // These values are taken before the card and the scene exist, to be compared after the
        // removal.
        Lighting light = Lighting.Current;
        int idle = KOV.TBAE_CACHE.GetCacheSize<TPTimelineActor>();
        int objects = World.Roots.Count;
        Director.AddPlayerCard(Pitcher(0));
        SceneObject scene = Director.LoadDirector(E_TLDIRECTOR_TYPE.eTT_TRADE_RESULT, NewPlayer)!;
        Director.RePlay();
        Step(4);
        Director.PlayComplete();
        // Completing a scene does not destroy it at once. The removal is left to CheckDirector.
        Assert.False(scene.IsDestroyed);

        Director.CheckDirector();
        Director.CheckDirector();
        Assert.True(scene.IsDestroyed);
        Assert.Equal(objects, World.Roots.Count);
        Assert.Equal(idle, KOV.TBAE_CACHE.GetCacheSize<TPTimelineActor>());
        Assert.Same(light, Lighting.Current);
        Assert.Null(Camera.Main);
        Assert.False(Director.IsPlaying());
    }

    [Fact]
    public void TheDirectorCanPlayAndStopACutSceneLoadedElsewhere()
    {
        Director.SetPlayableDirector(Template.Load($"PreFabs/{NewPlayer}")!.Get<ClipPlayer>()!);
        Step(0.5f);
        Assert.False(Director.IsPlaying());
        Director.PlayDirector();
        Assert.True(Director.IsPlaying());
        Director.StopDirector();
        Assert.False(Director.IsPlaying());
    }

    [Fact]
    public void LoadingAMissingCutSceneReturnsNull() =>
        Assert.Null(Director.LoadDirector(E_TLDIRECTOR_TYPE.eTT_TRADE_RESULT, "Timeline_Nobody"));

    private static PlayerCard Pitcher(int index)
    {
        var card = new PlayerCard();
        card.Initialize(KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
            .Where(row => row.m_MainPosition == DEF_POSITION.ePDP_PITCHER).ElementAt(index).m_UID);
        // Gives the cards the distinct ids 1 and 2, since index starts at 0.
        card.m_UniqueID = (uint)index + 1;
        return card;
    }
}
