namespace Longball.Game.Players;

/// <summary>Makes a figure, while active, look at one object and lay its right hand on another.</summary>
public sealed class IKControl : Component
{
    public bool ikActive;
    public Transform? rightHandObj;
    public Transform? lookObj;

    protected override void Created() => Owner.Get<Animator>()?.IKPass += (goals, _) =>
    {
        if (ikActive && lookObj is not null)
        {
            goals.Look = new LookGoal(
                lookObj.Position, Weight: 1, BodyWeight: 0, HeadWeight: 1, EyesWeight: 1, ClampWeight: 0.5f);
        }

        if (ikActive && rightHandObj is not null)
        {
            goals.Hands[(int)BodySide.Right] = new HandGoal(rightHandObj.Position, rightHandObj.Rotation, 1, 1);
        }
    };
}
