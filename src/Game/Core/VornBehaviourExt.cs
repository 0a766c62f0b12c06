namespace Longball.Game.Core;

/// <summary>The long jobs that a scene driver can be asked to start.</summary>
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

/// <summary>Whose photos a job takes.</summary>
public enum PLAYER_PHOTO_MAKE_TYPE
{
    /// <summary>The whole line-up.</summary>
    E_CREATE_TEAM,

    /// <summary>The pitchers of the line-up who have none.</summary>
    E_MAKE_WITH_NO_PHOTO,

    /// <summary>Every pitcher of the player book.</summary>
    E_PHOTO_BOOK,
}

/// <summary>
/// The scene driver as controls, sticks and the match see it. The game's is <c>HPlayManager</c>; a test overrides just what
/// it wants to hear.
/// </summary>
public abstract class VornBehaviourExt : Component
{
    public virtual void OnClick(BTC_TYPE2 iButton) { }

    public virtual void OnClick(BTC_TYPE2 iButton, int iValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, bool bOn) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, int iValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, float fValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, string text) { }

    public virtual void OnEnterModule(TMATCHPLAYER_STATE eState) { }

    /// <param name="eWorker">The job to start.</param>
    /// <param name="eCards">For photos of players: whose.</param>
    public virtual void ExecuteUICommand(
        CORUTINE_WORKER2 eWorker, PLAYER_PHOTO_MAKE_TYPE eCards = PLAYER_PHOTO_MAKE_TYPE.E_MAKE_WITH_NO_PHOTO)
    {
    }

    public virtual void OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj) { }

    public virtual void OnStickChange(ZONESTICK_TYPE iStickType, Vector2 v2Pos) { }

    public virtual void OnStickDownUPChange(ZONESTICK_TYPE iStickType, bool bDown) { }

    /// <summary>The camera that sees the game.</summary>
    public virtual Camera? GetMainCamera() => null;

    public virtual Vector3 GetVersion() => Vector3.Zero;

    /// <summary>The build's number, as the version file counts.</summary>
    public virtual int GetVersionDay() => 0;
}
