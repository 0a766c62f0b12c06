namespace Longball.Game.Tools;

/// <summary>Gives the user a team with a line-up and a kit, for tools that run without a server.</summary>
public static class SampleTeam
{
    private const uint Team = 10000001;
    private const uint Lineup = 101;

    public static void Sign()
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        account.m_TeamDBKey = 1;
        account.m_TeamTableUID = Team;
        SI2_TEAM_CREATE lineup = KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(Lineup)!;
        foreach ((int order, uint card) in lineup.m_BatterList.Index())
        {
            Sign(card, PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER, order, lineup.m_BatterPositionList[order]);
        }

        foreach ((int order, uint card) in lineup.m_PitcherList.Index())
        {
            Sign(card, PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, order, DEF_POSITION.ePDP_PITCHER);
        }

        Dress();
    }

    /// <summary>Gives the user's team the uniform, helmet, shoes and glove of a new team.</summary>
    public static void Dress()
    {
        SI2SelectTeamData kit = KOV.TBL.Get<SI2SelectTeamTBL>().Get(0)!;
        foreach (uint item in new[] { kit.m_UniformTop, kit.m_UniformPants, kit.m_Helmet, kit.m_Shoes, kit.m_Glove })
        {
            KOV.ITEM_MANAGER.InsertItem(
                new ITEM_BASE { m_UID = item, m_tblID = item, m_ContainerType = EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP });
        }
    }

    private static void Sign(uint card, PLAYERCARD_SLOT_TYPE slot, int order, DEF_POSITION position) =>
        KOV.PLAYERCARD_MANAGER.AddPlayerCard(new MAKE_PLAYERCARD_INFO
        {
            m_CardType = slot,
            m_CardUID = card,
            m_TblCardID = card,
            m_TeamDBKey = KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey,
            m_TeamTableUID = Team,
            m_BattingOrder = (byte)order,
            m_DefPosition = position,
        });
}
