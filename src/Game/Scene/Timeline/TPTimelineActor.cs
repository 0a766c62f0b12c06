namespace Longball.Game.Scene;

/// <summary>Dresses a bare rig of a cut scene as a player. It is pooled; the rig belongs to the scene.</summary>
public sealed class TPTimelineActor : TBAECacheObject
{
    private readonly TBAEUIPlayer m_Figure = new();

    public override Vector3 GetPosition() => Vector3.Zero;

    /// <summary>One of the user's cards as the menus show him, with empty hands.</summary>
    public void BuildActor(TPTimeLineRole place, SIPLAYER_ROLE ePlayerRole, PlayerCard tPlayerCard)
    {
        bool bats = ePlayerRole == SIPLAYER_ROLE.eSR_TRADE_BATTER;
        bool leftHanded = bats ? tPlayerCard.IS_LEFTHITTER : tPlayerCard.IS_LEFT_PITCHER;
        Animator? animator = place.Owner.Get<Animator>();
        animator?.LeftHanded = leftHanded;
        if (!bats)
        {
            CustUtil.LoadPitcherOverride(animator, tPlayerCard.GetPitcherHand(), tPlayerCard.m_CostumeInfo.m_FormType);
        }

        m_Figure.SetPlayerCard(tPlayerCard);
        m_Figure.BuildPlayerByBaseObject(place.Owner);
        m_Figure.BuildEquipByDisplay(
            tPlayerCard,
            TEAM_TYPE.eTM_HOME,
            bats ? E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT : E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_NO_GLOVE);
        m_Figure.ApplyLook();
        place.m_Ball?.SetParent(m_Figure.FindBoneObject(leftHanded ? "LThrow" : "RThrow"));
    }

    public override void Destroy() => m_Figure.Destroy();
}
