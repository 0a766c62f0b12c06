using System.Text.Json.Nodes;

namespace Longball.Play;

/// <summary>Makes the saved game of a new player that of one who has played for some time.</summary>
internal static class SavedTeam
{
    private const int CopiesOfAce = 10;

    /// <summary>Adds money, copies of the user's own player, and pitchers of all grades to the bench.</summary>
    public static void Enrich(JsonNode account, int gold, int gems, int bench)
    {
        JsonNode wallet = account["Wallet"]!;
        wallet["Gold"] = gold;
        wallet["Gems"] = gems;
        wallet["Rubies"] = gems;
        JsonArray cards = account["Cards"]!.AsArray();
        cards.First(card => (uint)card!["TableId"]! == PlayerCard.AceCardID)!["Spares"] = CopiesOfAce;
        NM_PLAYER_CARD_BASE[] pitchers =
            [.. KOV.TBL.Get<SI2PlayerBaseTBL>().Rows.Where(row => row.m_MainPosition == DEF_POSITION.ePDP_PITCHER)];
        for (int i = 0; i < bench; i++)
        {
            NM_PLAYER_CARD_BASE pitcher = pitchers[i * 37 % pitchers.Length];
            int uid = (int)account["LastUid"]! + 1;
            account["LastUid"] = uid;
            cards.Add(new JsonObject
            {
                ["Uid"] = uid,
                ["TableId"] = pitcher.m_UID,
                ["Place"] = (int)PLAYERCARD_SLOT_TYPE.ePCT_INVEN,
                ["Position"] = (int)DEF_POSITION.ePDP_PITCHER,
                ["Grade"] = pitcher.m_Grade,
                ["Spares"] = uid % 7,
            });
        }
    }
}
