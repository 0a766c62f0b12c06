using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>A new player: sign-in, team, lobby, and the guide at the plate.</summary>
[Long]
internal sealed class HitchStartScene : HitchScene
{
    private int _founded;

    protected override Action[] Flows => [NewPlayer];

    protected override void Prepare()
    {
    }

    /// <summary>Does nothing, since <see cref="NewPlayer"/> begins with a new sign-in.</summary>
    protected override void BeginAgain()
    {
    }

    private void NewPlayer()
    {
        Sql("DELETE FROM accounts");
        KOV.DB_MANAGER.DeleteAccountInfo();
        UI.ReLoginProcess(bAccountClear: true);
        CreateTeam($"Team {++_founded}");
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        EnterStage(1, 1);
        BatUntil(State.eTPS_QRZ7_HDERBY_THROW);
        GiveUp();
        Until("the map opens", () => IsMapShowing && !UI.IsLocked, ServerPatience);
    }
}
