namespace Longball.Game.Scene;

/// <summary>The part of a lightmap that a renderer uses.</summary>
public sealed class RendererInfo
{
    public MeshRenderer? renderer;

    /// <summary>-1 for a renderer without a lightmap.</summary>
    [TemplateName("light")]
    public int lightmapIndex;

    /// <summary>Scale of the texture coordinates in X and Y, and their offset in Z and W.</summary>
    [TemplateName("place")]
    public Vector4 lightmapOffsetScale = new(1, 1, 0, 0);
}

/// <summary>
/// Applies a template's lightmaps to its renderers while it is shown. Only the template shown last has them. The shader of its
/// renderers must support <c>LIGHTMAP</c>.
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

    /// <summary>Removes the lightmaps. Called by the ground manager.</summary>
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

/// <summary>Objects that are removed at low graphics quality.</summary>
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
