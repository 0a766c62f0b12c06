namespace Longball.Game.Screens.Lobby;

/// <summary>How a button plays an ad: in silence, behind the spinner. The reward comes back as a command.</summary>
public static class RewardedAd
{
    public static void Show(BTC_TYPE2 caller)
    {
        SoundManager.Instance.OnPause();
        KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(true);
        KOV.ADS.ShowADS(caller);
    }
}
