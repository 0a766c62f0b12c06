using ErrorCode = Longball.Game.Account.enumPlatformError;

namespace Longball.Game.Account;

/// <summary>How a call went; 0 is success.</summary>
public sealed record Web_Result(int ret_code = -1, string message = "none")
{
    public static Web_Result Success { get; } = Of(ErrorCode.SUCCESS);

    public static Web_Result Of(ErrorCode code) => new((int)code, $"{code}");
}

/// <summary>An answer with nothing but the result of the call. Other answers add their data to it.</summary>
public record Web_NormalResult
{
    public Web_Result state = new();
}

/// <summary>A server's proof of its identity: see <see cref="ServerProof"/>.</summary>
public sealed record Web_ServerProof : Web_NormalResult
{
    public string address = "";
    public byte[] key = [];
    public byte[] signature = [];
}

/// <summary>The answer to both kinds of guest login.</summary>
public sealed record Web_LoginResult : Web_NormalResult
{
    public Web_LoginResultData2 data = new();
}

/// <inheritdoc cref="Web_LoginResult"/>
public sealed record Web_LoginResultData2
{
    public int status;
    public int id;
    public int gid;
    public string player_code = "";
    public string adid = "";
    public string device_id = "";
    public string device_model = "";
    public int os;
    public string os_ver = "";
    public string store = "";
    public string lang = "";
    public string push_token = "";
    public bool allow_push;
    public bool auto_login;
    public bool is_cert;
    public bool terms;
    public bool policy;
    public string country = "";
    public string ip = "";
    public bool ad_push;
    public bool night_push;
    public string f_uid = "";
    public string last_login_date = "";
    public string updated_at = "";
    public string created_at = "";
    public bool isPurchasing;
}

/// <summary>The answer to <see cref="Web_UserByFUID"/>.</summary>
public sealed record Web_UserByFUID_LoginResult : Web_NormalResult
{
    public string player_code = "";
}

/// <summary>Result code 0 means that the game is not closed for maintenance.</summary>
public sealed record Web_Maintenance : Web_NormalResult
{
    public Web_MaintenanceData data = new();
}

/// <inheritdoc cref="Web_Maintenance"/>
public sealed record Web_MaintenanceData(
    string message = "", string platform = "", string start_date = "", string end_date = "", int remein_times = 0);

public sealed record Web_NoticeURL : Web_NormalResult
{
    public Web_NoticeURLData? data;
}

public sealed record Web_NoticeURLData(
    Web_NoticeURLData_Unit? d1 = null, Web_NoticeURLData_Unit? d2 = null,
    Web_NoticeURLData_Unit? d3 = null, Web_NoticeURLData_Unit? d4 = null);

public sealed record Web_NoticeURLData_Unit(
    string id = "", string gid = "", string num = "", string name = "", string url = "", string description = "",
    string updated_at = "");

/// <summary>The answer to <see cref="Web_Pushs_Reserve"/>.</summary>
public sealed record Web_PushReserveResult : Web_NormalResult
{
    public PushReserveResult data = new();
}

/// <inheritdoc cref="Web_PushReserveResult"/>
public sealed record PushReserveResult(
    int id = 0, int gid = 0, string title = "", string message = "", string topics = "", string reserve_date = "",
    string updated_at = "", string created_at = "");

/// <summary>The answer to a coupon. Its description holds the gift's item id and amount, as in {'1001':5}.</summary>
public sealed record Web_CouponsUseResult : Web_NormalResult
{
    public CouponsUseResult data = new();
}

/// <inheritdoc cref="Web_CouponsUseResult"/>
public sealed record CouponsUseResult
{
    public int id;
    public string coupon_str = "";
    public int type;
    public string message = "";
    public int lmt;
    public string description = "";
    public string expire_date = "";
    public string checked_date = "";
    public string created_at = "";
    public string updated_at = "";
    public int gid;
    public string[] coupon_logs = [];
}

/// <summary>The state of a rewarded ad: "receive", "fail", "open", "start", "finish", "cancel" or "dismiss".</summary>
public sealed record Web_AdMobResult : Web_NormalResult
{
    public Web_AdMobResultData data = new();
}

/// <inheritdoc cref="Web_AdMobResult"/>
public sealed record Web_AdMobResultData(string result = "", string message = "");

/// <summary>The answer to an anonymous sign-in.</summary>
public sealed record PL_FirebaseSignInAnonymously : Web_NormalResult
{
    public PL_FirebaseSignInAnonymously_Info? data;
}

/// <inheritdoc cref="PL_FirebaseSignInAnonymously"/>
public sealed record PL_FirebaseSignInAnonymously_Info(
    string fuid = "", string name = "", string providerId = "", string pushToken = "");

/// <summary>Describes one of the game's own accounts.</summary>
public sealed record PL_GoogleLogin : Web_NormalResult
{
    public PL_GoogleLogin_Info data = new();
}

/// <inheritdoc cref="PL_GoogleLogin"/>
public sealed record PL_GoogleLogin_Info(string name = "", string email = "", string photoUrl = "");

/// <summary>The answer to a sign-in with the account service of the phone's maker.</summary>
public sealed record PL_AppleLogin : Web_NormalResult
{
    public PL_AppleLogin_Info data = new();
}

/// <inheritdoc cref="PL_AppleLogin"/>
public sealed record PL_AppleLogin_Info(string id = "", string name = "", string email = "", string photoUrl = "");

/// <summary>Whether an account of <see cref="PL_AppleLogin"/> is still valid.</summary>
public sealed record PL_AppleIDCredential : Web_NormalResult;

/// <summary>The answer to a sign-in with an account of a social network.</summary>
public sealed record PL_FacebookSignIn : Web_NormalResult
{
    public PL_FacebookSignIn_Info data = new();
}

/// <inheritdoc cref="PL_FacebookSignIn"/>
public sealed record PL_FacebookSignIn_Info(
    string code = "", string subcode = "", string msg = "", string id = "", string name = "", string photoUrl = "");
