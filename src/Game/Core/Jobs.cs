/*
 * Turns a job kind into a StepWorker, which combines a manager's step method with an action for
 * the job's end. Create picks the helper: Match for the scene kinds, TeamPhotos or PlayerPhotos
 * for the photo kinds. The step is bound at once to the manager then in its KOV slot, so those
 * slots must be filled first, whereas the end action looks up UI_MANAGER only when it runs.
 */
using Worker = Longball.Game.Core.CORUTINE_WORKER2;

namespace Longball.Game.Core;

/// <summary>Creates the long jobs: their steps and, for most, the event that tells the screens when the job is done.</summary>
internal static class Jobs
{
    /// <summary>
    /// The cards value matters only for eCW_PLAYER_PHOTO_MAKE. A kind without a case is logged and
    /// gives null, which callers must handle.
    /// </summary>
    public static ICoWorker2? Create(Worker kind, PLAYER_PHOTO_MAKE_TYPE cards)
    {
        switch (kind)
        {
            case Worker.eCW_SCENE_HOMERUN_DERBY_SINGLE: return Match(kind, KOV.TMATCH_MANAGER.BuildHomerunDerbySIngle);
            case Worker.eCW_SCENE_HOMERUN_DERBY_BATTLE: return Match(kind, KOV.TMATCH_MANAGER.BuildHomerunDerbyBattle);
            case Worker.eCW_SCENE_HOMERUN_DERBY_RANK: return Match(kind, KOV.TMATCH_MANAGER.BuildHomerunDerbyRank);
            case Worker.eCW_SCENE_HOMERUN_DERBY_PRACTICE: return Match(kind, KOV.TMATCH_MANAGER.BuildHomerunDerbyPractice);
            case Worker.eCW_SCENE_VXVSPLAY_AI: return Match(kind, KOV.TMATCH_MANAGER.BuildVXVSPlay_AI);
            case Worker.eCW_SCENE_VXVSPLAY: return Match(kind, KOV.TMATCH_MANAGER.BuildVXVSPlay);
            case Worker.eCW_SCENE_PITCHER_BALL_TOOL: return Match(kind, KOV.TMATCH_MANAGER.BuildPracticePitcher);
            case Worker.eCW_CREATETEAM_PHOTO_MAKE: return TeamPhotos(kind, UI2_EVENT.eUE_CREATETEAM_PHOTO_MAKE_COMPLETE);
            case Worker.eCW_LOGO_PHOTO_MAKE: return TeamPhotos(kind, UI2_EVENT.eUE_LOGO_PHOTO_MAKE_COMPLETE);
            case Worker.eCW_PLAYER_PHOTO_MAKE: return PlayerPhotos(cards);
            default:
                Log.Error("RegistWorker 여기로 들어오면 안됨!!");
                return null;
        }
    }

    /// <summary>
    /// Both kinds run the same step and differ only in the event.
    /// </summary>
    private static ICoWorker2 TeamPhotos(Worker kind, UI2_EVENT done) => new StepWorker(
        kind,
        CORUTINE_VALUE_TYPE2.eCVT_PHOTO_MAKE,
        KOV.CUST_SYSTEM.BuildPlayerPhotoCreateTeam,
        () => KOV.UI_MANAGER.PushUIEvent(done));

    private static ICoWorker2 PlayerPhotos(PLAYER_PHOTO_MAKE_TYPE cards)
    {
        // E_CREATE_TEAM ends without an event; a value not named here builds the line-up photos.
        return cards switch
        {
            PLAYER_PHOTO_MAKE_TYPE.E_CREATE_TEAM => Photos(KOV.CUST_SYSTEM.BuildPlayerPhotoLineUPAll, () => { }),
            PLAYER_PHOTO_MAKE_TYPE.E_PHOTO_BOOK =>
                Photos(KOV.CUST_SYSTEM.BuildPlayerPhotoBook2, () => TellScreen(UI2_EVENT.eUE_MAKE_PHOTO_BOOL_END)),
            _ => Photos(
                KOV.CUST_SYSTEM.BuildPlayerPhotoLineUP_NoPhoto, () => TellScreen(UI2_EVENT.eUE_MAKE_PHOTO_FOR_LINEUP_END)),
        };

        static ICoWorker2 Photos(Func<int, CORUTINE_RESULT2> step, Action complete) =>
            new StepWorker(Worker.eCW_PLAYER_PHOTO_MAKE, CORUTINE_VALUE_TYPE2.eCVT_PHOTO_MAKE, step, complete);

        // The event goes to the screen that is current when the job ends, and is dropped if there
        // is none.
        static void TellScreen(UI2_EVENT done) => KOV.UI_MANAGER.CURR_UI?.PushUIEvent(done);
    }

    /// <summary>
    /// Match builders take no argument, so the worker's int is discarded.
    /// </summary>
    private static ICoWorker2 Match(Worker kind, Func<CORUTINE_RESULT2> step) => new StepWorker(
        kind,
        CORUTINE_VALUE_TYPE2.eCVT_SCENE_LOAD_VALUE,
        _ => step(),
        () => KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_SCENE_PRELOAD_END));
}
