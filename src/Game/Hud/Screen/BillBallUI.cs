namespace Longball.Game.Hud;

/// <summary>
/// Keeps a distance label below a ball in flight, and a ring around it. The label grows near the camera and in fever, and stays
/// large enough to read.
/// </summary>
public sealed class BillBallUI : UiComponent
{
    private const float BasicScale = 0.008f;
    private const float FeverBasicScale = 0.016f;

    /// <summary>Metres that one unit of the label covers at scale 1.</summary>
    private const float SignSize = 1.5f;

    /// <summary>Units that the label keeps from the top of the screen, so that it stays below the top bar.</summary>
    private const float HighestPlace = 262;

    [TemplateName("count")]
    public DistanceText m_Count = null!;

    [TemplateName("sign")]
    public RectTransform m_Sign = null!;

    /// <summary>The ring that marks a distant ball.</summary>
    [TemplateName("marker")]
    public SceneObject m_BallRoot = null!;

    /// <summary>Metres from the plate at which the label appears. Any nearer, it would cover the batter.</summary>
    [TemplateName("from")]
    public float m_SignDistance = 12;

    /// <summary>Metres from the plate at which the ring appears.</summary>
    [TemplateName("markedFrom")]
    public float m_fBallShowDist = 30;

    /// <summary>The smallest and the largest scale of the label.</summary>
    [TemplateName("scales")]
    public Vector2 m_Scales = new(0.9f, 1.4f);

    private BBHitBallObject m_HIT_BALL = null!;

    /// <summary>Runs after the camera has turned and shaken.</summary>
    public override int UpdateOrder => 1000;

    public void Set(BBHitBallObject hit_ball)
    {
        m_HIT_BALL = hit_ball;
        m_Sign.Owner.SetActive(false);
        m_BallRoot.SetActive(false);
    }

    protected override void LateUpdate()
    {
        Camera camera = KOV.GAME_CAMERA.MAIN_CAMERA;
        Vector3 ball = m_HIT_BALL.Transform.Position;
        Vector3 seen = camera.WorldToViewport(ball);
        float metres = (ball with { Y = 0 }).Length();
        Canvas canvas = Canvas.Of(Owner)!;
        Rect.LocalPosition = new Vector3(canvas.ViewportToCanvas(seen.AsVector2()), 0);
        float highest = canvas.ViewportToCanvas(Vector2.One).Y - HighestPlace;
        m_Sign.LocalPosition = new Vector3(0, MathF.Min(0, highest - Rect.LocalPosition.Y), 0);
        // A ball out of view keeps its label only if it is straight above the view. Balls hit to the sides get an arrow instead.
        bool inView = seen is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 };
        bool isAbove = seen is { X: >= 0 and <= 1, Y: > 1, Z: > 0 } && !TPU2_HomerunDerby_Arrow.IsToTheSide(m_HIT_BALL);
        m_Sign.Owner.SetActive((inView || isAbove) && metres > m_SignDistance);
        m_BallRoot.SetActive(inView && metres > m_fBallShowDist);
        m_Sign.LocalScale = new Vector3(ScaleOnScreen(camera, ball, seen.Z));
        m_Count.Show(metres);
    }

    private float ScaleOnScreen(Camera camera, Vector3 ball, float depth)
    {
        float basic = KOV.DERBY_MANAGER.IsFeverRunning ? FeverBasicScale : BasicScale;
        float distance = Vector3.Distance(ball, camera.Transform.Position);
        float scale = BillBoardScale.ScaleAt(basic, BillBoardScale.UsualGrowth, distance, camera.FieldOfView);
        float unitsPerMetre = Canvas.Reference.Y * camera.Projection.M22 / 2 / MathF.Max(depth, 1);
        return Math.Clamp(SignSize * scale * unitsPerMetre, m_Scales.X, m_Scales.Y);
    }
}
