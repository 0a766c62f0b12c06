using HarfBuzzSharp;
using SkiaSharp;

namespace Longball.Engine;

/// <summary>How much a typeface's designer moved pairs of letters together or apart: "AV", "To", "P."</summary>
internal sealed class Kerning(SKTypeface typeface)
{
    private static readonly Feature[] s_noLigatures = [Feature.Parse("-liga"), Feature.Parse("-clig"), Feature.Parse("-calt")];

    private readonly Dictionary<(int Left, int Right), float> _pairs = [];

    private HarfBuzzSharp.Font Shaper => field ??= new(new HarfBuzzSharp.Face((_, tag) => Table(tag)));

    /// <summary>The amount to add to the left letter's advance, as a share of the font size.</summary>
    public float Between(int left, int right)
    {
        if (!_pairs.TryGetValue((left, right), out float share))
        {
            share = Measure(left, right);
            _pairs[(left, right)] = share;
        }

        return share;
    }

    private float Measure(int left, int right)
    {
        using var pair = new HarfBuzzSharp.Buffer();
        pair.AddCodepoints([left, right]);
        pair.GuessSegmentProperties();
        Shaper.Shape(pair, s_noLigatures);
        if (pair.Length != 2)
        {
            return 0;
        }

        int alone = Shaper.GetHorizontalGlyphAdvance(pair.GlyphInfos[0].Codepoint);
        return (float)(pair.GlyphPositions[0].XAdvance - alone) / typeface.UnitsPerEm;
    }

    private unsafe Blob Table(Tag tag)
    {
        byte[] bytes = typeface.TryGetTableData(tag, out byte[]? table) ? table : [];
        fixed (byte* first = bytes)
        {
            return new Blob((nint)first, bytes.Length, MemoryMode.Duplicate);
        }
    }
}
