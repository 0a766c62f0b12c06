using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>The window system of Linux.</summary>
internal static class X11
{
    /// <summary>The line to it; 0 without a window and on other systems.</summary>
    public static nint Display => OperatingSystem.IsLinux() ? glXGetCurrentDisplay() : 0;

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();
}
