/*
 * Draws a park's spectators as small figures on one texture, from a fixed seed, so the same
 * palette gives the same people again. Crowd rolls a Fan for each seat and hands it to DrawFan
 * twice, once sitting and once cheering. DrawFan paints from back to front around an origin at the
 * seat, with negative y upwards, and leaves the arms to DrawArm.
 */
namespace Longball.Game.Scene;

public sealed partial class ParkPictures
{
    internal static readonly uint[] Skins = [0xF3CDA8, 0xE6B48A, 0xC98F63, 0x9A6542, 0x6E4630, 0xF7D9BD];

    private static readonly uint[] s_hairs = [0x2A1D18, 0x4A2F20, 0x191512, 0x8A5A2C, 0xC89A55, 0x6B6B70];

    /// <summary>Eight rows of sixteen seats with fans in most of them, and to their right the same fans cheering.</summary>
    public Texture Crowd() => Pen.Paint(2048, 1024, pen =>
    {
        const float EmptySeats = 0.07f;
        var chance = new Random(2);
        Color home = m_Colors.Navy * 1.2f;
        Color[] shirts =
        [
            m_Colors.Accent, m_Colors.Accent, m_Colors.Accent, m_Colors.Accent, m_Colors.Cream, m_Colors.Cream, m_Colors.Cream,
            home, home, m_Colors.Gold, m_Colors.Teal,
            Color.Hex(0x7FA9CF), Color.Hex(0x5A5F6B), Color.Hex(0xC9CDD3), Color.Hex(0xD97FA0), Color.Hex(0x3F7D4A),
        ];
        T Pick<T>(T[] choices) => choices[chance.Next(choices.Length)];
        for (int cell = 0; cell < 16 * 8; cell++)
        {
            (int row, int seat) = Math.DivRem(cell, 16);
            // Of 100 fans, about 55 wear no cap, 27 a navy one (0.45 * 0.6) and 18 one picked from
            // the shirt colours.
            Color? cap = chance.NextSingle() > 0.45f ? null : chance.NextSingle() < 0.6f ? home : Pick(shirts);
            var fan = new Fan(
                Color.Hex(Pick(Skins)), Color.Hex(Pick(s_hairs)), Pick(shirts), cap, chance.Next(4), chance.Next(2) == 0);
            float x = 64 * seat + 29 + (37 * seat + 11 * row) % 7;
            float size = 0.92f + 0.14f * chance.NextSingle();
            // Tested after the fan's random numbers are drawn, so another share of empty seats
            // leaves the other fans unchanged.
            if (chance.NextSingle() > EmptySeats)
            {
                pen.At(x, 128 * row + 119, size, () => DrawFan(pen, fan, cheering: false));
                // Both poses share the offset and size, so a fan keeps its place when the pose
                // changes. The largest fan, at 1.06, holds its sign up to 112 * 1.06 = 118.7, just
                // within the 119 pixels above its origin.
                pen.At(x + 1024, 128 * row + 119, size, () => DrawFan(pen, fan, cheering: true));
            }
        }
    });

    private static void DrawArm(Pen pen, Fan fan, int side, bool cheering)
    {
        const float Width = 9.5f;
        if (cheering)
        {
            // Style 2 lifts one hand less. Style 0 brings both hands inwards, to where the sign is
            // held.
            float hand = side > 0 && fan.Style == 2 ? -70 : -92 - side;
            pen.Line(fan.Skin, Width, new(18 * side, -52), new((fan.Style == 0 ? 16 : 23) * side, hand));
            pen.Line(fan.Shirt, 12, new(17 * side, -54), new(19 * side, -64));
            return;
        }

        pen.Line(fan.Shirt * 0.72f, Width, new(19 * side, -50), new(20 * side, -26));
    }

    private void DrawFan(Pen pen, Fan fan, bool cheering)
    {
        pen.Box(Color.Hex(0x2B3346), -17, -24, 34, 30, 8);
        // The shift lasts for the rest of the figure, so only the seat, painted before it, stays
        // put while the fan rises.
        pen.Canvas.Translate(0, cheering ? -6 : 0);
        DrawArm(pen, fan, -1, cheering);
        DrawArm(pen, fan, 1, cheering);
        pen.Box(fan.Shirt, -20, -62, 40, 52, 13);
        pen.Box((fan.Shirt * 0.72f) with { A = 0.47f }, -20, -34, 40, 24, 6);
        if (fan.Style == 3)
        {
            pen.Box(m_Colors.Cream with { A = 0.75f }, -5, -58, 10, 34);
        }

        pen.Box(fan.Skin, -5, -70, 10, 11);
        if (fan.LongHair)
        {
            pen.Oval(fan.Hair, 0, -76, 15.5f, 18);
        }

        pen.Oval(fan.Skin, 0, -78, 12.5f, 14.5f);
        pen.Dome(fan.Cap ?? fan.Hair, 0, -84, 14, 13);
        if (fan.Cap is { } cap)
        {
            pen.Box(cap * 0.6f, -13, -86, 26, 4.5f);
        }

        if (cheering && fan.Style == 0 && fan.LongHair)
        {
            pen.Box(m_Colors.Cream, -26, -106, 52, 18, 3);
            pen.Box(m_Colors.Accent, -20, -100, 40, 5);
        }
    }

    private sealed record Fan(Color Skin, Color Hair, Color Shirt, Color? Cap, int Style, bool LongHair);
}
