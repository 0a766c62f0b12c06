using System.Text.Json.Nodes;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>A scene on the team screen, with a saved game that suits it.</summary>
internal abstract class TeamPlayScene : TourScene
{
    protected static HPlayerCardManager Cards => KOV.PLAYERCARD_MANAGER;

    /// <summary>The unique id of a card, by its place.</summary>
    protected static int Card(PLAYERCARD_SLOT_TYPE place, int slot) => (int)Cards.GetPlayerCard(place, slot)!.m_UniqueID;

    /// <summary>From the start of the program to the team screen, with money, copies of the user's own player and that many pitchers on the bench.</summary>
    protected void StartInTeam(int gold, int gems, int bench)
    {
        StartInLobby();
        ChangeSavedGame(account =>
        {
            account["Wallet"]!["Gold"] = gold;
            account["Wallet"]!["Gems"] = gems;
            account["Wallet"]!["Rubies"] = gems;
            account["Cards"]!.AsArray().First(card => (uint)card!["TableId"]! == PlayerCard.AceCardID)!["Spares"] = 10;
            foreach (uint id in PitchersOfTheLeague(bench))
            {
                int uid = (int)account["LastUid"]! + 1;
                account["LastUid"] = uid;
                account["Cards"]!.AsArray().Add(new JsonObject
                {
                    ["Uid"] = uid,
                    ["TableId"] = id,
                    ["Place"] = (int)PLAYERCARD_SLOT_TYPE.ePCT_INVEN,
                    ["Position"] = (int)DEF_POSITION.ePDP_PITCHER,
                    ["Grade"] = KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase(id)!.m_Grade,
                    ["Spares"] = uid % 7,
                });
            }
        });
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

    private static IEnumerable<uint> PitchersOfTheLeague(int count)
    {
        uint[] pitchers = [.. KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
            .Where(row => row.m_MainPosition == DEF_POSITION.ePDP_PITCHER).Select(row => row.m_UID)];
        return Enumerable.Range(0, count).Select(i => pitchers[i * 37 % pitchers.Length]);
    }
}
