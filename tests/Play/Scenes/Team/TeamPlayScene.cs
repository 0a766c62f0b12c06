using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>A scene on the team screen, with a saved game that suits it.</summary>
internal abstract class TeamPlayScene : PlateScene
{
    protected static HPlayerCardManager Cards => KOV.PLAYERCARD_MANAGER;

    /// <summary>The unique id of a card, by its place.</summary>
    protected static int Card(PLAYERCARD_SLOT_TYPE place, int slot) => (int)Cards.GetPlayerCard(place, slot)!.m_UniqueID;

    /// <summary>From the start of the program to the team screen.</summary>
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

    /// <summary>From the lobby.</summary>
    protected void OpenTeam()
    {
        Seconds(0.5f);
        Tap(Control.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Seconds(0.5f);
    }
}
