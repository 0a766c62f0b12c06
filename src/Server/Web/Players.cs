using System.Globalization;
using Code = Longball.Game.Account.QORManager2.enumPlatformError;

namespace Longball.Server;

/// <summary>What the web API does for a player before and beside the game.</summary>
internal static class Players
{
    private const int ShortestPlayerCode = 5;

    [Post("/v1/maintenance")]
    public static Web_Maintenance Maintenance(Call call, SendDataMaintenance request) => new() { state = Web_Result.Success };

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
}
