namespace Longball.Content.Maps;

/// <summary>A prop standing on a map; the variant chooses its colours.</summary>
public readonly record struct Placement(Prop Prop, Vector2 Foot, float Scale, float Turn, int Variant)
{
    public float Radius => Prop.Radius * Scale;

    public float Height => Prop.Height * Scale * PropPainter.Upright;
}

/// <summary>Places an area's scenery in the order of Scenery.csv, and in the same spots in every build.</summary>
public sealed class Planter(MapPlan plan)
{
    private const int Tries = 600;
    private const float StageHalfWidth = 66;
    private const float StageAbove = 125;
    private const float StageBelow = 70;

    private readonly Random _dice = new(plan.Area);
    private readonly List<Placement> _placed = [];

    private enum Site
    {
        /// <summary>The prop stands on dry land, where every window shows it and no stage's button hides it.</summary>
        Sight,

        /// <summary>The prop stands anywhere on dry land, mostly in groves.</summary>
        Land,
        Verge,
        Shore,
        Water,
    }

    /// <summary>Places the scenery, and returns it sorted from back to front.</summary>
    public List<Placement> Plant()
    {
        foreach (int side in (int[])[-1, 1])
        {
            _placed.Add(new(plan.Props["floodlight"], MapPlan.HomePlate + new Vector2(side * 150, -28), 1, side * -20, 0));
        }

        foreach (SheetRow row in plan.Scenery)
        {
            Prop prop = plan.Props.GetValueOrDefault(row["prop"]) ?? throw row.Fail($"there is no prop {row["prop"]}");
            for (int i = row.Number<int>("count"); i > 0; i--)
            {
                Place(prop, row.Choice<Site>("where"), row.Number<float>("scale"));
            }
        }

        return [.. _placed.OrderBy(placement => placement.Foot.Y)];
    }

    private static bool IsGrove(Vector2 at) => MathF.Sin(at.X / 83 + 2 * MathF.Sin(at.Y / 131)) + MathF.Sin(at.Y / 71) > -0.3f;

    private static bool IsInPark(Placement it)
    {
        Vector2 fromMiddle = (it.Foot - MapPlan.HomePlate) / new Vector2(1, MapPlan.Squash) + new Vector2(0, 105);
        float beside = fromMiddle.Length() - it.Radius * 0.7f;
        float behind = (fromMiddle - new Vector2(0, it.Height)).Length();
        return MathF.Min(beside, behind) < MapPlan.ParkRadius - 15;
    }

    // Retries a prop that finds no room, at gradually smaller sizes, and finally leaves it out.
    private void Place(Prop prop, Site site, float scale)
    {
        float margin = site == Site.Sight ? -prop.Radius * 0.7f : MapPlan.Margin;
        for (int attempt = 0; attempt < Tries; attempt++)
        {
            var foot = new Vector2(Between(-margin, MapPlan.Column + margin), Between(20, MapPlan.Height + 40));
            float size = scale * Between(0.88f, 1.15f) * (1 - 0.3f * attempt / Tries);
            var it = new Placement(prop, foot, size, Between(14, 32) * (_dice.Next(2) * 2 - 1), _dice.Next(1000));
            if (!IsInPark(it) && !_placed.Exists(other => Crowds(it, other)) && Suits(it, site))
            {
                _placed.Add(it);
                return;
            }
        }
    }

    private static bool Crowds(Placement it, Placement other)
    {
        Vector2 way = it.Foot - other.Foot;
        float room = (it.Radius + other.Radius) * 0.85f;
        bool hides = way.Y > 0 && way.Y < it.Height * 0.6f && MathF.Abs(way.X) < room * 0.7f;
        return hides || (way / new Vector2(1, MapPlan.Squash)).Length() < room;
    }

    private bool Suits(Placement it, Site site)
    {
        if (plan.Stages.Any(stage => IsCovered(it, stage, site == Site.Sight ? 0.8f : 0.2f)))
        {
            return false;
        }

        float road = MapPlan.Gap(plan.Road, it.Foot);
        if (road < it.Radius * 0.8f + 4 || MapPlan.Gap(plan.Road, it.Foot - new Vector2(0, it.Height * 0.5f)) < -4)
        {
            return false;
        }

        float water = MapPlan.Gap(plan.Water, it.Foot);
        bool dry = water > it.Radius * 0.7f + 6;
        return site switch
        {
            Site.Sight => dry && it.Foot.Y - it.Height > 70 && it.Foot.Y < MapPlan.Height - 20,
            Site.Land => dry && (IsGrove(it.Foot) || _dice.Next(5) == 0),
            Site.Verge => dry && road < 20,
            Site.Shore => water is > 4 and < 34,
            _ => water < -it.Radius * 0.8f,
        };
    }

    private static bool IsCovered(Placement it, Vector2 stage, float share) =>
        MathF.Abs(it.Foot.X - stage.X) < StageHalfWidth + it.Radius * share
        && it.Foot.Y > stage.Y - StageAbove
        && it.Foot.Y - it.Height * share < stage.Y + StageBelow;

    private float Between(float from, float to) => float.Lerp(from, to, _dice.NextSingle());
}
