/*
 * Turns a list of part IDs into what the figure wears. A public method gets the list from the item
 * manager or its caller, makes a Dresser over the shared Outfit, puts on the basics, and then adds
 * either the attacker's gear and bat or the defender's glove and headgear. Setting OBJECT resets
 * Outfit, so take the rig first and dress it afterwards. The photo methods also read m_PlayerCard,
 * so SetPlayerCard must come before them. The refresh methods change only the name or number on a
 * figure that is already dressed.
 */
namespace Longball.Game.Players;

public sealed partial class TBAEUIPlayer
{
    /// <summary>Dresses the figure in the user's gear or, with a team number, in that club's uniform.</summary>
    public void BuildEquipByDisplay(PlayerCard card, TEAM_TYPE teamType, E_UIPLAYER_BUILD_TYPE eBuildType, byte teamNo = 0)
    {
        // Fielders count as pitchers here too, since a build type only tells attack from defence.
        // The role matters only for a club's uniform.
        SIPLAYER_ROLE role = IsDefender(eBuildType) ? SIPLAYER_ROLE.eSR_PITCHER : SIPLAYER_ROLE.eSR_BATTER;
        uint[]? parts = teamNo != 0 ? KOV.ITEM_MANAGER.GetPlayerPartsIDListByTBL(card, teamType, role, teamNo)
            : card.m_UniqueID != 0 ? KOV.ITEM_MANAGER.GetPlayerPartsIDListForDisplay(card, teamType, eBuildType)
            : null;
        // With team number 0 and a card whose m_UniqueID is 0, there is no source of clothes.
        // Returning before a Dresser exists leaves the outfit as it was.
        if (parts is null)
        {
            string recipe = IsDefender(eBuildType) ? "AttachDefenderItem" : "AttachAttackerItem";
            KOV.EXCEPTION.SendClientLogError($"{recipe}  partsIDList == null {teamNo}, card {card.TBL_CARD_ID}");
            return;
        }

        // The account's own lettering data goes only with the user's gear. A club's uniform gets
        // null.
        var dresser = new Dresser(Outfit, parts, card) { Lettering = teamNo == 0 ? KOV.ACCOUNT.m_AccountInfo.m_TCData : null };
        dresser.WearBasics(teamType);
        if (IsDefender(eBuildType))
        {
            // The card's position decides about armbands: a pitcher goes without them.
            WearDefenderGear(dresser, card, card.m_DefensePosition == DEF_POSITION.ePDP_PITCHER);
        }
        else
        {
            dresser.WearAttackerGear();
            dresser.WearBat(card.IS_LEFTHITTER, withGuards: true);
        }

        dresser.WearTeamLettering();
    }

    /// <summary>Dresses the figure in the gear of the given team.</summary>
    public void BuildEquipByDisplayPhoto(VEXIL_TEAM_INFO teamInfo, PlayerCard card, E_UIPLAYER_BUILD_TYPE eBuildType)
    {
        uint[] parts = KOV.ITEM_MANAGER.GetPlayerPartsIDListForBattleTeam(teamInfo, card, TEAM_TYPE.eTM_AWAY, eBuildType);
        if (IsDefender(eBuildType))
        {
            // With bPitcher false, the figure gets armbands even if the card is a pitcher's.
            AttachPhotoDefenderItem(parts, bPitcher: false, SCENE_LAYER.eSL_PLAYER);
        }
        else
        {
            AttachPhotoAttackerItem(parts, bBatter: true, SCENE_LAYER.eSL_PLAYER);
        }
    }

    /// <summary>
    /// Without bBatter, the figure wears the attacker's gear but gets neither bat nor guards.
    /// </summary>
    public void AttachPhotoAttackerItem(uint[] partsIDList, bool bBatter, SCENE_LAYER eLayer)
    {
        Dresser dresser = BeginPhoto(partsIDList, eLayer);
        dresser.WearAttackerGear();
        if (bBatter)
        {
            dresser.WearBat(m_PlayerCard.IS_LEFTHITTER, withGuards: true);
        }
    }

    public void AttachPhotoDefenderItem(uint[] partsIDList, bool bPitcher, SCENE_LAYER eLayer) =>
        WearDefenderGear(BeginPhoto(partsIDList, eLayer), m_PlayerCard, bPitcher);

    /// <summary>Clothes for a photo: the user's gear or, on a derby stage, the club's uniform. Null for other photos.</summary>
    public uint[]? BuildPartsList(bool bBatter, PLAYER_PHOTO_VSDATA_TYPE eDataType, E_UIPLAYER_BUILD_TYPE eBuildType) =>
        eDataType switch
        {
            PLAYER_PHOTO_VSDATA_TYPE.ePPVT_MYDATA or PLAYER_PHOTO_VSDATA_TYPE.ePPVT_MY_PROFILE =>
                KOV.ITEM_MANAGER.GetPlayerPartsIDListForDisplay(m_PlayerCard, TEAM_TYPE.eTM_HOME, eBuildType),
            PLAYER_PHOTO_VSDATA_TYPE.ePPVT_HDERBY when KOV.SINGLE.m_SelectTeam is { } team => GameUtil.GetPartsIDListAndTSCData(
                m_PlayerCard,
                TEAM_TYPE.eTM_HOME,
                bBatter ? SIPLAYER_ROLE.eSR_BATTER : SIPLAYER_ROLE.eSR_PITCHER,
                GameUtil.GetTeamNo(team.m_EmblemID),
                out _),
            _ => null,
        };

    /// <summary>
    /// The number is painted onto the body part itself, in the style of the uniform top that the
    /// user has now, not the one the figure was dressed in.
    /// </summary>
    public void RefreshBackNumber(byte backNo) =>
        Dresser.PaintNumber(Outfit[ATTACH_EQUIP.eAE_BODY], Dresser.UniformOf(KOV.ITEM_MANAGER.GetUniformTopItem()), backNo);

    public void RefreshBackName(PlayerCard card)
    {
        Texture? picture = KOV.CUST_SYSTEM.GetPlayerImageData(CUST_PERSONAL_IMAGE_TYPE.E_BACKNAME, card);
        Color color = Dresser.ColorOf(Dresser.UniformOf(KOV.ITEM_MANAGER.GetUniformTopItem()), DEF_COLOR.eDC_NAME);
        CustUtil.ApplyCustomizingTexture(Outfit[ATTACH_EQUIP.eAE_BNAME], picture, color);
        // A card without a name picture hides the name part, so an earlier name does not stay
        // visible.
        Outfit.SetActive(ATTACH_EQUIP.eAE_BNAME, picture is not null);
    }

    public void AttachBackNameTexture(Texture? tex) => CustUtil.AttachBacknameTexture(Outfit[ATTACH_EQUIP.eAE_BNAME], tex);

    // In a menu's parts list, the helmet's slot holds the chosen headgear, a cap or a helmet.
    private static void WearDefenderGear(Dresser dresser, PlayerCard card, bool isPitcher)
    {
        dresser.WearGlove(card.IS_LEFT_DEFENDER);
        dresser.WearHeadgear(ITEM_EQUIP.eIE_HELMET, ITEM_EQUIP.eIE_HELMET_LOGO);
        if (!isPitcher)
        {
            dresser.WearArmbands();
        }
    }

    /// <summary>
    /// Shared start of both photo outfits. It adds the back name but no team lettering, and leaves
    /// the role's gear to the caller.
    /// </summary>
    private Dresser BeginPhoto(uint[] parts, SCENE_LAYER layer)
    {
        var dresser = new Dresser(Outfit, parts, m_PlayerCard, layer);
        dresser.WearBasics(TEAM_TYPE.eTM_HOME);
        dresser.WearBackName();
        return dresser;
    }
}
