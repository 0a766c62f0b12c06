namespace Longball.Content;

/// <summary>
/// The motion tables, measured on the clips themselves: lengths, where a swing starts, where the ball leaves the hand.
/// </summary>
public sealed class MotionGenerator : TableGenerator
{
    private const string Motions = "Player/Motions";
    private const string Skeleton = "Player/Prefabs/Skeleton";

    // A swing is judged in the frame of the tap, so it is shown from a moment before the bat arrives.
    private const float SwingLead = .012f;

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
            if (motion.TimeOf("release") is { } release)
            {
                animator.Play(motion.Name, release / motion.Length);
                animator.Evaluate(0);
                Vector3 ball = figure.FindDeep("RThrow")!.Transform.Position;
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
    }
}
