namespace Longball.Server;

internal sealed partial class Account
{
    public Wallet Wallet { get; set; } = new();

    /// <summary>Takes the price, or refuses the request with the given result. Returns the gems spent.</summary>
    public int Pay(SHOP_SELL_TYPE currency, long price, byte resultIfShort)
    {
        Refusal.Unless(Wallet.TrySpend(currency, price), resultIfShort);
        int gems = currency == SHOP_SELL_TYPE.E_GEM ? (int)price : 0;
        Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, gems);
        return gems;
    }

    /// <summary>Pays a reward. A package is sent by letter. Returns the letter's id, or 0 for money.</summary>
    public int Earn(REWARD_TYPE kind, uint amount)
    {
        if (kind == REWARD_TYPE.E_PACKAGE)
        {
            return SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.Pack, itemId: amount, count: 1);
        }

        Wallet.Add(kind == REWARD_TYPE.E_GOLD ? (int)amount : 0, kind == REWARD_TYPE.E_GEM ? (int)amount : 0);
        return 0;
    }
}
