using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Base of scenes that use the team screen.</summary>
internal abstract class TeamPlayScene : PlateScene
{
    protected static HPlayerCardManager Cards => KOV.PLAYERCARD_MANAGER;

    /// <summary>The unique id of the card in a slot.</summary>
    protected static int Card(PLAYERCARD_SLOT_TYPE place, int slot) => (int)Cards.GetPlayerCard(place, slot)!.m_UniqueID;

    /// <summary>Goes from the start of the program to the team screen, with this much money and extra pitchers.</summary>
    protected void StartInTeam(int gold, int gems, int bench)
    {
        StartInLobby();
        Grant("Wallet.Gold", $"{gold}");
        Grant("Wallet.Gems", $"{gems}");
        Grant("Wallet.Rubies", $"{gems}");
        Grant("Cards[0].Spares", "10");
        GrantPitchers(bench);
        SignInAgain();
        OpenTeam();
    }

    /// <summary>Goes from the lobby to the team screen.</summary>
    protected void OpenTeam()
    {
        Seconds(0.5f);
        Tap(Control.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Seconds(0.5f);
    }
}
