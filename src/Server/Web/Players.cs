using System.Globalization;
using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

/// <summary>The web API's requests about players, news and maintenance.</summary>
internal static class Players
{
    private const int LongestNote = 200;

    [Post("/v1/maintenance")]
    public static Web_Maintenance Maintenance(Call call, SendDataMaintenance request) => new() { state = Web_Result.Success };

    /// <summary>Returns the address of the news page.</summary>
    [Post("/v1/notices")]
    public static Web_NoticeURL Notices(Call call, SendDataMaintenance request) => new()
    {
        state = Web_Result.Success,
        data = new(d1: new(id: "1", gid: $"{request.gid}", num: "0", Pages.News, $"http://{call.Address}/pages/{Pages.News}")),
    };

    /// <summary>
    /// Checks only the form of the player code. If the request proves which code the player had before, the new one replaces it.
    /// </summary>
    [Post("/v1/players/guest_login")]
    public static Web_LoginResult LogIn(Call call, Web_FirstGuestLogin request)
    {
        bool isCode = Credentials.IsPlayerCode(request.player_code);
        if (isCode && request.former_code.Length > 0)
        {
            FormerCodes.Replace(call, request.former_code, request.player_code);
        }

        return new()
        {
            state = Web_Result.Of(isCode ? Code.SUCCESS : Code.INVALID_REQ),
            data = new()
            {
                gid = request.gid, player_code = request.player_code, auto_login = true, terms = true, policy = true,
                f_uid = request.f_uid, last_login_date = call.Now.ToString("u", CultureInfo.InvariantCulture),
            },
        };
    }

    /// <summary>Returns the player code of a device that has lost it. It was encrypted with the device's id.</summary>
    [Post("/v1/players/user_by_fuid", Signed = true)]
    public static Web_UserByFUID_LoginResult Find(Call call, Web_UserByFUID request) =>
        call.Accounts.Find(ListId.Device(Credentials.Hash(request.f_uid)))?.Credentials.PlayerCodeFor(request.f_uid) is { } code
            ? new() { state = Web_Result.Success, player_code = code }
            : new() { state = Web_Result.Of(Code.NOT_FOUND_USER_INFO) };

    [Post("/v1/players/validate")]
    public static Web_NormalResult Validate(Call call, SendData request) => Answer(Find(call, request.player_code) is not null);

    /// <summary>Lets another device ask for the player code from now on, in place of the previous device.</summary>
    [Post("/v1/links/firebase")]
    public static Web_NormalResult LinkDevice(Call call, Web_LinkFirebase request)
    {
        Account? player = request.f_uid == "" ? null : Find(call, request.player_code);
        player?.Credentials.SealFor(request.f_uid, request.player_code);
        return Answer(player is not null);
    }

    /// <summary>Whether this player is signed in to the given account. The answer grants no rights.</summary>
    [Post("/v1/links/sns")]
    public static Web_NormalResult ConfirmAccount(Call call, Web_LinkSns request) =>
        Answer(request.google != "" && Members.ProvedBy(call, request.player_code) == request.google);

    /// <summary>Whether the member account that this player is signed in to is linked to a game account.</summary>
    [Post("/v1/players/user_by_sns")]
    public static Web_NormalResult FindTeam(Call call, Web_LinkSns request) => Answer(
        Members.ProvedBy(call, request.player_code) is { } member && member == request.google
        && call.Accounts.Find(ListId.Member(member)) is not null);

    /// <summary>Returns the number of players online, as the answer's message.</summary>
    [Post("/v1/players/concurrent")]
    public static Web_NormalResult CountPlayers(Call call, SendDataMaintenance request) =>
        new() { state = new((int)Code.SUCCESS, $"{call.Online.Count}") };

    /// <summary>Logs how far a player has come.</summary>
    [Post("/v1/trace", MostAnHour = Limits.NotesAnHour)]
    public static Web_NormalResult Trace(Call call, Web_Trace request) =>
        Note($"trace {request.type} {request.cohort} {request.comment}");

    /// <summary>Logs the game's version, language and country.</summary>
    [Post("/v1/players/update", MostAnHour = Limits.NotesAnHour)]
    public static Web_NormalResult UpdateDevice(Call call, Web_updateInfo request) =>
        Note($"version {request.app_ver} in {request.lang}, {request.country}");

    /// <summary>Confirms that a notification is scheduled. The device itself will show it.</summary>
    [Post("/v1/pushs/reserve", Signed = true)]
    public static Web_PushReserveResult Reserve(Call call, Web_Pushs_Reserve request) => new()
    {
        state = Web_Result.Of(
            DateTime.TryParse(request.reser_date, CultureInfo.InvariantCulture, out _) ? Code.SUCCESS : Code.INVALID_REQ),
        data = new(
            gid: request.gid, title: request.title, message: request.message, reserve_date: request.reser_date,
            created_at: call.Now.ToString("u", CultureInfo.InvariantCulture)),
    };

    /// <summary>Logs a note. Anybody may send one, so it is cut to one short line.</summary>
    private static Web_NormalResult Note(string text)
    {
        Log.Info($"Server: {string.Concat(text.Where(letter => !char.IsControl(letter)).Take(LongestNote))}");
        return Answer(true);
    }

    private static Web_NormalResult Answer(bool known) =>
        new() { state = Web_Result.Of(known ? Code.SUCCESS : Code.NOT_FOUND_USER_INFO) };

    private static Account? Find(Call call, string playerCode) =>
        call.Accounts.Find(ListId.PlayerCode(Credentials.Hash(playerCode)));
}
