using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>A stage, a battle, Derby Night and practice. The stage is played to its end; the others are cut short.</summary>
[Long]
internal sealed class HitchPlateScene : HitchScene
{
    private uint _tickets;

    protected override Action[] Flows => [Stage, Battle, DerbyNight, Practice];

    /// <summary>Removes the stars of stage 1-1, and plays it as if for the first time.</summary>
    private void Stage()
    {
        const uint Id = 1001;
        Grant($"Stages.\"{Id}\".Stars", "\"AAAA\"");
        KOV.SINGLE.UpdateUnitData(new() { StageUID = Id });
        KOV.SINGLE.RefreshTotalStar();

        OpenStage(1, 1);
        Start(Control.eBTC_SINGLE_PLAY_CURR_LEVEL);
        PlayOut(State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, isDecided: () => false);
        Seconds(2.5f);
        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        UntilMap();
        CheckTicket();
        Check("the won stage has stars", KOV.SINGLE.FindMapUnitData(Id)!.IsClear());
    }

    /// <summary>Battles for a stage that the player does not hold yet.</summary>
    private void Battle()
    {
        const ushort Id = 1002;
        Grant("Holdings", "[]");
        OpenStage(1, 2);
        UntilScreen(TPUI2_GROUP.eT2G_BATTLE_STAGE_INFO_POPUP);
        Seconds(0.4f);
        if (UI.OpenPopups.Length > 0)
        {
            Press(Keys.Escape);
            Seconds(0.4f);
        }

        Start(Control.eBTC_VEXIL_PLAY_CURR_LEVEL);
        PlayOut(
            State.eTPS_QRZ7_VEXIL_GAME_END,
            isDecided: () => KOV.BATTLE_TEAM.CalcProcessPitcherDeploy(Id, Derby.TOTAL_SCORE));
        Seconds(3);
        Tap(Control.eBTC_HDERBY_BATTLE_GAME_END_CONFIRM);
        UntilMap();
        CheckTicket();
        Check("the player holds the stage", IsSlow || KOV.BATTLE_TEAM.OCCUPY_RESULT is { StageUID: Id, btOccupy: 1 });
    }

    private void DerbyNight()
    {
        OpenStage(Tour.EventLevel, 1);
        UntilScreen(TPUI2_GROUP.eT2G_HDERBY_STAGE_INFO_POPUP);
        Seconds(0.3f);
        Start(Control.eBTC_HDERBY_PLAY_CURR_LEVEL);
        PlayOut(State.eTPS_QRZ7_HDERBY_GAME_END, isDecided: () => true);
        Until("Derby Night shows its result", () => Shows("GameResultGroup_new"));
        Seconds(2.5f);
        Press(Keys.Escape);
        UntilMap();
        CheckTicket();
    }

    private void Practice()
    {
        LetMinutesPass();
        Seconds(0.6f);
        Tap(Control.eBTC_GAME_START1);
        Until("the match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_INGAME), ServerPatience);
        PlayOut(State.eTPS_QRZ7_VEXIL_PRACTICE_GAME_END, isDecided: () => true);
        Seconds(2);
        Check("practice is paid", Derby.PAY.Gold > 0);
        Tap(Control.eBTC_HDERBY_PRACTICE_GAME_END);
    }

    private void Start(Control start)
    {
        _tickets = Account.PLAY_TICKET;
        PlayBall(start);
    }

    /// <summary>
    /// Bats to the end of the game. Once <paramref name="isDecided"/> returns true, shortens the game to at most one more ball.
    /// </summary>
    private void PlayOut(State end, Func<bool> isDecided)
    {
        BatUntil(State.eTPS_QRZ7_HDERBY_THROW_START);
        BatUntil($"the match reaches {end}", () =>
        {
            Derby.RemainBallCount = isDecided() ? Math.Min(Derby.RemainBallCount, 1) : Derby.RemainBallCount;
            if (Now == State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY && UI.OpenPopups.Length > 0)
            {
                Tap(Control.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT, 0);
                Tap(Control.eBTC_OCCUPY_PITCHER_DEPLOY_COMPLETE);
            }

            return Now == end;
        }, 100 * ServerPatience);
    }

    private void UntilMap()
    {
        Until("the map opens", () => IsMapShowing && !UI.IsLocked, ServerPatience);
        Seconds(3);
    }

    private void CheckTicket() =>
        Check($"the game costs one ticket, not {_tickets - Account.PLAY_TICKET}", _tickets - Account.PLAY_TICKET == 1);
}
