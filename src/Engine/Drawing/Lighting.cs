namespace Longball.Engine;

/// <summary>
/// Sun, ambient light, fog and sky of a scene. Light colours are linear and may exceed 1; the fog has the colour seen on the
/// screen. The defaults suit a portrait of a figure that looks along +z.
/// </summary>
public sealed class Lighting
{
    /// <summary>The light of every camera that has none of its own.</summary>
    public static Lighting Current { get; set; } = new();

    /// <summary>Towards the sun.</summary>
    public Vector3 SunDirection { get; set; } = new(0.6f, 0.95f, 0.7f);

    public Color SunColor { get; set; } = new(0.98f, 0.90f, 0.76f);

    /// <summary>
    /// Lights figures from above the camera's left shoulder, so that no face is dark, whichever way the camera looks. Shadows
    /// still come from the sun, but do not fall on figures then.
    /// </summary>
    public bool KeyFollowsCamera { get; set; }

    public Color SkyColor { get; set; } = new(0.27f, 0.32f, 0.46f);

    public Color EquatorColor { get; set; } = new(0.23f, 0.23f, 0.30f);

    public Color GroundColor { get; set; } = new(0.19f, 0.14f, 0.15f);

    /// <summary>Multiplies the ambient light on figures.</summary>
    public float FigureAmbient { get; set; } = 1;

    public Color RimColor { get; set; } = new(0.75f, 0.80f, 0.95f);

    public Color FogColor { get; set; } = Color.White;

    /// <summary>1 over the distance in metres at which fog hides half.</summary>
    public float FogDensity { get; set; }

    public float Exposure { get; set; } = 1.3f;

    public float Saturation { get; set; } = 1;

    /// <summary>Drawn wherever nothing else is.</summary>
    public Material? Sky { get; set; }

    /// <summary>Cameras see at least this many metres far, even if their <see cref="Camera.Far"/> is lower.</summary>
    public float Horizon { get; set; }
}
