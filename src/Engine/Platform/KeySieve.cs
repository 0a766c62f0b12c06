namespace Longball.Engine;

/// <summary>
/// Keeps back the keys that are not meant for the game, mostly those that an input method takes as it composes Korean, Japanese
/// or Chinese. raylib reports them all the same: Enter would end a text before its last letter has come.
/// </summary>
internal sealed class KeySieve
{
    /// <summary>The keys that mean something to an input method.</summary>
    public const Keys All = Keys.Enter | Keys.Space | Keys.Backspace | Keys.Delete | Keys.Tab | Keys.Escape
        | Keys.Left | Keys.Right | Keys.Up | Keys.Down | Keys.Home | Keys.End;

    private Keys _taken;
    private Keys _returned;
    private Keys _held;

    /// <summary>Somebody else gets it first.</summary>
    public void Take(Keys key) => _taken |= key;

    /// <summary>The input method had no use for it. What it has composed comes before.</summary>
    public void Return(Keys key)
    {
        _taken &= ~key;
        _returned |= key;
    }

    /// <summary>Corrects what raylib says of this frame.</summary>
    public void Sift(ref InputState state)
    {
        // A key that the game knows as held stays so while it repeats.
        Keys taken = _taken;
        _taken &= state.Held;
        state.Struck = (state.Struck | _returned) & ~taken;
        state.Held &= ~taken | _held;
        _held = state.Held;
        _returned = Keys.None;
    }
}
