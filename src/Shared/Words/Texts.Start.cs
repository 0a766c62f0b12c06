namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId FaceGuide = new(900101);
    public static readonly TextId BodyGuide = new(900102);
    public static readonly TextId StyleGuide = new(900103);
    public static readonly TextId NameGuide = new(900104);
    public static readonly TextId LeaveCreation = new(911001);
    public static readonly TextId SaveRestored = new(911002);
    public static readonly TextId SaveBegunAnew = new(911003);
    public static readonly TextId DamagedFileKept = new(911004);
    public static readonly TextId KeysLost = new(911005);
    public static readonly TextId NoTeamHere = new(911006);
    public static readonly TextId OtherServer = new(911007);
    public static readonly TextId TeamNameTooShort = new(252);
    public static readonly TextId LoggedOutElsewhere = new(20050);
    public static readonly TextId FirstBackName = new(510003);
    public static readonly TextId TeamRefused = new(558320);
    public static readonly TextId TeamFailed = new(558321);
    public static readonly TextId Version = new(900054);
    public static readonly TextId VersionMismatch = new(1100128);
    public static readonly TextId ChannelFailed = new(1101399);
    public static readonly TextId ChannelClosed = new(1101400);
    public static readonly TextId AccountKeyFailed = new(1101420);
    public static readonly TextId AccountCreationFailed = new(1101421);
    public static readonly TextId TeamNameTaken = new(10000133);
    public static readonly TextId TeamNameInvalid = new(10000134);
    public static readonly TextId ConfirmTeam = new(53000038);
}
