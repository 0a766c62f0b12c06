using SkiaSharp;

namespace Longball.Content.Maps;

/// <summary>Paints an area from the ground up: land, water, road, the ball park at its end, and the scenery.</summary>
internal sealed class MapPainter(SKCanvas canvas, MapPlan plan)
{
    private const int Width = MapPlan.Column + 2 * MapPlan.Margin;

    public static readonly Color Night = Color.Hex(0x0B1430);
    private static readonly Color s_timber = Color.Hex(0xB98552);
    private static readonly Color s_turf = Color.Hex(0x3FA34D);
    private static readonly Color s_clay = Color.Hex(0xD08A52);

    private readonly Random _dice = new(plan.Area);

    public static Texture Paint(MapPlan plan)
    {
        Texture land = Texture.Paint(Width, MapPlan.Height, canvas => new MapPainter(canvas, plan).Paint());
        return Texture.Paint(Width, MapPlan.Height, canvas => Dusk(canvas, land));
    }

    private void Paint()
    {
        canvas.Translate(MapPlan.Margin, 0);
        Land();
        Water();
        Road();
        Bridges();
        Park();

        var props = new PropPainter(canvas, plan);
        List<Placement> scenery = new Planter(plan).Plant();
        canvas.Softly(2.5f, 0.34f, () => scenery.ForEach(it => props.Shadow(it, plan["shade"] * 0.25f)));
        scenery.ForEach(props.Paint);
    }

    private float Between(float from, float to) => float.Lerp(from, to, _dice.NextSingle());

    private Vector2 Anywhere() => new(Between(0, Width) - MapPlan.Margin, Between(0, MapPlan.Height));

    private void Land()
    {
        canvas.Clear(plan["ground"].Ink());
        for (int i = 0; i < 70; i++)
        {
            Color tone = i % 3 == 0 ? plan["ground"] * 0.8f : plan["patch"];
            canvas.Haze(Anywhere(), new Vector2(1, 0.6f) * Between(110, 260), tone.Faint(0.8f));
        }

        for (int i = 0; i < 1400; i++)
        {
            Color tone = i % 2 == 0 ? plan["ground"] * 0.8f : plan["patch"] * 1.12f;
            canvas.Oval(Anywhere(), new Vector2(1, 0.45f) * Between(2, 7), tone.Faint(0.4f));
        }
    }

    private void Band(Reach[] band, float wider, float lower, Color color)
    {
        foreach (Reach reach in band.Where(reach => reach.Radius + wider > 0))
        {
            canvas.Oval(reach.Centre + new Vector2(0, lower), new(reach.Radius + wider), color);
        }
    }

    private void Water()
    {
        Band(plan.Water, 14, 2, plan["ground"] * 0.86f);
        Band(plan.Water, 12, 0, plan["bank"]);
        Band(plan.Water, 2, -4, plan["bank"] * 0.66f);
        Band(plan.Water, 0, 2, Color.Lerp(plan["shallow"], Color.White, 0.55f));
        Band(plan.Water, -3, 2, plan["shallow"]);
        canvas.Softly(9, 1, () => Band(plan.Water, -17, 1, plan["deep"]));
        for (int i = 0; i < 1500; i++)
        {
            Vector2 at = Anywhere();
            if (MapPlan.Gap(plan.Water, at) < -16)
            {
                canvas.Stroke([at, at + new Vector2(5, 2), at + new Vector2(Between(9, 16), 0)], 2, Color.White.Faint(0.3f));
            }
        }
    }

    private void Road()
    {
        Band(plan.Road, 5, 5, plan["ground"] * 0.7f);
        Band(plan.Road, 4, 0, plan["kerb"]);
        Band(plan.Road, -1, 0, plan["road"] * 0.88f);
        Band(plan.Road, -3, 2, plan["road"]);
        foreach (Reach reach in plan.Road)
        {
            Vector2 at = reach.Centre + new Vector2(Between(-15, 15), Between(-15, 15));
            canvas.Oval(at, new Vector2(1, 0.6f) * Between(1, 4.5f), (plan["road"] * Between(0.8f, 1.15f)).Faint(0.6f));
        }

        for (int i = 0; i + 2 < plan.Road.Length; i += 7)
        {
            canvas.Stroke([plan.Road[i].Centre, plan.Road[i + 2].Centre], 5, Color.White.Faint(0.6f));
        }
    }

    private void Bridges()
    {
        Color timber = s_timber * plan["sun"];
        for (int i = 0; i + 2 < plan.Road.Length; i += 2)
        {
            Vector2 at = plan.Road[i].Centre;
            Vector2 next = plan.Road[i + 2].Centre;
            if (MapPlan.Gap(plan.Water, at) < 20)
            {
                Vector2 along = (next - at).Normalized();
                Vector2 side = new Vector2(along.Y, -along.X) * (MapPlan.RoadRadius + 7);
                canvas.Polygon([at - side, at + side, next + side, next - side], timber * Between(0.88f, 1.1f));
                canvas.Stroke([at - side, at + side], 1.5f, timber * 0.6f);
                canvas.Stroke([at + side, next + side], 7, timber * 0.62f);
                canvas.Stroke([at - side, next - side], 7, timber * 0.62f);
            }
        }
    }

    /// <summary>A point of the park by its angle from centre field, its distance from the plate and its height.</summary>
    private static Vector2 InPark(float degrees, float distance, float height = 0)
    {
        (float sin, float cos) = float.SinCos(float.DegreesToRadians(degrees));
        return MapPlan.HomePlate + new Vector2(sin * distance, -cos * distance * MapPlan.Squash - height);
    }

    private static IEnumerable<Vector2> Arc(float from, float to, float distance, float height = 0) =>
        Enumerable.Range(0, 25).Select(i => InPark(float.Lerp(from, to, i / 24f), distance, height));

    private void Park()
    {
        const float Fence = MapPlan.ParkRadius;
        const int Tiers = 5;
        Vector2 behind = InPark(180, 34);
        canvas.Polygon([behind + new Vector2(6, 10), .. Arc(-52, 54, Fence + 52, -8)], Night.Faint(0.3f));
        canvas.Polygon([behind, .. Arc(-52, 52, Fence + 44)], plan["kerb"]);
        for (int tier = Tiers; tier > 0; tier--)
        {
            float distance = Fence + tier * 9;
            float height = 8 + tier * 5;
            Color seats = plan.ColorOf("roof", 0) * (tier % 2 == 0 ? 1 : 0.8f);
            canvas.Polygon([.. Arc(-52, 52, distance, height), .. Arc(52, -52, Fence)], tier == Tiers ? plan["stone"] : seats);
            for (float angle = -50; angle < 50 && tier < Tiers; angle += Between(1.4f, 2.6f))
            {
                Color shirt = plan.ColorOf(_dice.Next(2) == 0 ? "trim" : "wall", _dice.Next(9));
                canvas.Oval(InPark(angle, distance - 3, height - 1), new(2.6f), shirt);
            }
        }

        canvas.Polygon([.. Arc(-52, 52, Fence, 10), .. Arc(52, -52, Fence)], s_turf * 0.45f);
        canvas.Stroke(Arc(-52, 52, Fence, 10), 2, Color.Hex(0xFFC233));
        canvas.Polygon([InPark(180, 26), .. Arc(-52, 52, Fence)], s_clay);
        for (int stripe = 0; stripe < 10; stripe++)
        {
            canvas.Polygon([InPark(180, 14), .. Arc(-50, 50, Fence - 8 - stripe * 14)], s_turf * (stripe % 2 == 0 ? 1 : 1.14f));
        }

        Infield();
    }

    private void Infield()
    {
        const float Path = 72;
        Vector2 home = MapPlan.HomePlate;
        Vector2[] bases = [home, InPark(45, Path), InPark(0, Path * MathF.Sqrt(2)), InPark(-45, Path)];
        canvas.Polygon([InPark(180, 10), InPark(-51, 90), .. Arc(-30, 30, 112), InPark(51, 90)], s_clay);
        canvas.Polygon(bases.Select(corner => Vector2.Lerp(corner, InPark(0, 51), 0.24f)), s_turf * 1.14f);
        canvas.Oval(InPark(0, 50), new(10, 7), s_clay);
        canvas.Oval(home, new(19, 14), s_clay);
        canvas.Stroke([InPark(-45, MapPlan.ParkRadius), home, InPark(45, MapPlan.ParkRadius)], 2, Color.White);
        foreach (Vector2 at in bases)
        {
            canvas.Polygon(bases.Select(corner => at + (corner - InPark(0, 51)) * 0.12f), Color.White);
        }
    }

    // Blurs and darkens the land towards both sides, so that a wide window can extend the colours at the edge. Also darkens the
    // top, behind the title, and the bottom.
    private static void Dusk(SKCanvas canvas, Texture land)
    {
        using SKImage clear = land.ToImage();
        canvas.DrawImage(clear, 0, 0, SKSamplingOptions.Default);
        canvas.SaveLayer();
        MapCuttings.Blur(canvas, clear);
        Veil(canvas, new(Width, 0), [1, 1, 0, 0, 1, 1], [0, 0.02f, 0.17f, 0.83f, 0.98f, 1], SKBlendMode.DstIn);
        canvas.Restore();
        Veil(canvas, new(Width, 0), [0.68f, 0.22f, 0, 0, 0.22f, 0.68f], [0, 0.16f, 0.34f, 0.66f, 0.84f, 1]);
        Veil(canvas, new(0, MapPlan.Height), [0.55f, 0.04f, 0.04f, 0.35f], [0, 0.13f, 0.93f, 1]);
    }

    private static void Veil(
        SKCanvas canvas, SKPoint end, float[] darkness, float[] stops, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        SKColor[] tones = Array.ConvertAll(darkness, alpha => Night.Faint(alpha).Ink());
        using var shader = SKShader.CreateLinearGradient(default, end, tones, stops, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.DrawPaint(paint);
    }
}
