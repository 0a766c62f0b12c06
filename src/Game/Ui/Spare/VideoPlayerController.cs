namespace Longball.Game.Ui;

/// <summary>Where a video is drawn, if not in an image of its layout.</summary>
public enum E_VP_RENDER_CAMERA
{
    eVRC_NONE,

    /// <summary>The whole window, in front of everything.</summary>
    eVRC_UI_CAMERA,

    /// <summary>The whole window, behind the interface.</summary>
    eVRC_GAME_CAMERA,
}

/// <summary>Plays one of the game's videos on the <see cref="VideoPlayer"/> of its object.</summary>
public class VideoPlayerController : Component
{
    private const int InFront = 1000;

    public string m_FileName = "";
    public E_VP_RENDER_CAMERA m_eRenderCamera;

    private Canvas? m_Canvas;

    public VideoPlayer VPLAYER => field ??= Owner.Get<VideoPlayer>()!;

    protected virtual string Folder => "AssetExclude/Video/";

    public void LoadingVideo(string fileName)
    {
        m_FileName = fileName;
        VPLAYER.Clip = HDATA.IF.LoadVideo(Folder + fileName);
        PrepareVideoSource();
    }

    public void PrepareVideoSource()
    {
        if (IsRunning)
        {
            VPLAYER.Prepare();
        }
    }

    public void Playback() => VPLAYER.Play();

    public void Pause() => VPLAYER.Pause();

    public void Stop() => VPLAYER.Stop();

    public bool IsPlay() => VPLAYER.IsPlaying;

    public void ClearOutRenderTexture()
    {
        if (VPLAYER.Target is { } target)
        {
            Array.Clear(target.Pixels);
            target.Apply();
        }
    }

    public void ApplyRenderDefine()
    {
        if (m_eRenderCamera != E_VP_RENDER_CAMERA.eVRC_NONE)
        {
            m_Canvas ??= Canvas.Create("Video");
            m_Canvas.SortingOrder = m_eRenderCamera == E_VP_RENDER_CAMERA.eVRC_UI_CAMERA ? InFront : -1;
            VPLAYER.Screen = m_Canvas.Owner.GetOrAdd<RawImage>();
            VPLAYER.Screen.Fit = Fit.Inside;
        }
    }

    public void SetActive(bool active) => Owner.SetActive(active);

    protected override void Shown()
    {
        ApplyRenderDefine();
        m_Canvas?.Owner.SetActive(true);
        if (m_FileName.Length > 0 && VPLAYER.Clip is null)
        {
            LoadingVideo(m_FileName);
        }
    }

    protected override void Hidden() => m_Canvas?.Owner.SetActive(false);

    protected override void Destroyed() => m_Canvas?.Owner.Destroy();
}

/// <summary>Plays a tutorial's video, which is given by its path in the assets.</summary>
public sealed class TutorialVideoPlayerController : VideoPlayerController
{
    protected override string Folder => "";
}
