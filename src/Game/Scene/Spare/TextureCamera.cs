namespace Longball.Game.Scene;

/// <summary>A camera that follows an object and takes pictures of it on request.</summary>
public sealed class TextureCamera : Component
{
    /// <summary>The object to film.</summary>
    public SceneObject? m_CamPos;

    /// <summary>Set this to true to take a picture. It is false again once the picture is taken.</summary>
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

    /// <summary>Writes a picture to the data folder, as a PNG file.</summary>
    public static bool SaveTextureToPNG(Texture texture, string name) =>
        DataFiles.Write(Path.Combine("Temp", Path.GetFileName(name) + ".png"), texture.EncodePng());

    /// <summary>Stores a picture under a name, and frees the one that had this name before.</summary>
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
