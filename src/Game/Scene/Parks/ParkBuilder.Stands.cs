/*
 * Builds the ring of sectors round the field: walls, seats with fans, decks, roofs, tree banks and
 * the batter's eye. AddSector adds the field wall and then one of three backgrounds:
 * AddBattersEye, AddBank or AddStand, which goes on to AddDeck and AddRoof where the sector has
 * them. Shapes are given in a sector's cross-section, where X runs outward from the wall and Y is
 * the height, and sector.At turns them into places in the park. Neighbouring sectors are consulted
 * so that pictures run on and open ends get closed.
 */
namespace Longball.Game.Scene;

public sealed partial class ParkBuilder
{
    /// <summary>The share of a sector's width that has seats; the rest is the aisle.</summary>
    public const float SeatedShare = 0.91f;

    /// <summary>
    /// Adds a strip between two points of a sector's cross-section. The strip covers the sector's width from
    /// <paramref name="start"/> to <paramref name="end"/> (0 to 1).
    /// </summary>
    private static Span<Vertex> Strip(
        MeshBuilder mesh, Sector sector, Vector3 facing, Vector2 from, Vector2 to, Vector4? uv = null,
        float start = 0, float end = 1) =>
        mesh.Quad(facing, sector.At(start, from), sector.At(end, from), sector.At(end, to), sector.At(start, to), uv);

    /// <summary>Adds an upright strip that faces the field.</summary>
    private static Span<Vertex> Face(
        MeshBuilder mesh, Sector sector, float outward, float foot, float top, Vector4? uv = null,
        float start = 0, float end = 1) =>
        Strip(mesh, sector, sector.Inward, new(outward, foot), new(outward, top), uv, start, end);

    private static void Ledge(MeshBuilder mesh, Sector sector, Vector2 from, float depth) =>
        Strip(mesh, sector, s_up, from, from + new Vector2(depth, 0));

    /// <summary>
    /// Adds the slanted top of a wall. Seen from the plate, a level top would be thinner than a pixel and break up into dashes.
    /// </summary>
    private static void Rim(MeshBuilder mesh, Sector sector, Vector2 front, Vector2 back) =>
        Strip(mesh, sector, sector.Inward, front, back);

    /// <summary>Gives a strip's first edge another colour.</summary>
    private static void Foot(Span<Vertex> strip, Color color) => strip[0].Color = strip[1].Color = color;

    private void AddSector(Sector sector)
    {
        AddWall(sector);
        // With a clubhouse, sectors whose middle lies below Z = 5 keep only their wall, which
        // leaves the ground behind it free.
        if (m_Sheet.Has("clubhouse") && sector.At(0.5f, 0, 0).Z < 5)
        {
            return;
        }

        if (sector.IsBattersEye)
        {
            AddBattersEye(sector);
        }
        else if (sector.BankTop is { } top)
        {
            AddBank(sector, top);
        }
        else
        {
            AddStand(sector);
        }
    }

    private void AddWall(Sector sector)
    {
        const float Padded = 2.72f;
        const float FootShade = 0.78f;
        float height = sector.WallHeight;
        if (!sector.IsFair)
        {
            Foot(Face(Plain(m_Colors.Navy * 1.25f), sector, 0, 0, height - 0.18f), m_Colors.Navy with { A = FootShade });
            Face(Plain(m_Colors.Cream), sector, 0, height - 0.18f, height);
            Ledge(Plain(m_Colors.Stone * 0.87f), sector, new(0, height), 1.2f);
            return;
        }

        // IndexOf gives -1 for a sector without a mark. A marked sector keeps plain padding unless
        // the sheet has a wall line; then its mark is drawn over a banner. The batter's eye is
        // plain either way.
        int mark = Array.IndexOf(ParkPictures.MarkedSectors, sector.Number);
        bool bare = mark >= 0 && !m_Sheet.Has("wall");
        if (bare || sector.IsBattersEye)
        {
            Foot(Face(Plain(m_Colors.Padding, 0.9f), sector, 0, 0, Padded), (m_Colors.Padding * 0.76f) with { A = FootShade });
        }
        else
        {
            // Each sector shows a quarter of the banner picture and the next number the next
            // quarter: number 5 spans 1.25 to 1.5, so the picture has to repeat.
            float u = sector.Number / 4f;
            Foot(Face(Picture(Surface.Banners, 0.9f), sector, 0, 0, Padded, new(u, 1, u + 0.25f, 0)),
                Color.White with { A = FootShade });
        }

        if (mark >= 0)
        {
            float count = ParkPictures.MarkedSectors.Length;
            // The picture holds the marks side by side. The strip stands 0.08 m in front of the
            // wall, as two faces in one plane would flicker.
            Face(Picture(Surface.Marks, 0.9f), sector, -0.08f, 0.1f, 2.5f, new(mark / count, 1, (mark + 1) / count, 0), 0.29f,
                0.71f);
        }

        // AddBattersEye and AddBank start their ground 0.35 m outward, where this rim ends, so
        // these numbers have to change together.
        Rim(Plain(m_Colors.WallCap), sector, new(0, Padded), new(0.35f, height));
    }

    /// <summary>A lawn with the dark wall at its far end, so that a ball hit to centre stays in sight as it comes down.</summary>
    private void AddBattersEye(Sector sector)
    {
        const float Light = 0.55f;
        const int Ribs = 9;
        Vector2 back = sector.Lower.Back + new Vector2(0, 0.6f);
        Strip(Plain(Color.Hex(0x2E6A3C), Light), sector, s_up, new(0.35f, 2.9f), new(back.X, 3.4f));
        Foot(Face(Plain(m_Colors.BattersEye * 1.25f, Light), sector, back.X, 3.2f, back.Y), m_Colors.BattersEye);
        for (int i = 0; i < Ribs; i++)
        {
            float along = (i + 0.5f) / Ribs;
            Face(Plain(m_Colors.BattersEye * 0.8f, Light), sector, back.X - 0.1f, 3.2f, back.Y, null, along - 0.012f,
                along + 0.012f);
        }

        Ledge(Plain(m_Colors.Navy * 0.8f, Light), sector, back, 0.4f);
        AddEnds(Plain(m_Colors.Navy, Light), sector, [0, 1], new(0.35f, 0), new(back.X + 0.4f, 0),
            back + new Vector2(0.4f, 0), new(0.35f, 2.9f));
        AddOuterWall(sector, back + new Vector2(0.4f, 0));
    }

    private void AddBank(Sector sector, Vector2 top)
    {
        SheetLine bank = m_Sheet["bank"];
        Vector2 foot = new(0.35f, 2.9f);
        float light = m_Mood.IsNight ? 0.34f : 1;
        Strip(Plain(bank.Color, light), sector, s_up, foot, top);
        Strip(Plain(bank.Color, light), sector, s_up, top, new(top.X + 14, -0.4f));
        for (int row = 0; row < 2; row++)
        {
            Vector2 root = Vector2.Lerp(foot, top, 0.35f + 0.4f * row) - new Vector2(0, 0.1f);
            float Width(Sector planted) => Vector3.Distance(planted.At(0, root), planted.At(1, root));
            // The trees run on through all joined banks, so this sector's place is measured along
            // the whole row. With three sectors of 10 m and trees 5 m high, the front row has 30 /
            // 10 = 3 groves and the back row 4. The middle sector then shows the second grove in
            // front.
            float start = NeighboursWithBank(sector, -1).Sum(Width);
            float end = start + Width(sector);
            float length = end + NeighboursWithBank(sector, 1).Sum(Width);

            // Fits whole groves along the bank, and more of them in the back row, so that the gaps of both rows seldom meet.
            float groves = MathF.Round(length / (2 * bank[2])) + row;
            // The back row starts two pictures further on, so that the rows do not begin with the
            // same grove.
            float U(float metres) => (groves * metres / length + 2 * row) / ParkPictures.Groves;
            Face(Picture(Surface.Trees, light), sector, root.X, root.Y, root.Y + bank[2], new(U(start), 0.99f, U(end), 0.01f));
        }
    }

    /// <summary>Returns the sectors on one side whose tree-covered banks continue this sector's bank without a gap.</summary>
    private IEnumerable<Sector> NeighboursWithBank(Sector sector, int step)
    {
        // The sectors form a ring, so this ends only if at least one of them has no bank.
        for (Sector next = Neighbour(sector, step); next.BankTop != null; next = Neighbour(next, step))
        {
            yield return next;
        }
    }

    private void AddStand(Sector sector)
    {
        Tier lower = sector.Lower;
        Vector2 back = lower.Back;
        Color seats = sector.Index % 4 == 2 ? m_Colors.Accent : m_Colors.Seats;
        // Under a deck, fans behind the deck's front edge are in shade; float.MaxValue means no
        // shade at all. Row numbers start 31 apart from sector to sector, so neighbours differ as
        // long as a tier has no more than 31 rows.
        AddTier(sector, lower, seats, sector.Deck == null ? float.MaxValue : sector.DeckFront.X, 31 * sector.Index);
        // The expression end * 2 - 1 turns end 0 into the step -1 and end 1 into 1. An end is
        // closed only where the neighbour's tiers differ and would leave the cross-section open.
        int[] ends = [.. Enumerable.Range(0, 2).Where(end => DiffersFromNeighbour(sector, end * 2 - 1))];
        AddEnds(
            Plain(m_Colors.Stone * 0.94f, 0.5f), sector, ends, new(0, 0), back with { Y = 0 }, back, lower.Front with { X = 0 });
        if (sector.Deck is { } deck)
        {
            AddDeck(sector, deck, ends);
            return;
        }

        Face(Plain(m_Colors.Navy * 1.1f, 0.8f), sector, back.X, back.Y - 0.2f, back.Y + 0.85f);
        Rim(Plain(m_Colors.Gold, 0.8f), sector, back + new Vector2(0, 0.85f), back + new Vector2(0.4f, 1.1f));
        AddOuterWall(sector, back + new Vector2(0.4f, 1.1f));
        // Merlons take the place of pennants. Without them, sectors 2 to 9 on both sides fly one
        // each if they have no deck.
        if (m_Sheet.Find("merlons") is { } merlons)
        {
            AddMerlons(sector, back + new Vector2(0.2f, 1.9f), merlons.Color);
        }
        else if (Math.Abs(sector.Number) is >= 2 and <= 9)
        {
            AddPennant(sector.At(0.5f, back + new Vector2(0.2f, 1)), sector.Index % 2 == 0 ? m_Colors.Accent : m_Colors.Gold);
        }
    }

    /// <summary>
    /// Adding the count keeps the remainder from going negative: from index 0, a step of -1 gives
    /// the last sector.
    /// </summary>
    private Sector Neighbour(Sector sector, int step) =>
        m_Plan.Sectors[(sector.Index + step + ParkPlan.SectorCount) % ParkPlan.SectorCount];

    private bool DiffersFromNeighbour(Sector sector, int step)
    {
        Sector next = Neighbour(sector, step);
        return next.Lower != sector.Lower || next.Deck != sector.Deck;
    }

    /// <summary>Closes a sector at its start (0) or end (1) with a wall that is visible from both sides.</summary>
    private static void AddEnds(MeshBuilder mesh, Sector sector, int[] ends, params Vector2[] outline)
    {
        // The neighbour may have a wall there too. Two walls in one plane would flicker.
        const float Inset = 0.003f;
        Vector3 across = sector.At(1, 0, 0) - sector.At(0, 0, 0);
        foreach (int end in ends)
        {
            // The inset is a share of the width: in a sector 10 m wide the wall stands 3 cm
            // inside.
            Vector3[] corners = Array.ConvertAll(outline, place => sector.At(end == 0 ? Inset : 1 - Inset, place));
            mesh.Polygon(across, corners);
            mesh.Polygon(-across, corners);
        }
    }

    /// <summary>
    /// Adds a slope of seats and one quad of fans per row; fans beyond <paramref name="shadeLine"/> are darker.
    /// </summary>
    private void AddTier(Sector sector, Tier tier, Color seats, float shadeLine, int firstRow)
    {
        // Integer division splits 15 rows into 7 and 8. The second texture coordinate counts rows,
        // so the seat picture repeats once per row and the halves meet at a whole row.
        int half = tier.Rows / 2;
        Vector2 middle = tier.Front + tier.Step * half;
        float seatLight = m_Mood.IsNight ? 0.34f : 1;
        Strip(Paint(Surface.Seats, seats, seatLight), sector, s_up, tier.Front, middle, new(0, half, 1, 0));
        Strip(Paint(Surface.Seats, seats, seatLight), sector, s_up, middle, tier.Back, new(0, tier.Rows - half, 1, 0));
        Vector4 uv = sector.Index % 2 == 0 ? new(0, 1, 1, 0) : new(1, 1, 0, 0);
        for (int row = 0; row < tier.Rows; row++)
        {
            Vector2 foot = tier.Front + tier.Step * new Vector2(row + 0.55f, row + 0.15f) + new Vector2(0, 0.12f);
            float dim = foot.X > shadeLine ? 0.55f : 1;
            // At night the rows get darker towards the back, from a factor of 1.05 in the first
            // row to 0.825 in the last of ten. By day the light stays 1 and shade shows only in
            // the colour's alpha.
            float light = m_Mood.IsNight ? 0.34f * dim * (1.05f - 0.25f * row / tier.Rows) : 1;
            MeshBuilder fans = Paint(Surface.Crowd, Color.White with { A = Math.Min(1, dim + 0.1f) }, light);
            // Z carries the row's number to the vertices, so it must be set before Strip adds
            // them.
            fans.Extra += Vector4.UnitZ * (firstRow + row);
            Strip(fans, sector, sector.Inward, foot, foot + new Vector2(0.12f, 1.12f), uv, 0, SeatedShare);
        }
    }

    private void AddDeck(Sector sector, Tier deck, int[] ends)
    {
        const float RibbonMetres = 24;
        float front = sector.DeckFront.X;
        float floor = sector.DeckFront.Y;
        Vector2 back = deck.Back;
        Vector2 top = back + new Vector2(1.2f, 2.6f);
        float width = Vector3.Distance(sector.At(0, front, 0), sector.At(1, front, 0)) / RibbonMetres;
        // Sums the widths of the sectors before this one, all measured at this deck's front, so
        // the ribbon runs on from sector to sector. With 36 m before it and 12 m of its own, a
        // sector shows 1.5 to 2 of the repeating picture.
        float start =
            m_Plan.Sectors.Take(sector.Index).Sum(before => Vector3.Distance(before.At(0, front, 0), before.At(1, front, 0)));
        start /= RibbonMetres;
        Face(Picture(Surface.Ribbon, 0.2f, 1.5f), sector, front, floor + 0.15f, floor + 1.2f,
            new(start, 0.98f, start + width, 0.02f));
        Face(Plain(m_Colors.Stone, 0.4f), sector, front, floor - 0.25f, floor + 0.15f);
        Strip(Plain(m_Colors.Stone, 0.4f), sector, s_up, new(front, floor + 1.2f), new(front + 0.7f, floor + 1.3f));
        Strip(Plain(Color.Hex(0x8A7A66), 0.1f, 0.12f), sector, -s_up, new(front, floor - 0.25f),
            new(sector.Lower.Back.X + 1, floor - 0.25f));
        AddSuites(sector, sector.Lower.Back, floor);
        AddTier(sector, deck, m_Colors.Teal, sector.Roof == null ? float.MaxValue : front + 3, 31 * sector.Index + 500);
        Face(Plain(m_Colors.Navy * 1.1f, 0.6f), sector, back.X, back.Y - 0.2f, top.Y);
        Ledge(Plain(m_Colors.Stone, 0.6f), sector, new(back.X, top.Y), 1.2f);
        AddOuterWall(sector, top);

        MeshBuilder stone = Plain(m_Colors.Stone * 0.94f, 0.5f);
        float inner = sector.Lower.Back.X;
        // The cross-section is L-shaped because the deck juts out over the lower tier. Two convex
        // outlines cover it: the block below the floor, then the deck itself.
        AddEnds(stone, sector, ends, new(inner, 0), new(top.X, 0), new(top.X, floor - 0.25f), new(inner, floor - 0.25f));
        AddEnds(stone, sector, ends, new(front, floor - 0.25f), new(top.X, floor - 0.25f), top, new(front, floor + 1.2f));
        if (sector.Roof is { } roof)
        {
            AddRoof(sector, roof.Front, roof.Back, back);
        }
    }

    /// <summary>Lit windows under a deck, some with a guest in them.</summary>
    private void AddSuites(Sector sector, Vector2 foot, float ceiling)
    {
        const int Windows = 6;
        Face(Plain(Color.Hex(0x3A3F52), 0.2f), sector, foot.X + 0.1f, foot.Y, ceiling - 0.2f);
        for (int i = 0; i < Windows; i++)
        {
            float left = (float)i / Windows;
            MeshBuilder glass = Plain(Color.Hex(0xFFD9A0), 0.1f, 0.62f);
            Foot(Face(glass, sector, foot.X, foot.Y + 0.9f, ceiling - 0.5f, null, left + 0.012f, left + 0.155f),
                Color.Hex(0x9A5A34));
            // A fixed pattern rather than chance: sector 0 has guests in windows 0, 3 and 4.
            if ((5 * sector.Index + 3 * i) % 4 < 2)
            {
                // The shift is at most 0.06, so the guest ends no further than left + 0.14, before
                // the glass ends at left + 0.155.
                float place = left + 0.04f + 0.02f * ((sector.Index + i) % 4);
                MeshBuilder guest = Plain(Color.Hex(0x3A2A3A), 0.1f, 0.05f);
                Face(guest, sector, foot.X - 0.06f, foot.Y + 0.9f, foot.Y + 1.5f, null, place, place + 0.04f);
                Face(guest, sector, foot.X - 0.06f, foot.Y + 1.5f, foot.Y + 1.78f, null, place + 0.01f, place + 0.03f);
            }
        }
    }

    private void AddRoof(Sector sector, Vector2 front, Vector2 back, Vector2 deckBack)
    {
        Vector2 thickness = new(0, 0.5f);
        Strip(Plain(m_Colors.Roof * (sector.Index % 2 == 0 ? 1 : 0.92f)), sector, s_up, front, back);
        Strip(Plain(Color.Hex(0x8FA0BC), 0.15f, 0.1f), sector, -s_up, front - thickness, back - thickness);
        Strip(Plain(m_Colors.Accent, 0.8f), sector, sector.Inward, front - thickness, front);
        Strip(Plain(m_Colors.Roof, 0.8f), sector, -sector.Inward, back - thickness, back);
        AddRoofPanels(sector, front, back);
        // The post stands on the deck's back wall, whose top AddDeck also puts 2.6 m above the
        // last row. Each sector adds the post at its start only, as the next roofed one brings its
        // own.
        Vector2 post = deckBack + new Vector2(0.6f, 2.6f);
        Plain(m_Colors.Roof, 0.5f)
            .Bar(sector.At(0, post), sector.At(0, post + new Vector2(0, 2.1f)), 0.22f)
            .Bar(sector.At(0, post), sector.At(0, front.X + 4, deckBack.Y + 6.5f), 0.14f);
        if (sector.Index % 4 == 2)
        {
            AddLampBar(sector.At(0.5f, front + new Vector2(0.3f, 1.4f)), new(5.2f, 1.9f), sector.Inward);
        }
    }

    /// <summary>Adds seams, coloured edges and a window to a sector's roof, which the opening shot shows from above.</summary>
    private void AddRoofPanels(Sector sector, Vector2 front, Vector2 back)
    {
        const int Seams = 4;
        // Lifts everything 0.08 m off the roof, as surfaces in the same plane would flicker.
        Vector2 Up(float share) => Vector2.Lerp(front, back, share) + new Vector2(0, 0.08f);
        for (int i = 0; i < Seams; i++)
        {
            Plain(m_Colors.Roof * 1.12f).Bar(sector.At((float)i / Seams, Up(0)), sector.At((float)i / Seams, Up(1)), 0.11f);
        }

        Strip(Plain(m_Colors.Accent), sector, s_up, Up(0), Up(0.08f));
        Strip(Plain(m_Colors.Navy), sector, s_up, Up(0.94f), Up(1));
        MeshBuilder glass = m_Mood.IsDay ? Plain(Color.Hex(0x7FA8C8)) : Plain(Color.Hex(0xFFC27A), 0, 0.5f);
        Strip(glass, sector, s_up, Up(0.36f), Up(0.62f), null, 0.3f, 0.7f);
    }

    private void AddOuterWall(Sector sector, Vector2 top)
    {
        // Whole numbers of bays and storeys, at least one of each, keep the facade's picture from
        // being cut off. A wall 20 m long with its top at 13 m gets 3 bays and one storey.
        float bays = Math.Max(1, MathF.Round(Vector3.Distance(sector.At(0, top), sector.At(1, top)) / 6));
        float storeys = Math.Max(1, MathF.Round(top.Y / 9));
        MeshBuilder facade = Picture(Surface.Facade, m_Mood.IsNight ? 0 : 1, 1.1f);
        Strip(facade, sector, -sector.Inward, top with { Y = -0.4f }, top, new(0, storeys, bays, 0));
    }

    private void AddMerlons(Sector sector, Vector2 place, Color color)
    {
        const int Count = 4;
        // The step is the full spacing and 0.3 of it a half length, so 60 % is stone and 40 % gap.
        // AddStand passes a middle 1.9 m above the back, so with a half height of 0.8 m they stand
        // on its rim at 1.1 m.
        Vector3 step = (sector.At(1, place) - sector.At(0, place)) / Count;
        for (int i = 0; i < Count; i++)
        {
            Plain(color, 0.8f).Box(sector.At((i + 0.5f) / Count, place), step * 0.3f, s_up * 0.8f, sector.Inward * 0.4f);
        }
    }

    private void AddPennant(Vector3 foot, Color color)
    {
        Plain(m_Colors.Steel).Bar(foot, foot + s_up * 4.4f, 0.05f);
        Vector3[] cloth = [foot + s_up * 4.3f, foot + s_up * 3, foot + new Vector3(2.4f, 3.65f, 0.3f)];
        // The cloth is added once for each side, as in AddEnds, so that it shows from both.
        Plain(color, 0.9f, 0.15f).Polygon(-Vector3.UnitZ, cloth);
        Plain(color, 0.9f, 0.15f).Polygon(Vector3.UnitZ, cloth);
    }
}
