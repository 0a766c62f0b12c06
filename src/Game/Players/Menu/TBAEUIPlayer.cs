namespace Longball.Game.Players;

/// <summary>A dressed, moving player in a menu, a cut scene or the photo studio.</summary>
public sealed partial class TBAEUIPlayer : TPCacheObject
{
    private PlayerCard m_PlayerCard = null!;
    private Animator? m_BAnimator;

    public TBAEUIPlayer() => m_MotionAI = new TBAEUIPlayerMotionAI(this);

    public FigureOutfit Outfit { get; } = new();

    /// <summary>The look to show in place of the card's own.</summary>
    public PlayerCostumeData? CSDATA { get; set; }

    public SceneObject? OBJECT
    {
        get;
        set
        {
            field = value;
            m_BAnimator = value?.Get<Animator>();
            Outfit.Reset(value);
        }
    }

    private PlayerCostumeData Look => CSDATA ?? m_PlayerCard.m_CostumeInfo;

    public void SetPlayerCard(PlayerCard card) => m_PlayerCard = card;

    public PlayerCard GetPlayerCard() => m_PlayerCard;

    public void Destroy()
    {
        // Hidden at once, so that a figure built in its place is never drawn together with it.
        OBJECT.Alive()?.SetActive(false);
        OBJECT.Alive()?.Destroy();
        OBJECT = null;
        CSDATA = null;
        m_CurrAnimString = null;
        m_MotionAI.ClearStatus();
        ClearMotionData();
    }

    public void BuildPlayerByDisplay(PlayerCostumeData csData, E_UIPLAYER_BUILD_TYPE eBuildType)
    {
        if (IsDefender(eBuildType))
        {
            TakeMenuRig(m_PlayerCard.IS_LEFT_PITCHER);
            return;
        }

        TakeMenuRig(csData.IS_SWITCH_HITTER || csData.IS_LEFTHITTER);
        m_BatterOverride = CustUtil.ReplaceBatterAnimController(m_BAnimator, csData.m_FormType, csData.IS_LEFTHITTER) ?? default;

        // A switch hitter carries the bat like a right-hander, so his gestures must match.
        m_BAnimator?.LeftHanded = csData.IS_LEFTHITTER;
    }

    /// <summary>Gives the figure a left- or right-handed rig, by its batting side or throwing arm.</summary>
    public void BuildPlayerByLobby(PlayerCostumeData csData, bool bAttacker) =>
        TakeMenuRig(bAttacker ? csData.IS_LEFTHITTER : csData.GetPitcherHand() >= PITCHER_HAND.ePH_LP_OVER);

    /// <summary>Uses a rig that is in the scene already, and destroys it with the figure.</summary>
    public void BuildPlayerByBaseObject(SceneObject baseObject)
    {
        OBJECT.Alive()?.DestroyNow();
        OBJECT = baseObject;
    }

    public void BuildPlayerByFace() => TakeRig(PLDATA_TYPE.ePLT_DEFENDER_R);

    public void BuildPlayerByFace2BuildPhoto() => TakeRig(PLDATA_TYPE.ePLT_PHOTO_PLAYER);

    public void ApplyHeight(PlayerCard? card = null) => Outfit.ApplyHeight((card?.m_CostumeInfo ?? Look).m_fHeight);

    public void ApplyBodyData(PlayerCard? card = null) => Outfit.ApplyBodyData(card?.m_CostumeInfo ?? Look);

    public void ApplyHead() => Outfit.ApplyHead(m_PlayerCard.m_LookInfo.m_Head);

    public void ApplyFaceCostumeData(PlayerCard? card = null) => Outfit.ApplyFaceData(card?.m_CostumeInfo ?? Look);

    /// <summary>Applies a single facial feature of the card, such as the width of the nose.</summary>
    public void ApplyFaceData(CS_FACE_VALUE index, PlayerCard card) => Outfit.ApplyFaceData(card.m_CostumeInfo, index);

    /// <summary>Applies height, build, cap size and face.</summary>
    public void ApplyLook() => Outfit.ApplyLook(Look, m_PlayerCard.m_LookInfo.m_Head);

    public void SetActiveSpiner(bool bActive) => OBJECT?.Get<SpinWithMouse2>()?.m_bActive = bActive;

    public void SetActiveBat(bool bActive) => Outfit.SetActive(ATTACH_EQUIP.eAE_BAT, bActive);

    public SceneObject? FindBoneObject(string boneName) => OBJECT?.Get<ObjectFinder>()?.FindObject(boneName);

    /// <summary>Attaches the figure at the parent's origin. Its local scale stays the same.</summary>
    public void SetParent(SceneObject? parent)
    {
        OBJECT?.SetParent(parent);
        SetPosition(Vector3.Zero);
    }

    /// <summary>Sets the position in the parent's space.</summary>
    public void SetPosition(Vector3 v) => OBJECT?.Transform.LocalPosition = v;

    public void SetPositionZ(float z) => OBJECT?.Transform.LocalPosition = OBJECT.Transform.LocalPosition with { Z = z };

    public Vector3 GetPosition() => OBJECT?.Transform.Position ?? Vector3.Zero;

    /// <summary>Puts the figure on the ground at a point in world space.</summary>
    public void SetPositionForce(Vector3 v) => OBJECT?.Transform.Position = BBMath.OnGround(v);

    public void SetRotate(Quaternion q) => OBJECT?.Transform.LocalRotation = q;

    public void InitPosition_Roate()
    {
        SetPosition(Vector3.Zero);
        SetRotate(Quaternion.Identity);
    }

    public void LookAt(Vector3 v) => OBJECT?.Transform.LookAt(v with { Y = GetPosition().Y });

    private static bool IsDefender(E_UIPLAYER_BUILD_TYPE eBuildType) => eBuildType > E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT;

    private void TakeMenuRig(bool leftHanded) => TakeRig(leftHanded ? PLDATA_TYPE.ePLT_MYPLAYER_L : PLDATA_TYPE.ePLT_MYPLAYER_R);

    private void TakeRig(PLDATA_TYPE kind)
    {
        OBJECT.Alive()?.DestroyNow();
        OBJECT = KOV.CACHE_MANAGER.PopObject(kind);
    }
}
