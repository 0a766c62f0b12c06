namespace Longball.Game.Account;

/// <summary>How a call went; 0 is success.</summary>
public sealed record Web_Result(int ret_code = -1, string message = "none");

/// <summary>An answer that says no more than how the call went. The others add what the game reads of theirs.</summary>
public record Web_NormalResult
{
    public Web_Result state = new();
}

/// <summary>The answer of both guest logins.</summary>
public sealed record Web_LoginResult : Web_NormalResult
{
    public Web_LoginResultData2 data = new();
}

/// <inheritdoc cref="Web_LoginResult"/>
public sealed record Web_LoginResultData2(
    string player_code = "", bool auto_login = false, bool is_cert = false, bool terms = false, bool policy = false);

/// <summary>The answer of the player lookup.</summary>
public sealed record Web_UserByFUID_LoginResult : Web_NormalResult
{
    public string player_code = "";
}

/// <summary>Any code but 0 means that the game is closed.</summary>
public sealed record Web_Maintenance : Web_NormalResult
{
    public Web_MaintenanceData data = new();
}

/// <inheritdoc cref="Web_Maintenance"/>
public sealed record Web_MaintenanceData(string end_date = "");

/// <summary>The addresses of the notice pages.</summary>
public sealed record Web_NoticeURL : Web_NormalResult
{
    public Web_NoticeURLData? data;
}

/// <inheritdoc cref="Web_NoticeURL"/>
public sealed record Web_NoticeURLData(
    Web_NoticeURLData_Unit? d1, Web_NoticeURLData_Unit? d2, Web_NoticeURLData_Unit? d3, Web_NoticeURLData_Unit? d4);

/// <inheritdoc cref="Web_NoticeURL"/>
public sealed record Web_NoticeURLData_Unit(string num = "", string url = "");

/// <summary>What a coupon is worth: its description reads like {'1001':5}, an id and a value.</summary>
public sealed record Web_CouponsUseResult : Web_NormalResult
{
    public CouponsUseResult data = new();
}

/// <inheritdoc cref="Web_CouponsUseResult"/>
public sealed record CouponsUseResult(string description = "");

/// <summary>News of a rewarded ad: "receive", "fail", "open", "start", "finish", "cancel" or "dismiss".</summary>
public sealed record Web_AdMobResult : Web_NormalResult
{
    public Web_AdMobResultData data = new();
}

/// <inheritdoc cref="Web_AdMobResult"/>
public sealed record Web_AdMobResultData(string result = "");

/// <summary>The answer of the anonymous sign-in.</summary>
public sealed record PL_FirebaseSignInAnonymously : Web_NormalResult
{
    public PL_FirebaseSignInAnonymously_Info? data;
}

/// <inheritdoc cref="PL_FirebaseSignInAnonymously"/>
public sealed record PL_FirebaseSignInAnonymously_Info(string fuid = "", string pushToken = "");
