using System.Runtime.InteropServices;

namespace Longball.Game.Account;

/// <summary>Asks whether the game is closed.</summary>
public sealed class SendDataMaintenance : WebRequestRecord;

/// <summary>Asks for the player code of a device that has none.</summary>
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

/// <summary>Redeems a coupon.</summary>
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
