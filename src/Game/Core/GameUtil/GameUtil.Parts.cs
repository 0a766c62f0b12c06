namespace Longball.Game.Core;

public static partial class GameUtil
{
    /// <summary>The number of a team's club; 1 if the table lacks the team.</summary>
    public static byte GetTeamNo(uint teamUID) =>
        (byte)(KOV.TBL.Get<SI2TeamTBL>().FindFromTBL(teamUID, out SI_TEAM_BASE_INFO? team) ? team.m_TeamNo : 1);

    /// <summary>
    /// Returns the clothes and gear of a card's player in a match. A card from the tables wears the given club's uniform, without
    /// lettering. Null for another user's card, or if the club has no uniform.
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
