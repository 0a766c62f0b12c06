using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>The sound device. Without one everything still plays, in time and in silence.</summary>
public static class Audio
{
    private const float MasterVolume = 0.9f;

    /// <summary>Long enough for music to go on through a frame of 1.4 s, as when a park is built.</summary>
    private const int StreamFrames = 65536;

    public static bool IsOpen { get; private set; }

    public static void Open()
    {
        HushAlsa();
        Raylib.InitAudioDevice();
        IsOpen = Raylib.IsAudioDeviceReady();
        if (!IsOpen)
        {
            Log.Info("There is no sound device; playing without sound.");
            return;
        }
        Raylib.SetAudioStreamBufferSizeDefault(StreamFrames);
        Raylib.SetMasterVolume(MasterVolume);
    }

    public static void Close()
    {
        if (IsOpen)
        {
            IsOpen = false;
            Raylib.CloseAudioDevice();
        }
    }

    /// <summary>On a machine without a sound card, Linux's sound library prints forty lines while it looks for one.</summary>
    private static unsafe void HushAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler))
        {
            ((delegate* unmanaged<delegate* unmanaged<void>, int>)setHandler)(&Ignore);
        }

        [UnmanagedCallersOnly] static void Ignore() { }
    }
}
