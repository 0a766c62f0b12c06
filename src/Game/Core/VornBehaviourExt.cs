namespace Longball.Game.Core;

/// <summary>The long jobs that a <see cref="SceneDriver"/> can start: to load a match, or to take photos.</summary>
public enum CORUTINE_WORKER2
{
    eCW_NONE,
    eCW_SCENE_HOMERUN_DERBY_SINGLE,
    eCW_SCENE_HOMERUN_DERBY_BATTLE,
    eCW_SCENE_HOMERUN_DERBY_RANK,
    eCW_SCENE_HOMERUN_DERBY_PRACTICE,
    eCW_SCENE_VXVSPLAY_AI,
    eCW_SCENE_VXVSPLAY,
    eCW_CREATETEAM_PHOTO_MAKE,
    eCW_LOGO_PHOTO_MAKE,
    eCW_PLAYER_PHOTO_MAKE,
    eCW_SCENE_PITCHER_BALL_TOOL,
}

/// <summary>Which players a photo job takes pictures of.</summary>
public enum PLAYER_PHOTO_MAKE_TYPE
{
    /// <summary>All players of the line-up.</summary>
    E_CREATE_TEAM,

    /// <summary>The pitchers of the line-up who have no photo.</summary>
    E_MAKE_WITH_NO_PHOTO,

    /// <summary>Every pitcher of the league, for the player book.</summary>
    E_PHOTO_BOOK,
}

/// <summary>
/// Receives the events of controls, sticks and the match. The game uses <c>HPlayManager</c>; a test overrides only the events
/// that it needs.
/// </summary>
public abstract class VornBehaviourExt : GameStepComponent
{
    public virtual void OnClick(BTC_TYPE2 iButton) { }

    public virtual void OnClick(BTC_TYPE2 iButton, int iValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, bool bOn) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, int iValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, float fValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, string text) { }

    public virtual void OnEnterModule(TMATCHPLAYER_STATE eState) { }

    /// <param name="eWorker">The job to start.</param>
    /// <param name="eCards">For player photos: which players.</param>
    public virtual void ExecuteUICommand(
        CORUTINE_WORKER2 eWorker, PLAYER_PHOTO_MAKE_TYPE eCards = PLAYER_PHOTO_MAKE_TYPE.E_MAKE_WITH_NO_PHOTO)
    {
    }

    public virtual void OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj) { }

    public virtual void OnStickChange(ZONESTICK_TYPE iStickType, Vector2 v2Pos) { }

    public virtual void OnStickDownUPChange(ZONESTICK_TYPE iStickType, bool bDown) { }

    public virtual Camera? GetMainCamera() => null;

    public virtual Vector3 GetVersion() => Vector3.Zero;

    /// <summary>The build's number, which is compared with the one in the version file.</summary>
    public virtual int GetVersionDay() => 0;

    protected override void GameStep() { }
}
