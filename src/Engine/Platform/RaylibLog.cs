using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>Passes what raylib and the graphics driver complain of to the log.</summary>
internal static unsafe class RaylibLog
{
    // "GLFW: Error: 65543 Description: …": no OpenGL, none that is new enough, or no screen.
    private static readonly string[] s_hopeless = ["65542", "65543", "65550", "WGL:", "GLX:", "NSGL:"];

    [ThreadStatic]
    private static bool t_isMuted;

    /// <summary>Call before the window is opened.</summary>
    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnLine);
    }

    /// <summary>Drops what is said on the thread that calls this.</summary>
    public static void MuteThread() => t_isMuted = true;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnLine(int level, sbyte* format, sbyte* arguments)
    {
        if (t_isMuted)
        {
            return;
        }

        string line = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (Window.IsOpen)
        {
            Log.Warning(line);
            return;
        }

        // The log file is opened after the window.
        if (Array.Exists(s_hopeless, line.Contains))
        {
            Window.GiveUp(line);
        }

        Log.Print(Console.Error, line);
    }
}
