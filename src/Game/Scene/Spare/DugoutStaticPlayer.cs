namespace Longball.Game.Scene;

/// <summary>A figure in the background: dressed like the others, but frozen in one pose.</summary>
public sealed class DugoutStaticPlayer : DugoutSkinPlayer
{
    public override void Initialize(PlayerCard card, TEAM_TYPE side, byte teamNo)
    {
        base.Initialize(card, side, teamNo);
        if (Owner.Get<Animator>() is { } animator)
        {
            animator.Evaluate(card.m_CostumeInfo.m_BackNo);
            animator.Enabled = false;
        }
    }

    public override void PlayAnimation(string name) { }
}
