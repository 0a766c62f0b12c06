namespace Longball.Game.Core;

// Distances and speeds in the units that the user has chosen.
public static partial class GameUtil
{
    public static string DistanceUnit => GAME_OPTION_MANAGER.UsesFeet ? Texts.Feet : Texts.Metres;

    public static string SpeedUnit => GAME_OPTION_MANAGER.UsesFeet ? Texts.MilesPerHour : Texts.KilometresPerHour;

    public static string GetDistance(float metres) => $"{(int)InUnit(metres)} {DistanceUnit}";

    /// <summary>Converts metres to the user's unit of distance.</summary>
    public static float InUnit(float metres) => GAME_OPTION_MANAGER.UsesFeet ? metres * BBMath.cfMeter2FtConverter : metres;

    public static string GetSpeed(float kmPerHour) =>
        $"{(int)(GAME_OPTION_MANAGER.UsesFeet ? kmPerHour / BBMath.KmPerMile : kmPerHour)} {SpeedUnit}";
}
