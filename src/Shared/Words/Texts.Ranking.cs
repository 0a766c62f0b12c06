namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId ChooseTeamFirst = new(930001);
}
