namespace Longball.Server;

/// <summary>
/// The titles of letters. Each is two ids of the game's texts, the kind of letter and its line, so that the player reads it in
/// his own language.
/// </summary>
internal static class Letters
{
    public const string Season = "904005,904006";
    public const string GoalPage = "904007,904019";
    public const string Pack = "904003,904008";
    public const string Icon = "904003,904017";
    public const string PitcherPlace = "904003,927001";
    public const string Surplus = "904003,904018";
    public const string Coupon = "904003,931022";
    public const string EarlyLoss = "904013,904014";
    public const string StageLost = "904015,904016";
}
