namespace Longball.Content;

/// <summary>
/// The motion tables, measured on the clips themselves: lengths, where a swing starts, where the ball leaves the hand, and how
/// far a motion carries the body.
/// </summary>
public sealed class MotionGenerator : TableGenerator
{
    private const string Motions = "Player/Motions";
    private const string Skeleton = "Player/Prefabs/Skeleton";

    // A swing is judged in the frame of the tap, so it is shown from a moment before the bat arrives.
    private const float SwingLead = .012f;

    // Metres. A player who only shifts his weight has not moved.
    private const float ShortestMove = .2f;

    public override IEnumerable<string> Inputs =>
        [$"assets/{Motions}", $"assets/{Skeleton}.xml", "src/Engine/Animation", "src/Engine/Scene"];

    public override void Generate(TableSet tables)
    {
        var figure = new SceneObject("Figure");
        Template.Load(Skeleton, figure);
        Animator animator = figure.Add(new Animator { Motions = Motions });
        foreach (PLAYER_MOTION id in Enum.GetValues<PLAYER_MOTION>())
        {
            if (animator.Set.Find(id.ToString()) is not { } motion)
            {
                continue;
            }

            tables.Add<SI2AnimationNameTBL>(new SIAnimationNameData
            {
                AnimID = (int)id,
                NameID = Animator.Hash(motion.Name),
                AnimName = motion.Name,
                Length = motion.Length,
                StartRate = (motion.TimeOf("contact") - SwingLead) / motion.Length ?? 0,
            });
            Vector3 start = BodyAt(motion, 0);
            Vector3 end = BodyAt(motion, motion.Length);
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
                Vector3 ball = PointAt("RThrow", motion, release);
                tables.Add<SI2ThrowCatchTBL>(new SIThrowCatchData
                {
                    AnimID = id,
                    AnimName = motion.Name,
                    v3RPos = ball,
                    v3LPos = BodySide.Left.Mirror(ball),
                });
            }
        }

        figure.DestroyNow();

        Vector3 BodyAt(Motion motion, float time) => PointAt("Bip001 Pelvis", motion, time) with { Y = 0 };

        Vector3 PointAt(string bone, Motion motion, float time)
        {
            animator.Play(motion.Name, time / motion.Length);
            animator.Evaluate(0);
            return figure.FindDeep(bone)!.Transform.Position;
        }
    }
}
