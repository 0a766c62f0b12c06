namespace Longball.Game.Scene;

// The camera's tasks from frame to frame: waiting, blending, and following the ball.
public sealed partial class HGameCameraManager
{
    /// <summary>A camera that only turns to follow the ball looks no lower than this height in metres.</summary>
    private const float LowestLook = 3;
    private const float ZoomPerMetre = 0.1f;
    private const float WidenPerSecond = 10;
    private const float GlideHeight = 7;
    private const float GlideSpeed = 20;
    private const float StandsHeight = 10;
    private const float LeanShare = 0.7f;
    private const float LeanPerMetre = 0.1f;

    private static readonly Vector3 s_groundCentre = new(0, 0, 46);

    private Move? m_Move;
    private Chase m_Chase;
    private Vector3 m_LastBallPosition;
    private B4Spline? m_Spline;

    private enum Chase { Riding, LetGo, Widening }

    private View CurrentView => new(MAIN_TRANSFORM.Position, MAIN_TRANSFORM.EulerAngles, MAIN_CAMERA.FieldOfView);

    public void Update()
    {
        AdvanceQueue();
        if (m_Move is { } move)
        {
            Advance(move with { Time = move.Time + KOV.UPDATE_TIME });
        }

        if (CAMERA_TYPE == E_CAMERA_TYPE2.eCT_NONE)
        {
            return;
        }

        switch (m_CurCameraData.m_PData.m_eParam, KOV.BALL_MANAGER?.GetBallObject())
        {
            case (eCAMERA_PARAM.eCP_VIEW_CAMERA_DIST, var ball) when CheckPossible2ChangeDynamicParam():
                WatchPlay(ball?.GetBaseObject());
                break;
            case (eCAMERA_PARAM.eCP_PLAYER_DIST_CAMERA, _) when m_TargetObject.Alive() is { } player:
                Accompany(player.Transform.Position);
                break;
            case (eCAMERA_PARAM.eCT_HDERBY_LOOK_BALL, { } ball) when !KOV.DERBY_MANAGER.HomerunStart:
                LookAtBall(ball.GetPosition());
                break;
            case (eCAMERA_PARAM.eCT_HDERBY_FOV, { } ball):
                ZoomOnBall(ball.GetPosition());
                break;
            case (eCAMERA_PARAM.eCT_HDERBY_CHILD, _) when KOV.BALL_MANAGER?.HIT_BALL is { IsActive: true } hit:
                ChaseBall(hit);
                break;
            case (eCAMERA_PARAM.eCT_HDERBY_SPLINE, _):
                RideSpline();
                break;
        }
    }

    private void Advance(Move move)
    {
        bool over = move.Time >= move.Seconds;
        m_Move = over ? null : move;
        if (move.Action == CAMERA_ACTION.eCA_LERP)
        {
            Blend(move.From, over ? 1 : move.Time / move.Seconds);
            if (over)
            {
                KOV.TPLAY_MANAGER.OnPlayEvent(PLAY_EVENT.ePE_CAMERA_LERP_COMPLETE, null);
            }
        }
        else if (over)
        {
            ActiveCamera(move.Target, disableShake: move.EndsShake);
        }
    }

    /// <summary>Turns every angle the shorter way, since a camera that looks up has a pitch just below 360.</summary>
    private void Blend(View from, float rate)
    {
        Vector3 to = m_CurCameraData.m_v3Rotation;
        var turn = new Vector3(
            Maths.DeltaAngle(from.Rotation.X, to.X),
            Maths.DeltaAngle(from.Rotation.Y, to.Y),
            Maths.DeltaAngle(from.Rotation.Z, to.Z));
        Vector3 position = Vector3.Lerp(from.Position, m_CurCameraData.m_v3Position, rate);
        Place(MAIN_CAMERA, position, from.Rotation + turn * rate, float.Lerp(from.Lens, m_CurCameraData.m_fFOV, rate));
        m_CameraShake.Recentre();
    }

    /// <summary>Moves along with a walking player at a fixed offset, but keeps the camera's height.</summary>
    private void Accompany(Vector3 player) =>
        MAIN_TRANSFORM.Position = (player + m_CurCameraData.m_PData.v3DeltaPos1) with { Y = MAIN_TRANSFORM.Position.Y };

    private void LookAtBall(Vector3 ball) => MAIN_TRANSFORM.LookAt(ball with { Y = MathF.Max(ball.Y, LowestLook) });

    private void ZoomOnBall(Vector3 ball)
    {
        if (KOV.DERBY_MANAGER.ImpactTr is { } impact)
        {
            MAIN_TRANSFORM.LookAt(impact.Transform.Position);
        }
        else if (!KOV.DERBY_MANAGER.HomerunStart)
        {
            float lens = m_CurCameraData.m_fFOV - ZoomPerMetre * ball.Length();
            MAIN_CAMERA.FieldOfView = lens > m_CurCameraData.m_PData.fFOVEnd ? lens : MAIN_CAMERA.FieldOfView;
            LookAtBall(ball);
        }
    }

    /// <summary>Moves the camera with the ball. Once the ball is far away, stops the camera and then widens the view.</summary>
    private void ChaseBall(BBHitBallObject hit)
    {
        // The camera copies the ball's movement. As a child of the ball it would be hidden and destroyed with it.
        Vector3 ball = hit.Transform.Position;
        Vector3 way = ball - m_LastBallPosition;
        m_LastBallPosition = ball;
        if (m_Chase == Chase.Riding)
        {
            MAIN_TRANSFORM.Position += way;
        }

        HHomerunDerbyManager derby = KOV.DERBY_MANAGER;
        if (derby.Derby_Impact_Result == IMPACT_RESULT.eIR_IMPACT_DERBY_OBJECT ? derby.ImpactTr is not null : derby.HomerunStart)
        {
            return;
        }

        ref CAMERA_DATA mode = ref m_CurCameraData.m_PData;
        float letGoAt = mode.v3DeltaPos1.X;
        float glideAt = mode.v3DeltaPos1.Y;
        float lead = mode.v3DeltaPos1.Z;
        if (m_Chase == Chase.Widening)
        {
            MAIN_CAMERA.FieldOfView += MAIN_CAMERA.FieldOfView < mode.v3DeltaPos2.X ? Clock.Delta * WidenPerSecond : 0;
        }
        else if (ball.Length() > letGoAt && Vector3.Distance(ball, s_groundCentre) > letGoAt)
        {
            m_Chase = m_Chase == Chase.LetGo && way.Y < 0 ? Chase.Widening : Chase.LetGo;
        }
        else if (ball.Y > GlideHeight && ball.Length() > glideAt)
        {
            Vector3 ahead = ((hit.GetFirstImpactPosition() with { Y = ball.Y }) - ball).Normalized();
            MAIN_TRANSFORM.Position = Maths.MoveTowards(MAIN_TRANSFORM.Position, ball + ahead * lead, GlideSpeed * Clock.Delta);
        }

        MAIN_TRANSFORM.LookAt(ball);
    }

    /// <summary>
    /// Moves along a curve and zooms in as the ball flies off. Aims between the ball and the height of the stands, to keep them
    /// in the picture.
    /// </summary>
    private void RideSpline()
    {
        if (m_Spline is { } spline && KOV.BALL_MANAGER.HIT_BALL is { } ball)
        {
            Vector3 position = ball.GetPosition();
            MAIN_TRANSFORM.Position = spline.GetPoint(ball.CalcImpactRate());
            MAIN_CAMERA.FieldOfView = m_CurCameraData.m_fFOV - ZoomPerMetre * (position with { Y = 0 }).Length();

            float mostLean = LeanPerMetre * Vector3.Distance(position, MAIN_TRANSFORM.Position);
            float lean = Math.Clamp((StandsHeight - position.Y) * LeanShare, -mostLean, mostLean);
            LOOK_AT.DELTA_POS = m_CurCameraData.m_PData.v3DeltaPos1 + lean * Vector3.UnitY;
        }
    }

    private readonly record struct View(Vector3 Position, Vector3 Rotation, float Lens);

    /// <summary>A delayed switch or a blend that is under way.</summary>
    private readonly record struct Move(
        CAMERA_ACTION Action, E_CAMERA_TYPE2 Target, float Seconds, View From, float Time = 0, bool EndsShake = true);
}
