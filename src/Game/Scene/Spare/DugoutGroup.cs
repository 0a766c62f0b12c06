namespace Longball.Game.Scene;

/// <summary>The team clothes on display in a locker room.</summary>
public enum E_PROP_MATERIAL_TYPE
{
    ePMT_BODY_A,
    ePMT_BODY_H,
    ePMT_CAP,
}

/// <summary>The figures and clothes stands of a dugout or a locker room.</summary>
public sealed class DugoutGroup : Component
{
    [TemplateName("players")]
    public DugoutPlayer[] m_PlayerList = [];

    /// <summary>Clothes stands, indexed by <see cref="E_PROP_MATERIAL_TYPE"/>.</summary>
    [TemplateName("props")]
    public DugoutSkinPlayer[] m_ProMaterialList = [];

    /// <summary>Seats the team in the order of its roster, until places or players run out.</summary>
    public void BuildTeam(TBDTeam team, TEAM_TYPE side) =>
        Build(team.m_PlayerList.Values.Select(player => player.PLAYER_CARD), side, GameUtil.GetTeamNo(team.TEAM_TABLE_ID));

    /// <summary>
    /// As <see cref="BuildTeam"/>, but from a list of cards, and without the card <paramref name="exceptUniqueID"/>.
    /// </summary>
    public void BuildTeamForLobby(IEnumerable<PlayerCard> cards, uint exceptUniqueID, TEAM_TYPE side) =>
        Build(cards.Where(card => card.m_UniqueID != exceptUniqueID), side, teamNo: 1);

    public DugoutPlayer? GetPlayer(int index) => m_PlayerList.ElementAtOrDefault(index);

    public void DestoryGroup() => Array.ForEach(m_PlayerList, static place => place.Release());

    /// <summary>Hangs up the team clothes that this player wears.</summary>
    public void ApplyPropMaterial(PlayerCard card, byte teamNo)
    {
        if (GameUtil.GetPartsIDListAndTSCData(card, TEAM_TYPE.eTM_HOME, SIPLAYER_ROLE.eSR_DEFENDER, teamNo, out _) is { } parts)
        {
            Hang(E_PROP_MATERIAL_TYPE.ePMT_BODY_A, (ATTACH_EQUIP.eAE_BODY, parts[(int)ITEM_EQUIP.eIE_BODY_A]));
            Hang(
                E_PROP_MATERIAL_TYPE.ePMT_BODY_H,
                (ATTACH_EQUIP.eAE_BODY, parts[(int)ITEM_EQUIP.eIE_BODY_H]),
                (ATTACH_EQUIP.eAE_FLOGO, parts[(int)ITEM_EQUIP.eIE_FLOGO]));
            Hang(
                E_PROP_MATERIAL_TYPE.ePMT_CAP,
                (ATTACH_EQUIP.eAE_CAP, parts[(int)ITEM_EQUIP.eIE_CAP]),
                (ATTACH_EQUIP.eAE_CLOGO, parts[(int)ITEM_EQUIP.eIE_CAP_LOGO]));
        }
    }

    private void Build(IEnumerable<PlayerCard> cards, TEAM_TYPE side, byte teamNo)
    {
        foreach ((DugoutPlayer place, PlayerCard card) in m_PlayerList.Zip(cards))
        {
            place.Initialize(card, side, teamNo);
        }
    }

    private void Hang(E_PROP_MATERIAL_TYPE type, params ReadOnlySpan<(ATTACH_EQUIP Slot, uint Part)> clothes)
    {
        if (m_ProMaterialList.ElementAtOrDefault((int)type) is { } stand)
        {
            stand.Initialize();
            foreach ((ATTACH_EQUIP slot, uint part) in clothes)
            {
                stand.RegistEquip(slot, part);
            }
        }
    }
}
