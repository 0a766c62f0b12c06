namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId LookFailed = new(558314);
    public static readonly TextId RenameFailed = new(558316);
    public static readonly TextId LetteringFailed = new(1101376);
    public static readonly TextId BackNameTooShort = new(1101406);
    public static readonly TextId CannotPayForName = new(1101425);
    public static readonly TextId NameIsFine = new(915004);
    public static readonly TextId NothingChanged = new(915005);

    // For each paid change: its name, the question before it, and the message after it.
    public static readonly TextId ChangeName = new(1101457);
    public static readonly TextId ChangeNameQuestion = new(680003);
    public static readonly TextId NameChanged = new(680004);
    public static readonly TextId ChangeFace = new(1100234);
    public static readonly TextId ChangeFaceQuestion = new(680005);
    public static readonly TextId FaceChanged = new(680006);
    public static readonly TextId ChangeBody = new(1101467);
    public static readonly TextId ChangeBodyQuestion = new(680007);
    public static readonly TextId BodyChanged = new(680008);
    public static readonly TextId ChangeStyle = new(1101464);
    public static readonly TextId ChangeStyleQuestion = new(680009);
    public static readonly TextId StyleChanged = new(680010);
    public static readonly TextId ChangePhoto = new(1101465);
    public static readonly TextId ChangePhotoQuestion = new(680011);
    public static readonly TextId PhotoChanged = new(680012);
    public static readonly TextId ChangeForm = new(1101466);
    public static readonly TextId ChangeFormQuestion = new(680013);
    public static readonly TextId FormChanged = new(680014);
    public static readonly TextId ChangeBackName = new(1100232);
    public static readonly TextId ChangeBackNameQuestion = new(680015);
    public static readonly TextId BackNameChanged = new(680016);
    public static readonly TextId ChangeBackNumber = new(1100233);
    public static readonly TextId ChangeBackNumberQuestion = new(680017);
    public static readonly TextId BackNumberChanged = new(680018);
}
