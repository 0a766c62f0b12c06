namespace Longball.Game.Screens.Lobby;

/// <summary>The letters in the mailbox, the latest first.</summary>
public sealed class MailBoxItemContentFiller : ListFiller<MAILCONTENTS, MailDataItem>
{
    /// <summary>Refills the list without scrolling it.</summary>
    public void SetMailDataItem()
    {
        Clear();
        foreach (MAILCONTENTS mail in KOV.MAIL.GetMailDataAll().OrderByDescending(mail => mail.nMailUID))
        {
            AddData(mail);
        }

        RefreshItems();
    }

    protected override void Fill(MailDataItem row, int index, MAILCONTENTS record) => row.Initialize(record);
}
