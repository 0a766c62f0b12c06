namespace Longball.Game.Actions;

// A fielder's throws, receptions and tags.
public sealed partial class TBAE_BBPlayer
{
    partial void DecideThrow() => m_tPlayer.CalcFlyBallOut();
}
