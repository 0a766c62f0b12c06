/*
 * Holds the rig of a visible body and gives access to its place, direction and attachment points.
 * A build method picks a rig by role and handedness and assigns it to OBJECT, whose setter fetches
 * the components that the rest of the class works with, so a new rig replaces them together.
 * Initialize has to come before a build if the player is to receive the motion overrides for
 * pitching or batting. Destroy undoes all this and leaves the body ready for another player.
 */
namespace Longball.Game.Players;

/// <summary>
/// The animated body of a match player or an umpire, built on one rig. Without a rig it shows nothing and stands at the origin.
/// Players' bodies are pooled.
/// </summary>
public sealed partial class TBAE3DObject : TBAECacheObject, TBAEObject
{
    private TBAEPlayer? m_TPlayer;
    private SmoothRotator? m_SmoothRotator;
    private PlayerIK? m_PlayerIK;
    private DelayActive? m_DelayActive;
    /// <summary>
    /// The handedness of the body as a whole. Mirror combines it with the motion's type to set the
    /// animator's LeftHanded, which can be false while a left-hander runs, so the lasting value is
    /// kept here.
    /// </summary>
    private bool m_IsMirrored;

    public OBJ_TYPE EOBJ_TYPE => OBJ_TYPE.eOT_3DOBJECT;

    public Animator? ANIMATOR { get; private set; }

    public ObjectFinder? OFINDER { get; private set; }

    /// <summary>When set, shapes the body in place of the card's look.</summary>
    public PlayerCostumeData? CSDATA { get; set; }

    public SceneObject? OBJECT
    {
        get;
        set
        {
            // A null value is valid: it resets the outfit and clears every component below, after
            // which calls through them do nothing or return their defaults.
            field = value;
            m_Outfit.Reset(value);
            ANIMATOR = value?.Get<Animator>();
            m_IsMirrored = ANIMATOR is { LeftHanded: true };
            OFINDER = value?.Get<ObjectFinder>();
            m_SmoothRotator = value?.Get<SmoothRotator>();
            m_DelayActive = value?.Get<DelayActive>();
            m_PlayerIK = value?.Get<PlayerIK>();
        }
    }

    /// <summary>
    /// False without a player, so an umpire counts as right-handed.
    /// </summary>
    private bool ThrowsLeft => m_TPlayer is { PLAYER_CARD.IS_LEFT_DEFENDER: true };

    public void Initialize(TBAEPlayer tPlayer) => m_TPlayer = tPlayer;

    public override void Destroy()
    {
        // Must come first: it needs m_PlayerIK, which clearing OBJECT drops, and the role of
        // m_TPlayer, which is cleared later.
        StopFollowing();
        OBJECT?.Destroy();
        OBJECT = null;
        CSDATA = null;
        m_TPlayer = null;
        // SettlingTime takes ePMT_NONE to mean no earlier motion, so the next player's first
        // batting stance gets no settling blend.
        LAST_MOTION = PLAYER_MOTION_TYPE.ePMT_NONE;
        LAST_MOTION_ID = 0;
    }

    public void BuildPlayerBasic(TBAEPlayer tPlayer, PITCHER_HAND ePPHand)
    {
        var card = tPlayer.PLAYER_CARD;
        switch (tPlayer.PLAYER_ROLE)
        {
            case SIPLAYER_ROLE.eSR_PITCHER or SIPLAYER_ROLE.eSR_PRACTICE_PITCHER:
                CreatePitcherBasic(card);
                break;
            case SIPLAYER_ROLE.eSR_CATCHER:
                CreateCatcherBasic();
                break;
            // The range patterns here and for the runners rely on the order of SIPLAYER_ROLE. A
            // role that matches no case takes no new rig.
            case >= SIPLAYER_ROLE.eSR_FBMAN and <= SIPLAYER_ROLE.eSR_RFMAN:
                TakeFielderRig(card.IS_LEFT_DEFENDER);
                break;
            case SIPLAYER_ROLE.eSR_BATTER or SIPLAYER_ROLE.eSR_DERBY_BATTER or SIPLAYER_ROLE.eSR_TRADE_BATTER:
                CreateBatterBasic(card, ePPHand);
                break;
            case >= SIPLAYER_ROLE.eSR_1ST_RUNNER and <= SIPLAYER_ROLE.eSR_3ST_RUNNER:
                CreateRunnerBasic(card);
                break;
        }

        // Runs after the switch because the shadow is looked up in the rig just taken.
        FindPoint("Shadow")?.Get<CircleShadow>()?.UpdatePlayerRole(tPlayer.PLAYER_ROLE);
    }

    /// <summary>Takes a batter's or pitcher's rig, to show it outside a match.</summary>
    public void BuildPlayerByDisplay(PlayerCard card, bool bAttacker)
    {
        if (bAttacker)
        {
            // The pitcher's hand matters only for a switch hitter; other batters take their rig
            // from the card.
            CreateBatterBasic(card, PITCHER_HAND.ePH_RP_OVER);
        }
        else
        {
            CreatePitcherBasic(card);
        }
    }

    public void BuildPlayerByPhoto() => TakeFielderRig(throwsLeft: false);

    /// <summary>Takes a right-hander's rig, since every catcher throws with his right hand.</summary>
    public void CreateCatcherBasic() => TakeFielderRig(throwsLeft: false);

    public void CreateRunnerBasic(PlayerCard card) => TakeBatterRig(card.IS_LEFTHITTER);

    public void CreatePitcherBasic(PlayerCard card)
    {
        TakeFielderRig(card.IS_LEFT_DEFENDER);
        // Needs the new rig's animator, so it follows TakeFielderRig. Without a player, C# skips
        // the argument too, and ReplaceAnimController does not run.
        m_TPlayer?.SetPitcherOverride(
            CustUtil.ReplaceAnimController(ANIMATOR, card.GetPitcherHand(), card.m_CostumeInfo.m_FormType) ?? default);
    }

    public void CreateBatterBasic(PlayerCard card, PITCHER_HAND pHand)
    {
        // For a switch hitter, hands up to and including ePH_RP_UNDER give the left-hand rig and
        // later ones the right-hand rig, so the order of PITCHER_HAND matters.
        TakeBatterRig(card.IS_SWITCH_HITTER ? pHand <= PITCHER_HAND.ePH_RP_UNDER : card.IS_LEFTHITTER);

        // A switch hitter's motion list and batter's box never change sides, so his stance must not either.
        m_TPlayer?.SetBatterOverride(
            CustUtil.ReplaceBatterAnimController(ANIMATOR, card.m_CostumeInfo.m_FormType, card.IS_LEFTHITTER) ?? default);
        // The OBJECT setter has just copied this from the rig, so it can be overruled only now. A
        // switch hitter with IS_LEFTHITTER false ends up with false even on ePLT_BATTER_L.
        m_IsMirrored = card.IS_LEFTHITTER;
        ANIMATOR?.LeftHanded = m_IsMirrored;
    }

    public void SetName(string strName) => OBJECT?.Name = strName;

    public void SetActive(bool bActive, float fDelay = 0) => m_DelayActive?.SetActive(bActive, fDelay);

    public void ForceUpdate() => m_DelayActive?.ForceUpdate();

    public void SetPosition(Vector3 v3Pos) => OBJECT?.Transform.Position = BBMath.OnGround(v3Pos);

    public override SceneObject? GetBaseObject() => OBJECT;

    public Vector3 GetForward() => OBJECT?.Transform.Forward ?? Vector3.UnitZ;

    public Vector3 GetRotationAngle() => OBJECT?.Transform.EulerAngles ?? Vector3.Zero;

    public void LookAt(Vector3 v3Pos, bool bSmooth)
    {
        if (bSmooth)
        {
            m_SmoothRotator?.LookAt(AtOwnHeight(v3Pos), ThrowsLeft);
            return;
        }

        // The rotator is switched off first, so that a smooth turn still under way does not
        // compete with the direction set here.
        m_SmoothRotator?.SetActive(false);
        OBJECT?.Transform.LookAt(AtOwnHeight(v3Pos));
    }

    public void LookAt(Vector3 v3Pos, float fDur, bool bLeft)
    {
        m_SmoothRotator?.SetDuration(fDur);
        m_SmoothRotator?.LookAt(AtOwnHeight(v3Pos), bLeft);
    }

    /// <summary>
    /// Aims at the point's reflection through the body: from (2, 0, 3), a point at (5, 0, 3)
    /// becomes (-1, 0, 3).
    /// </summary>
    public void LookAtBack(Vector3 v3Pos, bool bSmooth) => LookAt(2 * GetPosition() - v3Pos, bSmooth);

    public void ApplyReposition(Vector3 v3Pos)
    {
        SetPosition(GetReposition(v3Pos));
        ANIMATOR?.LeavePose(v3Pos);
    }

    public Vector3 GetReposition(Vector3 v3Pos) =>
        GetPosition() + (OBJECT?.Transform.LocalRotation.Rotate(v3Pos) ?? Vector3.Zero);

    public void AttachObject(string eFObject, SceneObject child)
    {
        if (FindPoint(eFObject) is { } point)
        {
            // The parent is set before the reset, since local values are relative to it. If the
            // point is not found, the child is left as it was.
            child.SetParent(point);
            child.Transform.ResetLocal();
        }
    }

    /// <summary>A left-hander throws with his left hand and wears the glove on his right.</summary>
    public string GetDummyName(DUMMY_TYPE eType, bool bLeft) => eType switch
    {
        DUMMY_TYPE.eDT_THROW => bLeft ? "LThrow" : "RThrow",
        DUMMY_TYPE.eDT_CATCH => bLeft ? "RCatch" : "LCatch",
        _ => "NO_NAME",
    };

    public Vector3 GetDummyPosition(DUMMY_TYPE eType, bool bLeft)
    {
        string name = eType switch
        {
            DUMMY_TYPE.eDT_FOOTSTEP => "Bip001 Pelvis",
            DUMMY_TYPE.eDT_SHADOW => "PShadow",
            _ => GetDummyName(eType, bLeft),
        };
        // Zero stands for a missing rig or point, including types for which GetDummyName has no
        // name.
        return FindPoint(name)?.Transform.Position ?? Vector3.Zero;
    }

    public void SetDummyPosition(DUMMY_TYPE eType, Vector3 v3Pos)
    {
        if (eType == DUMMY_TYPE.eDT_SHADOW)
        {
            FindPoint("PShadow")?.Transform.Position = v3Pos;
        }
    }

    public void ExecuteOBJCommand(E_OBJ_COMMAND eCommand, object? obj)
    {
        if (eCommand == E_OBJ_COMMAND.eOC_ATTACH_BACKNAME && GetAttachedEquip(ATTACH_EQUIP.eAE_BNAME) is { } plate)
        {
            // An object that is not a Texture is passed on as null. The name plate must already be
            // attached, or the command does nothing.
            CustUtil.AttachBacknameTexture(plate, obj as Texture);
        }
    }

    private SceneObject? FindPoint(string name) => OFINDER?.FindObject(name);

    /// <summary>
    /// Gives the target the body's own height, so that turning towards it does not tilt the body.
    /// </summary>
    private Vector3 AtOwnHeight(Vector3 point) => point with { Y = GetPosition().Y };

    private void TakeFielderRig(bool throwsLeft) =>
        OBJECT = KOV.CACHE_MANAGER.PopObject(throwsLeft ? PLDATA_TYPE.ePLT_DEFENDER_L : PLDATA_TYPE.ePLT_DEFENDER_R);

    private void TakeBatterRig(bool batsLeft) =>
        OBJECT = KOV.CACHE_MANAGER.PopObject(batsLeft ? PLDATA_TYPE.ePLT_BATTER_L : PLDATA_TYPE.ePLT_BATTER_R);
}
