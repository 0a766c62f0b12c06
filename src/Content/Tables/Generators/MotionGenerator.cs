namespace Longball.Content;

/// <summary>
/// The motion tables, measured on the clips themselves: lengths, start offsets, where the ball leaves the hand, how far a
/// motion carries the body, and how head and glove follow the ball.
/// </summary>
public sealed class MotionGenerator : TableGenerator
{
    private const string Motions = "Player/Motions";
    private const string Skeleton = "Player/Prefabs/Skeleton";

    // Seconds from the start offset of a swing's clip to contact.
    private const float SwingLead = .012f;

    // Metres. Less than this is a shift of weight, not a move.
    private const float ShortestMove = .2f;

    private const float GloveBackSeconds = .2f;

    public override IEnumerable<string> Inputs =>
        [$"assets/{Motions}", $"assets/{Skeleton}.xml", "src/Engine/Animation", "src/Engine/Scene"];

    public override void Generate(TableSet tables)
    {
        var figure = new SceneObject("Figure");
        Template.Load(Skeleton, figure);
        Animator animator = figure.Add(new Animator { Motions = Motions });
        foreach (PLAYER_MOTION id in Enum.GetValues<PLAYER_MOTION>())
        {
            if (animator.Set.Find(id.ToString()) is { } motion)
            {
                AddRows(tables, id, motion, (bone, time) =>
                {
                    animator.Play(motion.Name, time / motion.Length);
                    animator.Evaluate(0);
                    return figure.FindDeep(bone)!.Transform.Position;
                });
            }
        }

        figure.DestroyNow();
    }

    private static void AddRows(TableSet tables, PLAYER_MOTION id, Motion motion, Func<string, float, Vector3> pointAt)
    {
        tables.Add<SI2AnimationNameTBL>(new SIAnimationNameData
        {
            AnimID = (int)id,
            NameID = Animator.Hash(motion.Name),
            AnimName = motion.Name,
            Length = motion.Length,
            StartRate = (motion.TimeOf("contact") - SwingLead) / motion.Length ?? 0,
        });
        Vector3 start = pointAt("Bip001 Pelvis", 0) with { Y = 0 };
        Vector3 end = pointAt("Bip001 Pelvis", motion.Length) with { Y = 0 };
        if (start.Length() > ShortestMove || end.Length() > ShortestMove)
        {
            tables.Add<SI2RepositionTBL>(new SIRepositionData
            {
                AnimID = id,
                AnimName = motion.Name,
                v3StartPosition = start,
                v3EndPosition = end,
            });
        }

        if (motion.TimeOf("release") is { } release)
        {
            Vector3 ball = pointAt("RThrow", release);
            tables.Add<SI2ThrowCatchTBL>(new SIThrowCatchData
            {
                AnimID = id,
                AnimName = motion.Name,
                v3RPos = ball,
                v3LPos = BodySide.Left.Mirror(ball),
            });
            tables.Add<SI2MotionIKTBL>(Follow(id, motion, IKACTION_TYPE.eIKAT_DISABLE));
        }
        else if (motion.TimeOf("catch") is { } caught)
        {
            // The ball arrives directly above the fielder's position. The row leaves out the ball's height, which the match adds.
            Vector3 glove = pointAt("LCatch", caught);
            SIMotionIKData row = Follow(id, motion, IKACTION_TYPE.eIKAT_RUN_CATCH);
            row.HandPositionWeight = 1;
            row.IKCATCHRateTime1 = row.IKCATCHRateTime2 = caught / 2;
            row.v3StartDelta = pointAt("Bip001 L Hand", caught / 2) - new Vector3(0, glove.Y, 0);
            row.v3EndDelta = pointAt("Bip001 L Hand", caught) - glove;
            row.PlayMotionApplyTime = caught;
            row.StopMotionApplyTime = GloveBackSeconds;
            tables.Add<SI2MotionIKTBL>(row);
        }
        else if (motion.TimeOf("receive") is not null)
        {
            // The match aims the glove at the incoming throw.
            SIMotionIKData row = Follow(id, motion, IKACTION_TYPE.eIKAT_LOOK);
            row.HandPositionWeight = 1;
            tables.Add<SI2MotionIKTBL>(row);
        }
    }

    private static SIMotionIKData Follow(PLAYER_MOTION id, Motion motion, IKACTION_TYPE action) => new()
    {
        PlayerMotion = id,
        AnimName = motion.Name,
        eIKActionType = action,
        LookAtWeight = .8f,
        LookAtBodyWeight = .1f,
        LAtHeadWeight = 1,
        LookAtEyesWeight = 1,
        LookAtClampWeight = .65f,
    };
}
