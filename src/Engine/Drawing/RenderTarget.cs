using Raylib_cs;

namespace Longball.Engine;

/// <summary>Where drawing goes at present: the window, or the innermost render texture that was begun.</summary>
public static class RenderTarget
{
    private static readonly Stack<Entry> s_open = new();

    public static int Width => s_open.TryPeek(out Entry top) ? top.Width : Raylib.GetRenderWidth();

    public static int Height => s_open.TryPeek(out Entry top) ? top.Height : Raylib.GetRenderHeight();

    /// <summary>OpenGL keeps the bottom row first. Textures here keep the top row first, so they are drawn mirrored.</summary>
    internal static bool Mirrored => s_open.Count > 0;

    /// <summary>Limits drawing to a rectangle given in pixels from the top left.</summary>
    public static void Scissor(int x, int y, int width, int height)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, Mirrored ? y : Height - y - height, width, height);
    }

    public static void EndScissor()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableScissorTest();
    }

    public static void Clear(Color color)
    {
        Color32 bytes = new Color(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        Rlgl.ClearColor(bytes.R, bytes.G, bytes.B, bytes.A);
        Rlgl.ClearScreenBuffers();
    }

    internal static Scope Push(uint framebuffer, int width, int height, uint resolveTo = 0)
    {
        Rlgl.DrawRenderBatchActive();
        s_open.Push(new Entry(framebuffer, width, height, resolveTo));
        Rebind();
        return default;
    }

    /// <summary>Binds the target and sets up flat drawing in its pixels.</summary>
    internal static unsafe void Rebind()
    {
        Rlgl.BindFramebuffer(Gl.Framebuffer, s_open.TryPeek(out Entry top) ? top.Framebuffer : 0);
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.LoadIdentity();
        Rlgl.Ortho(0, Width, Mirrored ? 0 : Height, Mirrored ? Height : 0, 0, 1);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.LoadIdentity();
        Gl.FrontFace(Mirrored ? Gl.Clockwise : Gl.CounterClockwise);
    }

    private static unsafe void Pop()
    {
        Rlgl.DrawRenderBatchActive();
        Entry done = s_open.Pop();
        if (done.ResolveTo != 0)
        {
            Rlgl.BindFramebuffer(Gl.DrawFramebuffer, done.ResolveTo);
            Gl.BlitFramebuffer(0, 0, done.Width, done.Height, 0, 0, done.Width, done.Height, Gl.ColorBit, Gl.Nearest);
        }

        Rebind();
    }

    /// <summary>Ends drawing into a render texture when disposed.</summary>
    public readonly struct Scope : IDisposable
    {
        public void Dispose() => Pop();
    }

    private readonly record struct Entry(uint Framebuffer, int Width, int Height, uint ResolveTo);
}
