namespace Longball.Game.Core;

public static partial class GameUtil
{
    /// <summary>The number of the club whose uniform a team wears; the first club's for a team that the table lacks.</summary>
    public static byte GetTeamNo(uint teamUID) =>
        (byte)(KOV.TBL.Get<SI2TeamTBL>().FindFromTBL(teamUID, out SI_TEAM_BASE_INFO? team) ? team.m_TeamNo : 1);

    /// <summary>
    /// What a card wears in a match. A card of the tables wears its club's uniform and has no lettering; a card of
    /// another user gets no list here.
    /// </summary>
    public static uint[]? GetPartsIDListAndTSCData(
        PlayerCard card, TEAM_TYPE teamType, SIPLAYER_ROLE role, byte teamNo, out CompactTeamCustomizingData? lettering)
    {
        lettering = null;
        if (card.m_UniqueID == 0)
        {
            return KOV.ITEM_MANAGER.GetPlayerPartsIDListByTBL(card, teamType, role, teamNo);
        }

        if (card.m_TeamDBKey != Account.m_TeamDBKey)
        {
            return null;
        }

        lettering = Account.m_TCData;
        return KOV.ITEM_MANAGER.GetPlayerPartsIDListForDerbyBattle(card, teamType, role);
    }
}
