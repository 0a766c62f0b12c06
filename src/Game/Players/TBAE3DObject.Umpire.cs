namespace Longball.Game.Players;

// The body of an umpire, who is no player of either side.
public sealed partial class TBAE3DObject
{
    // The umpires' looks: behind the plate, then at first, second and third base.
    private static readonly NM_PLAYER_LOOK[] s_umpires =
    [
        new() { m_Face = 5, m_Hair = 20, m_Beard = 4, m_Height = 1800, m_Fat = 80 },
        new() { m_Skin = 1, m_Face = 3, m_Hair = 17, m_Height = 1860, m_Fat = 40 },
        new() { m_Skin = 2, m_Face = 1, m_Hair = 1, m_Beard = 1, m_Height = 1780, m_Fat = 60 },
        new() { m_Face = 7, m_Hair = 2, m_Height = 1820, m_Fat = 50 },
    ];

    // eSR_NONE for the umpire behind the plate: his eyes do not turn to each new ball.
    private SIPLAYER_ROLE m_UmpireRole = SIPLAYER_ROLE.eSR_NONE;

    private SIPLAYER_ROLE WatcherRole => m_TPlayer?.PLAYER_ROLE ?? m_UmpireRole;

    /// <summary>Takes a rig and dresses it for an umpire's post.</summary>
    public void BuildUmpire(UMPIRE_TYPE eType)
    {
        bool behindPlate = eType == UMPIRE_TYPE.eUPT_MAIN;
        m_UmpireRole = behindPlate ? SIPLAYER_ROLE.eSR_NONE : SIPLAYER_ROLE.eSR_UMPIRE_MAIN + (int)eType;
        OBJECT = KOV.CACHE_MANAGER.PopObject(behindPlate ? PLDATA_TYPE.ePLT_UMPIRE_MAIN : PLDATA_TYPE.ePLT_UMPIRE_SUB);
        var person = new PlayerCard();
        person.m_CostumeInfo.LookUpdate(s_umpires[(int)eType]);
        var dresser = new Dresser(m_Outfit, KOV.ITEM_MANAGER.GetPartsIDListForUmpire(person), person);
        dresser.WearBasics(TEAM_TYPE.eTM_HOME);
        dresser.WearHands();
        if (behindPlate)
        {
            dresser.WearProtection();
        }
        else
        {
            dresser.WearHeadgear(ITEM_EQUIP.eIE_CAP, ITEM_EQUIP.eIE_CAP_LOGO);
        }

        m_Outfit.ApplyLook(person.m_CostumeInfo, person.m_LookInfo.m_Head);
    }

    /// <summary>Blends into a motion or, if forced, cuts to it.</summary>
    public void PlayMotion(PLAYER_MOTION eMotion, bool bForce)
    {
        if (ANIMATOR is { } animator && MOTION_CONVERT.FindClip(eMotion) is { } clip)
        {
            ApplyIKData(clip);
            animator.SetHolding(BodySide.Right, IsCalledWithFist(eMotion));
            Show(animator, clip.NameID, bForce ? 0 : animator.NormalizedTime < 1 ? BlendTime : SettleTime, start: 0);
        }
    }

    private static bool IsCalledWithFist(PLAYER_MOTION motion) => motion
        is PLAYER_MOTION.U_call_out_1 or (>= PLAYER_MOTION.CU_call_strikeout_1 and <= PLAYER_MOTION.CU_call_strike_2);

    /// <summary>Jumps to the last pose of a motion.</summary>
    public void LastSample(PLAYER_MOTION eMotion)
    {
        if (MOTION_CONVERT.FindClip(eMotion) is { } clip)
        {
            ANIMATOR?.Play(clip.NameID, 1);
            ANIMATOR?.Evaluate(0);
        }
    }
}
