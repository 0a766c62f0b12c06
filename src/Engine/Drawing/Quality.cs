using System.Runtime.InteropServices;

namespace Longball.Engine;

public enum QualityLevel
{
    Low,
    Medium,
    High,
}

/// <summary>How much the 3D picture may cost. The low level is made for software renderers.</summary>
public static class Quality
{
    private static readonly string[] s_softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];

    public static QualityLevel Level { get; set; }

    /// <summary>Size of the 3D picture against the window, 0.25 to 1. The UI is always drawn in full.</summary>
    public static float RenderScale
    {
        get;
        set => field = Math.Clamp(value, 0.25f, 1);
    } = 1;

    /// <summary>The level that suits the open window's graphics driver.</summary>
    public static unsafe QualityLevel Recommended
    {
        get
        {
            const int RendererName = 0x1F01;
            string name = Marshal.PtrToStringAnsi(Gl.GetString(RendererName)) ?? "";
            bool software = s_softwareRenderers.Any(known => name.Contains(known, StringComparison.OrdinalIgnoreCase));
            return software ? QualityLevel.Low : QualityLevel.High;
        }
    }

    internal static bool Multisampling => Level > QualityLevel.Low;

    internal static bool PostProcessing => Level == QualityLevel.High;

    internal static float OutlineDistance => Level == QualityLevel.Low ? 14 : 60;

    internal static int ShadowMapSize => Level == QualityLevel.Low ? 1024 : 2048;
}
