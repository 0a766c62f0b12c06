namespace Longball.Game.Cards;

/// <summary>The services that only a league of full matches needs. All others are in <see cref="KOV"/>.</summary>
public static class TINFO
{
    public static EmitManager? EMIT { get; private set; }

    /// <summary>Creates the services that do not exist yet.</summary>
    public static void Initialize() => EMIT ??= new EmitManager();
}
