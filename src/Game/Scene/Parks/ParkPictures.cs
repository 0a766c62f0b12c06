/*
 * Paints signs, walls, seats and buildings at fixed pixel positions, with colours from the sheet,
 * day or night from the mood and wall distances from the plan. Each public method that returns a
 * texture paints a new one at each call, and fixed seeds make its random details repeatable. Glow
 * is written into alpha in two ways: Shining clears it after painting, while Facade and Windows
 * paint see-through colours that replace what lies below. DrawEmblem and Chevron are shared by
 * several pictures.
 */
using SkiaSharp;

namespace Longball.Game.Scene;

/// <summary>
/// The textures of a park, painted in its colours. On stands, signs and buildings, a texel glows more the lower its alpha is.
/// </summary>
public sealed partial class ParkPictures(ParkSheet sheet, ParkMood mood, ParkPlan plan)
{
    /// <summary>The sectors whose wall shows its distance, in the order of <see cref="Marks"/>.</summary>
    public static readonly int[] MarkedSectors = [-10, -5, -1, 1, 5, 10];

    private readonly Palette m_Colors = sheet.Palette;

    /// <summary>
    /// Joins the name again, as the sheet splits its lines at spaces. Parts that read as numbers or
    /// colours are not among the words.
    /// </summary>
    private string ParkName => string.Join(' ', sheet["name"].Words);

    /// <summary>A ball with a comet's tail in a ringed disc.</summary>
    public static void DrawEmblem(Pen pen, Palette colors, float x, float y, float radius) => pen.At(x, y, radius / 100, () =>
    {
        pen.Disc(colors.Cream, 0, 0, 100);
        pen.Disc(colors.Navy * 0.8f, 0, 0, 93);
        pen.Disc(colors.Gold, 0, 0, 80);
        pen.Disc(colors.Navy, 0, 0, 76.5f);
        using var inside = new SKRoundRect(new SKRect(-76.5f, -76.5f, 76.5f, 76.5f), 76.5f);
        // A corner radius of half the side makes the clip a circle. It cuts the tails, which start
        // at x = -95, at the edge of the inner disc.
        pen.Canvas.ClipRoundRect(inside, antialias: true);
        Color[] tails = [colors.Accent, colors.Gold, colors.Cream];
        foreach ((int index, Color color) in tails.Index())
        {
            // Offsets the three tails by -19, 0 and 19. The factors in the curve draw them
            // together at the far end, 7.6 apart, where strokes 15.5 wide overlap, and spread them
            // to 19 at the ball. The ball is painted later and hides their ends.
            float o = (index - 1) * 19;
            Vector2 Along(int step) =>
                Maths.Bezier(new(-95, 72 + 0.4f * o, 0), new(-50, 62 + 0.6f * o, 0), new(-10, 30 + o, 0), new(22, o - 10, 0),
                    step / 16f).AsVector2();
            pen.Line(color, 15.5f, [.. Enumerable.Range(0, 17).Select(Along)]);
        }

        pen.Disc(colors.Navy * 0.8f, 26, -20, 40);
        pen.Disc(Color.Hex(0xFFFDF6), 26, -20, 36);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Runs through angles of -0.9 to 0.9 radians. The seam is 9 from the ball's middle at
            // its centre and bends out to 19 at its ends, still within the radius of 36.
            Vector2 Seam(int step) => new(26 + side * (36 - 27 * MathF.Cos(step * 0.15f)), -20 + 34 * MathF.Sin(step * 0.15f));
            pen.Line(Color.Hex(0xD8402E), 3.6f, [.. Enumerable.Range(-6, 13).Select(Seam)]);
        }
    });

    public Texture Emblem() => Shining(Pen.Paint(256, 256, pen =>
    {
        pen.Fill(m_Colors.Cream);
        DrawEmblem(pen, m_Colors, 128, 128, 128);
    }));

    /// <summary>The picture on the big screen while no match shows its own layout there.</summary>
    public Texture Board() => Shining(Pen.Paint(1024, 448, pen =>
    {
        Color dark = m_Colors.Navy * 0.45f;
        pen.Gradient(m_Colors.Navy * 1.2f, m_Colors.Navy * 0.6f, 0, 448);
        for (int i = 0; i < 18; i++)
        {
            Vector2 Rim(float angle) => new Vector2(512, 224) + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * 700;
            // Each ray fills about half of its 0.35 radians. The length of 700 takes it past the
            // corners, which are 559 from the middle.
            pen.Polygon((m_Colors.Navy * 1.9f) with { A = 0.35f }, new(512, 224), Rim(i * MathF.Tau / 18),
                Rim(i * MathF.Tau / 18 + 0.17f));
        }

        pen.Write("HOME RUN DERBY", 512, 22, 44, Color.White, dark);
        pen.Box(m_Colors.Gold, 60, 82, 904, 5);
        pen.Write("LONGBALL", 512, 138, 130, Color.Hex(0xFFF3D0), m_Colors.Accent, 1.45f);
        for (int i = -2; i <= 2; i++)
        {
            // Alternates between radius 21 and 9 over ten corners, starting at the top, which
            // gives a star of five points.
            Vector2 Tip(int corner) =>
                new Vector2(512 + 52 * i, 322) + new Vector2(
                    MathF.Sin(corner * MathF.PI / 5), -MathF.Cos(corner * MathF.PI / 5)) * (corner % 2 == 0 ? 21 : 9);
            pen.Polygon(m_Colors.Gold, [.. Enumerable.Range(0, 10).Select(Tip)]);
        }

        pen.Box(Color.Hex(0x050D22), 0, 368, 1024, 80);
        pen.Write(ParkName, 512, 388, 40, Color.Hex(0x7FF0D0));
    }));

    public Texture Sign() => Shining(Pen.Paint(1024, 128, pen =>
    {
        pen.Fill(Color.Hex(0x0E1E42));
        pen.Write(ParkName, 512, 22, 84, Color.Hex(0xFFE7B0), m_Colors.Accent, room: 960);
    }));

    public Texture Ribbon() => Shining(Pen.Paint(1024, 32, repeats: true, draw: pen =>
    {
        pen.Fill(Color.Hex(0x0A1A3A));
        pen.Write("LONGBALL", 150, 6, 20, Color.Hex(0xFFD36B));
        pen.Write("HOME RUN DERBY", 620, 6, 20, Color.White);
        for (int i = 0; i < 7; i++)
        {
            // At this scale a chevron is 15.6 wide, so steps of 16 set them in a close row.
            Chevron(pen, Color.Hex(0xFF6A4A), 285 + 16 * i, 16, 0.3f);
            Chevron(pen, Color.Hex(0x49D7E0), 865 + 16 * i, 16, 0.3f);
        }
    }));

    /// <summary>The texture for four sectors of the outfield wall.</summary>
    public Texture Banners()
    {
        // A park without a "wall" line, or with another word there, gets the advertising banners.
        Action<Pen> draw = sheet.Word("wall") switch
        {
            "ivy" => DrawIvy,
            "stone" => DrawStones,
            _ => DrawBanners,
        };
        Texture texture = Pen.Paint(2048, 128, draw, repeats: true);
        texture.Anisotropic = true;
        return texture;
    }

    public Texture Marks() => Pen.Paint(192 * MarkedSectors.Length, 128, pen =>
    {
        pen.Fill(m_Colors.Padding * 0.9f);
        foreach ((int index, int sector) in MarkedSectors.Index())
        {
            // A sector spans about 4.5 degrees, as ten of them reach the foul pole at 45. Sectors
            // -1 and 1 both show the distance to dead centre, and 5 shows the one at 22.5 degrees.
            float distance = plan.FenceDistance(Math.Abs(sector) == 1 ? 0 : sector * 4.5f);
            pen.Write($"{GameUtil.InUnit(distance):0}", 96 + 192 * index, 32, 64, Color.Hex(0xD9B945), weight: 1.5f);
        }
    });

    /// <summary>One row of a sector's seats, in greys that the seats' colour tints.</summary>
    public Texture Seats() => Pen.Paint(512, 64, repeats: true, draw: pen =>
    {
        pen.Fill(Color.Hex(0xE9E9EE));
        for (int i = 0; i < 16; i++)
        {
            pen.Box(Color.White, 29 * i + 3, 6, 23, 34, 5);
            pen.Box(Color.Hex(0xB9BCC6), 29 * i + 3, 30, 23, 10);
        }

        // The sixteen seats, 29 pixels each, end at 464. The strip from 466 to 512 holds two equal
        // steps in their place, and is painted last so that this dark band stops at its side.
        pen.Box(Color.Hex(0x6E717C), 0, 42, 466, 22);
        pen.Box(Color.Hex(0xF4F0E6), 466, 0, 46, 64);
        pen.Box(Color.Hex(0x9A988F), 466, 0, 46, 14);
        pen.Box(Color.Hex(0x9A988F), 466, 32, 46, 14);
    });

    public Texture Lamps()
    {
        // Kept as bytes because Shining looks for exactly this colour. Pixels blended at a bulb's
        // rim do not match and keep their alpha, so the housing stays dark.
        Color32 bulb = Color.Hex(0xFFFAEB);
        Texture texture = Pen.Paint(256, 128, repeats: true, draw: pen =>
        {
            pen.Fill(Color.Hex(0x2A3348));
            for (int i = 0; i < 32; i++)
            {
                pen.Disc(Color.Hex(0x8A93A8), 16 + 32 * (i % 8), 16 + 32 * (i / 8), 15);
                pen.Disc(bulb.ToColor(), 16 + 32 * (i % 8), 16 + 32 * (i / 8), 12.5f);
            }
        });
        return Shining(texture, pixel => pixel == bulb);
    }

    /// <summary>One bay of the outer wall, about 6 by 9 metres.</summary>
    public Texture Facade() => Pen.Paint(256, 256, repeats: true, draw: pen =>
    {
        var chance = new Random(3);
        pen.Fill(m_Colors.Brick);
        for (int i = 0; i < 16 * 32; i++)
        {
            Color brick = m_Colors.Brick * (1.05f + 0.07f * chance.NextSingle());
            // Moves every second course by half a brick, and leaves one pixel of the darker ground
            // as mortar. The gap this opens at the left edge is covered by the stone pillar below.
            pen.Box(brick, 16 * (i % 16) + 8 * (i / 16 % 2), 8 * (i / 16), 15, 7);
        }

        pen.Box(m_Colors.Stone, 0, 0, 22, 256);
        pen.Box(m_Colors.Stone, 0, 0, 256, 10);
        pen.Box(m_Colors.Stone, 0, 236, 256, 20);
        // The disc and the box below it form an arch around x = 139, the middle between the
        // pillar's edge at 22 and the bay's end at 256.
        pen.Disc(m_Colors.Stone, 139, 109, 69);
        pen.Box(m_Colors.Stone, 70, 109, 138, 111);
        // From here on, colours overwrite the picture with their alpha. If they were blended, the
        // opaque wall would keep alpha at 1 and the lit glass would not glow.
        pen.Replaces = true;
        Color glass = mood.IsDay ? Color.Hex(0x5F86AC) : Color.Hex(0xFFC46A, 0.27f);
        pen.Disc(glass, 139, 109, 57);
        pen.Box(glass, 82, 109, 114, 105);
        pen.Box(Color.Hex(0x33405A), 136, 50, 6, 166);
        pen.Box(Color.Hex(0x33405A), 80, 120, 118, 6);
    });

    /// <summary>Sixteen storeys of sixteen windows.</summary>
    public Texture Windows() => Pen.Paint(512, 512, repeats: true, draw: pen =>
    {
        var chance = new Random(4);
        pen.Fill(Color.Hex(mood.IsDay ? 0xE9ECF0u : 0x1B2150));
        pen.Replaces = true;
        for (int row = 0; row < 16; row++)
        {
            // Sets the share for a whole storey: about a third of them have most windows lit, the
            // others fewer than a third.
            float litShare = chance.NextSingle() < 0.35f ? 0.75f : 0.3f;
            for (int column = 0; column < 16; column++)
            {
                // One number serves two choices: the lamp's colour at night and the shade of the
                // glass by day.
                float pick = chance.NextSingle();
                uint lamp = pick switch
                {
                    < 0.72f => 0xFFC27A,
                    < 0.88f => 0xFFE9C0,
                    _ => 0xA9D2FF,
                };
                Color lit = Color.Hex(lamp, 0.1f + 0.5f * chance.NextSingle());
                Color unlit = Color.Hex(0x2A3268);
                if (mood.IsDay)
                {
                    unlit = Color.Hex(pick < 0.5f ? 0x5F8FBDu : 0x4A7AAA);
                }

                // Lit panes have an alpha of 0.1 to 0.6, so they glow at different strengths. By
                // day none is lit.
                Color pane = !mood.IsDay && chance.NextSingle() < litShare ? lit : unlit;
                pen.Box(pane, 32 * column + 6, 32 * row + 8, 20, 16);
            }
        }
    });

    private static Texture Shining(Texture texture, Predicate<Color32>? where = null)
    {
        foreach (ref Color32 pixel in texture.Pixels.AsSpan())
        {
            // Without a condition, each pixel is cleared. Only alpha changes, and it changes in
            // the texture passed in, which is also the one returned.
            pixel.A = where?.Invoke(pixel) ?? true ? (byte)0 : pixel.A;
        }

        return texture;
    }

    /// <summary>
    /// Points to the right. The given x is its left edge and y its middle; at scale 1 it is 52 wide
    /// and 68 high.
    /// </summary>
    private static void Chevron(Pen pen, Color color, float x, float y, float scale) =>
        pen.At(x, y, scale, () => pen.Polygon(color, new(0, -34), new(30, 0), new(0, 34), new(22, 34), new(52, 0), new(22, -34)));

    private void DrawBanners(Pen pen)
    {
        pen.Fill(m_Colors.Padding);
        Color[] plates = [m_Colors.Navy, m_Colors.Accent, m_Colors.Cream, m_Colors.Teal];
        // One plate fills one sector of 512 pixels, with a margin of 6, so no plate crosses from
        // one sector to the next.
        foreach ((int index, Color plate) in plates.Index())
        {
            pen.Box(plate, 512 * index + 6, 12, 500, 104, 6);
        }

        DrawEmblem(pen, m_Colors, 62, 64, 40);
        pen.Write("LONGBALL", 300, 36, 56, m_Colors.Cream, m_Colors.Accent);
        pen.Write("GO DEEP!", 768, 36, 56, Color.Hex(0xFFF7E6), m_Colors.Accent * 0.6f);
        pen.Write("SWING BIG", 1280, 36, 56, m_Colors.Navy);
        pen.Box(m_Colors.Accent, 1044, 22, 472, 5);
        pen.Box(m_Colors.Accent, 1044, 101, 472, 5);
        for (int i = 0; i < 9; i++)
        {
            // The last chevron ends at 1560 + 8 * 52 + 52 = 2028, inside the fourth plate, which
            // ends at 2042.
            Chevron(pen, i % 3 == 1 ? m_Colors.Gold : m_Colors.Cream, 1560 + 52 * i, 64, 1);
        }
    }

    private void DrawIvy(Pen pen)
    {
        var chance = new Random(6);
        pen.Fill(m_Colors.Padding);
        for (int i = 0; i < 2600; i++)
        {
            Color leaf = m_Colors.Padding * (0.75f + 0.9f * chance.NextSingle());
            pen.Oval(leaf, chance.Next(2048), chance.Next(128), chance.Next(4, 9), chance.Next(4, 9));
        }
    }

    private void DrawStones(Pen pen)
    {
        var chance = new Random(6);
        pen.Fill(m_Colors.Padding * 0.7f);
        // Odd rows are moved left by half a stone, so a 33rd column is needed to fill them up to
        // the right edge. Stones of 60 by 28 in cells of 64 by 32 let the darker ground show as
        // joints.
        for (int i = 0; i < 33 * 4; i++)
        {
            (int column, int row) = Math.DivRem(i, 4);
            pen.Box(m_Colors.Padding * (1.05f + 0.4f * chance.NextSingle()), 64 * column - 32 * (row % 2) + 2, 32 * row + 2, 60,
                28, 4);
        }
    }
}
