namespace Longball.Game.Cards;

/// <summary>Holds the cards to release for gold. Other managers are in <see cref="KOV"/> and <see cref="P12_GLOBAL"/>.</summary>
public static class TINFO
{
    public static EmitManager? EMIT { get; private set; }

    /// <summary>Creates the list of cards to release, unless it exists already.</summary>
    public static void Initialize() => EMIT ??= new EmitManager();
}
