using System.Runtime.InteropServices;

namespace Longball.Game.Account;

/// <summary>Asks whether the game is closed for maintenance, where the news page is, or how many players are online.</summary>
public sealed class SendDataMaintenance : WebRequestRecord;

/// <summary>Asks a server to prove its identity by signing a new nonce.</summary>
public sealed class Web_ServerQuestion : WebRequestRecord
{
    public byte[] nonce = [];
}

/// <summary>Logs in without a player code: <c>DesktopServices</c> fills in the one for the current server.</summary>
public sealed class Web_FirstGuestLogin : WebRequestRecord
{
    private const int DesktopPlatform = 2;
    private const int LongestOsVersion = 24;

    public string player_code = "";
    public string adid = "";
    public string device_id = "";
    public string device_model = $"{RuntimeInformation.OSArchitecture}";
    public int os = DesktopPlatform;
    public string os_ver = string.Concat(RuntimeInformation.OSDescription.Where(letter => letter != ' ').Take(LongestOsVersion));
    public string store = "android";
    public string lang = "";
    public string push_token = "";
    public bool allow_push;
    public string country = "";
    public string ip = "";
    public bool ad_push;
    public bool night_push;

    /// <summary>Proves which code the player had before: see <see cref="PlayerCodes.ProveFormer"/>.</summary>
    public byte[] former_code = [];
    public string f_uid = "";
}

/// <summary>Logs in with a player code.</summary>
public sealed class Web_GuestLogin : WebRequestRecord
{
    public string player_code = "";
    public string push_token = "";
    public string country = "";
    public string ip = "";
}

/// <summary>Asks for the player code that belongs to an anonymous sign-in.</summary>
public sealed class Web_UserByFUID : WebRequestRecord
{
    public string f_uid = "";
}

/// <summary>Checks a coupon, which <c>R_CUPON_USE</c> then redeems.</summary>
public sealed class Web_CouponsUse : WebRequestRecord
{
    public string coupon_str = "";
    public string player_code = "";
}

/// <summary>Tells which push notices the player wants.</summary>
public sealed class Web_updatePushInfo : WebRequestRecord
{
    public string push_token = "";
    public bool allow_push;
    public bool ad_push;
    public bool night_push;
    public string player_code = "";
}

/// <summary>A request that only names the player.</summary>
public sealed class SendData : WebRequestRecord
{
    public string player_code = "";
}

/// <summary>Links a player code to an anonymous sign-in.</summary>
public sealed class Web_LinkFirebase : WebRequestRecord
{
    public string player_code = "";
    public string f_uid = "";
}

/// <summary>Asks one of two questions: is the player signed in to this account, or is a game account linked to it?</summary>
public sealed class Web_LinkSns : WebRequestRecord
{
    public string player_code = "";
    public string google = "";
    public string apple = "";
    public string facebook = "";
}

/// <summary>Schedules a notice that this device will show. The time is written as year-month-day hour:minute:second.</summary>
public sealed class Web_Pushs_Reserve : WebRequestRecord
{
    public string title = "";
    public string message = "";
    public string reser_date = "";
    public int server_num = 1;
}

/// <summary>Reports settings of the player's device, and the game's version.</summary>
public sealed class Web_updateInfo : WebRequestRecord
{
    public string adid = "";
    public string lang = "";
    public string push_token = "";
    public string allow_push = "";
    public string auto_login = "";
    public string country = "";
    public string ip = "";
    public string ad_push = "";
    public string night_push = "";
    public string app_ver = "";
}

/// <summary>Reports how far a player has got in the game.</summary>
public sealed class Web_Trace : WebRequestRecord
{
    public string player_code = "";
    public string type = "cohort";
    public string comment = "";
    public string cohort = "";
}
