namespace Longball.Game.Scene;

/// <summary>A camera that keeps in front of an object and, when asked, keeps what it sees as a picture.</summary>
public sealed class TextureCamera : Component
{
    /// <summary>What to film.</summary>
    public SceneObject? m_CamPos;

    /// <summary>Set it to take a picture; it stays set until there is one.</summary>
    public bool ACTIVE { get; set; }

    /// <summary>The last picture.</summary>
    public Texture? PICTURE { get; private set; }

    public void Clear2DTexture() => PICTURE = null;

    protected override void LateUpdate()
    {
        if (m_CamPos.Alive() is { } subject)
        {
            Transform.Position = subject.Transform.Position + Vector3.UnitZ;
            Transform.LookAt(subject.Transform.Position);
        }

        if (ACTIVE && Owner.Get<Camera>() is { Target: { } film } camera)
        {
            camera.Render();
            PICTURE = film.Copy();
            ACTIVE = false;
        }
    }
}

/// <summary>Pictures by their names.</summary>
public sealed class TextureCache : Component
{
    private readonly Dictionary<string, Texture> m_CacheTexture = [];

    /// <summary>Writes a picture into the data folder, for whoever wants to look at it.</summary>
    public static bool SaveTextureToPNG(Texture texture, string name) =>
        DataFiles.Write(Path.Combine("Temp", Path.GetFileName(name) + ".png"), texture.EncodePng());

    /// <summary>A picture of that name makes way, and is freed.</summary>
    public void SetTexture(Texture texture, string name)
    {
        if (m_CacheTexture.TryGetValue(name, out Texture? former) && former != texture)
        {
            former.Release();
        }
        texture.Name = name;
        m_CacheTexture[name] = texture;
    }

    public Texture? GetTexture(string name) => m_CacheTexture.GetValueOrDefault(name);

    public bool ExistTexture(string name) => m_CacheTexture.ContainsKey(name);
}
