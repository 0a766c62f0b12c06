namespace Longball.Game.Scene;

/// <summary>Dresses a bare rig of a cut scene as a player. The actor is pooled; the rig belongs to the scene.</summary>
public sealed class TPTimelineActor : TBAECacheObject
{
    private readonly TBAEUIPlayer m_Figure = new();

    public override Vector3 GetPosition() => Vector3.Zero;

    /// <summary>
    /// Builds one of the user's players as the menus show him: a pitcher with his glove, a batter with empty hands.
    /// </summary>
    public void BuildActor(TPTimeLineRole place, SIPLAYER_ROLE ePlayerRole, PlayerCard tPlayerCard) => BuildDisplay(
        place,
        tPlayerCard,
        ePlayerRole == SIPLAYER_ROLE.eSR_TRADE_BATTER
            ? E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT
            : E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);

    /// <summary>Builds a pitcher without the name on his back.</summary>
    public void Attach_For_Timeline_DerbyPitcher(TPTimeLineRole place, PlayerCard tPlayerCard)
    {
        BuildDisplay(place, tPlayerCard, E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);
        m_Figure.Outfit.Detach(ATTACH_EQUIP.eAE_BNAME);
    }

    /// <summary>
    /// Builds a player of a match in the gear of a fielder or a batter. Only <see cref="SIPLAYER_ROLE.eSR_BATTER"/> has a bat.
    /// </summary>
    public void BuildActor(TPTimeLineRole place, TBAETeam tTeam, SIPLAYER_ROLE ePlayerRole, PlayerCard tPlayerCard)
    {
        bool fields = ePlayerRole is >= SIPLAYER_ROLE.eSR_CATCHER and <= SIPLAYER_ROLE.eSR_RFMAN;
        TakePlace(place, tPlayerCard, bats: !fields);
        Dresser? dresser = Dress(tTeam, fields ? SIPLAYER_ROLE.eSR_PITCHER : SIPLAYER_ROLE.eSR_BATTER, tPlayerCard);
        if (fields)
        {
            dresser?.WearFielderGear(asCatcher: tPlayerCard.m_DefensePosition == DEF_POSITION.ePDP_CATCHER);
        }
        else
        {
            dresser?.WearBatterGear(withBat: ePlayerRole == SIPLAYER_ROLE.eSR_BATTER, withGuards: true);
        }

        ApplyLook(place);
    }

    /// <summary>Builds a player of a match who watches from the dugout.</summary>
    public void BuildDugoutActor(TPTimeLineRole place, TBAETeam tTeam, PlayerCard tPlayerCard)
    {
        TakePlace(place, tPlayerCard, bats: false);
        Dress(tTeam, SIPLAYER_ROLE.eSR_DEFENDER, tPlayerCard)?.WearFielderGear(asCatcher: false);
        ApplyLook(place);
    }

    public override void Destroy() => m_Figure.Destroy();

    private void BuildDisplay(TPTimeLineRole place, PlayerCard card, E_UIPLAYER_BUILD_TYPE build)
    {
        TakePlace(place, card, bats: build == E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT);
        m_Figure.BuildEquipByDisplay(card, TEAM_TYPE.eTM_HOME, build);
        ApplyLook(place);
    }

    private void ApplyLook(TPTimeLineRole place)
    {
        m_Figure.ApplyLook();
        if (place.Rejoices)
        {
            m_Figure.Outfit.Rejoice();
        }
    }

    private void TakePlace(TPTimeLineRole place, PlayerCard card, bool bats)
    {
        bool leftHanded = bats ? card.IS_LEFTHITTER : card.IsPitcher ? card.IS_LEFT_PITCHER : card.IS_LEFT_DEFENDER;
        Animator? animator = place.Owner.Get<Animator>();
        animator?.LeftHanded = leftHanded;
        if (!bats)
        {
            CustUtil.ReplaceAnimController(animator, card.GetPitcherHand(), card.m_CostumeInfo.m_FormType);
        }

        m_Figure.SetPlayerCard(card);
        m_Figure.BuildPlayerByBaseObject(place.Owner);
        place.m_Ball?.SetParent(m_Figure.FindBoneObject(leftHanded ? "LThrow" : "RThrow"));
    }

    private Dresser? Dress(TBAETeam team, SIPLAYER_ROLE role, PlayerCard card) =>
        Dresser.ForMatch(m_Figure.Outfit, card, team.TEAM_TYPE, role, GameUtil.GetTeamNo(team.TEAM_TABLE_ID));
}
