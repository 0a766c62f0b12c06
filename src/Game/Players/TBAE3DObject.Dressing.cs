namespace Longball.Game.Players;

public sealed partial class TBAE3DObject
{
    private const float TallPlayer = 1.8f;

    // A player who fills a smaller share of the picture's height than this shows no front number and no beard.
    private const float FarShare = 0.06f;

    private readonly FigureOutfit m_Outfit = new();

    public SceneObject? GetAttachedEquip(ATTACH_EQUIP eSlot) => m_Outfit[eSlot];

    /// <summary>Puts a part on, in place of what the slot held.</summary>
    public SceneObject? AttachItem(string prefabName, ATTACH_EQUIP eSlot) => m_Outfit.AttachItem(prefabName, eSlot);

    public void DetachEquip(ATTACH_EQUIP eSlot) => m_Outfit.Detach(eSlot);

    /// <summary>Takes off face, hair and beard.</summary>
    public void DetachCustomizingItems()
    {
        DetachEquip(ATTACH_EQUIP.eAE_FACE);
        DetachEquip(ATTACH_EQUIP.eAE_HAIR);
        DetachEquip(ATTACH_EQUIP.eAE_BEARD);
    }

    public void DetachFrontNumbers()
    {
        DetachEquip(ATTACH_EQUIP.eAE_FLNUMBER);
        DetachEquip(ATTACH_EQUIP.eAE_FRNUMBER);
    }

    public void ActiveEquip(ATTACH_EQUIP eSlot, bool bActive) => m_Outfit.SetActive(eSlot, bActive);

    public void Rejoice() => m_Outfit.Rejoice();

    public void ApplyHeight(float fHeight) => m_Outfit.ApplyHeight(fHeight);

    /// <summary>Matches the legs to the running speed, and hides some details far from the camera or turned away.</summary>
    public void UpdateObject()
    {
        if (OBJECT is null)
        {
            return;
        }

        MatchLegsToRun();
        var camera = KOV.GAME_CAMERA.MAIN_CAMERA;
        Vector3 sight = GetPosition() - camera.Transform.Position;
        bool front = Vector3.Dot(sight, GetForward()) < 0;
        if (TallPlayer > FarShare * 2 * sight.Length() * MathF.Tan(camera.FieldOfView / 2 * Maths.DegToRad))
        {
            ActiveNearLODObject(front);
        }
        else
        {
            ActiveFarLODObject(front);
        }
    }

    public void ActiveNearLODObject(bool bFront)
    {
        ShowDetail(ATTACH_EQUIP.eAE_FRNUMBER, bFront);
        ShowDetail(ATTACH_EQUIP.eAE_FLNUMBER, true);
        ShowDetail(ATTACH_EQUIP.eAE_BEARD, true);
        ShowDetail(ATTACH_EQUIP.eAE_HAIR, true);
        ShowDetail(ATTACH_EQUIP.eAE_CLOGO, bFront);
        ShowDetail(ATTACH_EQUIP.eAE_BNAME, true);
    }

    public void ActiveFarLODObject(bool bFront)
    {
        ShowDetail(ATTACH_EQUIP.eAE_FRNUMBER, false);
        ShowDetail(ATTACH_EQUIP.eAE_FLNUMBER, false);
        ShowDetail(ATTACH_EQUIP.eAE_BEARD, false);
        if (!bFront)
        {
            ShowDetail(ATTACH_EQUIP.eAE_HAIR, false);
        }

        ShowDetail(ATTACH_EQUIP.eAE_CLOGO, bFront);
        ShowDetail(ATTACH_EQUIP.eAE_BNAME, !bFront);
    }

    /// <summary>Dresses and shapes the rig for the player's role in the current match.</summary>
    public void BuildEquip(TBAEPlayer tPlayer, PITCHER_HAND ePPHand)
    {
        PlayerCard card = tPlayer.PLAYER_CARD;
        if (KOV.TMATCH_MANAGER?.GetCurrMatchPlayInfo() is { } play)
        {
            Dress(play, card, tPlayer.PLAYER_ROLE);
        }

        m_Outfit.ApplyLook(CSDATA ?? card.m_CostumeInfo, card.m_LookInfo.m_Head);
    }

    /// <summary>Dresses a fielder. Another user's card gets no clothes.</summary>
    public void AttachDefenderItem(PlayerCard card, TEAM_TYPE teamType, byte teamNo) =>
        Dresser.ForMatch(m_Outfit, card, teamType, SIPLAYER_ROLE.eSR_PITCHER, teamNo)
            ?.WearFielderGear(asCatcher: card.m_DefensePosition == DEF_POSITION.ePDP_CATCHER);

    /// <summary>Dresses a fielder of the opponent's team in a stage battle or in versus.</summary>
    public void AttachDefenderItem(VEXIL_TEAM_INFO rival, PlayerCard card)
    {
        if (DressRival(rival, card, TEAM_TYPE.eTM_AWAY, E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE) is { } dresser)
        {
            dresser.WearGlove(card.IS_LEFT_DEFENDER);
            dresser.WearHeadgear(ITEM_EQUIP.eIE_HELMET, ITEM_EQUIP.eIE_HELMET_LOGO);
        }
    }

    /// <summary>Dresses a batter or runner. Does nothing for another user's card.</summary>
    public void AttachAttackerItem(PlayerCard card, TEAM_TYPE teamType, SIPLAYER_ROLE ePRole, byte teamNo) =>
        Dresser.ForMatch(m_Outfit, card, teamType, SIPLAYER_ROLE.eSR_BATTER, teamNo)
            ?.WearBatterGear(withBat: true, withGuards: ePRole == SIPLAYER_ROLE.eSR_BATTER);

    /// <summary>Dresses a derby batter from outside the lineup in the neutral uniform of guests.</summary>
    public void AttachDerbyAttackerItem(PlayerCard card, TEAM_TYPE teamType, byte teamNo) =>
        Dresser.ForMatch(m_Outfit, card, teamType, SIPLAYER_ROLE.eSR_BATTER, teamNo, asGuest: true)
            ?.WearBatterGear(withBat: true, withGuards: false);

    /// <summary>Dresses a derby batter of the opponent's team in versus.</summary>
    public void AttachDerbyAttackerItem(VEXIL_TEAM_INFO rival, PlayerCard card, TEAM_TYPE teamType)
    {
        if (DressRival(rival, card, teamType, E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT) is { } dresser)
        {
            dresser.WearAttackerGear();
            dresser.WearBat(card.IS_LEFTHITTER, withGuards: false);
        }
    }

    /// <summary>The data of this team if it is the opponent in a stage battle or in versus; else null.</summary>
    private static VEXIL_TEAM_INFO? RivalOf(TBAEPlayInfo play, TBAETeam team, bool fields) => play.MATCH_INFO.GAME_MODE switch
    {
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE when fields => KOV.BATTLE_TEAM.CURR_TEAM,
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE or E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE_AI when team != play.MY_TEAM =>
            KOV.VSPLAY.VSTEAM_INFO,
        _ => null,
    };

    private void ShowDetail(ATTACH_EQUIP slot, bool shown)
    {
        if (m_Outfit[slot] is { } part && part.ActiveSelf != shown)
        {
            part.SetActive(shown);
        }
    }

    private void Dress(TBAEPlayInfo play, PlayerCard card, SIPLAYER_ROLE role)
    {
        bool fields = role is (>= SIPLAYER_ROLE.eSR_CATCHER and <= SIPLAYER_ROLE.eSR_RFMAN) or SIPLAYER_ROLE.eSR_PRACTICE_PITCHER;
        bool derby = role == SIPLAYER_ROLE.eSR_DERBY_BATTER;
        TBAETeam team = fields ? play.DEFENSE_TEAM : play.ATTACK_TEAM;
        byte teamNo = GameUtil.GetTeamNo(play.MATCH_INFO.GetTeamUID(team.TEAM_TYPE));
        VEXIL_TEAM_INFO? rival = fields || derby ? RivalOf(play, team, fields) : null;
        if (fields && rival is not null)
        {
            AttachDefenderItem(rival, card);
        }
        else if (fields)
        {
            AttachDefenderItem(card, team.TEAM_TYPE, teamNo);
        }
        else if (rival is not null)
        {
            AttachDerbyAttackerItem(rival, card, team.TEAM_TYPE);
        }
        else if (derby && card.m_UniqueID == 0 && team.FindBatterLineUp(card.TBL_CARD_ID) is null)
        {
            AttachDerbyAttackerItem(card, team.TEAM_TYPE, teamNo);
        }
        else
        {
            AttachAttackerItem(card, team.TEAM_TYPE, role, teamNo);
        }
    }

    /// <summary>Puts the basic clothes on a player of the opponent's team. Returns null if the body is missing.</summary>
    private Dresser? DressRival(VEXIL_TEAM_INFO rival, PlayerCard card, TEAM_TYPE side, E_UIPLAYER_BUILD_TYPE build)
    {
        var dresser = new Dresser(m_Outfit, KOV.ITEM_MANAGER.GetPlayerPartsIDListForBattleTeam(rival, card, side, build), card);
        return dresser.WearBasics(TEAM_TYPE.eTM_HOME) ? dresser : null;
    }
}
