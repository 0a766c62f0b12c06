namespace Longball.Server;

/// <summary>Requests of operators, who may read and change any user's team. A team has the same index as its user.</summary>
internal static class Operators
{
    private const string KeyVariable = "LONGBALL_OPERATOR_KEY";

    /// <summary>
    /// Reads the operators' key from the environment: a whole number from 1. Without it there are no operators.
    /// </summary>
    public static int? ReadKey()
    {
        string words = Environment.GetEnvironmentVariable(KeyVariable) ?? "";
        if (int.TryParse(words, out int key) && key > 0)
        {
            return key;
        }

        if (words != "")
        {
            Log.Warning($"Server: {KeyVariable} is not a whole number from 1 to {int.MaxValue}, so there is no operators' key.");
        }

        return null;
    }

    public static A_DEVMAN_CHECK_KEYCODE CheckKey(Call call, R_DEVMAN_CHECK_KEYCODE request)
    {
        Admit(call, request.Key);
        return new(0);
    }

    public static A_DEVMAN_USER_DATA ReadStanding(Call call, R_DEVMAN_USER_DATA request)
    {
        Admit(call, request.Key, OperatorResult.WrongKey);
        Account account = Find(call, request.UserIndex, request.TeamIndex);
        return new(0, account.UserIndex, account.UserIndex, account.TeamLevel, account.Trophies, account.Streak);
    }

    public static A_DEVMAN_USER_APPLY_MODIFY_DATA ChangeStanding(Call call, R_DEVMAN_USER_APPLY_MODIFY_DATA request)
    {
        Admit(call, request.Key);
        Account account = Find(call, request.UserIndex, request.TeamIndex);
        Refusal.Unless(call.Tables.Get<SI2QuickMatchTBL>().GetData(request.TeamLevel) is not null);
        Refusal.Unless(request is { Trophies: >= 0, Streak: >= 0 });
        Note(
            call, account, "level, trophies, streak", (account.TeamLevel, account.Trophies, account.Streak),
            (request.TeamLevel, request.Trophies, request.Streak));
        (account.TeamLevel, account.Trophies, account.Streak) = (request.TeamLevel, request.Trophies, request.Streak);
        return new(0, account.UserIndex, account.UserIndex);
    }

    public static A_DEVMAN_USER_HDERBY_DATA ReadScore(Call call, R_DEVMAN_USER_HDERBY_DATA request)
    {
        Admit(call, request.Key, OperatorResult.WrongKey);
        Account account = Find(call, request.UserIndex, request.TeamIndex);
        return new(0, account.UserIndex, account.UserIndex, Season(call, account).BestScore);
    }

    public static A_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA ChangeScore(Call call, R_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA request)
    {
        Admit(call, request.Key);
        Account account = Find(call, request.UserIndex, request.TeamIndex);
        Refusal.Unless(request.Score >= 0);
        SeasonRecord season = Season(call, account);
        Note(call, account, "derby score", season.BestScore, request.Score);
        account.Seasons[call.Week] = season with { BestScore = request.Score };
        return new(0, account.UserIndex, account.UserIndex);
    }

    /// <summary>Returns a team's players. Their records are empty, as this server keeps none.</summary>
    public static A_DEVMAN_TEAM_DATA ReadTeam(Call call, R_DEVMAN_TEAM_DATA request)
    {
        Admit(call, request.Key);
        Account account = Find(call, request.UserIndex, request.TeamIndex);
        TeamPlayerBlock[] players =
        [
            .. account.Cards.Take(byte.MaxValue).Select(card => new TeamPlayerBlock(
                (byte)card.Place, card.Uid, card.TableId, card.Level, card.Grade, Blocks.Order(account, card),
                (byte)card.Position)),
        ];
        return new(0, 0, 0, players, [], []);
    }

    /// <summary>Returns a player's record, which is empty, as this server keeps none.</summary>
    public static A_DEVMAN_TEAM_PLAYER_BATTER_DATA ReadPlayer(Call call, R_DEVMAN_TEAM_PLAYER_BATTER_DATA request)
    {
        Admit(call, request.Key);
        return new(0, 0, 0, request.IsBatter, new int[CardRecordBlock.Places]);
    }

    /// <summary>Refuses anybody without the key. The key is short, so each address has an hourly limit of wrong keys.</summary>
    private static void Admit(Call call, int key, byte result = Refusal.Invalid)
    {
        const string secret = "the operators' key";
        Refusal.Unless(call.Limit.Allows(call.From, secret, Limits.GuessesAnHour), result, "fewer wrong keys this hour");
        Refusal.Unless(key == call.OperatorKey, result, secret);
        call.Limit.Clear(call.From, secret);
    }

    private static Account Find(Call call, int userIndex, int teamIndex) =>
        call.Accounts.Find(userIndex) is { HasTeam: true } account && teamIndex == userIndex
            ? account
            : throw new Refusal(OperatorResult.NoSuchAccount, "no such account");

    private static SeasonRecord Season(Call call, Account account) => account.Seasons.GetValueOrDefault(call.Week) ?? new(0, 0);

    private static void Note(Call call, Account account, string what, object before, object after) => call.Saved += () =>
        Log.Info($"Server: operator {call.UserIndex} set {what} of account {account.UserIndex} from {before} to {after}.");
}
