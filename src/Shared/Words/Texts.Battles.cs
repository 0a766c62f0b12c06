namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId GoldBoxNeedsGems = new(403);
    public static readonly TextId EnlargeGoldBox = new(680019);
    public static readonly TextId EnlargeGoldBoxQuestion = new(680020);
    public static readonly TextId GoldBoxEnlarged = new(680021);
    public static readonly TextId CollectGold = new(680022);
    public static readonly TextId CollectGoldQuestion = new(680023);
    public static readonly TextId GoldCollected = new(680024);
    public static readonly TextId Holds = new(900779);
    public static readonly TextId Challenge = new(1100215);
    public static readonly TextId StageRanking = new(921001);
    public static readonly TextId YouLead = new(921004);
    public static readonly TextId StageBattles = new(53000010);
    public static readonly TextId StageBattlesOpen = new(53000011);
    public static readonly TextId GoldAnHour = new(921006);
    public static readonly TextId LosesStage = new(921007);
    public static readonly TextId ChooseWhoStays = new(921008);
    public static readonly TextId GoldBoxIsEmpty = new(921009);
    public static readonly TextId GoldBoxAtTop = new(921010);
    public static readonly TextId GoldBoxIsFull = new(921011);
}
