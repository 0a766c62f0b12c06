using System.Runtime.InteropServices;
using System.Text;

namespace Longball.Engine;

/// <summary>
/// Everything that determines a text's layout. A side of <c>Room</c> that is 0 sets no limit. With <c>Even</c>, the text is
/// broken into lines of about equal length.
/// </summary>
internal readonly record struct TextShape(
    string Value, bool RichText, Face Face, string Language, float FontSize, float LetterSpacing, float LineSpacing,
    bool Wrap, bool Even, float Shrink, Vector2 Room);

/// <summary>A letter with the colour and size that its tags set.</summary>
internal readonly record struct Letter(int Code, Glyph Glyph, float Size, Color? Color);

/// <summary>Letters from <c>Start</c> up to, not including, <c>End</c>.</summary>
internal readonly record struct TextLine(int Start, int End, float Width);

/// <summary>Reads a text's tags, breaks it into lines and shrinks it to fit. Cuts a single line that is still too long.</summary>
internal sealed class TextLayout
{
    private const float Tolerance = 0.5f;

    /// <summary>The largest font size that a tag can set. With far larger ones, widths lose precision.</summary>
    private const float LargestSize = 1000;

    /// <summary>A break that leaves a line shorter than this share of the width is used only if there is no later one.</summary>
    private const float LeastFilled = 0.4f;

    private readonly List<Letter> _letters = [];
    private readonly List<TextLine> _lines = [];
    private readonly Stack<Color?> _outerColors = [];
    private readonly Stack<float> _outerSizes = [];
    private TextShape _shape;
    private float _leastFilled;
    private int _harm;

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_letters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>1, or less when the text had to shrink.</summary>
    public float Scale { get; private set; }

    public float LineHeight => _shape.FontSize * Scale * _shape.LineSpacing;

    public Vector2 Size { get; private set; }

    public TextFlaws Flaws { get; private set; }

    public float Advance(in Letter letter) => (letter.Glyph.Advance * letter.Size + _shape.LetterSpacing) * Scale;

    /// <summary>Lays out the text, unless nothing has changed since the last call.</summary>
    public TextLayout Set(in TextShape wanted)
    {
        if (_shape == wanted)
        {
            return this;
        }

        _shape = wanted;
        ReadLetters();
        Scale = 1;
        BreakLines();
        float smallest = MathF.Max(1, _shape.FontSize * _shape.Shrink);
        for (float size = _shape.FontSize - 1; size >= smallest && (!Fits() || Flaws == TextFlaws.SplitWord); size--)
        {
            Scale = size / _shape.FontSize;
            BreakLines();
        }

        if (_lines.Count == 1 && IsTooWide(Size.X))
        {
            CutWithDots();
            Flaws |= TextFlaws.Cut;
        }
        else if (_shape.Even && _lines.Count > 1)
        {
            EvenLines();
        }

        Flaws |= Fits() ? TextFlaws.None : TextFlaws.Spills;
        Flaws |= _letters.Exists(static letter => !letter.Glyph.IsShipped) ? TextFlaws.MissingLetter : TextFlaws.None;

        return this;
    }

    // Asian letters are not kerned, as they keep to a grid, nor are two digits, as a counting number would jitter.
    private static bool AreKerned(int left, int right) =>
        left is > ' ' and < LineBreaks.FirstAsian && right is > ' ' and < LineBreaks.FirstAsian
        && !(LineBreaks.IsDigit(left) && LineBreaks.IsDigit(right));

    private bool IsTooWide(float width) => _shape.Room.X > 0 && width > _shape.Room.X + Tolerance;

    private bool Fits()
    {
        float inkHeight = Size.Y - LineHeight + _shape.FontSize * Scale;
        return !IsTooWide(Size.X) && (_lines.Count == 1 || _shape.Room.Y <= 0 || inkHeight <= _shape.Room.Y + Tolerance);
    }

    private void ReadLetters()
    {
        _letters.Clear();
        _outerColors.Clear();
        _outerSizes.Clear();
        Color? color = null;
        float size = _shape.FontSize;
        for (ReadOnlySpan<char> rest = _shape.Value; !rest.IsEmpty;)
        {
            if (_shape.RichText && rest[0] == '<' && rest.IndexOf('>') is > 0 and int end
                && ReadTag(rest[1..end], ref color, ref size))
            {
                rest = rest[(end + 1)..];
                continue;
            }

            Rune.DecodeFromUtf16(rest, out Rune rune, out int length);
            rest = rest[length..];
            if (rune.Value != '\r')
            {
                Glyph glyph = Fonts.Find(_shape.Face, Rune.IsControl(rune) ? ' ' : rune.Value);
                Append(new Letter(rune.Value, glyph, size, color));
            }
        }
    }

    private void Append(Letter letter)
    {
        if (_letters is [.., var last] && last.Glyph.Font == letter.Glyph.Font && AreKerned(last.Code, letter.Code))
        {
            float advance = last.Glyph.Advance + last.Glyph.Font.Kerning.Between(last.Code, letter.Code);
            _letters[^1] = last with { Glyph = last.Glyph with { Advance = advance } };
        }

        _letters.Add(letter);
    }

    private bool ReadTag(ReadOnlySpan<char> tag, ref Color? color, ref float size)
    {
        if (tag.StartsWith("color=") && ColorNames.TryParse(tag["color=".Length..], out Color tagColor))
        {
            _outerColors.Push(color);
            color = tagColor;
            return true;
        }

        if (tag.StartsWith("size=") && float.TryParse(tag["size=".Length..], Fmt.Culture, out float tagSize)
            && tagSize is >= 0 and <= LargestSize)
        {
            _outerSizes.Push(size);
            size = tagSize;
            return true;
        }

        if (tag is "/color" && _outerColors.Count > 0)
        {
            color = _outerColors.Pop();
            return true;
        }

        if (tag is "/size" && _outerSizes.Count > 0)
        {
            size = _outerSizes.Pop();
            return true;
        }

        return false;
    }

    /// <summary>Makes the lines about equally long: narrows the text until it would need another line or a worse break.</summary>
    private void EvenLines()
    {
        const float Step = 4;
        (int count, int harm, TextFlaws flaws) = (_lines.Count, _harm, Flaws);
        float tooNarrow = Size.X / 2;
        float enough = _shape.Room.X;
        while (enough - tooNarrow > Step)
        {
            float width = (tooNarrow + enough) / 2;
            BreakLines(width);
            bool asGood = _lines.Count == count && _harm <= harm && Flaws == flaws;
            (tooNarrow, enough) = asGood ? (tooNarrow, width) : (width, enough);
        }

        BreakLines(enough);
    }

    /// <summary>Prefers line breaks between phrases or words, if the text still fits that way.</summary>
    private void BreakLines()
    {
        _leastFilled = LeastFilled;
        BreakLines(_shape.Room.X);
        if (!Fits())
        {
            _leastFilled = 1;
            BreakLines(_shape.Room.X);
        }
    }

    private void BreakLines(float room)
    {
        _lines.Clear();
        _harm = 0;
        Flaws = TextFlaws.None;
        Size = Vector2.Zero;
        int start = 0;
        Span<int> lastBreaks = stackalloc int[(int)LineBreak.Good + 1];     // the last break of each kind; [0]: of any kind
        lastBreaks.Clear();
        float width = 0;
        for (int i = 0; i < _letters.Count; i++)
        {
            int code = _letters[i].Code;
            if (code == '\n')
            {
                AddLine(start, i);
                start = i + 1;
                width = 0;
                continue;
            }

            if (_shape.Wrap && i > start && BreakAt(i) is not LineBreak.Forbidden and var harm)
            {
                lastBreaks[0] = i;
                lastBreaks[(int)harm] = width >= room * _leastFilled ? i : lastBreaks[(int)harm];
            }

            width += Advance(_letters[i]);
            if (_shape.Wrap && i > start && code != ' ' && room > 0 && width > room + Tolerance)
            {
                int next = BestBreak(lastBreaks, start) ?? i;
                LineBreak chosen = BreakAt(next);
                Flaws |= chosen == LineBreak.Forbidden ? TextFlaws.SplitWord : TextFlaws.None;
                _harm += LineBreak.Good - chosen;
                AddLine(start, _letters[next - 1].Code == ' ' ? next - 1 : next);
                start = next;
                width = Measure(next, i + 1);
            }
        }

        AddLine(start, _letters.Count);
    }

    private static int? BestBreak(ReadOnlySpan<int> lastBreaks, int start)
    {
        int best = lastBreaks.Length - 1;
        while (best >= 0 && lastBreaks[best] <= start)
        {
            best--;
        }

        return best < 0 ? null : lastBreaks[best];
    }

    private LineBreak BreakAt(int place) =>
        LineBreaks.Between(Letters[..place], Letters[place..], _shape.Language.StartsWith("cn", StringComparison.Ordinal));

    private void AddLine(int start, int end)
    {
        _lines.Add(new TextLine(start, end, Measure(start, end)));
        Size = new Vector2(MathF.Max(Size.X, _lines[^1].Width), _lines.Count * LineHeight);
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
        Letter dot = _letters[^1] with { Code = '.', Glyph = Fonts.Find(_shape.Face, '.') };
        float width = Size.X + Dots * Advance(dot);
        while (_letters.Count > 1 && IsTooWide(width))
        {
            width -= Advance(_letters[^1]);
            _letters.RemoveAt(_letters.Count - 1);
        }

        _letters.AddRange(Enumerable.Repeat(dot, Dots));
        BreakLines();
    }
}
