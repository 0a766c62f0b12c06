namespace Longball.Game.Ui;

/// <summary>A subtitle. It is hidden after its time, or earlier when the commentary ends.</summary>
public sealed class UISoundHide : UITimeHideSimple
{
    protected override bool IsOver => !SoundManager.Instance.IsPlay(SOUND_TYPE.eST_COMMENTARY);
}

/// <summary>A panel that can jump sideways and then grow to full size. When hidden, it returns to its old position.</summary>
public sealed class UIPanelMovePosition : UIPanelSizeing
{
    private float? m_fStartX;

    /// <param name="fSizeSmooth">Scale that is added per second, from <paramref name="fsize"/> to full size.</param>
    public void SetXPostion(float fChangeX, float fsize, float fSizeSmooth)
    {
        if (IsRunning)
        {
            var rect = (RectTransform)Transform;
            m_fStartX ??= rect.AnchoredPosition.X;
            rect.AnchoredPosition = rect.AnchoredPosition with { X = m_fStartX.Value + fChangeX };
            Resize(fsize);
            m_fSmooth = fSizeSmooth;
        }
    }

    protected override void Shown() => Resize(1);

    protected override void Hidden()
    {
        var rect = (RectTransform)Transform;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = m_fStartX ?? rect.AnchoredPosition.X };
    }
}

/// <summary>Raises <see cref="Due"/> for each step of a tutorial when its time has come, at most once in a frame.</summary>
public sealed class TutorialTime : Component
{
    private readonly List<(double Time, int Type)> m_List = [];

    public event Action<int>? Due;

    /// <param name="fGap">Seconds from now.</param>
    public void Add(int eType, float fGap) => m_List.Add((Clock.ClipTime + fGap, eType));

    protected override void Update()
    {
        int due = m_List.FindIndex(entry => entry.Time <= Clock.ClipTime);
        if (due >= 0)
        {
            int type = m_List[due].Type;
            m_List.RemoveAt(due);
            Due?.Invoke(type);
        }
    }
}

/// <summary>Ends its object's animation soon after <see cref="SingleScrollEnd"/>, and lets the player scroll.</summary>
public sealed class AnimationEvent : Component
{
    private const float CloseDelay = 0.6f;

    private double? m_fTime;

    public void SingleScrollEnd() => m_fTime = Clock.ClipTime + CloseDelay;

    protected override void Shown()
    {
        m_fTime = null;
        Owner.Get<ClipPlayer>()?.Enabled = true;
    }

    protected override void Update()
    {
        if (Clock.ClipTime > m_fTime)
        {
            m_fTime = null;
            Owner.Get<ClipPlayer>()?.Enabled = false;
            Owner.Get<ScrollView>()?.Enabled = true;
        }
    }
}
