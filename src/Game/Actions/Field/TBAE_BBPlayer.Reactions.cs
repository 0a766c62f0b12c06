namespace Longball.Game.Actions;

// What every player does first when a ball is hit, and how he answers a throw or a foul.
public sealed partial class TBAE_BBPlayer
{
    public void BuildAction() => BuildRunnerAction();

    partial void BuildRunnerAction();
}
