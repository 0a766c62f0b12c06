namespace Longball.Server;

/// <summary>
/// Titles of letters. Each consists of two text ids, for the kind of letter and for its sentence, so that the game can show them
/// in the player's language. Some also name a stage.
/// </summary>
internal static class Letters
{
    public static readonly string Season = Title(Texts.SeasonReward, Texts.ForYourPlace);
    public static readonly string VersusWins = Title(Texts.SeasonReward, Texts.ForYourWins);
    public static readonly string GoalPage = Title(Texts.GoalReached, Texts.WholePageFinished);
    public static readonly string Pack = Title(Texts.FromTheLeague, Texts.PackInside);
    public static readonly string Icon = Title(Texts.FromTheLeague, Texts.IconWantsToPlay);
    public static readonly string PitcherPlace = Title(Texts.FromTheLeague, Texts.OneMorePitcher);
    public static readonly string Surplus = Title(Texts.FromTheLeague, Texts.RubiesForSurplus);
    public static readonly string AceCards = Title(Texts.FromTheLeague, Texts.GoldForAceCards);
    public static readonly string Coupon = Title(Texts.FromTheLeague, Texts.GiftForCode);
    public static readonly string EarlyLoss = Title(Texts.ShakeItOff, Texts.TicketOnTheHouse);

    public static string StageLost(SI_SINGLE_STAGE stage) =>
        $"{Title(Texts.RivalTook, Texts.TicketToWinItBack)},{stage.m_usTeamID}";

    private static string Title(TextId kind, TextId line) => $"{kind.Id},{line.Id}";
}
