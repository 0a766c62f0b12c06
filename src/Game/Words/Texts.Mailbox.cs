namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId ShopMail = new(1100037);
    public static readonly TextId MailFailed = new(8000117);
    public static readonly TextId MailExpired = new(8000118);
    public static readonly TextId StorageFull = new(8000119);
    public static readonly TextId MailTaken = new(8000120);
}
