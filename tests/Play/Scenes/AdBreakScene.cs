/*
 * Plays three ads in a row and checks how many reward requests have left the client after each. A
 * hook on the network client counts them, and the count is not reset between ads, so the expected
 * totals are 0, 1 and 2.
 */
namespace Longball.Play;

/// <summary>An ad that was watched pays, and so does one that failed; one that was closed early does not.</summary>
internal sealed class AdBreakScene : GameScene
{
    private int _rewards;

    protected override void Run()
    {
        HPlayManager.Boot();
        NetworkClient.Intercept = request => _rewards += request is R_STAMINA_ADS_OPEN ? 1 : 0;
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_TOPBAR);

        AskForAd();
        Seconds(1.5f);
        Shot("ad-break");
        Tap(Canvas.PixelOf(World.Find("AdBreak/Panel/Close")!));
        UntilSoundResumes(rewards: 0);
        Check("the game takes input after the ad", !UI.IsLocked);

        AskForAd();
        UntilSoundResumes(rewards: 1);

        AskForAd();
        // The callback gets plain text while the ad is still open, which has to count as a failure
        // that pays.
        VornPlugin.Receive(VornPlugin.OnAdMobResultCallback, "no answer at all");
        UntilSoundResumes(rewards: 2);
    }

    private static void AskForAd()
    {
        UI.SetUILock(true);
        SoundManager.Instance.OnPause();
        KOV.ADS.ShowADS(BTC_TYPE2.eBTC_STAMINA_ADS_REWARD_OPEN);
    }

    private void UntilSoundResumes(int rewards)
    {
        Until("the sound resumes after the ad", () => !SoundManager.Instance.IS_PAUSE);
        // A request sent up to five frames after the sound returns still counts.
        Frames(5);
        Check($"{rewards} ads have been rewarded, not {_rewards}", _rewards == rewards);
    }
}
