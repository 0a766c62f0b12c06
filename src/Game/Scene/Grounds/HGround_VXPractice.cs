/*
 * Carries out the match's commands on the stadium: point targets, dugouts, crowd, pitcher
 * protector and two effects. The three Execute overloads split the commands by what comes with
 * them: nothing, a number or a position. A command sent through another overload than its own only
 * logs a warning. Effects are loaded hidden by a build command, then placed, played and hidden by
 * later ones, which do nothing while the effect is null.
 */
namespace Longball.Game.Scene;

/// <summary>The stadium of every match, with its targets and effects.</summary>
public sealed partial class HGround_VXPractice : HGround
{
    /// <summary>
    /// Kept for the whole life of the ground object: Destroy empties it with Clear instead of
    /// replacing it.
    /// </summary>
    private readonly VexilPointManager m_BattlePointManager = new();
    private SceneObject? m_ScoreBoardObject;
    private SceneObject? m_EScrrenCrashEffect;
    private SceneObject? m_BatterFeverEffect;

    public Park? Park { get; private set; }

    public override E_GROUND_TYPE GetGroundType() => E_GROUND_TYPE.eGT_VX_PRACTICE;

    public override void Execute(E_GROUND_COMMAND eCommand)
    {
        switch (eCommand)
        {
            // Accepted without any action, so that showing or hiding the ground doesn't end in the
            // warning below.
            case E_GROUND_COMMAND.eGC_SHOW_GROUND or E_GROUND_COMMAND.eGC_HIDE_GROUND:
                break;
            case E_GROUND_COMMAND.eGC_BUILD_SCREEN_CRASH_EFFECT:
                // Loads only while the field is null: repeated commands reuse the effect, and a
                // load that returned null is tried again.
                m_EScrrenCrashEffect ??= LoadHidden("FX/FX_HIT01_Mega_HDerby_Billboard");
                break;
            case E_GROUND_COMMAND.eGC_CLEAR_CRASHED_OBJECT: m_BattlePointManager.ClearCrashedObject(); break;
            case E_GROUND_COMMAND.eGC_PLAY_FEVER_INTRO: PlayFever("Intro"); break;
            case E_GROUND_COMMAND.eGC_PLAY_FEVER_OVER_DRIVE: PlayFever("OverDrive"); break;
            case E_GROUND_COMMAND.eGC_PLAY_FEVER_END: PlayFever("End"); break;
            default: NotHandled("i", eCommand); break;
        }
    }

    public override void Execute(E_GROUND_COMMAND eCommand, int param)
    {
        // The meaning of param depends on the command: it selects a seat table, a PITCHER_HAND or
        // the object to hide. The other cases ignore it.
        switch (eCommand)
        {
            case E_GROUND_COMMAND.eGC_BUILD_CROWD:
                KOV.CROWD_MANAGER?.DataClear();
                KOV.CROWD_MANAGER?.LoadFromTBL_BIN(SeatTable.PathOf((uint)param));
                break;
            case E_GROUND_COMMAND.eGC_BUILD_FEVER_EFFECT:
                m_BatterFeverEffect ??= LoadHidden("FX/FX_OverDrive_Batter");
                break;
            case E_GROUND_COMMAND.eGC_BUILD_PITCHER_PROTECTOR: BuildProtector((PITCHER_HAND)param); break;
            case E_GROUND_COMMAND.eGC_BUILD_DUGOUT: BuildDugouts(); break;
            // Must come after the ground has loaded, because m_Root is passed on without a check.
            case E_GROUND_COMMAND.eGC_BUILD_POINT_TARGET: m_BattlePointManager.Initialize(m_Root!); break;
            case E_GROUND_COMMAND.eGC_SHOW_POINT_TARGET: m_BattlePointManager.SetActive(true); break;
            case E_GROUND_COMMAND.eGC_SHOW_POINT_TARGET_2: m_BattlePointManager.ReSetActive(true); break;
            case E_GROUND_COMMAND.eGC_HIDE_POINT_TARGET: m_BattlePointManager.SetActive(false); break;
            case E_GROUND_COMMAND.eGC_RECOVER_ALL_OBJECT: m_BattlePointManager.RecoverAllObject(); break;
            case E_GROUND_COMMAND.eGC_DERBY_OBJECT_ANIMATION_COMPLETE: m_BattlePointManager.HideObject(param); break;
            default: NotHandled("i,i", eCommand); break;
        }
    }

    public override void Execute(E_GROUND_COMMAND eCommand, Vector3 position)
    {
        switch (eCommand)
        {
            case E_GROUND_COMMAND.eGC_ACTIVE_BATTER_FEVER_EFFECT: Place(m_BatterFeverEffect, position, true); break;
            case E_GROUND_COMMAND.eGC_DEACTIVE_BATTER_FEVER_EFFECT: Place(m_BatterFeverEffect, position, false); break;
            // Only moves the effect; unlike Place, it leaves it shown or hidden as it was.
            case E_GROUND_COMMAND.eGC_MOVE_BATTER_FEVER_EFFECT: m_BatterFeverEffect?.Transform.Position = position; break;
            case E_GROUND_COMMAND.eGC_ACTIVE_SCREEN_CRASH_EFFECT: Place(m_EScrrenCrashEffect, position, true); break;
            case E_GROUND_COMMAND.eGC_DEACTIVE_SCREEN_CRASH_EFFECT: Place(m_EScrrenCrashEffect, position, false); break;
            default: NotHandled("i,v3", eCommand); break;
        }
    }

    public override SceneObject? GetGroundObject(E_GROUND_OBJECT_TYPE eType)
    {
        // The score board can still be null, without a warning, if the stadium has no RefObject or
        // that names none.
        if (eType == E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD)
        {
            return m_ScoreBoardObject;
        }

        Log.Warning($"찾는 그라운드 오브젝트가 없습니다. !! OBJ TYPE = {eType}");
        return null;
    }

    public override void Destroy()
    {
        // Clearing the effects also matters for a later load: the build commands use ??= and would
        // otherwise keep the old objects.
        m_ScoreBoardObject = m_EScrrenCrashEffect = m_BatterFeverEffect = m_PitcherProtector = null;
        m_DugoutGroup = [];
        m_Display = null;
        Park = null;
        m_BattlePointManager.Clear();
        base.Destroy();
        KOV.CROWD_MANAGER?.SetActiveCrowdGroup(false);
    }

    protected override void OnLoaded(SceneObject root)
    {
        m_ScoreBoardObject = root.Get<RefObject>()?.ScoreBoardPos;
        Park = root.Get<Park>();
    }

    private static void NotHandled(string form, E_GROUND_COMMAND eCommand) =>
        Log.Warning($"HGround_VXPractice, Execute({form}) 커맨드의 핸들링이 없습니다.!! COMMAND = {eCommand}");

    private static void Place(SceneObject? effect, Vector3 position, bool bActive)
    {
        // The position is set first, so an effect being switched on doesn't appear at its previous
        // place. Hiding moves it too.
        effect?.Transform.Position = position;
        effect?.SetActive(bActive);
    }

    private SceneObject? LoadHidden(string path)
    {
        SceneObject? effect = HDATA.IF.LoadObject(path, m_Root);
        effect?.SetActive(false);
        return effect;
    }

    /// <summary>
    /// Has no effect before eGC_BUILD_FEVER_EFFECT or if the effect lacks a ClipPlayer. It doesn't
    /// activate the hidden effect itself; eGC_ACTIVE_BATTER_FEVER_EFFECT does that.
    /// </summary>
    private void PlayFever(string clip) => m_BatterFeverEffect?.Get<ClipPlayer>()?.Play(clip);
}
