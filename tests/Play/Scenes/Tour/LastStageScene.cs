using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// The end of the tour: stage 10-10 is won for the first time. The team celebrates, and the letter with the Icon's card opens on
/// the map. A language, such as E_ESP, may follow the scene's name.
/// </summary>
internal sealed class LastStageScene : PlateScene
{
    protected override void Run()
    {
        StartInLobby();
        if (Arguments is [var language])
        {
            GAME_OPTION_MANAGER.LANGUAGE_TYPE = Enum.Parse<SI_LANGUAGE_TYPE>(language);
        }

        ClearEveryStage(thirdStar: 1, last: false);
        GrantPitchers(9);
        SignInAgain();
        EnterStage(10, 10);
        BatUntil("the match ends", () => Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, limit: 600);
        Celebrate();
        OpenIconLetter();
        ReadOtherLetter();
    }

    private void Celebrate()
    {
        Seconds(1);
        Shot("last-stage-1-close");
        Seconds(1.5f);
        Shot("last-stage-1-side");
        Seconds(2.5f);
        Shot("last-stage-1-wide");
        Check("the result waits until the celebration is over", !Shows("TitleBanner"));
        Until("the result shows", () => Shows("TitleBanner/Success"), limit: 3);
        Seconds(2.5f);
        Shot("last-stage-2-result");
        Check("the result says that the tour is won", TextAt("TitleBanner/Success/Text") == Texts.TourWon);
        Check("the winning tune plays", SoundManager.Instance.CURRENT_BGM == AUDIO_CLIP.eff_result_win);
        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
    }

    /// <summary>The letter with the Icon's card opens by itself, and leads back to the map.</summary>
    private void OpenIconLetter()
    {
        Until("the map opens", () => IsMapShowing, ServerPatience);
        Seconds(1);
        Shot("last-stage-3-map");
        UntilScreen(TPUI2_GROUP.eT2G_OPEN_PACK2);
        Shot("last-stage-4-letter");
        Check("the pack names the feat that brings the Icon", TextAt("Name/Reason") == GameUtil.DescribeFeat(Feat.LastStage));
        OpenPack(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Seconds(1);
        Shot("last-stage-5-map");
        Check("the team has the Icon", KOV.PLAYERCARD_MANAGER.FindHaveCard_By_Tbl((uint)Icons.CardOf(Feat.LastStage)));
        Check("the map is open again", IsMapShowing && !UI.IsLocked);
    }

    private void ReadOtherLetter()
    {
        Press(Keys.Escape);
        Seconds(0.5f);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(0.5f);
        Tap(Control.eBTC_MAINS_MAILBOX_OPEN);
        UntilScreen(TPUI2_GROUP.eT2G_MAILBOX);
        Seconds(0.5f);
        Shot("last-stage-6-mailbox");
    }
}
