namespace Longball.Game.Screens.Lobby;

/// <summary>A letter in the mailbox: its reason, its gift and the time left. Its button reports the letter's id.</summary>
public sealed class MailDataItem : Component
{
    public Text m_textRewardType = null!;
    public Text m_textRewardComment = null!;
    public Text m_textRemainTime = null!;

    /// <summary>Hidden for a letter that never expires.</summary>
    public SceneObject m_RemainTime = null!;
    public RewardCell m_Gift = null!;
    public BTClickEvent2 m_Receive = null!;

    public void Initialize(MAILCONTENTS mail)
    {
        (m_textRewardType.Value, m_textRewardComment.Value) = Describe(mail);
        m_textRemainTime.Value = GameUtil.ConvertTimeHour(mail.wRemainHour);
        m_RemainTime.SetActive(mail.wRemainHour > 0);
        m_Gift.Show(mail.nItemUID, mail.nItemCount);
        m_Receive.SetValue((int)mail.nMailUID);
    }

    private static (string Type, string Comment) Describe(MAILCONTENTS mail) => mail.eMailType switch
    {
        E_MAIL_TYPE.CONTINUOUS_ATTENDANCE => (Texts.DailyReward, Texts.VisitOfWeek.Format(mail.szTitle)),
        E_MAIL_TYPE.DAILY_ATTENDANCE => (Texts.DailyReward, Texts.DayOfBoard.Format(mail.szTitle)),
        E_MAIL_TYPE.eMT_SHOP or E_MAIL_TYPE.eMT_SHOP_PACKAGE_ITEM => (mail.szTitle, DescribePurchase(mail.nRandomGradeTBLID)),
        E_MAIL_TYPE.PARTNER => (Texts.PartnerGift, Texts.PartnerThanks),
        _ when Icons.FeatOfLetter(mail.nItemUID) is { } feat => (Texts.IconWantsToPlay, GameUtil.DescribeFeat(feat)),
        _ => (TextOf(mail.szTitle, part: 0), TextOf(mail.szTitle, part: 1)),
    };

    private static string DescribePurchase(uint shopId) => KOV.TBL.Get<SI2ShopTBL>().GetItem(shopId) is { } product
        ? Texts.IsReady.Format(SI2StringTBL.GetString(product.m_NameStringID))
        : "";

    /// <summary>
    /// Returns one of the two texts of a letter. The letter's title lists their ids, such as "904005,904006", and may add a
    /// stage's id.
    /// </summary>
    private static string TextOf(string title, int part)
    {
        uint[] ids = [.. title.Split(',').Select(id => uint.TryParse(id, out uint number) ? number : 0)];
        string stage = Tour.Stages.GetStage(ids.ElementAtOrDefault(2)) is { } named ? Tour.NameOf(named) : "";
        uint text = ids.ElementAtOrDefault(part);
        return SI2StringTBL.IsString(text) ? new TextId(text).Format(stage) : "";
    }
}
