namespace Longball.Game.Account;

/// <summary>
/// The services of the platform that the game runs on. Requests are JSON texts. An answer never comes inside the call: it
/// is handed later, on the main thread, to <see cref="VornPlugin.Receive"/> under the name of its entry point.
/// </summary>
public interface IQuilvoPluginImpl
{
    void FirebaseSignInAnonymousely();

    void FirebaseSignOut();

    void LoadMaintenance(string request);

    void GuestLogin(string request);

    /// <summary>Signs in with the player's own account.</summary>
    void GoogleLogin();

    void UseCoupon(string request);

    void UpdatePushInfo(string request);

    void LoadAd(string unitId);

    void ShowAd(string unitId);

    /// <summary>Shows the page "TERMS", "POLICY" or "FAQ". There is no answer.</summary>
    void LoadWebPage(string lang, string gubun);
}
