namespace Longball.Game.Ball;

/// <summary>A second path of a derby hit: it ignores the park and finds the target or board that the ball hits.</summary>
public sealed class BBDerbyBall(BallField? field = null) : LaunchedBall
{
    private readonly BBDerbyBallBound m_BBound = new(field ?? BallField.Scene);

    public IMPACT_RESULT B_RESULT { get; private set; } = IMPACT_RESULT.eIR_IMPACT_NONE;

    /// <summary>Also clears the last result, so that a reused ball does not report an old target.</summary>
    public override void Initialize()
    {
        base.Initialize();
        m_BBound.Initialize();
        B_RESULT = IMPACT_RESULT.eIR_IMPACT_NONE;
    }

    /// <summary>Builds the arc from the launch values of a hit.</summary>
    public void BuildBall(BBHitBall hit)
    {
        (BForce, BLHDegree, BLRDegree, BHitPos, BEForce) = (hit.BForce, hit.BLHDegree, hit.BLRDegree, hit.BHitPos, hit.BEForce);
        BuildBall();
    }

    public void BuildBall()
    {
        B_RESULT = m_BBound.BuildBall(BHitPos, StartVelocity, BEForce);
        BLiveTime = m_BBound.BImpactTime;
    }

    public override Vector3 GetPosition(float fTime) =>
        m_BBound.CheckRange(fTime) ? m_BBound.CalcGlobalPosition(fTime) : Vector3.Zero;

    public Vector3 GetHalfPosition() => GetPosition(BLiveTime / 2);

    public override Vector3 GetFirstImpactPosition() => m_BBound.BImpactPosition;

    public override float GetFirstImpactTime() => m_BBound.BImpactTime;

    public BBDerbyBallBound GetFirstBoudItem() => m_BBound;
}

/// <summary>An arc from the bat to the ground that only a target or board can stop.</summary>
public sealed class BBDerbyBallBound(BallField field) : BBHitBallBound(field)
{
    public IMPACT_RESULT BuildBall(Vector3 v3StartPos, Vector3 v3startVelocity, Vector3 v3EForce)
    {
        if (!Launch(0, v3StartPos, v3startVelocity, v3EForce))
        {
            return IMPACT_RESULT.eIR_NONE;
        }

        switch (Search(BallField.TargetLayer, 0, RealImpactTime))
        {
            case null:
                return IMPACT_RESULT.eIR_IMPACT_GROUND;
            case { Type: MESH_TYPE.eMT_E_BOARD } board:
                return StopAt(board, IMPACT_RESULT.eIR_IMPACT_ESCRREN_OBJECT);
            case { Type: MESH_TYPE.eMT_HDERBY_OBJECT } target:
                return StopAt(target, IMPACT_RESULT.eIR_IMPACT_DERBY_OBJECT);
            default:
                IMPACT_MESH_TYPE = null;
                return IMPACT_RESULT.eIR_IMPACT_NONE;
        }
    }
}
