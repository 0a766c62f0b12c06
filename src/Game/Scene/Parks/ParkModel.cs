namespace Longball.Game.Scene;

/// <summary>A mesh of a park. If it moves, <paramref name="Motion"/> returns its transform at a time in seconds.</summary>
public sealed record ParkPart(Mesh Mesh, Material Material, Func<float, Matrix4x4>? Motion = null)
{
    /// <summary>Computed while the park is built, since computing it during a frame would take too long.</summary>
    public Bounds Bounds { get; } = Mesh.Bounds;
}

/// <summary>A light seen as a glow. One with a <paramref name="Front"/> fades as it is seen from the side.</summary>
public readonly record struct Glow(Vector3 Position, float Size, Color Color, Vector3 Front = default, bool Pulses = false);

/// <summary>A shaft of light whose far end swings by <paramref name="Swing"/> metres.</summary>
public readonly record struct Beam(Vector3 From, Vector3 To, float FromWidth, float ToWidth, Color Color, float Swing = 0);

/// <summary>
/// The meshes, glows and beams of one park in one mood. The last few are kept, since players often return to the lobby.
/// </summary>
public sealed class ParkModel(Material crowd)
{
    private const int Kept = 3;

    private static readonly List<(string Key, Lazy<ParkModel> Model)> s_recent = [];

    public Material Crowd { get; } = crowd;

    /// <summary>In the order of drawing: the stands first, since they partly hide the field and the surroundings.</summary>
    public List<ParkPart> Parts { get; } = [];

    /// <summary>Moon and clouds, which are drawn after the sky.</summary>
    public List<ParkPart> SkyParts { get; } = [];

    public List<Glow> Glows { get; } = [];

    public List<Beam> Beams { get; } = [];

    /// <summary>
    /// Returns a park's model, which is built when its value is first read; a worker may do that ahead of time. The distances on
    /// its walls are in the player's unit.
    /// </summary>
    public static Lazy<ParkModel> Get(ParkSheet sheet, ParkMood mood)
    {
        string key = $"{sheet} {mood.Name} {GAME_OPTION_MANAGER.UsesFeet}";
        Lazy<ParkModel> model = s_recent.Find(entry => entry.Key == key).Model ?? new(new ParkBuilder(sheet, mood).Build);
        s_recent.RemoveAll(entry => entry.Key == key);
        s_recent.Add((key, model));
        s_recent.RemoveRange(0, Math.Max(0, s_recent.Count - Kept));
        return model;
    }
}
