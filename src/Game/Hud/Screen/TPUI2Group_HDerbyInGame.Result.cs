/*
 * Ends a derby: picks the result panel that fits the game mode, lets players celebrate a tour that
 * was just completed, and opens the panel. PrepareGameEnd has to run before ShowsResult or
 * ShowGameEnd, because both rely on m_Result, which is null until then. CelebrateTour plays a
 * scene whose end arrives as a click and leads to EndCelebration; without a celebration,
 * ShowGameEnd is called directly.
 */
namespace Longball.Game.Hud;

// The result panels at the end of a game.
public sealed partial class TPUI2Group_HDerbyInGame
{
    private readonly DEPLOY_POPUP m_Deploy = new();
    private Popup m_Result = null!;

    protected override bool ShowsResult => m_Deploy.GetActive() || m_Result.GetActive();

    private void PrepareGameEnd()
    {
        m_Result = Mode switch
        {
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE => new TPU2_ResultVXOccupyGameEnd(),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK => new TPU2_ResultVXRankingGameEnd(practice: false),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE => new TPU2_ResultVXRankingGameEnd(practice: true),
            _ => new TPU2_ResultSingleGameEnd(),
        };
        Prepare(m_Result);
    }

    /// <summary>The user's players celebrate the end of the tour. Then, or after a tap, the result opens.</summary>
    private void CelebrateTour()
    {
        const int Winners = 5;
        const int Milliseconds = 5600;
        // Aces come first, as true sorts above false in descending order, and the overall rating
        // orders the cards within both groups. With fewer than five cards, the team is just those.
        IEnumerable<PlayerCard> team = KOV.PLAYERCARD_MANAGER.GetAllCardList().OrderByDescending(card => card.IS_ACE_PLAYER)
            .ThenByDescending(card => card.GetOverAll()).Take(Winners);
        if (KOV.TL_DIRECTOR.LoadWinners(PlayInfo, team) is not { } scene)
        {
            // Without a scene there is no end event to wait for, so the result opens at once.
            ShowGameEnd();
            return;
        }

        KOV.DERBY_MANAGER.homerun_score?.SetHomerun(true);
        // The control is passed by its name; OnClick answers that control with EndCelebration.
        scene.GetOrAdd<UITimelineAniCheck>().Set(
            Milliseconds, nameof(BTC_TYPE2.eBTC_TIMELINE_3DPLAYER_ANIMATION_END), scene.Require<SceneObject>("Cast"));
    }

    private void EndCelebration()
    {
        ClearCelebration();
        ShowGameEnd();
    }

    private static void ClearCelebration()
    {
        KOV.TL_DIRECTOR.PlayComplete();
        KOV.TL_DIRECTOR.CheckDirector();
    }

    private void ShowGameEnd()
    {
        m_ObjExitBtn.SetActive(false);
        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BROADCAST_ADJUST_POS_INGAME, 1);
        Open(m_Result);
    }
}
