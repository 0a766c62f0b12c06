namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId RightHand = new(900415);
    public static readonly TextId LeftHand = new(900416);

    /// <summary>The deliveries of pitchers, without the hand.</summary>
    public static readonly TextId[] ArmSlots = TextId.Series(900417, 3);

    public static readonly TextId AboutPower = new(917002);
    public static readonly TextId AboutContact = new(917003);
    public static readonly TextId AboutFocus = new(917004);

    /// <summary>Indexed by <see cref="PLAYER_PITCH"/>.</summary>
    public static readonly TextId[] AboutPitches = TextId.Series(917005, 8);

    public static readonly TextId CardsMissing = new(917013);
    public static readonly TextId AtTopLevel = new(917014);
    public static readonly TextId AtTopGrade = new(917015);
    public static readonly TextId ReadyToLevelUp = new(917016);
    public static readonly TextId StatIsFull = new(917021);
    public static readonly TextId NoTalent = new(917022);
    public static readonly TextId LearnTalent = new(543);
    public static readonly TextId TalentFor = new(544);
    public static readonly TextId ChangeTalent = new(546);
    public static readonly TextId ChangeFor = new(547);
    public static readonly TextId GemsMissing = new(554);
    public static readonly TextId MoneyMissing = new(555);
    public static readonly TextId TalentForGold = new(556);
    public static readonly TextId ChangeForGold = new(557);
    public static readonly TextId TalentForRubies = new(558);
    public static readonly TextId ChangeForRubies = new(559);
    public static readonly TextId ChangeNeedsGold = new(601);
    public static readonly TextId OpenSlot = new(1100819);
    public static readonly TextId OpensWithGrade = new(1100820);
    public static readonly TextId FullyTrained = new(2200018);
    public static readonly TextId TrainingFailed = new(10000019);
    public static readonly TextId NotEnoughCopies = new(10000131);
    public static readonly TextId NotReleased = new(2200025);
    public static readonly TextId UsePoints = new(560);
    public static readonly TextId ResetPoints = new(680000);
    public static readonly TextId ResetPointsQuestion = new(680001);
    public static readonly TextId PointsReset = new(680002);
}
