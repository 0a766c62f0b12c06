namespace Longball.Game.Tools;

/// <summary>Draws the bones below a node as lines that are seen through the figure.</summary>
public sealed class ViewSkeleton : Component
{
    /// <summary>
    /// The lines are drawn nearer to the camera than the bones, so that the figure does not hide them. This factor reduces their
    /// distance and their width.
    /// </summary>
    private const float Nearness = 0.2f;
    private const float Width = 0.02f;

    public SceneObject? rootNode;

    private readonly List<(Transform Bone, LineRenderer Line)> m_Lines = [];

    protected override void Started() => PopulateChildren(rootNode);

    protected override void LateUpdate()
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }

        Vector3 eye = camera.Transform.Position;
        foreach ((Transform bone, LineRenderer line) in m_Lines)
        {
            line.Points = [Vector3.Lerp(eye, bone.Parent!.Position, Nearness), Vector3.Lerp(eye, bone.Position, Nearness)];
        }
    }

    private void PopulateChildren(SceneObject? parent)
    {
        foreach (SceneObject child in parent?.Children.ToArray() ?? [])
        {
            m_Lines.Add((child.Transform, new SceneObject("Bone", Owner).Add(
                new LineRenderer
                {
                    StartColor = Color.Hex(0x2D8CFF),
                    EndColor = Color.Hex(0x8DE27A),
                    StartWidth = Width * Nearness,
                    EndWidth = Width * Nearness,
                })));
            PopulateChildren(child);
        }
    }
}

/// <summary>Logs the animator's hash of a state name.</summary>
public sealed class AnimName2ID : Component
{
    public string m_AnimationName = "";

    protected override void Started() => Log.Info($"AnimationID = {Animator.Hash(m_AnimationName)}");
}
