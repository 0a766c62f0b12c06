namespace Longball.Game.Hud;

// Handles clicks on the screen's controls. The match handles some itself, such as the skip and camera buttons.
public sealed partial class TPUI2Group_HDerbyInGame
{
    public override void OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_ACTION_GIVEUP_CONFIRM: AskToGiveUp(); break;
            case BTC_TYPE2.eBTC_TIMELINE_3DPLAYER_ANIMATION_END: EndCelebration(); break;
            default: base.OnClick(iButton); break;
        }
    }

    private static void AskToGiveUp()
    {
        (string loss, POPUP_CASE2 box) = Mode switch
        {
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE => ("", POPUP_CASE2.ePC2_HDERBY_PRACTICE_GIVEUP),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE =>
                ($"\n{Texts.GiveUpCostsTicketAndGold}", POPUP_CASE2.ePC2_HDERBY_SINGLE_GIVEUP),
            _ => ($"\n{Texts.GiveUpCostsTicket}", POPUP_CASE2.ePC2_HDERBY_SINGLE_GIVEUP),
        };
        KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.GiveUp + loss, box);
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_STOP);
    }

    /// <summary>
    /// Tells the server that the player gives up. Otherwise the server could treat the game as interrupted and refund its price.
    /// The game stays paused until the answer comes. The player then leaves, even if the request has failed.
    /// </summary>
    private void REQ_HOMERUN_DERBY_PRACTICE_GIVEUP(UI2_EVENT wayOut)
    {
        Ask<A_HOMERUN_DERBY_PRACTICE_GIVEUP>(
            new R_HOMERUN_DERBY_PRACTICE_GIVEUP(), _ => Leave(), _ => Leave(), (Result.AnyOther, null));

        void Leave() => UI.PushUIEvent(wayOut);
    }
}
