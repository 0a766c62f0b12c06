namespace Longball.Game.Players;

/// <summary>Dresses a figure step by step: each step takes parts from a list and puts them on an outfit.</summary>
public sealed class Dresser(FigureOutfit outfit, uint[] parts, PlayerCard card, SCENE_LAYER layer = SCENE_LAYER.eSL_PREFAB_ORIGIN)
{
    /// <summary>Id of the neutral uniform set, worn by a derby batter who is not in his team's lineup.</summary>
    public const uint GuestTeamSet = 1042;

    public const uint GuestHelmetLogo = 20001722;

    /// <summary>Id of the umpires' uniform set. Its top bears no number.</summary>
    public const uint UmpireTeamSet = 1043;

    private SI_UNIFORM_INFO? m_Uniform;
    private uint m_HeadgearID;

    /// <summary>The lettering of the user's team; null for other teams and in photos.</summary>
    public CompactTeamCustomizingData? Lettering { get; init; }

    /// <summary>Starts to dress a player for a match, with the basics. Null if the parts list or the body is missing.</summary>
    public static Dresser? ForMatch(
        FigureOutfit outfit, PlayerCard card, TEAM_TYPE side, SIPLAYER_ROLE role, byte teamNo, bool asGuest = false)
    {
        if (GameUtil.GetPartsIDListAndTSCData(card, side, role, teamNo, out var lettering) is not { } parts)
        {
            return null;
        }

        if (asGuest)
        {
            KOV.ITEM_MANAGER.ChangeToGuestUniform();
        }

        var dresser = new Dresser(outfit, parts, card) { Lettering = lettering };
        return dresser.WearBasics(side) ? dresser : null;
    }

    public static SI_UNIFORM_INFO? UniformOf(uint partID) =>
        KOV.TBL.Get<SI2UniformTBL>().FindFromTBL(partID, out SI_UNIFORM_INFO? row) ? row : null;

    public static Color ColorOf(SI_UNIFORM_INFO? uniform, DEF_COLOR use) =>
        KOV.TBL.Get<SI2TeamColorTBL>().GetColor(uniform?.GetColor(use) ?? 0);

    public static void PaintNumber(SceneObject? part, SI_UNIFORM_INFO? uniform, byte number) =>
        CustUtil.MakeBackNumber(
            part, uniform?.GetColor(DEF_COLOR.eDC_NUMBER1) ?? 0, uniform?.GetColor(DEF_COLOR.eDC_NUMBER2) ?? 0, number);

    public SceneObject? Wear(ITEM_EQUIP part, ATTACH_EQUIP slot) => outfit.Attach(parts[(int)part], slot, layer);

    /// <summary>
    /// Puts on what everybody wears: the uniform with its numbers and logo, arms, shoes, face and hair. False without a body.
    /// </summary>
    public bool WearBasics(TEAM_TYPE side)
    {
        bool home = side == TEAM_TYPE.eTM_HOME;
        ITEM_EQUIP top = home ? ITEM_EQUIP.eIE_BODY_H : ITEM_EQUIP.eIE_BODY_A;
        m_Uniform = UniformOf(parts[(int)top]);
        if (Wear(top, ATTACH_EQUIP.eAE_BODY) is not { } body)
        {
            Log.Error(
                $"AttachDefenderItem bodyObject == null  {KOV.TBL.Get<SI2PlayerPartsItemTBL>().GetFolder(parts[(int)top])}");
            return false;
        }

        if (m_Uniform is not null)
        {
            PaintNumber(body, m_Uniform, card.m_CostumeInfo.m_BackNo);
            PaintNumber(WearFrontNumber(), m_Uniform, card.m_CostumeInfo.m_BackNo);
        }

        Wear(ITEM_EQUIP.eIE_FLOGO, ATTACH_EQUIP.eAE_FLOGO);
        Wear(home ? ITEM_EQUIP.eIE_PANTS_H : ITEM_EQUIP.eIE_PANTS_A, ATTACH_EQUIP.eAE_PANTS);
        Wear(ITEM_EQUIP.eIE_UNDER_SHIRTS, ATTACH_EQUIP.eAE_UNDER_SHIRTS);
        Wear(ITEM_EQUIP.eIE_SHOSE, ATTACH_EQUIP.eAE_SHOSE);
        Wear(ITEM_EQUIP.eIE_FACE, ATTACH_EQUIP.eAE_FACE);
        Wear(ITEM_EQUIP.eIE_BEARD, ATTACH_EQUIP.eAE_BEARD);
        Wear(ITEM_EQUIP.eIE_HAIR, ATTACH_EQUIP.eAE_HAIR);
        outfit.MatchBrows();
        Wear(ITEM_EQUIP.eIE_GOGGLE, ATTACH_EQUIP.eAE_GOGGLE);
        return true;
    }

    public void WearHeadgear(ITEM_EQUIP headgear, ITEM_EQUIP logo)
    {
        m_HeadgearID = parts[(int)headgear];
        Wear(headgear, ATTACH_EQUIP.eAE_CAP);
        Wear(logo, ATTACH_EQUIP.eAE_CLOGO);
    }

    public void WearArmbands()
    {
        Wear(ITEM_EQUIP.eIE_ARMBAND_R, ATTACH_EQUIP.eAE_ARMBAND_R);
        Wear(ITEM_EQUIP.eIE_ARMBAND_L, ATTACH_EQUIP.eAE_ARMBAND_L);
    }

    /// <summary>Both hands, without a fielding glove.</summary>
    public void WearHands()
    {
        Wear(ITEM_EQUIP.eIE_HAND_L, ATTACH_EQUIP.eAE_HAND);
        Wear(ITEM_EQUIP.eIE_HAND_R, ATTACH_EQUIP.eAE_GLOVE);
    }

    /// <summary>
    /// Both hands of a fielder without his glove. The parts list may have only his throwing hand; the other's id is next to it.
    /// </summary>
    public void WearBareHands()
    {
        bool left = card.IS_LEFT_DEFENDER;
        uint throwing = parts[(int)(left ? ITEM_EQUIP.eIE_HAND_L : ITEM_EQUIP.eIE_HAND_R)];
        outfit.Attach(throwing, ATTACH_EQUIP.eAE_HAND, layer);
        outfit.Attach(left ? throwing + 1 : throwing - 1, ATTACH_EQUIP.eAE_GLOVE, layer);
    }

    public void WearAttackerGear()
    {
        WearHands();
        WearHeadgear(ITEM_EQUIP.eIE_HELMET, ITEM_EQUIP.eIE_HELMET_LOGO);
        WearArmbands();
    }

    public void WearBat(bool batsLeft, bool withGuards)
    {
        Wear(batsLeft ? ITEM_EQUIP.eIE_BAT_R : ITEM_EQUIP.eIE_BAT_L, ATTACH_EQUIP.eAE_BAT);
        if (withGuards)
        {
            Wear(batsLeft ? ITEM_EQUIP.eIE_GUARD_ARM_R : ITEM_EQUIP.eIE_GUARD_ARM_L, ATTACH_EQUIP.eAE_GUARD_ARM);
            Wear(batsLeft ? ITEM_EQUIP.eIE_GUARD_FOOT_R : ITEM_EQUIP.eIE_GUARD_FOOT_L, ATTACH_EQUIP.eAE_GUARD_FOOT);
        }
    }

    /// <summary>Both hands of a fielder, usually with his glove.</summary>
    public void WearGlove(bool throwsLeft)
    {
        Wear(throwsLeft ? ITEM_EQUIP.eIE_HAND_L : ITEM_EQUIP.eIE_HAND_R, ATTACH_EQUIP.eAE_HAND);
        Wear(throwsLeft ? ITEM_EQUIP.eIE_GLOVE_R : ITEM_EQUIP.eIE_GLOVE_L, ATTACH_EQUIP.eAE_GLOVE);
    }

    /// <summary>Adds what a fielder wears in a match on top of <see cref="WearBasics"/>.</summary>
    public void WearFielderGear(bool asCatcher)
    {
        if (asCatcher)
        {
            WearCatcherGear();
        }
        else
        {
            WearGlove(card.IS_LEFT_DEFENDER);
            WearHeadgear(ITEM_EQUIP.eIE_CAP, ITEM_EQUIP.eIE_CAP_LOGO);
        }

        if (card.m_DefensePosition != DEF_POSITION.ePDP_PITCHER)
        {
            WearArmbands();
        }

        WearTeamLettering();
    }

    /// <summary>Adds what a batter or runner wears in a match on top of <see cref="WearBasics"/>.</summary>
    public void WearBatterGear(bool withBat, bool withGuards)
    {
        WearAttackerGear();
        if (withBat)
        {
            WearBat(card.IS_LEFTHITTER, withGuards);
        }

        WearTeamLettering();
    }

    public void WearCatcherGear()
    {
        Wear(ITEM_EQUIP.eIE_CATCHER_GLOVE, ATTACH_EQUIP.eAE_GLOVE);
        WearProtection();
        Wear(ITEM_EQUIP.eIE_HAND_R, ATTACH_EQUIP.eAE_HAND);
    }

    /// <summary>Puts on the mask and chest protector of a catcher or of the umpire behind the plate.</summary>
    public void WearProtection()
    {
        Wear(ITEM_EQUIP.eIE_CATCHER_BODY, ATTACH_EQUIP.eAE_CATCHER_BODY);
        Wear(ITEM_EQUIP.eIE_CATCHER_HELMET, ATTACH_EQUIP.eAE_CAP);
    }

    /// <summary>Adds the name on the back, which stays transparent until the card has a picture of it.</summary>
    public void WearBackName()
    {
        Texture? picture = KOV.CUST_SYSTEM.GetPlayerImageData(CUST_PERSONAL_IMAGE_TYPE.E_BACKNAME, card)
            ?? KOV.CUST_SYSTEM.GetVsTeamPlayerData(CUST_PERSONAL_IMAGE_TYPE.E_BACKNAME, card.m_UniqueID);
        CustUtil.ApplyCustomizingTexture(
            Wear(ITEM_EQUIP.eIE_BNAME, ATTACH_EQUIP.eAE_BNAME), picture, ColorOf(m_Uniform, DEF_COLOR.eDC_NAME));
    }

    /// <summary>
    /// For a team with a lettering record: the name on the back, and its own emblem if it has made one. Call this last.
    /// </summary>
    public void WearTeamLettering()
    {
        if (Lettering is null)
        {
            return;
        }

        WearBackName();
        if (Lettering.m_UsedCustomizing && KOV.CUST_SYSTEM.GetEmblem(card.m_TeamDBKey) is { } emblem)
        {
            Color onChest = ColorOf(m_Uniform, DEF_COLOR.eDC_NUMBER1);
            Color onCap = ColorOf(UniformOf(m_HeadgearID), DEF_COLOR.eDC_NUMBER1);
            CustUtil.ApplyCustomizingTexture(outfit[ATTACH_EQUIP.eAE_FLOGO], emblem.m_EmblemUniform, onChest);
            CustUtil.ApplyCustomizingTexture(outfit[ATTACH_EQUIP.eAE_CLOGO], emblem.m_EmblemCap, onCap);
        }
    }

    private SceneObject? WearFrontNumber() =>
        (FRONT_NUMBER_ATTACH_TYPE?)Lettering?.GetTCData(TEAM_CUSTOMIZING_VALUE.E_UNIFORM_FRONT_NUM) switch
        {
            FRONT_NUMBER_ATTACH_TYPE.E_LEFT => Wear(ITEM_EQUIP.eIE_FLNUMBER, ATTACH_EQUIP.eAE_FLNUMBER),
            FRONT_NUMBER_ATTACH_TYPE.E_RIGHT => Wear(ITEM_EQUIP.eIE_FRNUMBER, ATTACH_EQUIP.eAE_FRNUMBER),
            _ => null,
        };
}
