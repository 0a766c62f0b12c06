namespace Longball.Game.Tools;

/// <summary>The names of a mesh and of the bones that move it. A bone that the rig lacks has an empty name.</summary>
public sealed record MeshInfo(string m_Name, IReadOnlyList<string> m_BoneList);

/// <summary>Dresses a rig with models that are named one by one, for a figure that has no card.</summary>
public sealed class ItemAutoAttach : Component
{
    private readonly FigureOutfit m_Outfit = new();

    /// <summary>The path of the model in each slot; without a path the slot stays empty.</summary>
    public string[] m_EQUIP = new string[(int)ATTACH_EQUIP.eAE_MAX];
    public PITCHER_HAND m_PitcherHand;

    /// <summary>Whether to dress the rig when it is first shown.</summary>
    public bool m_bStartAttach;

    /// <summary>Gives the rig the pitching motions for its arm angle, and puts on all models.</summary>
    public void BuildPlayer()
    {
        CustUtil.ReplaceAnimController(Owner.Get<Animator>(), m_PitcherHand, formType: 0);
        m_Outfit.Reset(Owner);
        for (ATTACH_EQUIP slot = 0; slot < ATTACH_EQUIP.eAE_MAX; slot++)
        {
            if (m_EQUIP[(int)slot] is { Length: > 0 } model)
            {
                m_Outfit.AttachItem(model, slot);
            }
        }
    }

    public IReadOnlyList<SceneObject> BuildAttachList() =>
        [.. Enum.GetValues<ATTACH_EQUIP>().Where(slot => slot < ATTACH_EQUIP.eAE_MAX)
            .Select(slot => m_Outfit[slot]).OfType<SceneObject>()];

    /// <summary>Each attached mesh with its bones.</summary>
    public IEnumerable<MeshInfo> DescribeMeshes() =>
        from part in BuildAttachList()
        let skin = part.Get<SkinnedMeshRenderer>()
        select new MeshInfo(part.Name, [.. skin.Mesh!.UsedBones.Select(bone => skin.Bones[bone]?.Owner.Name ?? "")]);

    protected override void Started()
    {
        if (m_bStartAttach)
        {
            BuildPlayer();
        }
    }
}
