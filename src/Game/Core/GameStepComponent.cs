namespace Longball.Game.Core;

/// <summary>
/// A component that is updated with the game: once a frame or, if the settings say so, in fixed steps. A step lasts <see
/// cref="KOV.UPDATE_TIME"/>.
/// </summary>
public abstract class GameStepComponent : Component
{
    protected abstract void GameStep();

    /// <summary>Runs the game's step, unless the steps are fixed. An override has to call this method.</summary>
    protected override void Update()
    {
        if (!GAME_OPTION_MANAGER.USE_FIXED_UPDATE)
        {
            GameStep();
        }
    }

    protected sealed override void FixedUpdate()
    {
        if (GAME_OPTION_MANAGER.USE_FIXED_UPDATE)
        {
            GameStep();
        }
    }
}
