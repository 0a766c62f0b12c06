using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>The few OpenGL calls that raylib does not pass on. Touch it only while a window is open.</summary>
internal static unsafe class Gl
{
    public const int None = 0;
    public const int Triangles = 0x0004;
    public const int Clockwise = 0x0900;
    public const int CounterClockwise = 0x0901;
    public const int Texture2D = 0x0DE1;
    public const int UnsignedByte = 0x1401;
    public const int UnsignedInt = 0x1405;
    public const int Float = 0x1406;
    public const int Nearest = 0x2600;
    public const int Linear = 0x2601;
    public const int LinearMipNearest = 0x2701;
    public const int LinearMipLinear = 0x2703;
    public const int MagFilter = 0x2800;
    public const int MinFilter = 0x2801;
    public const int WrapS = 0x2802;
    public const int WrapT = 0x2803;
    public const int Repeat = 0x2901;
    public const int RaylibAnisotropy = 0x3000;
    public const int ColorBit = 0x4000;
    public const int Rgba8 = 0x8058;
    public const int ClampToEdge = 0x812F;
    public const int Depth24 = 0x81A6;
    public const int CompareMode = 0x884C;
    public const int QueryResult = 0x8866;
    public const int QueryResultAvailable = 0x8867;
    public const int CompareToTexture = 0x884E;
    public const int ArrayBuffer = 0x8892;
    public const int ElementBuffer = 0x8893;
    public const int TimeElapsed = 0x88BF;
    public const int DynamicDraw = 0x88E8;
    public const int DrawFramebuffer = 0x8CA9;
    public const int ColorAttachment = 0x8CE0;
    public const int DepthAttachment = 0x8D00;
    public const int Framebuffer = 0x8D40;
    public const int Renderbuffer = 0x8D41;

    private static readonly nint s_library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1");

    public static readonly delegate* unmanaged<int, void> FrontFace = (delegate* unmanaged<int, void>)Find("glFrontFace");

    public static readonly delegate* unmanaged<int, void> DrawBuffer = (delegate* unmanaged<int, void>)Find("glDrawBuffer");

    public static readonly delegate* unmanaged<int, void> ReadBuffer = (delegate* unmanaged<int, void>)Find("glReadBuffer");

    public static readonly delegate* unmanaged<int, int, int, nint, void> DrawElements =
        (delegate* unmanaged<int, int, int, nint, void>)Find("glDrawElements");

    public static readonly delegate* unmanaged<int, int, int, nint, int, void> DrawElementsInstanced =
        (delegate* unmanaged<int, int, int, nint, int, void>)Find("glDrawElementsInstanced");

    public static readonly delegate* unmanaged<int, int*, int, nint*, int, int*, void> MultiDrawElementsBaseVertex =
        (delegate* unmanaged<int, int*, int, nint*, int, int*, void>)Find("glMultiDrawElementsBaseVertex");

    public static readonly delegate* unmanaged<int, int, int, void> TexParameter =
        (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri");

    public static readonly delegate* unmanaged<int, void> GenerateMipmap =
        (delegate* unmanaged<int, void>)Find("glGenerateMipmap");

    public static readonly delegate* unmanaged<int, uint*, void> GenRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");

    public static readonly delegate* unmanaged<int, uint*, void> DeleteRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");

    public static readonly delegate* unmanaged<int, uint*, void> DeleteFramebuffers =
        (delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers");

    public static readonly delegate* unmanaged<int, uint, void> BindRenderbuffer =
        (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");

    public static readonly delegate* unmanaged<int, int, int, int, int, void> RenderbufferStorage =
        (delegate* unmanaged<int, int, int, int, int, void>)Find("glRenderbufferStorageMultisample");

    public static readonly delegate* unmanaged<int, int, int, uint, void> FramebufferRenderbuffer =
        (delegate* unmanaged<int, int, int, uint, void>)Find("glFramebufferRenderbuffer");

    public static readonly delegate* unmanaged<int, int, int, uint, int, void> FramebufferTexture =
        (delegate* unmanaged<int, int, int, uint, int, void>)Find("glFramebufferTexture2D");

    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");

    public static readonly delegate* unmanaged<int, nint> GetString = (delegate* unmanaged<int, nint>)Find("glGetString");

    public static readonly delegate* unmanaged<void> Flush = (delegate* unmanaged<void>)Find("glFlush");

    public static readonly delegate* unmanaged<void> Finish = (delegate* unmanaged<void>)Find("glFinish");

    public static readonly delegate* unmanaged<int, uint*, void> GenQueries =
        (delegate* unmanaged<int, uint*, void>)Find("glGenQueries");

    public static readonly delegate* unmanaged<int, uint, void> BeginQuery =
        (delegate* unmanaged<int, uint, void>)Find("glBeginQuery");

    public static readonly delegate* unmanaged<int, void> EndQuery = (delegate* unmanaged<int, void>)Find("glEndQuery");

    public static readonly delegate* unmanaged<uint, int, uint*, void> GetQueryResult =
        (delegate* unmanaged<uint, int, uint*, void>)Find("glGetQueryObjectuiv");

    /// <summary>How many a pixel can have. OpenGL promises four, and some software renderers still have but one.</summary>
    public static readonly int MaxSamples = GetInteger(0x8D57);

    private static readonly delegate* unmanaged<int, nint, void*, int, void> s_bufferData =
        (delegate* unmanaged<int, nint, void*, int, void>)Find("glBufferData");

    private static readonly delegate* unmanaged<int, nint, nint, void*, void> s_bufferSubData =
        (delegate* unmanaged<int, nint, nint, void*, void>)Find("glBufferSubData");

    /// <summary>Replaces all that the bound buffer holds.</summary>
    public static void Fill<T>(int target, ReadOnlySpan<T> values)
        where T : unmanaged
    {
        fixed (T* first = values)
        {
            s_bufferData(target, values.Length * sizeof(T), first, DynamicDraw);
        }
    }

    /// <summary>Gives the bound buffer new, empty room for so many values.</summary>
    public static void Reserve<T>(int target, int count)
        where T : unmanaged => s_bufferData(target, count * sizeof(T), null, DynamicDraw);

    /// <summary>Writes into the bound buffer, <paramref name="start"/> values from its beginning.</summary>
    public static void Write<T>(int target, int start, ReadOnlySpan<T> values)
        where T : unmanaged
    {
        fixed (T* first = values)
        {
            s_bufferSubData(target, start * sizeof(T), values.Length * sizeof(T), first);
        }
    }

    public static nint Find(string name)
    {
        if (NativeLibrary.TryGetExport(s_library, name, out nint address))
        {
            return address;
        }

        string finder = OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddressARB";
        return Marshal.GetDelegateForFunctionPointer<Finder>(NativeLibrary.GetExport(s_library, finder))(name);
    }

    private static int GetInteger(int name)
    {
        int value = 0;
        ((delegate* unmanaged<int, int*, void>)Find("glGetIntegerv"))(name, &value);
        return value;
    }

    private delegate nint Finder([MarshalAs(UnmanagedType.LPStr)] string name);
}
