namespace Longball.Game.Hud;

/// <summary>Arrows at the sides of the screen for batted balls that have flown out of the picture.</summary>
public sealed class TPU2_HomerunDerby_Arrow : TPUIObject
{
    private const int PerSide = 4;
    private const float SideAngle = 15;

    private readonly List<UIArrawData> m_List = [];

    /// <summary>
    /// A ball hit to the middle gets no arrow, nor one that is down already, nor one whose side has none to spare.
    /// </summary>
    public void Show(BBHitBallObject? hit_ball)
    {
        if (hit_ball is { BLRDegree: > SideAngle or < -SideAngle } && hit_ball.BActionTime < hit_ball.GetFirstImpactTime())
        {
            m_List.Find(arrow => arrow.Ball is null && arrow.Left == hit_ball.BLRDegree < 0)?.Follow(hit_ball);
        }
    }

    public void OnBallBound(BBHitBallObject? hitBall)
    {
        foreach (var arrow in m_List)
        {
            if (arrow.Ball == hitBall)
            {
                arrow.Follow(null);
            }
        }
    }

    protected override void OnUpdate() => m_List.ForEach(static arrow => arrow.Update());

    public void Clear() => m_List.ForEach(static arrow => arrow.Follow(null));

    public override void Release() => m_List.Clear();

    protected override void OnBind()
    {
        for (int i = 1; i <= PerSide; i++)
        {
            Add($"ArrowL{i}", bLeft: true);
            Add($"ArrowR{i}", bLeft: false);
        }
    }

    private void Add(string path, bool bLeft)
    {
        var arrow = new UIArrawData(bLeft);
        Attach(arrow, path);
        m_List.Add(arrow);
    }
}

/// <summary>One arrow. It shows once its ball is out of view, rides at the ball's height and counts its distance.</summary>
public sealed class UIArrawData(bool bLeft) : TPUIObject
{
    private const float UnitsPerMetre = 10;
    private const float FeverUnitsPerMetre = 15;

    /// <summary>Higher, the top bar would cover it.</summary>
    private const float HighestRise = 230;

    private DistanceText m_Count = null!;

    public bool Left { get; } = bLeft;

    /// <summary>Null while the arrow is spare.</summary>
    public BBHitBallObject? Ball { get; private set; }

    public void Follow(BBHitBallObject? ball)
    {
        Ball = ball;
        SetActive(false);
    }

    public void Update()
    {
        if (Ball is not { IsActive: true })
        {
            Follow(null);
            return;
        }

        Vector3 position = Ball.GetPosition();
        if (KOV.GAME_CAMERA.MAIN_CAMERA.WorldToViewport(position) is not { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 })
        {
            SetActive(true);
        }

        float rise = KOV.DERBY_MANAGER.IsFeverRunning ? FeverUnitsPerMetre : UnitsPerMetre;
        Root.Transform.LocalPosition = Root.Transform.LocalPosition with { Y = MathF.Min(position.Y * rise, HighestRise) };
        m_Count.Show(MathF.Min(Ball.GetFirstImpactPosition().Length(), (position with { Y = 0 }).Length()));
    }

    protected override void OnBind() => Bind(out m_Count, "Value");
}
