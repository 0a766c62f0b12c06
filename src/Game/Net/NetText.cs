namespace Longball.Game.Net;

/// <summary>The ids of the texts that the network client shows; {0} in a text is the result code.</summary>
internal static class NetText
{
    // System texts.
    public const uint UpdateNeeded = 306;
    public const uint ConnectionLost = 20017;
    public const uint LoginFailed = 20025;
    public const uint ServerUnavailable = 100011;
    public const uint CannotConnect = 100012;
    public const uint AccountNotFound = 1100126;
    public const uint AccountBlocked = 1100148;

    // Game texts.
    public const uint LoggedOutElsewhere = 20050;
    public const uint TeamRefused = 558320;
    public const uint TeamFailed = 558321;
    public const uint ShopMail = 1100037;
    public const uint NoBattleServer = 1100107;
    public const uint BattleServerFailed = 1100108;
    public const uint VersionMismatch = 1100128;
    public const uint NotEnoughMoney = 1100149;
    public const uint ProductGone = 1100150;
    public const uint RefillFailed = 1101355;
    public const uint PurchaseFailed = 1101385;
    public const uint ChannelFailed = 1101399;
    public const uint ChannelClosed = 1101400;
    public const uint LinkFailed = 1101417;
    public const uint AccountKeyFailed = 1101420;
    public const uint AccountCreationFailed = 1101421;
    public const uint MailFailed = 8000117;
    public const uint MailRefused3 = 8000118;
    public const uint MailRefused2 = 8000119;
    public const uint MailRefused1 = 8000120;
    public const uint NotSaved = 9013001;
    public const uint TeamNameTaken = 10000133;
    public const uint TeamNameInvalid = 10000134;
}
