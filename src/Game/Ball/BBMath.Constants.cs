namespace Longball.Game.Ball;

public static partial class BBMath
{
    public const float cfGravity = 9.81f;                     // gravity, m/s²
    public const float cfRadian = 0.017453292f;               // degrees to radians
    public const float cfRad2Angle = 57.295776f;              // radians to degrees
    public const float cfBallMass = 0.149f;                   // ball mass, kg
    public const float cfBallRecdution = -1.5f;               // negative deceleration of a rolling throw, m/s²
    public const float cfBallRollRecdution = 5f;              // deceleration of a rolling hit, m/s²
    public const float cfBallBoundMinSpeed = 0.1f;            // least speed for another bounce of a hit, m/s
    public const float cfBallRollMinSpeed = 0.1f;             // least speed for another roll segment of a hit, m/s
    public const float cfBallImpactY = 0.02f;                 // height added to a ball's shown position and to a throw's roll, m
    public const float cfUnitForce = 160f;                    // a force in the unit of the tables ...
    public const float cfUnitConvertForce = 2.71f;            // ... and the same force in that of a thrown ball
    public const int ciSplineWeight = 256;                    // sample intervals of a spline weight curve
    public const float cfPitcherThrowDistance = 18.3f;        // pitching distance, m
    public const float cfCatcherIKAnimDelay = 0.2f;           // blend to the catcher's raised mitt, and fade of his IK, s
    public const float cfDefOutFielderLookIKAnimDelay = 3f;   // fade of the outfielders' gaze at a hit ball, s
    public const float cfDefInFieldderLookIKAnimDelay = 2f;   // fade of the infielders' gaze at a hit ball, s
    public const float cfMeter2FtConverter = 3.28084f;        // metres to feet
    public const float cfThrowMotionTimeAdjust = 1.1f;        // factor on the throwing motion's length in CalcThrowTime2Base
    public const float cfBatRotateMax = 20f;                  // greatest tilt of the shown bat, degrees
    public const float cfInfieldRuncatchReadyDistF = 6f;      // a farther low bunt ahead is caught running, m
    public const float cfInfieldRuncatchReadyDistLR = 5f;     // a farther low ball to the side is caught running, m
    public const float cfCatcherIKZ = -1.4f;                  // z of the marker for the catcher's mitt until the catch, m
    public const float cfINFCatchTryDist = 4f;                // an infielder lunges if he would miss the ball by less, m
    public const float cfINFCatchTrySligingDist = 5f;         // ... and slides if he would miss it by less, m
    public const float cfINFTossDist = 9f;                    // only shorter throws are tossed, m
    public const float cfPitcherZeroCatchDist = 14f;          // the pitcher may take any ball this near to the plate, m
    public const float cfPitcherPosCatchDist = 10f;           // ... or this near to himself, m
    public const float cfBaseDist = 27.26f;                   // distance between bases, m
    public const float cfThrowRate = 1.3f;                    // factor on the flight time of thrown balls
    public const float minRate = 1f;                          // length of a fielding motion at the lowest stat
    public const float maxRate = 0.7f;                        // ... at the highest stat
    public const float minMotionSpeed = 1f;                   // playback speed of a fielding motion at the lowest stat
    public const float maxMotionSpeed = 1.3f;                 // limit of the playback speed; the highest stat gives 1.13
    public const float cfPlayerHeightMin = PlayerCostumeData.LeastMillimetres; // least player height, mm
    public const float cfEllipseRate = 1.8f;                  // width of the bat's contact ellipses per height
    public const float cfRateForceUnit = 0.113f;              // launch speed per unit of hit force
    public const float cfCMHeightMin = 167f;                  // least player height, cm
    public const float cfCMHeightMax = 196f;                  // greatest player height, cm
    public const float cfFeetHeightMin = 5.479f;              // least player height, feet
    public const float cfFeetHeightMax = 6.43045f;            // greatest player height, feet
    public const float cfDefenderSlidingDelta = 0.13f;        // a fielder this much earlier than the ball need not slide, s
    public const float cfRecvFinWaitTime = 0.2f;              // wait after the last runner has arrived, s

    public const float MoundDistance = 18.44f;                // from home plate to the pitcher's plate, m
    public const float ZoneCenterY = 0.75f;                   // height of the middle of the strike zone, m
    public const float KmPerMile = 1.609344f;

    public static readonly Vector3 Mound = new(0, 0, MoundDistance);

    public static int ciBallImpactCount = 4;                  // flight arcs of one path
    public static int ciBallRollCount = 2;                    // roll segments of one path

    // Factors on the speed that a thrown ball keeps in any bounce, and a batted ball in a bounce off the fence, for launch angles
    // of 0, 15, 30 and 90 degrees.
    public static float cfBoundAtten1 = 1.04f;
    public static float cfBoundAtten2 = 0.82f;
    public static float cfBoundAtten3 = 0.5f;
    public static float cfBoundAtten4 = 0.15f;

    // How much vertical speed a ball hit upwards keeps in a bounce off the ground, at launch angles of 0, 15, 30 and 90 degrees.
    public static float cfBoundEAtten1 = 0.72f;
    public static float cfBoundEAtten2 = 0.5f;
    public static float cfBoundEAtten3 = 0.3f;
    public static float cfBoundEAtten4 = 0.15f;

    // How much vertical speed a ball hit downwards keeps in such a bounce, at these angles.
    public static float cfBoundN_EAtten1 = 0.72f;
    public static float cfBoundN_EAtten2 = 0.5f;
    public static float cfBoundN_EAtten3 = 0.3f;
    public static float cfBoundN_EAtten4 = 0.1f;

    // Shares of the speed kept in a bounce or a roll, by surface. Only cfBoundNormal, cfBoundFence and cfRollingFense are in use.
    public static float cfBoundNormal = 0.77f;
    public static float cfBoundMound = 0.5f;
    public static float cfBoundWire = 0.3f;
    public static float cfBoundStand = 0.1f;
    public static float cfBoundFence = 0.3f;
    public static float cfBoundWeb = 0.1f;
    public static float cfRollingNormal = 0.65f;
    public static float cfRollingFense = 0.2f;

    /// <summary>Factor on the flight time of thrown balls, which slows them down.</summary>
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

    /// <summary>Takes over the table's constants for bounces and rolls. Matches do not call this.</summary>
    public static void ApplyPhysicParameter(this SI2RuleDefineTBL rules)
    {
        cfBoundAtten1 = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_ATTEN1);
        cfBoundAtten2 = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_ATTEN2);
        cfBoundAtten3 = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_ATTEN3);
        cfBoundAtten4 = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_ATTEN4);
        cfBoundNormal = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_NORMAL);
        cfBoundMound = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_MOUND);
        cfBoundWire = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_WIRE);
        cfBoundStand = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_STAND);
        cfBoundFence = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_FENCE);
        cfBoundWeb = rules.GetData(SI_RULE_DEFINE.eSRD_BOUND_WEB);
        cfRollingNormal = rules.GetData(SI_RULE_DEFINE.eSRD_ROLLING_NORMAL);
        cfRollingFense = rules.GetData(SI_RULE_DEFINE.eSRD_ROLLING_FENCE);
    }
}
