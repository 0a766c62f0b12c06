namespace Longball.Game.Ui;

/// <summary>The steps of showing a video.</summary>
public enum FILM_STEP
{
    Hidden,
    Shown,
    Waited,
    Begun,
    Running,
    Followed,
}

/// <summary>Shows a video, and can wait until the video has run for a second.</summary>
public sealed class PlayAni : Component
{
    private const int Follows = 1;
    private const float FirstSeconds = 1;

    public VideoPlayerController m_videoPlayer = null!;

    /// <summary>1 waits until the video has run for a second; any other value only until the video is visible.</summary>
    public int m_nType;

    private double m_fStartTime;

    public FILM_STEP m_nStep { get; private set; }

    protected override void Started()
    {
        m_videoPlayer.SetActive(true);
        m_nStep = FILM_STEP.Shown;
    }

    protected override void Update() => m_nStep = m_nStep switch
    {
        FILM_STEP.Shown when m_videoPlayer.Owner.ActiveInHierarchy => FILM_STEP.Waited,
        FILM_STEP.Waited when m_nType == Follows && m_videoPlayer.IsPlay() => Begin(),
        FILM_STEP.Begun when Clock.ClipTime > m_fStartTime => FILM_STEP.Running,
        FILM_STEP.Running => FILM_STEP.Followed,
        _ => m_nStep,
    };

    private FILM_STEP Begin()
    {
        m_fStartTime = Clock.ClipTime + FirstSeconds;
        return FILM_STEP.Begun;
    }
}
