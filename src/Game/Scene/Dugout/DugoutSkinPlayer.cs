namespace Longball.Game.Scene;

/// <summary>A figure dressed part by part: a player in team creation, a dugout or a locker room, or a clothes stand.</summary>
public class DugoutSkinPlayer : DugoutPlayer
{
    private const float GestureFade = 0.1f;

    private readonly FigureOutfit m_Outfit = new();

    /// <summary>Leaves the rig bare and ready to be dressed.</summary>
    public void Initialize()
    {
        RemoveAttacedObject();
        m_Outfit.Reset(Owner);
    }

    public override void Initialize(PlayerCard card, TEAM_TYPE side, byte teamNo)
    {
        Initialize();
        if (GameUtil.GetPartsIDListAndTSCData(card, side, SIPLAYER_ROLE.eSR_DEFENDER, teamNo, out var lettering) is { } parts)
        {
            BuildPlayer(parts, lettering, card, side);
        }
    }

    /// <summary>Attaches a single part, such as a shirt to an empty rig that serves as a clothes stand.</summary>
    public SceneObject? RegistEquip(ATTACH_EQUIP slot, uint partID) => m_Outfit.Attach(partID, slot);

    public override void Release() => RemoveAttacedObject();

    public void RemoveAttacedObject() => m_Outfit.DetachAll();

    /// <summary>Dresses and shapes the figure. Its hands stay bare, and its headgear comes from the list's cap slot.</summary>
    public void BuildPlayer(uint[] partsIDList, CompactTeamCustomizingData? tcData, PlayerCard card, TEAM_TYPE teamType)
    {
        var dresser = new Dresser(m_Outfit, partsIDList, card) { Lettering = tcData };
        if (!dresser.WearBasics(teamType))
        {
            return;
        }

        dresser.WearBareHands();
        dresser.WearArmbands();
        dresser.WearHeadgear(ITEM_EQUIP.eIE_CAP, ITEM_EQUIP.eIE_CAP_LOGO);
        dresser.WearTeamLettering();
        m_Outfit.ApplyLook(card.m_CostumeInfo, card.m_LookInfo.m_Head);
    }

    public void ApplyHeight(PlayerCard card) => m_Outfit.ApplyHeight(card.m_CostumeInfo.m_fHeight);

    public void ApplyBodyData(PlayerCard card) => m_Outfit.ApplyBodyData(card.m_CostumeInfo);

    /// <summary>Applies all twenty face values. Unchanged ones take no time.</summary>
    public void ApplyFaceCostumeData(PlayerCard card) => m_Outfit.ApplyFaceData(card.m_CostumeInfo);

    public override void PlayAnimation(string name) => Owner.Get<Animator>()?.CrossFade(name, GestureFade);

    public void PlayAnimationForce(string name)
    {
        Owner.Get<Animator>()?.Play(name);
        Owner.Get<Animator>()?.Evaluate(0);
    }

    public SceneObject? GetObject(string name) => Owner.Get<ObjectFinder>()?.FindObject(name);
}
