namespace Longball.Game.Screens.Lobby;

/// <summary>Plays an ad for a button, with the game's sound paused. A UI command reports when the reward is due.</summary>
public static class RewardedAd
{
    public static void Show(BTC_TYPE2 caller)
    {
        SoundManager.Instance.OnPause();
        KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(true);
        KOV.ADS.ShowADS(caller);
    }
}
