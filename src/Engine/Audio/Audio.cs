using Raylib_cs;

namespace Longball.Engine;

/// <summary>The sound device. Without one everything still plays, in time and in silence.</summary>
public static class Audio
{
    private const float MasterVolume = 0.9f;

    /// <summary>Long enough for music to go on through a frame of 300 ms.</summary>
    private const int StreamFrames = 16384;

    public static bool IsOpen { get; private set; }

    public static void Open()
    {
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
}
