using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>
/// Passes what raylib, the window system and the graphics driver complain of to the log. Some faults come back every second, and
/// would fill it.
/// </summary>
internal static unsafe class RaylibLog
{
    private const int MostTimes = 5;

    // "GLFW: Error: 65543 Description: …": no OpenGL, none that is new enough, or no screen. The last one: none is switched on.
    private static readonly string[] s_hopeless = ["65542", "65543", "65550", "WGL:", "GLX:", "NSGL:", "determine Monitor"];

    /// <summary>How often each line has come.</summary>
    private static readonly Dictionary<string, int> s_told = [];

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

    public static void Tell(string line)
    {
        lock (s_told)
        {
            if (++CollectionsMarshal.GetValueRefOrAddDefault(s_told, line, out _) > MostTimes)
            {
                return;
            }
        }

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

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnLine(int level, sbyte* format, sbyte* arguments)
    {
        if (!t_isMuted)
        {
            Tell(Logging.GetLogMessage((nint)format, (nint)arguments));
        }
    }
}
