using System.Text;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>The window's keys, as the game wants to hear of them.</summary>
internal static class Keyboard
{
    /// <summary>Together with Alt, Control or Super they are meant for the system.</summary>
    private const Keys SystemKeys = Keys.Enter | Keys.Space | Keys.Tab | Keys.Escape;

    private static readonly (Keys Key, KeyboardKey Physical)[] s_keys =
    [
        (Keys.Escape, KeyboardKey.Escape), (Keys.Enter, KeyboardKey.Enter), (Keys.Enter, KeyboardKey.KpEnter),
        (Keys.Backspace, KeyboardKey.Backspace), (Keys.Delete, KeyboardKey.Delete), (Keys.Tab, KeyboardKey.Tab),
        (Keys.Left, KeyboardKey.Left), (Keys.Right, KeyboardKey.Right), (Keys.Up, KeyboardKey.Up), (Keys.Down, KeyboardKey.Down),
        (Keys.Home, KeyboardKey.Home), (Keys.End, KeyboardKey.End), (Keys.Space, KeyboardKey.Space),
        (Keys.F1, KeyboardKey.F1), (Keys.F2, KeyboardKey.F2), (Keys.F3, KeyboardKey.F3), (Keys.F4, KeyboardKey.F4),
        (Keys.F5, KeyboardKey.F5), (Keys.F12, KeyboardKey.F12), (Keys.W, KeyboardKey.W), (Keys.A, KeyboardKey.A),
        (Keys.S, KeyboardKey.S), (Keys.D, KeyboardKey.D), (Keys.F, KeyboardKey.F),
    ];

    private static readonly KeyboardKey[] s_commandKeys =
        [KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftSuper, KeyboardKey.RightSuper];

    private static readonly KeyboardKey[] s_altKeys = [KeyboardKey.LeftAlt, KeyboardKey.RightAlt];

    private static string s_typed = "";

    /// <summary>Hears which keys an input method takes.</summary>
    public static KeySieve Sieve { get; } = new();

    /// <summary>Backspace was struck. raylib keeps keys apart from letters, and so forgets which were typed before it.</summary>
    public static void Erase()
    {
        TakeLetters();
        s_typed += '\b';
    }

    public static void Read(ref InputState state)
    {
        X11Keys.StayFirst();
        foreach ((Keys key, KeyboardKey physical) in s_keys)
        {
            state.Held |= Raylib.IsKeyDown(physical) ? key : Keys.None;
            state.Struck |= Raylib.IsKeyPressedRepeat(physical) ? key : Keys.None;
        }

        // The queue also holds keys that went down and up again within one slow frame.
        bool command = IsHeld(s_commandKeys);
        bool alt = IsHeld(s_altKeys);
        while ((KeyboardKey)Raylib.GetKeyPressed() is var pressed and not KeyboardKey.Null)
        {
            state.Struck |= KeyOf(pressed);
            command |= s_commandKeys.Contains(pressed);
            alt |= s_altKeys.Contains(pressed);
            KeyboardKey letter = command ? KeyboardLayout.LetterOn(pressed) : KeyboardKey.Null;
            state.Struck |= letter == KeyboardKey.A ? Keys.SelectAll : Keys.None;
            state.Text += letter == KeyboardKey.V && InputField.IsTyping ? ReadClipboard() : "";
        }

        TakeLetters();
        Sieve.Take(command || alt ? SystemKeys : Keys.None);
        Sieve.Sift(ref state);

        // Where the window system has not told its place, it comes last.
        bool isLast = (state.Struck & Keys.Backspace) != 0 && !s_typed.Contains('\b', StringComparison.Ordinal);
        state.Text += isLast ? s_typed + '\b' : s_typed;
        s_typed = "";
    }

    private static string ReadClipboard() => X11.Display != 0 ? X11Clipboard.Read() : Raylib.GetClipboardText_();

    private static void TakeLetters()
    {
        while (Raylib.GetCharPressed() is var codePoint and not 0)
        {
            // Half a surrogate pair is none.
            s_typed += Rune.TryCreate(codePoint, out Rune letter) ? letter.ToString() : "";
        }
    }

    /// <summary>Or was, until this frame.</summary>
    private static bool IsHeld(KeyboardKey[] keys) =>
        Array.Exists(keys, static key => Raylib.IsKeyDown(key) || Raylib.IsKeyReleased(key));

    private static Keys KeyOf(KeyboardKey physical) => Array.Find(s_keys, entry => entry.Physical == physical).Key;
}
