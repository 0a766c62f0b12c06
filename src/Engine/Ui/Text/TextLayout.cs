using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Longball.Engine;

/// <summary>Everything that decides where the letters of a text stand. A side of the room that is 0 sets no limit.</summary>
internal readonly record struct TextShape(
    string Value, bool RichText, Face Face, string Language, float FontSize, float LetterSpacing, float LineSpacing,
    bool Wrap, float Shrink, Vector2 Room);

/// <summary>A letter with the colour and size its tags gave it.</summary>
internal readonly record struct Letter(int Code, Glyph Glyph, float Size, Color? Color);

/// <summary>Letters from <c>Start</c> up to, not including, <c>End</c>.</summary>
internal readonly record struct TextLine(int Start, int End, float Width);

/// <summary>Reads a text's tags, breaks it into lines, shrinks it and finally cuts it until it fits its room.</summary>
internal sealed class TextLayout
{
    private const float Tolerance = 0.5f;
    private const string NeverFirst = "、。，．！？：；）」』】・ー々ゃゅょっャュョッ…,.!?:;)%";
    private const string NeverLast = "（「『【(";

    private readonly List<Letter> letters = [];
    private readonly List<TextLine> lines = [];
    private readonly Stack<Color?> outerColors = [];
    private readonly Stack<float> outerSizes = [];
    private TextShape shape;

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>1, or less when the text had to shrink.</summary>
    public float Scale { get; private set; }

    public float LineHeight => shape.FontSize * Scale * shape.LineSpacing;

    public Vector2 Size { get; private set; }

    public float Advance(in Letter letter) => (letter.Glyph.Advance * letter.Size + shape.LetterSpacing) * Scale;

    /// <summary>Costs nothing when the shape is the one it had.</summary>
    public TextLayout Set(in TextShape wanted)
    {
        if (shape == wanted)
        {
            return this;
        }

        shape = wanted;
        ReadLetters();
        Scale = 1;
        BreakLines();
        for (float size = shape.FontSize - 1; !Fits() && size >= MathF.Max(1, shape.FontSize * shape.Shrink); size--)
        {
            Scale = size / shape.FontSize;
            BreakLines();
        }

        if (lines.Count == 1 && IsTooWide(Size.X))
        {
            CutWithDots();
        }

        return this;
    }

    private static bool IsIdeographic(int code) => code is (>= 0x2E80 and <= 0x9FFF) or (>= 0xFF00 and <= 0xFFEF);

    private static bool MayBreakBetween(int before, int after)
    {
        return before is ' ' or '-'
            || ((IsIdeographic(before) || IsIdeographic(after))
                && !NeverFirst.Contains((char)after, StringComparison.Ordinal)
                && !NeverLast.Contains((char)before, StringComparison.Ordinal));
    }

    private bool IsTooWide(float width) => shape.Room.X > 0 && width > shape.Room.X + Tolerance;

    private bool Fits()
    {
        float inkHeight = Size.Y - LineHeight + shape.FontSize * Scale;
        return !IsTooWide(Size.X) && (lines.Count == 1 || shape.Room.Y <= 0 || inkHeight <= shape.Room.Y + Tolerance);
    }

    private void ReadLetters()
    {
        letters.Clear();
        outerColors.Clear();
        outerSizes.Clear();
        Color? color = null;
        float size = shape.FontSize;
        for (ReadOnlySpan<char> rest = shape.Value; !rest.IsEmpty;)
        {
            if (shape.RichText && rest[0] == '<' && rest.IndexOf('>') is > 0 and int end && ReadTag(rest[1..end], ref color, ref size))
            {
                rest = rest[(end + 1)..];
                continue;
            }

            Rune.DecodeFromUtf16(rest, out Rune rune, out int length);
            rest = rest[length..];
            if (rune.Value != '\r')
            {
                letters.Add(new Letter(rune.Value, Fonts.Find(shape.Face, Rune.IsControl(rune) ? ' ' : rune.Value), size, color));
            }
        }
    }

    private bool ReadTag(ReadOnlySpan<char> tag, ref Color? color, ref float size)
    {
        if (tag.StartsWith("color=") && Color.TryParse(tag["color=".Length..].ToString(), out Color tagColor))
        {
            outerColors.Push(color);
            color = tagColor;
            return true;
        }

        if (tag.StartsWith("size=") && float.TryParse(tag["size=".Length..], CultureInfo.InvariantCulture, out float tagSize))
        {
            outerSizes.Push(size);
            size = tagSize;
            return true;
        }

        if (tag is "/color" && outerColors.Count > 0)
        {
            color = outerColors.Pop();
            return true;
        }

        if (tag is "/size" && outerSizes.Count > 0)
        {
            size = outerSizes.Pop();
            return true;
        }

        return false;
    }

    private void BreakLines()
    {
        lines.Clear();
        Size = Vector2.Zero;
        int start = 0;
        int lastBreak = 0;
        float width = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            int code = letters[i].Code;
            if (code == '\n')
            {
                AddLine(start, i);
                (start, width) = (i + 1, 0);
                continue;
            }

            if (i > start && MayBreakBetween(letters[i - 1].Code, code))
            {
                lastBreak = i;
            }

            width += Advance(letters[i]);
            if (shape.Wrap && i > start && code != ' ' && IsTooWide(width))
            {
                int next = lastBreak > start ? lastBreak : i;
                AddLine(start, letters[next - 1].Code == ' ' ? next - 1 : next);
                (start, width) = (next, Measure(next, i + 1));
            }
        }

        AddLine(start, letters.Count);
    }

    private void AddLine(int start, int end)
    {
        lines.Add(new TextLine(start, end, Measure(start, end)));
        Size = new Vector2(MathF.Max(Size.X, lines[^1].Width), lines.Count * LineHeight);
    }

    private float Measure(int start, int end)
    {
        float width = 0;
        foreach (ref readonly Letter letter in Letters[start..end])
        {
            width += Advance(letter);
        }

        return width;
    }

    private void CutWithDots()
    {
        const int Dots = 3;
        Letter dot = letters[^1] with { Code = '.', Glyph = Fonts.Find(shape.Face, '.') };
        float width = Size.X + Dots * Advance(dot);
        while (letters.Count > 1 && IsTooWide(width))
        {
            width -= Advance(letters[^1]);
            letters.RemoveAt(letters.Count - 1);
        }

        letters.AddRange(Enumerable.Repeat(dot, Dots));
        BreakLines();
    }
}
