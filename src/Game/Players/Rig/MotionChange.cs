namespace Longball.Game.Players;

/// <summary>Puts a pitcher at the mound's height when his walk back to it is over.</summary>
public sealed class MotionChange : Component
{
    protected override void Created() => Owner.Get<Animator>()?.StateLeft += state =>
    {
        if (state == nameof(PLAYER_MOTION.P_Return_1))
        {
            Transform.Position = BBMath.OnGround(Transform.Position with { Y = 0 });
        }
    };
}
