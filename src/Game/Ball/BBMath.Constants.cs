namespace Longball.Game.Ball;

public static partial class BBMath
{
    public const float cfGravity = 9.81f;                     // gravity, m/s²
    public const float cfRadian = 0.017453292f;               // degrees to radians
    public const float cfRad2Angle = 57.295776f;              // radians to degrees
    public const float cfBallMass = 0.149f;                   // ball mass, kg
    public const float cfBallRecdution = -1.5f;               // ball reduction value
    public const float cfBallRollRecdution = 5f;              // rolling deceleration, m/s²
    public const float cfBallBoundMinSpeed = 0.1f;            // least speed for another bounce
    public const float cfBallRollMinSpeed = 0.1f;             // least speed for another roll segment
    public const float cfBallImpactY = 0.02f;                 // height added to a ball's shown position
    public const float cfUnitForce = 160f;                    // force unit of the tables
    public const float cfUnitConvertForce = 2.71f;            // force unit of the engine
    public const int ciSplineWeight = 256;                    // sample intervals of a spline weight curve
    public const float cfThrowBallSpeedMax = 160000f;         // greatest pitch speed, m/h
    public const float cfPitcherThrowPowerMax = 300f;         // greatest pitch power
    public const float cfPitcherThrowDistance = 18.3f;        // pitching distance, m
    public const float cfCatcherIKAnimDelay = 0.2f;           // catcher IK delay, s
    public const float cfDefOutFielderLookIKAnimDelay = 3f;   // outfielder look IK delay, s
    public const float cfDefInFieldderLookIKAnimDelay = 2f;   // infielder look IK delay, s
    public const float cfRecvIKAnimDelay = 1f;                // receiver IK delay, s
    public const float cfBatterSwingIKAnimDelay = 2f;         // batter swing IK delay, s
    public const float cfSimBallMotionBlur = 0.02f;           // simulated-ball motion blur
    public const float cfMeter2FtConverter = 3.28084f;        // metres to feet
    public const float cfSlidingDist = 6.2f;                  // sliding distance, m
    public const float cfSlidingDistMin = 4f;                 // least sliding distance, m
    public const float cfThrowTimeAdjust = 1f;                // throw time factor
    public const float cfThrowMotionTimeAdjust = 1.1f;        // throw motion time factor
    public const float cfRunnerTimeAdjust = 1f;               // runner time factor
    public const float cfBatRotateMin = 0f;                   // least bat rotation, degrees
    public const float cfBatRotateMax = 20f;                  // greatest bat rotation, degrees
    public const float cfInfieldRuncatchReadyDistF = 6f;      // infield running-catch ready distance, front
    public const float cfInfieldRuncatchReadyDistLR = 5f;     // infield running-catch ready distance, sides
    public const float cfCatcherIKZ = -1.4f;                  // catcher IK depth
    public const float cfINFCatchTryDist = 4f;                // infield catch-try distance
    public const float cfINFCatchTrySligingDist = 5f;         // infield sliding catch-try distance
    public const float cfINFTossDist = 9f;                    // infield toss distance
    public const float cfBlendMovePerDist = 0.25f;            // move blend per metre
    public const float cfPithcerActionWait = 0.6f;            // pitcher action wait, s
    public const float cfPitcherZeroCatchDist = 14f;          // pitcher catch distance from zero
    public const float cfPitcherPosCatchDist = 10f;           // pitcher catch distance from position
    public const string ImportChar = "ㆍ";                     // field separator of design-table text
    public const float cfBaseDist = 27.26f;                   // distance between bases, m
    public const float cfBASE_STAT_RATE = 70f;                // base stat rate
    public const float cfHitBallRate = 1f;                    // hit-ball time rate
    public const float cfThrowRate = 1.3f;                    // throw time rate
    public const float minRate = 1f;                          // rate at the lowest stat
    public const float maxRate = 0.7f;                        // rate at the highest stat
    public const float minMotionSpeed = 1f;                   // motion speed at the lowest stat
    public const float maxMotionSpeed = 1.3f;                 // motion speed at the highest stat
    public const float cfTempJupmpHeight = 3.3f;              // jump height
    public const float cfGhostBallTime = 0.15f;               // ghost-ball time, s
    public const float cfGhostBallDist = 0.01f;               // ghost-ball distance
    public const float cfLostMaxWait = 15f;                   // greatest wait when the ball is lost, s
    public const float cfPlayerHeightMin = 1670f;             // least player height, mm
    public const float cfPlayerHeightMax = 1970f;             // greatest player height, mm
    public const float cfEllipseRate = 1.8f;                  // ellipse rate
    public const float cfRateForceUnit = 0.113f;              // launch speed per unit of hit force
    public const bool bUseEForce = true;                      // use the external force
    public const int ciStatMin = 40;                          // least stat
    public const int ciStatMax = 140;                         // greatest stat
    public const int ciStatWidth = 100;                       // stat range
    public const float cfCMHeightMin = 167f;                  // least player height, cm
    public const float cfCMHeightMax = 196f;                  // greatest player height, cm
    public const float cfFeetHeightMin = 5.479f;              // least player height, feet
    public const float cfFeetHeightMax = 6.43045f;            // greatest player height, feet
    public const float cfDefenderSlidingDelta = 0.13f;        // defender sliding delta
    public const float cfRunnerStartRunCatchRate = 0.9f;      // runner start rate on a running catch
    public const float cfINF_Reduce = 1f;                     // infielder reduction
    public const float cfOTF_Reduce = 1f;                     // outfielder reduction
    public const float cfOTF_CameraHigh = 50f;                // outfield camera height
    public const float cfUIFadeTime = 0.1f;                   // UI fade time, s
    public const float cfThrowLimitTime = 1f;                 // throw limit time, s
    public const float cfRecvFinWaitTime = 0.2f;              // receive finish wait, s

    public const float MoundDistance = 18.44f;                // from home plate to the pitcher's plate, m
    public const float ZoneCenterY = 0.75f;                   // height of the middle of the strike zone, m
    public const float KmPerMile = 1.609344f;

    public static readonly Vector3 Mound = new(0, 0, MoundDistance);

    public static int ciBallImpactCount = 4;                  // flight arcs of one path
    public static int ciBallRollCount = 2;                    // roll segments of one path

    // What a bounce keeps at launch angles of 0, 15, 30 and 90 degrees: of the whole speed ...
    public static float cfBoundAtten1 = 1.04f;
    public static float cfBoundAtten2 = 0.82f;
    public static float cfBoundAtten3 = 0.5f;
    public static float cfBoundAtten4 = 0.15f;

    // ... of the vertical speed of a ball hit upwards ...
    public static float cfBoundEAtten1 = 0.72f;
    public static float cfBoundEAtten2 = 0.5f;
    public static float cfBoundEAtten3 = 0.3f;
    public static float cfBoundEAtten4 = 0.15f;

    // ... and of a ball hit downwards.
    public static float cfBoundN_EAtten1 = 0.72f;
    public static float cfBoundN_EAtten2 = 0.5f;
    public static float cfBoundN_EAtten3 = 0.3f;
    public static float cfBoundN_EAtten4 = 0.1f;

    // What a bounce or a roll keeps, by surface.
    public static float cfBoundNormal = 0.77f;
    public static float cfBoundMound = 0.5f;
    public static float cfBoundWire = 0.3f;
    public static float cfBoundStand = 0.1f;
    public static float cfBoundFence = 0.3f;
    public static float cfBoundWeb = 0.1f;
    public static float cfRollingNormal = 0.65f;
    public static float cfRollingFense = 0.2f;

    /// <summary>A thrown ball is shown this many times slower than it flies.</summary>
    public static float BALL_RATE => cfThrowRate;

    /// <summary>The strike-zone cell of each <see cref="THROW_COURSE"/>.</summary>
    public static STRIKE_ZONE_INDEX[] ZONE_INDEX { get; } =
        [new(0, 2), new(1, 2), new(2, 2), new(0, 1), new(1, 1), new(2, 1), new(0, 0), new(1, 0), new(2, 0)];

    private static readonly Vector3[] THROWPOS =
    [
        new(0.356f, 1.659f, 1.22f), new(0.909f, 0.92f, 1.604f), new(0.552f, 0.438f, 1.804f),
        new(-0.314f, 1.66f, 1.31f), new(-0.931f, 0.937f, 1.578f), new(-0.619f, 0.43f, 1.735f),
    ];

    /// <summary>Where a delivery usually releases the ball, in the pitcher's own frame.</summary>
    public static Vector3 GetThrowPos(PITCHER_HAND ePHand) => THROWPOS[(int)ePHand];
}
