/*
 * Draws text as thick pen strokes from a table of letter shapes, without a font. Write adds up the
 * letters' widths, derives the size of one grid unit from them, and calls Strokes inside a frame
 * scaled by that unit. Measuring and drawing both use Advance; if they differed, lines would no
 * longer be centred. A character missing from the table leaves a gap of its width.
 */
using SkiaSharp;

namespace Longball.Game.Scene;

/// <summary>The parks' own block letters: strokes on a grid 4 wide and 6 high.</summary>
public static class Lettering
{
    // Each point is a digit for x and a number for y, measured from the top left. A bar starts a new stroke.
    private static readonly Dictionary<char, string> s_strokes = new()
    {
        ['!'] = "00 04|05.6 06",
        ['\''] = "00 01",
        ['+'] = "03 43|21 25",
        ['-'] = "03 33",
        ['.'] = "05 06",
        ['/'] = "06 40",
        ['0'] = "10 30 41 45 36 16 05 01 10 20",
        ['1'] = "01 20 26|06 46",
        ['2'] = "01 10 30 41 42 06 46",
        ['3'] = "01 10 30 41 42 33 13|33 44 45 36 16 05",
        ['4'] = "36 30 04 44",
        ['5'] = "40 00 03 33 44 45 36 06",
        ['6'] = "41 30 10 01 05 16 36 45 44 33 03",
        ['7'] = "00 40 41 16",
        ['8'] = "13 02 01 10 30 41 42 33 13 04 05 16 36 45 44 33",
        ['9'] = "05 16 36 45 41 30 10 01 02 13 43",
        [':'] = "02 02.8|04 04.8",
        ['A'] = "06 01 10 30 41 46|04 44",
        ['B'] = "03 33 42 41 30 00 06 36 45 44 33",
        ['C'] = "41 30 10 01 05 16 36 45",
        ['D'] = "00 06 26 44 42 20 00 01",
        ['E'] = "40 00 06 46|03 33",
        ['F'] = "40 00 06|03 33",
        ['G'] = "41 30 10 01 05 16 36 45 43 23",
        ['H'] = "00 06|40 46|03 43",
        ['I'] = "00 06",
        ['J'] = "40 45 36 16 05 04",
        ['K'] = "00 06|40 03 46",
        ['L'] = "00 06 46",
        ['M'] = "06 00 23 40 46",
        ['N'] = "06 00 46 40",
        ['O'] = "10 30 41 45 36 16 05 01 10 20",
        ['P'] = "06 00 30 41 42 33 03",
        ['Q'] = "10 30 41 45 36 16 05 01 10 20|24 46",
        ['R'] = "06 00 30 41 42 33 03|23 46",
        ['S'] = "41 30 10 01 02 13 33 44 45 36 16 05",
        ['T'] = "00 40|20 26",
        ['U'] = "00 05 16 36 45 40",
        ['V'] = "00 26 40",
        ['W'] = "00 06 23 46 40",
        ['X'] = "00 46|40 06",
        ['Y'] = "00 23 40|23 26",
        ['Z'] = "00 40 06 46",
        ['k'] = "00 06|41 04 46",
        ['x'] = "02 46|42 06",
    };

    /// <summary>
    /// Writes a line centred on <paramref name="x"/>, made smaller if it would be wider than <paramref name="room"/>.
    /// </summary>
    public static void Write(
        this Pen pen, string text, float x, float y, float height, Color color, Color? edge = null,
        float weight = 1.3f, float room = 4096)
    {
        // Takes off the space after the last letter but keeps 0.2 on either side. "A" gives 5.8 -
        // 1.4 = 4.4, and the 0.2 subtracted below puts its 4 columns exactly around x.
        float units = text.Sum(Advance) - 1.4f;
        // 7.3 is the 6 rows plus the default weight of 1.3, as strokes stick out by half their
        // weight. A height of 73 gives a unit of 10; for "A" in a room of 22 it drops to 5.
        float unit = Math.Min(height / 7.3f, room / units);
        // y is the top of the line. The letters are centred within height, so a line shrunk to fit
        // its room stays in the middle.
        pen.At(x - (units / 2 - 0.2f) * unit, y + height / 2 - 3 * unit, unit, () =>
        {
            if (edge is { } rim)
            {
                // Drawn first for the whole text, so that no letter's rim covers its neighbour. It
                // shows 0.5 units on each side.
                Strokes(pen, text, rim, weight + 1);
            }

            Strokes(pen, text, color, weight);
        });
    }

    private static float Advance(char letter) => letter switch
    {
        ' ' => 2.4f,
        'I' or '.' or '!' or ':' or '\'' => 1.9f,
        _ => 5.8f,
    };

    private static void Strokes(Pen pen, string text, Color color, float weight)
    {
        float left = 0;
        foreach (char letter in text)
        {
            foreach (string stroke in s_strokes.GetValueOrDefault(letter, "").Split('|', StringSplitOptions.RemoveEmptyEntries))
            {
                // The first character is x and the rest is y, so "05.6" means (0, 5.6). For a
                // second letter, at left = 5.8, "41" becomes (9.8, 1).
                Vector2[] points =
                    [.. stroke.Split(' ').Select(point => new Vector2(left + point[0] - '0', Fmt.Floats(point[1..])[0]))];
                pen.Stroke(color, weight, SKStrokeCap.Square, points);
            }

            left += Advance(letter);
        }
    }
}
