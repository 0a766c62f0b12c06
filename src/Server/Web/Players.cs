using System.Globalization;
using Code = Longball.Game.Account.QORManager2.enumPlatformError;

namespace Longball.Server;

/// <summary>What the web API does for a player before and beside the game.</summary>
internal static class Players
{
    private const int ShortestPlayerCode = 5;

    [Post("/v1/maintenance")]
    public static Web_Maintenance Maintenance(Call call, SendDataMaintenance request) => new() { state = Web_Result.Success };

    /// <summary>Where the news stands.</summary>
    [Post("/v1/notices")]
    public static Web_NoticeURL Notices(Call call, SendDataMaintenance request) => new()
    {
        state = Web_Result.Success,
        data = new(d1: new(id: "1", gid: $"{request.gid}", num: "0", Pages.News, $"http://{call.Address}/pages/{Pages.News}")),
    };

    /// <summary>The player code is the device's own, and the game server will ask for it again.</summary>
    [Post("/v1/players/guest_login")]
    public static Web_LoginResult LogIn(Call call, Web_FirstGuestLogin request) => new()
    {
        state = Web_Result.Of(request.player_code.Length < ShortestPlayerCode ? Code.INVALID_REQ : Code.SUCCESS),
        data = new()
        {
            gid = request.gid, player_code = request.player_code, auto_login = true, terms = true, policy = true,
            f_uid = request.f_uid, last_login_date = call.Now.ToString("u", CultureInfo.InvariantCulture),
        },
    };

    /// <summary>A device that has lost its player code gets it back. It was sealed with the device's own id.</summary>
    [Post("/v1/players/user_by_fuid", Signed = true)]
    public static Web_UserByFUID_LoginResult Find(Call call, Web_UserByFUID request) =>
        call.Accounts.Find(ListId.Device(Credentials.Hash(request.f_uid)))?.Credentials.PlayerCodeFor(request.f_uid) is { } code
            ? new() { state = Web_Result.Success, player_code = code }
            : new() { state = Web_Result.Of(Code.NOT_FOUND_USER_INFO) };

    [Post("/v1/players/validate")]
    public static Web_NormalResult Validate(Call call, SendData request) => Answer(Find(call, request.player_code) is not null);

    /// <summary>Lets this device, too, ask for the player code.</summary>
    [Post("/v1/links/firebase")]
    public static Web_NormalResult LinkDevice(Call call, Web_LinkFirebase request)
    {
        Account? player = request.f_uid == "" ? null : Find(call, request.player_code);
        player?.Credentials.SealFor(request.f_uid, request.player_code);
        return Answer(player is not null);
    }

    /// <summary>Whether this player has proved the account that he names. It gives him nothing that he did not have.</summary>
    [Post("/v1/links/sns")]
    public static Web_NormalResult ConfirmAccount(Call call, Web_LinkSns request) =>
        Answer(request.google != "" && Members.ProvedBy(call, request.player_code) == request.google);

    /// <summary>Notes how far players come. The log has room for a line, and none for a player code.</summary>
    [Post("/v1/trace")]
    public static Web_NormalResult Trace(Call call, Web_Trace request)
    {
        Log.Info($"Server: trace {request.type} {request.cohort} {request.comment}".ReplaceLineEndings(" "));
        return Answer(true);
    }

    /// <summary>Accepts a notice for later. It is the device that shows it.</summary>
    [Post("/v1/pushs/reserve", Signed = true)]
    public static Web_PushReserveResult Reserve(Call call, Web_Pushs_Reserve request) => new()
    {
        state = Web_Result.Of(
            DateTime.TryParse(request.reser_date, CultureInfo.InvariantCulture, out _) ? Code.SUCCESS : Code.INVALID_REQ),
        data = new(
            gid: request.gid, title: request.title, message: request.message, reserve_date: request.reser_date,
            created_at: call.Now.ToString("u", CultureInfo.InvariantCulture)),
    };

    private static Web_NormalResult Answer(bool known) =>
        new() { state = Web_Result.Of(known ? Code.SUCCESS : Code.NOT_FOUND_USER_INFO) };

    private static Account? Find(Call call, string playerCode) =>
        call.Accounts.Find(ListId.PlayerCode(Credentials.Hash(playerCode)));
}
