namespace Longball.Game.Scene;

public sealed partial class ParkBuilder
{
    private const float RibHalfWidth = 0.13f;

    private bool LampsBurn => !m_Mood.IsDay;

    /// <summary>A panel of flood lights that looks along <paramref name="facing"/>, tilted down.</summary>
    private void AddLampBar(Vector3 center, Vector2 half, Vector3 facing)
    {
        Vector3 front = (facing.Normalized() - s_up * 0.35f).Normalized();
        Vector3 x = Vector3.Cross(front, s_up).Normalized();
        Vector3 y = Vector3.Cross(x, front);
        Plain(Color.Hex(0x5A6682), 0.5f).Box(center - front * 0.35f, x * half.X, y * half.Y, front * 0.25f);
        AddRibs(center - front * 0.65f, x * (half.X - RibHalfWidth), y * (half.Y - RibHalfWidth));
        Vector4 uv = new(0, half.Y > 2.5f ? 1 : 0.5f, Math.Max(1, MathF.Round(half.X / 2)) / 2, 0);
        Picture(Surface.Lamps, 0.3f, LampsBurn ? 7 : 0.6f).Card(center, x * half.X, y * half.Y, uv);
        int glows = LampsBurn ? Math.Max(1, (int)(half.X / 2.4f)) : 0;
        for (int i = 0; i < glows; i++)
        {
            Vector3 place = center + x * half.X * ((2 * i + 1f) / glows - 1) + front * 0.6f;
            m_Model.Glows.Add(new Glow(place, half.X > 4 ? 24 : 12, Color.Hex(0xFFF0D0, half.X > 4 ? 0.67f : 0.5f), front));
        }
    }

    /// <summary>The frame on the back of a panel, visible in the opening shot.</summary>
    private void AddRibs(Vector3 center, Vector3 x, Vector3 y)
    {
        const float Apart = 2;
        int bays = (int)MathF.Ceiling(2 * x.Length() / Apart);
        MeshBuilder steel = Plain(m_Colors.Steel, 0.5f)
            .Bar(center - x - y, center + x - y, RibHalfWidth)
            .Bar(center - x + y, center + x + y, RibHalfWidth);
        for (int i = 0; i <= bays; i++)
        {
            Vector3 middle = center + x * (2f * i / bays - 1);
            steel.Bar(middle - y, middle + y, RibHalfWidth);
        }
    }

    private void AddScoreboard()
    {
        Vector3 center = m_Plan.BoardCenter;
        Vector3 At(float x, float y, float z) => center + new Vector3(x, y, z);
        Picture(Surface.Board, 0.05f, m_Mood.IsDay ? 3 : 1.15f)
            .Card(center, Vector3.UnitX * ParkPlan.BoardHalfSize.X, s_up * ParkPlan.BoardHalfSize.Y);
        Plain(m_Colors.Navy * 0.9f, 0.5f).Box(At(0, 0, 1.2f), new(14.3f, 6.6f, 1));
        Plain(m_Colors.Gold, 0.6f).Box(At(0, 6.9f, 0.9f), new(14.4f, 0.35f, 0.9f));

        // High stands hide most of the scoreboard's posts. The visible rest would stand out at night if it were pale.
        Color posts = m_Mood.IsNight ? m_Colors.Navy * 0.9f : m_Colors.Stone * 0.94f;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Plain(posts, 0.5f).Box(At(9 * side, -11.7f, 1.2f), new(0.7f, 5.8f, 0.7f));
            Plain(m_Colors.Navy * 0.78f, 0.5f).Box(At(15.5f * side, 0.3f, 0.8f), new(0.95f, 7.3f, 0.5f));
            for (int i = 0; i < 14; i++)
            {
                Color color = i < 5 ? m_Colors.Accent : Color.Hex(i < 10 ? 0xF6903Cu : 0xFFC94A);
                Plain(color, 0.1f, 0.8f)
                    .Card(At(15.5f * side, 0.3f + (i - 6.5f) * 0.98f, 0.2f), Vector3.UnitX * 0.62f, s_up * 0.33f);
            }

            foreach (float x in (ReadOnlySpan<float>)[5.9f * side, 10.6f * side])
            {
                AddLampBar(At(x, 9.2f, 0), new(2.1f, 1.5f), -Vector3.UnitZ);
                Plain(m_Colors.Steel, 0.5f).Bar(At(x, 6.9f, 0.9f), At(x, 8.1f, 0.9f), 0.15f);
            }
        }

        Vector3 emblem = At(0, 9.1f, -0.8f);
        Picture(Surface.Emblem, 0.05f, m_Mood.IsDay ? 3 : 1.1f).Disc(emblem, Vector3.UnitX * 3.4f, s_up * 3.4f);
        Plain(m_Colors.Gold, 0.5f, 0.2f).Cylinder(emblem + Vector3.UnitZ * 0.1f, emblem + Vector3.UnitZ * 0.9f, 3.5f, 32);
    }

    private void AddFieldFurniture()
    {
        Vector3 diagonal = ParkPlan.Toward(45, 0.23f);
        Vector3[] bases = [new(19.4f, 0.05f, 19.4f), new(-19.4f, 0.05f, 19.4f), new(0, 0.05f, 38.8f)];
        foreach (Vector3 place in bases)
        {
            Plain(Color.White).Box(place, diagonal, s_up * 0.05f, Vector3.Cross(diagonal, s_up));
        }

        Plain(Color.White).Box(new(0, 0.252f, 18.44f), new(0.305f, 0.02f, 0.076f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 pole = ParkPlan.Toward(45 * side, m_Plan.FenceDistance(45 * side) + 0.4f);
            Plain(m_Colors.WallCap, 1, 0.25f).Bar(pole, pole + s_up * 16, 0.16f);
            AddDugout(side);
        }
    }

    /// <summary>A roofed bench in front of the stand. assets/Field/Common/Prefabs/DugoutGroup.xml seats players on it.</summary>
    private void AddDugout(int side)
    {
        const float HalfLength = 9;
        const float Top = 1.95f;
        const float Front = -0.85f;
        const float Back = 1.3f;
        Vector3 along = new(0.603f * side, 0, 0.798f);
        Vector3 outward = new(0.798f * side, 0, -0.603f);
        Vector3 At(float x, float y, float depth) => new Vector3(22.45f * side, y, 2.2f) + along * x + outward * depth;
        void AddBox(Color color, Vector3 center, float width, float height, float depth) =>
            Plain(color, 0.7f, 0.06f).Box(center, along * width, s_up * height, outward * depth);

        Plain(m_Colors.Navy * 1.25f).Box(At(0, Top, 1), along * HalfLength, s_up * 0.14f, outward * 1.9f);
        Plain(m_Colors.Gold, 1, 0.2f).Box(At(0, Top, -0.93f), along * HalfLength, s_up * 0.17f, outward * 0.05f);
        Picture(Surface.Emblem, 0.9f).Disc(At(0, Top + 0.16f, 1), along * side * 1.5f, -outward * 1.5f);
        foreach (int end in (ReadOnlySpan<int>)[-1, 1])
        {
            Plain(m_Colors.Accent).Box(At(5 * end, Top, 1), along * 2.7f, s_up * 0.16f, outward * 0.5f);
            AddBox(m_Colors.Navy, At(end * HalfLength, Top / 2, 0.2f), 0.08f, Top / 2, 1.1f);
        }

        Vector3[] wall =
            [At(-HalfLength, 0, Back), At(HalfLength, 0, Back), At(HalfLength, Top, Back), At(-HalfLength, Top, Back)];
        Plain(Color.Hex(0x8A6238), 0.1f, 0.4f).Polygon(-outward, wall);
        Color wood = Color.Hex(0xB98048);
        AddBox(wood, At(0, 0.42f, 0.9f), 8.4f, 0.04f, 0.24f);
        AddBox(wood, At(0, 0.82f, 1.2f), 8.4f, 0.14f, 0.03f);
        AddBox(m_Colors.Padding, At(0, 0.2f, Front), HalfLength, 0.2f, 0.06f);
        Plain(m_Colors.Steel, 0.8f).Bar(At(-HalfLength, 0.8f, Front), At(HalfLength, 0.8f, Front), 0.03f);
        for (int post = -2; post <= 2; post++)
        {
            Plain(m_Colors.Steel, 0.8f).Bar(At(4 * post, 0, Front), At(4 * post, Top, Front), 0.05f);
        }
    }

    private void AddTowers()
    {
        (float Angle, float Distance, float Height)[] towers = [(31, 150, 40), (68, 135, 47), (118, 88, 47)];
        (float X, float Lean)[] searchlights =
            [(-17, -0.16f), (17.5f, 0.2f), (-62, 0.1f), (66, -0.12f), (-120, 0.2f), (125, -0.2f)];
        foreach ((float angle, float distance, float height) in m_Sheet.Word("towers") == "off" ? [] : towers)
        {
            AddTower(ParkPlan.Toward(angle, distance), height);
            AddTower(ParkPlan.Toward(-angle, distance), height);
        }

        foreach ((float x, float lean) in m_Mood.IsNight && m_Sheet.Word("beams") != "off" ? searchlights : [])
        {
            Vector3 foot = new(x, 0, m_Plan.BoardCenter.Z + 9.5f - 0.35f * MathF.Abs(x));
            m_Model.Beams.Add(new Beam(foot, new(x + 190 * lean, 200, 190), 2.4f, 30, Color.Hex(0xAABEFF, 0.35f), Swing: 26));
        }
    }

    private void AddTower(Vector3 foot, float height)
    {
        const int Braces = 8;
        Vector3 facing = (s_landCenter - foot).Normalized();
        Vector3 across = Vector3.Cross(facing, s_up);
        Vector3 Leg(int side, float share) => foot + across * side * float.Lerp(1.6f, 0.8f, share) + s_up * height * share;
        MeshBuilder steel = Plain(m_Colors.Steel, 0.6f).Bar(Leg(-1, 0), Leg(-1, 1), 0.32f).Bar(Leg(1, 0), Leg(1, 1), 0.32f);
        for (int i = 0; i < Braces; i++)
        {
            int side = i % 2 * 2 - 1;
            steel.Bar(Leg(side, (float)i / Braces), Leg(-side, (i + 1f) / Braces), 0.13f);
        }

        Vector3 lamps = foot + s_up * (height + 2.5f) + facing;
        AddLampBar(lamps, new(6.5f, 3.4f), facing);
        if (LampsBurn)
        {
            Vector3 spot = Vector3.Lerp(new Vector3(0, 0, 45), foot, 0.15f);
            m_Model.Glows.Add(new Glow(lamps + facing, 46, Color.Hex(0xFFF2DC, 0.47f), facing));
            m_Model.Beams.Add(
                new Beam(lamps, Vector3.Lerp(lamps, spot, 0.6f), 12, 46, Color.Hex(0xBEC8FF, m_Mood.IsNight ? 0.18f : 0.07f)));
        }
    }
}
