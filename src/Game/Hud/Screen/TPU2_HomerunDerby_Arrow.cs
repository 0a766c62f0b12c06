namespace Longball.Game.Hud;

/// <summary>Arrows at the sides of the screen for batted balls that have flown out of the picture.</summary>
public sealed class TPU2_HomerunDerby_Arrow : TPUIObject
{
    private const float SideAngle = 15;

    [At("Arrow{L1,L2,L3,L4,R1,R2,R3,R4}")]
    private readonly UIArrawData[] m_Arrows =
        [new(true), new(true), new(true), new(true), new(false), new(false), new(false), new(false)];

    public static bool IsToTheSide(BBHitBallObject ball) => ball.BLRDegree is > SideAngle or < -SideAngle;

    /// <summary>Assigns a free arrow to a ball, unless it was hit to the middle or is past its first impact.</summary>
    public void Show(BBHitBallObject? hit_ball)
    {
        if (hit_ball is not null && IsToTheSide(hit_ball) && hit_ball.BActionTime < hit_ball.GetFirstImpactTime())
        {
            Array.Find(m_Arrows, arrow => arrow.Ball is null && arrow.Left == hit_ball.BLRDegree < 0)?.Follow(hit_ball);
        }
    }

    public void OnBallBound(BBHitBallObject? hitBall)
    {
        foreach (var arrow in m_Arrows)
        {
            if (arrow.Ball == hitBall)
            {
                arrow.Follow(null);
            }
        }
    }

    protected override void OnUpdate() => Array.ForEach(m_Arrows, static arrow => arrow.Update());

    public void Clear() => Array.ForEach(m_Arrows, static arrow => arrow.Follow(null));

    public override void Release() => Clear();
}

/// <summary>An arrow that appears once its ball is out of view, follows the ball's height and shows its distance.</summary>
public sealed class UIArrawData(bool bLeft) : TPUIObject
{
    private const float UnitsPerMetre = 10;
    private const float FeverUnitsPerMetre = 15;

    /// <summary>Highest position of an arrow. Any higher, the top bar or the sign below the bar would cover it.</summary>
    private const float HighestRise = 160;

    [At("Value")] private readonly DistanceText m_Count = null!;

    public bool Left { get; } = bLeft;

    /// <summary>The ball that the arrow follows; null while it is free.</summary>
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
}
