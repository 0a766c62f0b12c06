namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId DerbyNightMap = new(1100038);
    public static readonly TextId DerbyNight = new(1100193);
}
