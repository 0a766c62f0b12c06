/*
 * Lists the letters and moves their gifts into the account, singly or in one run. Each gift is
 * requested from the server, and Credit books the answer and returns the amount to show. A single
 * letter ends in OnTaken, which removes it and opens the popup. "Take all" sends one request at a
 * time through TakeNext, gathers ids and gifts in m_removeDataUID and m_Gifts, and leaves removal
 * and popup to the closing event in OnUIEvent.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;
using Event = Longball.Game.Ui.UI2_EVENT;

namespace Longball.Game.Screens.Lobby;

/// <summary>The mailbox. Takes money, gear and cards from one letter or from all. Packages open on the pack screen.</summary>
[Screen(TPUI2_GROUP.eT2G_MAILBOX, "Jq_Sample/New/UIGroup_MailBox2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_MAILBOX,
    Enter = Event.eUE_MAIN_2_MAILBOX, Leave = Event.eUE_MAILBOX_2_MAIN)]
public sealed class TPUI2Group_MailBox : TPUI2Group
{
    private readonly TPU2_MailRewardPopup m_RewardPopup = new();

    /// <summary>Letters that "take all" has emptied. They stay in the list until it is done.</summary>
    private readonly List<uint> m_removeDataUID = [];

    /// <summary>Gifts that "take all" has collected, with their amounts.</summary>
    private readonly OrderedDictionary<uint, uint> m_Gifts = [];

    [At("InBox/Letters/MailItemFiller")] private readonly MailBoxItemContentFiller m_ItemContentFiller = null!;
    [At("InBox/NoMail")] private readonly SceneObject m_NoMail = null!;
    [At("InBox/Letters/MailItemFiller/Viewport/Content/End")] private readonly SceneObject m_End = null!;
    [At("InBox/Keeping/Text_Count")] private readonly Text m_MailCount = null!;
    [At("InBox/Letters/TakeAll")] private readonly SceneObject m_TakeAll = null!;

    public override Control BackButton => Control.eBTC_MAIlBOX_CLOSE;

    private static HMailManager Mails => KOV.MAIL;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    public override void OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_MAIlBOX_CLOSE: UI.PushUIEvent(Event.eUE_MAILBOX_2_MAIN); break;
            case Control.eBTC_MAIlBOX_REFRESH: AskForList(); break;
            case Control.eBTC_MAILBOX_MAIL_RECIVE: TakeAll(); break;
        }
    }

    /// <summary>Handles a letter's button; the value is the letter's id.</summary>
    public override void OnClick(Control iButton, int iValue)
    {
        // The row stored the id as an int, and this cast restores it, even for ids above
        // int.MaxValue that became negative. A letter no longer in the list is ignored.
        if (iButton != Control.eBTC_MAILBOX_MAIL_RECIVE || Mails.FindMailData((uint)iValue) is not { } mail)
        {
            return;
        }

        if (mail.itemType == ITEM_TYPE2.E_CONSUMABLE_ITEM)
        {
            // Packages are not requested here: the letter's id is handed to the item manager, and
            // the pack screen takes over. The letter stays in the list for now.
            KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_MAILDATA, wireNumber: 0, useGem: false, mail.nMailUID);
            UI.PushUIEvent(Event.eUE_OPENPACK_OPEN);
        }
        else
        {
            KOV.NET_CLIENT.REQ_MAIL_RECV(this, mail, receiveAll: 0, answer => OnTaken(mail, answer));
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        if (eUIEvent == Event.eUE_MAILBOX_ALL_RECV_REMOVE)
        {
            // Removal comes before the search for packages below, so the note speaks only of
            // letters that are still there.
            Remove([.. m_removeDataUID]);
            m_removeDataUID.Clear();
            if (m_Gifts.Count > 0)
            {
                TPU2_MailRewardPopup popup = Open(m_RewardPopup);
                // The gifts are copied into a new list, so clearing m_Gifts afterwards does not
                // empty the popup.
                popup.FillData([.. m_Gifts.Select(gift => (gift.Key, gift.Value))]);
                m_Gifts.Clear();
                if (Mails.GetMailDataAll().Exists(mail => mail.itemType == ITEM_TYPE2.E_CONSUMABLE_ITEM))
                {
                    popup.AddNote(Texts.PacksStay);
                }
            }
        }
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case TPUI2_COMMAND.eTU2C_MAILBOX_REFRESH: Refresh(); break;
            case TPUI2_COMMAND.eTU2C_BGM_SOUND_RELOAD: SoundManager.Instance.PlayBGM_Lobby(); break;
        }
    }

    public override void Release()
    {
        // Drops what an unfinished "take all" has gathered, so that it cannot turn up in the popup
        // of a later run.
        m_removeDataUID.Clear();
        m_Gifts.Clear();
    }

    protected override void OnOpen()
    {
        Refresh();
        FadeIn();
    }

    private static void AskForList()
    {
        // Empties the local list before asking for the first page. The view itself is redrawn only
        // by Refresh, on eTU2C_MAILBOX_REFRESH.
        Mails.ClearMailData();
        KOV.NET_CLIENT.REQ_MAIL_LIST(page: 1);
    }

    private void Refresh()
    {
        int count = Mails.GetMailDataCount();
        m_ItemContentFiller.SetMailDataItem();
        m_MailCount.Value = count == 1 ? Texts.OneLetter : Texts.Letters.Format(count);
        m_NoMail.SetActive(count == 0);
        m_End.SetActive(count > 0);
        // A lone letter has its own button, so "take all" needs at least two letters and a
        // positive answer from the mail manager.
        m_TakeAll.SetActive(count > 1 && Mails.GetRecvAllDataType());
    }

    /// <summary>Removes the letter at once, since the server has emptied it. Shows the gift unless nothing was added.</summary>
    private void OnTaken(MAILCONTENTS mail, object answer)
    {
        uint count = Credit(mail, answer);
        Remove(mail.nMailUID);
        if (count == 0)
        {
            return;
        }

        TPU2_MailRewardPopup popup = Open(m_RewardPopup);
        switch (answer)
        {
            case A_MAIL_RECV_CASH_AND_GOLD: popup.FillData_Money(mail.nItemUID, count); break;
            case A_MAIL_RECV_ITEM: popup.FillData_Item(mail.nItemUID, count); break;
            // Only cards get here, since Credit returns 0 for other kinds of answer and the method
            // has already ended.
            default: popup.FillData((mail.nItemUID, count)); break;
        }
    }

    private void TakeAll()
    {
        // Emptied and skipped letters stay in the list during the run, so progress depends on this
        // position and each run must start it at 0.
        Mails.m_iCurrIndex = 0;
        TakeNext();
    }

    /// <summary>
    /// Requests the next letter that is not a package. It is called again only from the answer to
    /// the previous request, so two requests of a run never overlap.
    /// </summary>
    private void TakeNext()
    {
        if (Mails.GetRecvNextMailData_NotConsumable() is not { } mail)
        {
            EndTakingAll();
            return;
        }

        KOV.NET_CLIENT.REQ_MAIL_RECV(
            this, mail, receiveAll: 1,
            answer =>
            {
                if (Credit(mail, answer) is > 0 and uint count)
                {
                    // Adds up equal gifts from several letters: 100 and then 50 of one item appear
                    // as a single entry of 150.
                    m_Gifts[mail.nItemUID] = m_Gifts.GetValueOrDefault(mail.nItemUID) + count;
                }

                // Noted even when nothing was credited, because the server has emptied the letter.
                m_removeDataUID.Add(mail.nMailUID);
                TakeNext();
            },
            why =>
            {
                // Skips a letter that cannot be taken. Any other error, such as a lost connection, ends "take all".
                if (why is MailResult.NoSuchMail or MailResult.StorageFull or MailResult.Expired)
                {
                    // The id is not noted for removal, so the skipped letter stays in the mailbox.
                    TakeNext();
                }
                else
                {
                    // Gifts collected before the error are still shown, and their letters removed.
                    EndTakingAll();
                }
            });
    }

    private void EndTakingAll() => PushUIEvent(Event.eUE_MAILBOX_ALL_RECV_REMOVE);

    private void Remove(params ReadOnlySpan<uint> letters)
    {
        foreach (uint letter in letters)
        {
            Mails.DeleteSelectMailData(letter);
        }

        // Redraws once after the whole batch, not once for each letter.
        Refresh();
    }

    /// <summary>Adds the gift to the account, and returns its amount.</summary>
    private static uint Credit(MAILCONTENTS mail, object answer)
    {
        switch (answer)
        {
            case A_MAIL_RECV_CASH_AND_GOLD money:
                // The answer carries new totals, not differences, so they replace the balances.
                // The amount to show comes from the letter.
                Account.SetBalances(money.Gold, money.Gems, money.Rubies);
                if (money.AddedTickets > 0)
                {
                    // Tickets are overwritten only if some were added; otherwise the local count
                    // stands.
                    Account.PLAY_TICKET = (uint)money.Tickets;
                }

                UI.RefreshTopbar(TPUI2_COMMAND.eTU2C_REFRESH_TOPBAR_MONEY);
                return mail.nItemCount;
            case A_MAIL_RECV_ITEM { Count: > 0 } thing:
                if (KOV.ITEM_MANAGER.GetItem((uint)thing.ItemUid) is null)
                {
                    KOV.ITEM_MANAGER.InsertItem(thing.ToItemBlock().ToItem());
                }

                return (uint)thing.Count;
            case A_MAIL_RECV_PLAYER_CARD card:
                // The count must be read before AddPlayerCard updates it, as the answer holds the
                // new total: with 2 held and 3 reported, 1 was added. A card not owned yet counts
                // as 0.
                int held = KOV.PLAYERCARD_MANAGER.GetPlayerCardByUID((uint)card.CardUid)?.m_Count ?? 0;
                KOV.PLAYERCARD_MANAGER.AddPlayerCard(card.ToInfo(Account.m_TeamDBKey, Account.m_TeamTableUID));
                // A total below the held count gives 0; cast directly, the negative difference
                // would wrap to a huge amount.
                return (uint)Math.Max(0, card.Count - held);
            default:
                // Also reached by an item answer with a count of 0. Callers then show no gift but
                // still remove the letter.
                return 0;
        }
    }
}
