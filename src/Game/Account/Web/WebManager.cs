using System.Collections;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// The client of the account web API. Most requests go through the platform's services; some are posted directly.
/// </summary>
public sealed class WebManager : Component
{
    private const string NoAddress = "0.0.0.0";

    private string m_strCouponNumer = "";
    private Action? m_CouponRefused;

    private static QORManager2 SignIn => KOV.QOR_MANAGER;

    private static QOR_USER User => SignIn.m_userData;

    private static string Language => DeviceLanguage.Locale.Split('_', '-', '.')[0];

    public static string ToHmac(string text) => WebJson.Sign(text, KOV.SETTINGS.WebManagerKey);

    /// <summary>Returns the text's signature in Base64, which is shorter than hexadecimal.</summary>
    public static string CreateToken(string text) => Convert.ToBase64String(Convert.FromHexString(ToHmac(text)));

    /// <summary>Returns the last of this computer's addresses in a family (IPv4 or IPv6); empty if there is none.</summary>
    public static string GetIP(AddressFamily family) =>
        OwnAddresses(_ => true).LastOrDefault(own => own.AddressFamily == family)?.ToString() ?? "";

    /// <summary>Posts the text, signed. Calls back with the answer, or with null if the request failed.</summary>
    public static IEnumerator _SendPostForJson(string address, string json, Action<string?> done)
    {
        string key = KOV.SETTINGS.WebManagerKey;
        return Http.Await(() => Http.Post(address, json, key), done);
    }

    public void SendMaintenanceCheck() => KOV.PLUGIN.clickLoadMaintenance(new SendDataMaintenance().SaveToString());

    public void SendFirstGuestLogin() => KOV.PLUGIN.onClickGuestLogin(new Web_FirstGuestLogin
    {
        device_id = SignIn.DeviceId,
        lang = CONTRY_CODE.ToCountryCode(Language),
        push_token = User.m_strPushToken,
        country = GetContryCode(),
        ip = LocalIPAddress(),
        f_uid = User.m_strFirebaseID,
    }.SaveToString());

    public void SendGuestLogin() => KOV.PLUGIN.onClickGuestLogin(new Web_GuestLogin
    {
        player_code = User.m_strPlayerCode,
        push_token = User.m_strPushToken,
        country = GetContryCode(),
        ip = LocalIPAddress(),
    }.SaveToString());

    /// <summary>Handles the answer to a guest's first or later login.</summary>
    public void OnFirstGuestLoginResult(string text)
    {
        var answer = WebJson.Read<Web_LoginResult>(text);
        if (answer.state.ret_code != 0)
        {
            SignIn.OnPlatform_FirebaseLoginFailure(answer.state);
            return;
        }

        Web_LoginResultData2 data = answer.data;
        (User.m_auto_login, User.m_is_cert, User.m_terms, User.m_policy) =
            (data.auto_login, data.is_cert, data.terms, data.policy);
        LoggedIn(data.player_code);
    }

    public void SendFirstSNSLogin() => StartRoutine(_SendPostForJson(
        $"{KOV.SETTINGS.WebManagerURL}/v1/players/user_by_fuid",
        new Web_UserByFUID { f_uid = User.m_strFirebaseID }.SaveToString(),
        OnFirstSNSLoginResult));

    public void SendLinkFirebase(string playerCode, string firebaseId) => KOV.PLUGIN.OnClickLinkFirebase(
        new Web_LinkFirebase { player_code = playerCode, f_uid = firebaseId }.SaveToString());

    public void SendLinkSns(string playerCode, string userId) => KOV.PLUGIN.OnClickLinkSNS(
        new Web_LinkSns { player_code = playerCode, google = userId }.SaveToString());

    /// <summary>Schedules a notice. The web service has to accept it first; then this device shows it.</summary>
    public void SendPushs_Reserve(DateTime moment, string title, string message) => StartRoutine(_SendPostForJson(
        $"{KOV.SETTINGS.WebManagerURL}/v1/pushs/reserve",
        new Web_Pushs_Reserve { title = title, message = message, reser_date = DateText(moment) }.SaveToString(),
        OnPushs_ReserveResult));

    public void SendCouponsUse(string coupon, Action? refused)
    {
        m_strCouponNumer = coupon;
        m_CouponRefused = refused;
        KOV.PLUGIN.OnClickUseCoupon(
            new Web_CouponsUse { coupon_str = coupon, player_code = User.m_strPlayerCode }.SaveToString());
    }

    public void OnCouponsUseResult(string text)
    {
        var answer = WebJson.Read<Web_CouponsUseResult>(text);
        if (answer.state.ret_code == 0
            && answer.data.description.Split([',', ':', '{', '}', '\''], StringSplitOptions.RemoveEmptyEntries)
                is [var first, var second, ..]
            && int.TryParse(first, Fmt.Culture, out int id)
            && int.TryParse(second, Fmt.Culture, out int value))
        {
            KOV.NET_CLIENT.REQ_CUPON_USE(id, value, m_strCouponNumer, m_CouponRefused);
        }
        else
        {
            SignIn.onCouponFailure(answer.state);
            m_CouponRefused?.Invoke();
        }
    }

    private static string GetContryCode() =>
        DeviceLanguage.Country is { Length: > 0 } country ? country : CONTRY_CODE.ToCountryCode(Language);

    /// <summary>This computer's IPv4 address, from its network interfaces. Resolving the host name can take seconds.</summary>
    private static string LocalIPAddress() =>
        OwnAddresses(adapter => adapter.NetworkInterfaceType != NetworkInterfaceType.Loopback)
            .FirstOrDefault(own => own.AddressFamily == AddressFamily.InterNetwork)?.ToString() ?? NoAddress;

    private static IPAddress[] OwnAddresses(Func<NetworkInterface, bool> includes)
    {
        try
        {
            return
            [
                .. NetworkInterface.GetAllNetworkInterfaces().Where(includes)
                    .SelectMany(adapter => adapter.GetIPProperties().UnicastAddresses).Select(own => own.Address),
            ];
        }
        catch (NetworkInformationException)
        {
            return [];
        }
    }

    private static void LoggedIn(string playerCode)
    {
        // Another code must not overwrite the stored one, which alone leads back to the team.
        if (playerCode == "" || (User.m_strPlayerCode != "" && User.m_strPlayerCode != playerCode))
        {
            SignIn.OnPlatform_FirebaseLoginFailure(new Web_Result());
            return;
        }

        User.m_strPlayerCode = playerCode;
        SignIn.SaveUserData();
        SignIn.OnPlatform_FirebaseLoginSuccess();
    }

    private static string DateText(DateTime moment) => Fmt.Format(
        "{0}-{1}-{2} {3}:{4}:{5}", moment.Year, moment.Month, moment.Day, moment.Hour, moment.Minute, moment.Second);

    private static void OnPushs_ReserveResult(string? text)
    {
        if (text is not null && WebJson.Read<Web_PushReserveResult>(text) is { state.ret_code: 0 } accepted)
        {
            KOV.PLUGIN.reseveLocalNotification(accepted.data.reserve_date, accepted.data.title, accepted.data.message);
        }
    }

    private void OnFirstSNSLoginResult(string? text)
    {
        if (text is null)
        {
            SignIn.OnPlatform_FirebaseLoginFailure(new Web_Result());
        }
        else if (WebJson.Read<Web_UserByFUID_LoginResult>(text) is { state.ret_code: 0 } found)
        {
            LoggedIn(found.player_code);
        }
        else
        {
            SendFirstGuestLogin();
        }
    }
}
