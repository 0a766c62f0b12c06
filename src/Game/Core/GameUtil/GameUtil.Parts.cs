namespace Longball.Game.Core;

public static partial class GameUtil
{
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
