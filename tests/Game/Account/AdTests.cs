namespace Longball.Game.Tests;

/// <summary>The music after an ad, and requests for ads that are still loading.</summary>
public sealed class AdTests : GameTest
{
    [Theory]
    [InlineData(TPUI2_GROUP.eT2G_LOBBY_SINGLE, "finish")]
    [InlineData(TPUI2_GROUP.eT2G_LOBBY_SINGLE, "cancel")]
    [InlineData(TPUI2_GROUP.eT2G_MAIN_NETWORK, "finish")]
    public void TheScreensMusicContinuesAfterAnAd(TPUI2_GROUP screen, string result)
    {
        HPlayManager.Boot();
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(screen);
        Step(1);
        AUDIO_CLIP song = SoundManager.Instance.CURRENT_BGM;
        RewardedAd.Show(BTC_TYPE2.eBTC_NONE);
        Step(0.5f);
        KOV.ADS.OnAdMobResultCallback("""{"state":{"ret_code":0},"data":{"result":"$"}}""".Replace("$", result));
        Step(1);
        Assert.NotEqual(AUDIO_CLIP.eSC_NONE, song);
        Assert.Equal((song, false), (SoundManager.Instance.CURRENT_BGM, SoundManager.Instance.IS_PAUSE));
    }

    /// <summary>The lobby preloads an ad after its opening animation. By then, the player may have requested one.</summary>
    [Fact]
    public void PreloadingAnAdKeepsThePendingRequest()
    {
        HPlayManager.Boot();
        RewardedAd.Show(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK);
        KOV.ADS.PreloadADS();
        Assert.Equal(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK, KOV.ADS.CALL_BTEVENT);
    }
}
