namespace Longball.Game.Core;

/// <summary>
/// Moves with the game: once a frame, or, where the settings ask for it, with the fixed step. Either way a step is
/// <see cref="KOV.UPDATE_TIME"/> long.
/// </summary>
public abstract class GameStepComponent : Component
{
    protected abstract void GameStep();

    protected sealed override void Update()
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
