/*
 * Paints the trees of a park, and the clouds and noise that all parks share. Trees picks one
 * drawing method by the sheet's word and plants it at scattered places; each such method draws
 * upwards from a foot at the origin, so its heights are negative y. Corn takes its own path
 * through DrawCornField. Clouds and Noise are made on first use and then kept, while Trees paints
 * a new texture at each call. Fixed seeds make the results repeatable.
 */
using SkiaSharp;

namespace Longball.Game.Scene;

public sealed partial class ParkPictures
{
    /// <summary>How many groves the picture of trees shows side by side.</summary>
    public const int Groves = 4;

    private static readonly Color s_trunk = Color.Hex(0x4A3524);

    /// <summary>Tiling noise, each channel at its own scale: red has the finest, then green, alpha and blue.</summary>
    public static Texture Noise => field ??= MakeNoise();

    public static Texture[] Clouds => field ??= [MakeCloud(1), MakeCloud(2)];

    /// <summary>
    /// Paints <see cref="Groves"/> groves of the park's trees, each twice as wide as high. No tree crosses the edge of its grove,
    /// so a quad that shows whole groves cuts no tree. Corn has no groves: it covers the whole picture, which tiles.
    /// </summary>
    public Texture Trees() => Pen.Paint(256 * Groves, 128, repeats: true, draw: pen =>
    {
        const int Width = 256;
        const int Count = 10;
        // The default greens serve only a sheet without a "trees" line; a line that is there
        // supplies the colours itself.
        Color[] greens = sheet.Find("trees")?.Colors ?? [Color.Hex(0x2F5E36), Color.Hex(0x3C7240), Color.Hex(0x284F33)];
        if (sheet.Word("trees") == "corn")
        {
            DrawCornField(pen, greens, Width * Groves);
            return;
        }

        (Action<Pen, Color, float, Random> Draw, float Reach) tree = sheet.Word("trees") switch
        {
            "pine" => (DrawPine, 29),
            "palm" => (DrawPalm, 51),
            "cactus" => (DrawCactus, 18),
            _ => (DrawBroadleaf, 48),
        };
        var chance = new Random(8);
        for (int i = 0; i < Count * Groves; i++)
        {
            (int grove, int place) = Math.DivRem(i, Count);
            // Gives each tree of a grove its own tenth of the width, with a random place inside
            // it. As 7 and 10 share no factor, the places run 0, 7, 4, 1, 8, 5, 2, 9, 6, 3, so
            // trees painted one after the other stand well apart.
            float across = (place * 7 % Count + chance.NextSingle()) / Count;
            // Reach is the most a tree of this kind extends to one side, and must grow if its
            // drawing gets wider. A broadleaf of the greatest height, 95, reaches (0.3 + 0.2) * 95
            // = 47.5, hence 48.
            float x = Width * grove + float.Lerp(tree.Reach, Width - tree.Reach, across);
            float height = 50 + 45 * chance.NextSingle();
            // Each tree has its own generator, so a kind that draws more random numbers does not
            // move the trees after it.
            pen.At(x, 128, 1, () => tree.Draw(pen, greens[i % greens.Length], height, new Random(i)));
        }
    });

    private static void DrawBroadleaf(Pen pen, Color green, float height, Random chance)
    {
        pen.Box(s_trunk, -3, -0.4f * height, 6, 0.4f * height);
        for (int i = 0; i < 7; i++)
        {
            Vector2 place = new Vector2((chance.NextSingle() - 0.5f) * 0.6f, -0.35f - 0.5f * chance.NextSingle()) * height;
            // Later discs are lighter and lie in front, which gives the crown depth.
            pen.Disc(green * (1 + 0.05f * i), place.X, place.Y, 0.2f * height);
        }
    }

    /// <summary>
    /// Takes a generator only to fit the signature that Trees calls. The top tier ends at 1.08 of
    /// the raised height, so the tallest pine needs 1.08 * 1.2 * 95 = 123 of the 128 pixels.
    /// </summary>
    private static void DrawPine(Pen pen, Color green, float height, Random chance)
    {
        height *= 1.2f;
        pen.Box(s_trunk, -2, -0.2f * height, 4, 0.2f * height);
        for (int i = 0; i < 4; i++)
        {
            float foot = -(0.12f + 0.2f * i) * height;
            float half = (0.24f - 0.045f * i) * height;
            pen.Polygon(green * (1 + 0.06f * i), new(-half, foot), new(half, foot), new(0, foot - 0.36f * height));
        }
    }

    private static void DrawPalm(Pen pen, Color green, float height, Random chance)
    {
        height *= 1.25f;
        Vector2 crown = new(chance.Next(-12, 13), -0.84f * height);
        pen.Line(Color.Hex(0x8A6A44), 5, Vector2.Zero, crown * new Vector2(0.25f, 0.5f), crown);
        for (int i = 0; i < 9; i++)
        {
            // Fans nine leaves from -1.92 to 1.92 radians around straight up, so the outermost
            // already point below the crown. The tip is then lowered by a tenth of the height to
            // make the leaf droop.
            Vector2 leaf = new Vector2(MathF.Sin((i - 4) * 0.48f), -0.7f * MathF.Cos((i - 4) * 0.48f)) * 0.3f * height;
            pen.Line(green * (1 + 0.08f * (i % 2)), 5, crown, crown + leaf * 0.6f, crown + leaf + new Vector2(0, 0.1f * height));
        }
    }

    private static void DrawCactus(Pen pen, Color green, float height, Random chance)
    {
        // About half of the plants are low domes of a fixed size, which ignore the height.
        if (chance.Next(2) == 0)
        {
            pen.Dome(green * 1.1f, 0, 0, 15, 13);
            return;
        }

        height *= 0.7f;
        pen.Line(green, 9, Vector2.Zero, new(0, -height));
        pen.Line(green, 7, new(0, -0.4f * height), new(-13, -0.42f * height), new(-13, -0.7f * height));
        pen.Line(green, 7, new(0, -0.55f * height), new(13, -0.57f * height), new(13, -0.85f * height));
    }

    /// <summary>Draws rows of corn, darker and taller towards the back. The picture tiles sideways.</summary>
    private static void DrawCornField(Pen pen, Color[] greens, int width)
    {
        const int Rows = 3;
        const int Gap = 16;
        var chance = new Random(8);
        // A dark base closes the gaps between the stalks, which would otherwise be see-through.
        pen.Box(greens[^1] * 0.7f, 0, 66, width, 62);
        for (int i = 0; i < Rows * width / Gap; i++)
        {
            (int row, int place) = Math.DivRem(i, width / Gap);
            // Shifts each row by a third of the gap, so stalks do not line up behind each other.
            float x = (place + (float)row / Rows + 0.3f * chance.NextSingle()) * Gap;
            float height = 104 - 14 * row + chance.Next(-7, 8);
            Color green = greens[chance.Next(greens.Length)] * (0.8f + 0.15f * row);
            // Repeats each plant one picture width to either side, so leaves cut off at one edge
            // come back at the other. A plant at x = 2 reaches to -11, and its copy at 1026 paints
            // that part at 1013. Colour and height are rolled before the loop to keep the copies
            // alike.
            foreach (int turn in (ReadOnlySpan<int>)[-width, 0, width])
            {
                pen.At(x + turn, 128, 1, () => DrawCorn(pen, green, height));
            }
        }
    }

    private static void DrawCorn(Pen pen, Color green, float height)
    {
        Color tassel = Color.Hex(0xE2C878);
        pen.Line(tassel, 2, new(-5, -height - 9), new(0, -height), new(5, -height - 8));
        pen.Line(tassel, 2, new(0, -height), new(0, -height - 13));
        pen.Line(green * 0.9f, 3, Vector2.Zero, new(0, -height));
        for (float y = 14; y < height; y += 17)
        {
            pen.Line(green, 4, new(-13, -y - 4), new(-8, -y - 11), new(0, -y), new(8, -y - 14), new(13, -y - 8));
        }

        pen.Oval(Color.Hex(0xE8C25A), 3, -0.6f * height, 3, 7);
    }

    private static Texture MakeCloud(int seed) => Pen.Paint(512, 256, pen =>
    {
        const int PuffsInRow = 17;
        var chance = new Random(seed);
        List<Vector3> puffs = [];
        for (int i = 0; i < 2 * PuffsInRow; i++)
        {
            bool upper = i >= PuffsInRow;
            float along = (i % PuffsInRow + 0.5f) / PuffsInRow;
            // Rises from near 0 at the ends to 1 in the middle, so the cloud is thick there and
            // tapers to both sides.
            float swell = MathF.Sin(MathF.PI * along);
            float radius = (upper ? 10 : 14) + (upper ? 34 : 40) * swell * (0.55f + 0.55f * chance.NextSingle());
            float y = 190 - 0.72f * radius - (upper ? 70 * swell * chance.NextSingle() : 0);
            puffs.Add(new Vector3(56 + 400 * along + chance.Next(-10, 11), y, radius));
        }

        pen.Blurred(3, () =>
        {
            puffs.ForEach(puff => pen.Disc(Color.Hex(0xC3D6EA), puff.X, puff.Y + 6, puff.Z));
            // Runs after all the shaded discs are down; in a single pass, the shade of one puff
            // would stain the white of the one before.
            puffs.ForEach(puff => pen.Disc(Color.White, puff.X - 5, puff.Y - 7, 0.84f * puff.Z));
        });
        // DstIn keeps the painted colours and scales their alpha by the gradient's, so the puffs
        // fade out between 164 and 196 and the cloud gets a flat base.
        pen.Gradient(Color.White, Color.Clear, 164, 196, SKBlendMode.DstIn);
    });

    private static Texture MakeNoise()
    {
        const int Size = 256;
        var chance = new Random(1);
        Func<int, int, float> Layer(int cells)
        {
            float[] values = [.. Enumerable.Range(0, cells * cells).Select(_ => chance.NextSingle())];
            // Wraps at the last cell, which makes the noise tile. With 24 cells, x = 255 falls in
            // column 23, and its right neighbour, 24, reads column 0.
            float At(int x, int y) => values[y % cells * cells + x % cells];
            return (x, y) =>
            {
                (int column, int across) = Math.DivRem(x * cells, Size);
                (int row, int down) = Math.DivRem(y * cells, Size);
                float t = Maths.SmoothStep((float)across / Size);
                float upper = float.Lerp(At(column, row), At(column + 1, row), t);
                return float.Lerp(
                    upper, float.Lerp(At(column, row + 1), At(column + 1, row + 1), t), Maths.SmoothStep((float)down / Size));
            };
        }

        // Neighbouring pairs feed red, green, blue and alpha in turn. The list is filled here,
        // before the parallel loop, so the one generator is used in a fixed order by one thread
        // and the loop only reads.
        Func<int, int, float>[] layers = [.. new[] { 128, 64, 96, 24, 5, 11, 32, 16 }.Select(Layer)];
        var noise = new Texture(Size, Size) { Repeats = true, Mipmaps = true };
        Parallel.For(0, noise.Pixels.Length / Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                // Blends a pair of layers, with the share going to the first: red is 0.6 of the
                // 128-cell layer and 0.4 of the 64-cell one.
                float Mix(int first, float share) => float.Lerp(layers[first + 1](x, y), layers[first](x, y), share);
                noise[x, y] = new Color(Mix(0, 0.6f), Mix(2, 0.55f), Mix(4, 0.65f), Mix(6, 0.5f));
            }
        });
        return noise;
    }
}
