namespace Longball.Game.Scene;

/// <summary>
/// Makes the meshes of a park from its sheet. A vertex carries, beside its colour, how open it lies (alpha), how much of
/// the key light reaches it and how much it glows (<see cref="Vertex.Extra"/> x and y).
/// </summary>
public sealed partial class ParkBuilder
{
    private const int SectorsInGroup = 4;
    private const int Outside = 100;

    private static readonly Vector3 s_up = Vector3.UnitY;

    private readonly ParkSheet _sheet;
    private readonly ParkMood _mood;
    private readonly Palette _colors;
    private readonly ParkPlan _plan;
    private readonly ParkPictures _pictures;
    private readonly ParkModel _model;
    private readonly Random _chance = new(11);
    private readonly SortedDictionary<(bool Outside, Surface Surface, int Group), MeshBuilder> _meshes = [];
    private readonly Dictionary<Surface, Material> _materials = [];

    // Meshes are cut into groups so that what lies outside the view costs nothing.
    private int _group;

    public ParkBuilder(ParkSheet sheet, ParkMood mood)
    {
        _sheet = sheet;
        _mood = mood;
        _colors = sheet.Palette;
        _plan = new ParkPlan(sheet);
        _pictures = new ParkPictures(sheet, mood, _plan);
        Material crowd = Lit("Shaders/Park/Crowd").Set("uFlashes", mood["flashes"][0]);
        crowd.TwoSided = true;
        _model = new ParkModel(mood, crowd);
    }

    /// <summary>What a mesh is painted with, in the order of drawing.</summary>
    private enum Surface
    {
        Board,
        Emblem,
        Lamps,
        Marks,
        Banners,
        Ribbon,
        Sign,
        Plain,
        Crowd,
        Seats,
        Facade,
        Windows,
        Trees,
    }

    public ParkModel Build()
    {
        foreach (Sector sector in _plan.Sectors)
        {
            _group = sector.Index / SectorsInGroup;
            AddSector(sector);
        }

        _group = -1;
        AddScoreboard();
        AddFieldFurniture();
        AddTowers();
        ShadeFromSun();
        _group = Outside;
        foreach (SheetLine line in _sheet.Lines)
        {
            AddScenery(line);
        }

        AddClouds();
        MakeMaterials();
        AddParts(outside: false);
        _model.Parts.Add(MakeField());
        AddParts(outside: true);
        _model.Parts.Add(MakeLand());
        return _model;
    }

    private static Color Squared(Color color) => color * color;

    private float Chance(float low = 0, float high = 1) => float.Lerp(low, high, _chance.NextSingle());

    /// <summary>The mesh to add to, set to a colour, a share of the key light and a glow.</summary>
    private MeshBuilder Paint(Surface surface, Color color, float light = 1, float glow = 0)
    {
        if (!_meshes.TryGetValue((_group >= Outside, surface, _group), out MeshBuilder? builder))
        {
            _meshes[(_group >= Outside, surface, _group)] = builder = new MeshBuilder();
        }

        return builder.With(color, new Vector4(light, glow, 0, 0));
    }

    private MeshBuilder Plain(Color color, float light = 1, float glow = 0) => Paint(Surface.Plain, color, light, glow);

    private MeshBuilder Picture(Surface surface, float light, float glow = 0) => Paint(surface, Color.White, light, glow);

    private Material Lit(string shader, string defines = "") => new Material(shader) { Defines = defines }
        .Set("uKey", _mood.Key)
        .Set("uKeyColor", _mood["key"].Light with { A = _mood["emission"][0] })
        .Set("uScroll", 0);

    private void MakeMaterials()
    {
        foreach (Surface surface in _meshes.Keys.Select(key => key.Surface).Append(Surface.Plain).Distinct())
        {
            _materials[surface] = surface switch
            {
                Surface.Crowd => _model.Crowd,
                Surface.Plain => Lit("Shaders/Park/Structure"),
                Surface.Trees => Lit("Shaders/Park/Structure", "CUTOUT"),
                _ => Lit("Shaders/Park/Structure", "PICTURE").Set("uScroll", surface == Surface.Ribbon ? 0.04f : 0),
            };
            _materials[surface].TwoSided |= surface == Surface.Trees;
        }

        Parallel.ForEach(_materials, entry => entry.Value.MainTexture = entry.Key switch
        {
            Surface.Board => _pictures.Board(),
            Surface.Emblem => _pictures.Emblem(),
            Surface.Lamps => _pictures.Lamps(),
            Surface.Marks => _pictures.Marks(),
            Surface.Banners => _pictures.Banners(),
            Surface.Ribbon => _pictures.Ribbon(),
            Surface.Sign => _pictures.Sign(),
            Surface.Crowd => _pictures.Crowd(),
            Surface.Seats => _pictures.Seats(),
            Surface.Facade => _pictures.Facade(),
            Surface.Windows => _pictures.Windows(),
            Surface.Trees => _pictures.Trees(),
            _ => null,
        });
    }

    private void AddParts(bool outside)
    {
        foreach (((_, Surface surface, _), MeshBuilder builder) in _meshes.Where(entry => entry.Key.Outside == outside))
        {
            _model.Parts.Add(new ParkPart(builder.Build(), _materials[surface]));
        }

        if (outside)
        {
            _model.Parts.AddRange(_moving.Select(part => new ParkPart(part.Mesh, _materials[Surface.Plain], part.Motion)));
        }
    }

    /// <summary>Takes the sun from every vertex that a roof, a deck or a wall hides from it.</summary>
    private void ShadeFromSun()
    {
        if (_mood.IsNight)
        {
            return;
        }

        var shade = new SunShade(_plan, _mood.Key.AsVector3());
        Parallel.ForEach(_meshes.Values, builder =>
        {
            foreach (ref Vertex vertex in builder.Vertices)
            {
                vertex.Extra.X *= shade.Covers(vertex.Position + vertex.Normal * 0.3f + s_up * 0.5f) ? 0.12f : 1;
            }
        });
    }

    private ParkPart MakeField()
    {
        // u is the distance to the wall, which matters only as far as the warning track reaches.
        const float FarFromWall = 9;
        float[] rings = [-0.3f, 1.5f, 4.5f, FarFromWall];
        Vector3 middle = new(0, 0, 40);
        var field = new MeshBuilder();
        foreach (ref Vertex vertex in ParkColliders.AddMound(field).Vertices)
        {
            vertex.Uv.X = FarFromWall;
        }

        foreach (Sector sector in _plan.Sectors)
        {
            int first = field.Vertices.Length;
            for (int ring = 0; ring < rings.Length + 2; ring++)
            {
                float inward = rings[Math.Min(ring, rings.Length - 1)];
                float toMiddle = Math.Max(0, ring - rings.Length + 1) / 2f;
                field.Add(Vector3.Lerp(sector.At(0, -inward, 0), middle, toMiddle), s_up, new Vector2(inward, 0));
                int last = field.Add(Vector3.Lerp(sector.At(1, -inward, 0), middle, toMiddle), s_up, new Vector2(inward, 0));
                if (last > first + 1)
                {
                    field.Join(last - 3, last - 2, last, last - 1);
                }
            }
        }

        Material material = Lit("Shaders/Park/Field", _sheet.Word("mow").ToUpperInvariant())
            .Set("uGrassDark", Squared(_mood["grass"].Colors[0]))
            .Set("uGrassLight", Squared(_mood["grass"].Colors[1]))
            .Set("uSoil", Squared(_mood.Soil))
            .Set("uStandShade", _mood.IsNight ? null : new SunShade(_plan, _mood.Key.AsVector3()).PaintField());
        material.MainTexture = ParkPictures.Noise;
        material.TwoSided = true;
        return new ParkPart(field.Build(), material);
    }

    private ParkPart MakeLand()
    {
        string[] features = ["court", "sea", "island"];
        string defines = string.Join(' ', features.Where(_sheet.Has).Append(_sheet.Word("land"))).ToUpperInvariant();
        SheetLine? sea = _sheet.Find("sea");
        Material material = Lit("Shaders/Park/Land", defines)
            .Set("uLand", Squared(_mood.LandColor("ground")) with { A = _mood["lamps"][0] })
            .Set("uWater", Squared(_mood.LandColor("water")))
            .Set("uHorizon", Squared(_mood["sky"].Colors[2]))
            .Set("uShore", new Vector4(sea?[0] ?? 0, sea?[1] ?? 0, _sheet.Find("island")?[0] ?? 0, 0));
        material.MainTexture = ParkPictures.Noise;
        MeshBuilder land = new MeshBuilder().Lathe(s_landCenter - s_up * 0.35f, s_up, 24, new(3000, 0), new(500, 0), new(50, 0));
        return new ParkPart(land.Build(), material);
    }
}
