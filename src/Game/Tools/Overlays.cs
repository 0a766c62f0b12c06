namespace Longball.Game.Tools;

/// <summary>A developer's figure, written into the label on the same node.</summary>
public abstract class Overlay : Component
{
    private float m_SmoothedFrame;

    /// <summary>Real seconds a frame, smoothed.</summary>
    protected float FrameTime => m_SmoothedFrame;

    protected abstract string Describe();

    protected override void Update()
    {
        m_SmoothedFrame = m_SmoothedFrame > 0 ? float.Lerp(m_SmoothedFrame, Clock.UnscaledDelta, 0.1f) : Clock.UnscaledDelta;
        Owner.Get<Text>()?.Value = Describe();
    }
}

/// <summary>Frame rate and time scale.</summary>
public sealed class FPS : Overlay
{
    protected override string Describe() => $"{1 / FrameTime:0}Ufps\n{1 / Clock.FixedDelta:0}Ffps\nTScale={Clock.TimeScale}";
}

/// <summary>Frame time, window size and the scale of the 3D picture.</summary>
public sealed class FPS2 : Overlay
{
    protected override string Describe() =>
        $"{FrameTime * 1000:0.0} ms ({1 / FrameTime:0.} fps),{Window.Width}x{Window.Height}\nScale={Quality.RenderScale}";
}

/// <summary>The size of the managed heap.</summary>
public sealed class CheckMemory : Overlay
{
    public bool showFPS;

    protected override string Describe() =>
        $"Currently allocated {GC.GetTotalMemory(false) / 1e6:0}mb\n" + (showFPS ? $"\n{1 / FrameTime:0.0} fps" : "");
}

/// <summary>Says for a while which server and version a build talks to, unless it is the service server.</summary>
public sealed class BuildStatus : Overlay
{
    private const float ShownSeconds = 15;

    private float m_fStartTime;

    private static enumConnectServerType Server => KOV.NET_CLIENT?.m_eConnectServerType ?? enumConnectServerType.Service;

    protected override string Describe() => (Server == enumConnectServerType.branch ? "" : $"[서버:{Server}]") + $"[{App.Version}]";

    protected override void Created() => m_fStartTime = Clock.UnscaledTime;

    protected override void LateUpdate()
    {
        if (Server == enumConnectServerType.Service || Clock.UnscaledTime - m_fStartTime > ShownSeconds)
        {
            Owner.Destroy();
        }
    }
}
