namespace Longball.Game.Scene;

/// <summary>Where a renderer lies on a picture of baked light.</summary>
public sealed class RendererInfo
{
    public MeshRenderer? renderer;

    /// <summary>-1 for one without baked light.</summary>
    [TemplateName("light")]
    public int lightmapIndex;

    /// <summary>Scale and offset.</summary>
    [TemplateName("place")]
    public Vector4 lightmapOffsetScale = new(1, 1, 0, 0);
}

/// <summary>
/// Carries the baked light of a template into the scene. One such light is installed at a time: the last one shown. Its
/// renderers need a shader that knows <c>LIGHTMAP</c>.
/// </summary>
public sealed class PrefabLightmapData : Component
{
    private const string Define = "LIGHTMAP";

    [TemplateName("lights")]
    public Texture[] m_Lightmaps = [];

    public List<RendererInfo> RendererInfos { get; } = [];

    public void Init()
    {
        KOV.GROUND_MANAGER.SetCurrLightMap(this);
        foreach (RendererInfo info in RendererInfos)
        {
            if (info.renderer?.Material is { } material && m_Lightmaps.ElementAtOrDefault(info.lightmapIndex) is { } light)
            {
                material.Defines = Define;
                material.Set("uLightmap", light).Set("uLightmapPlace", info.lightmapOffsetScale);
            }
        }
    }

    public void Release() => KOV.GROUND_MANAGER.ClearCurrLightMap(this);

    /// <summary>The ground manager takes the light away.</summary>
    public void TakeAway()
    {
        foreach (RendererInfo info in RendererInfos)
        {
            info.renderer?.Material.Defines = "";
        }
    }

    protected override void Shown() => Init();

    protected override void Hidden() => Release();
}

/// <summary>What a weak machine goes without.</summary>
public sealed class MapLowDeleteList : Component
{
    [TemplateName("things")]
    public SceneObject[] m_DeleteList = [];

    public void Delete()
    {
        Array.ForEach(m_DeleteList, static thing => thing.DestroyNow());
        m_DeleteList = [];
    }
}
