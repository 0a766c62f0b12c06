namespace Longball.Game.Players;

/// <summary>The outfit of one rig, one part per slot, and its body's shape. Match bodies and menu figures each own one.</summary>
public sealed class FigureOutfit
{
    private const float ShortestScale = 0.93f;
    private const float ScaleRange = 0.16f;

    // A look can hold values up to 255, but a face stops looking human well below that.
    private const float StrongestFaceShape = 125;

    private static readonly ATTACH_EQUIP[] s_faceSlots = [ATTACH_EQUIP.eAE_FACE, ATTACH_EQUIP.eAE_HAIR, ATTACH_EQUIP.eAE_BEARD];
    private static readonly ATTACH_EQUIP[] s_capSlots = [ATTACH_EQUIP.eAE_CAP, ATTACH_EQUIP.eAE_CLOGO];

    /// <summary>The shapes BrowsLow, BrowsHigh, Smile, FullCheeks and LevelBrows. No saved look can set the last.</summary>
    private static readonly (CS_FACE_VALUE Shape, float Weight)[] s_joy =
    [
        (CS_FACE_VALUE.eCFV_FACE_12, 0), (CS_FACE_VALUE.eCFV_FACE_13, 100), (CS_FACE_VALUE.eCFV_FACE_18, 100),
        (CS_FACE_VALUE.eCFV_FACE_19, 40), (CS_FACE_VALUE.eCFV_FACE_20 + 1, 100),
    ];

    private readonly SceneObject?[] m_EQUIP = new SceneObject[(int)ATTACH_EQUIP.eAE_MAX];
    private SceneObject? m_Rig;

    private FigurePart? Face => this[ATTACH_EQUIP.eAE_FACE]?.Get<FigurePart>();

    public SceneObject? this[ATTACH_EQUIP slot] => m_EQUIP[(int)slot].Alive();

    /// <summary>Switches to a bare rig, or to none. Parts worn so far stay with their rig.</summary>
    public void Reset(SceneObject? rig)
    {
        m_Rig = rig;
        Array.Clear(m_EQUIP);
    }

    /// <summary>Puts a part on in place of what the slot held. A part that the table lacks changes nothing.</summary>
    public SceneObject? Attach(uint partID, ATTACH_EQUIP slot, SCENE_LAYER layer = SCENE_LAYER.eSL_PREFAB_ORIGIN) =>
        KOV.TBL.Get<SI2PlayerPartsItemTBL>().FindFromTBL(partID, out SI_PARTS_ITEM_INFO? row)
            ? AttachItem(row.m_strFolder, slot, layer)
            : null;

    public SceneObject? AttachItem(string prefabName, ATTACH_EQUIP slot, SCENE_LAYER layer = SCENE_LAYER.eSL_PREFAB_ORIGIN)
    {
        if (m_Rig?.Get<ObjectFinder>() is not { } bones)
        {
            return null;
        }

        SceneObject? model = HDATA.IF.LoadObject(prefabName, m_Rig);
        if (model is null)
        {
            Log.Error($"AttachItem  : {prefabName} 파일이 존재하지 않습니다");
            return null;
        }

        if (model.Get<FigurePart>()?.BindTo(bones) != true)
        {
            model.DestroyNow();
            return null;
        }

        if (slot == ATTACH_EQUIP.eAE_FACE)
        {
            model.Add(new PaintedEyes { Figure = m_Rig.Get<Animator>() });
        }

        // Part templates have no layer of their own, so they take the rig's.
        model.Layer = layer == SCENE_LAYER.eSL_PREFAB_ORIGIN ? m_Rig.Layer : (int)layer;
        RegistEquip(slot, model);
        return model;
    }

    /// <summary>Records a part that is on the rig already, in place of what the slot held.</summary>
    public void RegistEquip(ATTACH_EQUIP slot, SceneObject part)
    {
        Detach(slot);
        m_EQUIP[(int)slot] = part;
        UpdateGrip();
    }

    public void Detach(ATTACH_EQUIP slot)
    {
        this[slot]?.DestroyNow();
        m_EQUIP[(int)slot] = null;
        UpdateGrip();
    }

    public void DetachAll()
    {
        for (ATTACH_EQUIP slot = 0; slot < ATTACH_EQUIP.eAE_MAX; slot++)
        {
            Detach(slot);
        }
    }

    public void SetActive(ATTACH_EQUIP slot, bool active)
    {
        this[slot]?.SetActive(active);
        UpdateGrip();
    }

    public void ApplyLook(PlayerCostumeData look, byte head)
    {
        ApplyHeight(look.m_fHeight);
        ApplyBodyData(look);
        ApplyHead(head);
        ApplyFaceData(look);
    }

    public void ApplyHeight(float height) =>
        m_Rig?.Transform.LocalScale = new Vector3(ShortestScale + (ScaleRange * Maths.Clamp01(height)));

    public void ApplyBodyData(PlayerCostumeData look)
    {
        m_Rig?.Get<Animator>()?.Girth = look.GetBodyData(CS_BODY.eCB_FAT);
        for (ATTACH_EQUIP slot = 0; slot < ATTACH_EQUIP.eAE_MAX; slot++)
        {
            if (!IsOnHead(slot))
            {
                SetShape(slot, 0, 100 * look.GetBodyData(CS_BODY.eCB_FAT));
            }
        }
    }

    public void ApplyHead(byte head)
    {
        foreach (ATTACH_EQUIP slot in s_capSlots)
        {
            SetShape(slot, 0, head);
        }
    }

    public void ApplyFaceData(PlayerCostumeData look)
    {
        for (int shape = 0; shape < look.m_BSFaceValue.Length; shape++)
        {
            ApplyFaceData(look, (CS_FACE_VALUE)shape);
        }
    }

    public void ApplyFaceData(PlayerCostumeData look, CS_FACE_VALUE value)
    {
        foreach (ATTACH_EQUIP slot in s_faceSlots)
        {
            SetShape(slot, (int)value, MathF.Min(look.GetFaceData(value), StrongestFaceShape));
        }
    }

    /// <summary>Gives brows and stubble the hair's colour, a little darker.</summary>
    public void MatchBrows()
    {
        const float shade = 0.7f;
        if (this[ATTACH_EQUIP.eAE_HAIR]?.Get<FigurePart>() is { } hair && Face is { } face)
        {
            face.Detail = hair.Color * shade;
            face.Repaint();
        }
    }

    /// <summary>Makes the face laugh, whatever its own shape. Call this after the look has been applied.</summary>
    public void Rejoice()
    {
        foreach (ATTACH_EQUIP slot in s_faceSlots)
        {
            foreach ((CS_FACE_VALUE shape, float weight) in s_joy)
            {
                SetShape(slot, (int)shape, weight);
            }
        }

        if (Face is { } face)
        {
            face.Style = face.Style with { Z = 1 };
            face.Repaint();
        }
    }

    private static bool IsOnHead(ATTACH_EQUIP slot) =>
        s_faceSlots.Contains(slot) || s_capSlots.Contains(slot) || slot == ATTACH_EQUIP.eAE_CATCHER_HELMET;

    private void SetShape(ATTACH_EQUIP slot, int shape, float weight) =>
        this[slot]?.Get<SkinnedMeshRenderer>()?.SetBlendShapeWeight(shape, weight);

    // The hand that carries a visible bat stays closed, whatever the motion.
    private void UpdateGrip()
    {
        string? hand = this[ATTACH_EQUIP.eAE_BAT] is { ActiveSelf: true } bat
            && bat.Get<SkinnedMeshRenderer>() is { Mesh: { } mesh } renderer
            ? renderer.Bones[mesh.Weights[0].Bone0]?.Owner.Name
            : null;
        Animator? animator = m_Rig?.Get<Animator>();
        animator?.SetHolding(BodySide.Right, hand == "Bip001 R Hand");
        animator?.SetHolding(BodySide.Left, hand == "Bip001 L Hand");
    }
}
