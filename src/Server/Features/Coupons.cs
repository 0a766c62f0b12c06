using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

/// <summary>Codes that each account can use once. The gift comes by letter.</summary>
internal static class Coupons
{
    /// <summary>Dividing <see cref="Call.ServerTime"/> by this leaves the date, yyyyMMdd.</summary>
    private const long TimeOfDay = 1_000_000;

    /// <summary>Checks a code. The gift is given by <see cref="Use"/>.</summary>
    [Post("/v1/coupons/use")]
    public static Web_CouponsUseResult Check(Call call, Web_CouponsUse request)
    {
        SI_COUPON? coupon = call.Tables.Get<SI2CouponTBL>().Find(request.coupon_str);
        if (coupon is null || !IsGood(call, coupon))
        {
            return new() { state = Web_Result.Of(coupon is null ? Code.NOT_FOUND_COUPON_STR : Code.COUPON_EXPIRED) };
        }

        return new()
        {
            state = Web_Result.Success,
            data = new()
            {
                id = (int)coupon.m_UID, gid = request.gid, coupon_str = coupon.m_Code,
                description = $"{{'{coupon.m_ItemID}':{coupon.m_Count}}}",
            },
        };
    }

    /// <summary>Sends the gift as the server's table has it, whatever the request claims.</summary>
    public static A_CUPON_USE Use(Call call, R_CUPON_USE request)
    {
        SI_COUPON coupon = Refusal.UnlessFound(call.Tables.Get<SI2CouponTBL>().Find(request.Coupon));
        Refusal.Unless(IsGood(call, coupon));
        Refusal.Unless(call.Player.Claimed.Add($"coupon {coupon.m_UID}"), CouponResult.Used);
        call.Player.SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.Coupon, coupon.m_ItemID, coupon.m_Count);
        return new(0, new int[4]);
    }

    private static bool IsGood(Call call, SI_COUPON coupon) =>
        coupon.m_LastDay == 0 || call.ServerTime / TimeOfDay <= coupon.m_LastDay;
}
