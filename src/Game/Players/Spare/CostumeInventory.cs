/*
 * Keeps the worn items by slot and the body parts in a list, and sets the blend shapes of their
 * meshes from CSDATA. The Apply methods act on what is held at that moment, so call them after the
 * look and the objects are set, and again when either changes. Without a look they do nothing.
 */
namespace Longball.Game.Players;

/// <summary>Holds costume items, one of each kind, and body parts. Shapes them to a player's face and build.</summary>
public sealed class CostumeInventory
{
    private static readonly COSTUME_INVENTORY[] s_shapedAsFace =
        [COSTUME_INVENTORY.eCI_FACE, COSTUME_INVENTORY.eCI_HAIR, COSTUME_INVENTORY.eCI_BEARD];

    private readonly SceneObject?[] m_Inventory = new SceneObject[Enum.GetValues<COSTUME_INVENTORY>().Length];
    private readonly List<SceneObject> m_BodyList = [];

    public PlayerCostumeData? CSDATA { get; private set; }

    public void SetCostumeData(PlayerCostumeData look) => CSDATA = look;

    /// <summary>
    /// Only swaps the reference: an item that was in the slot is not destroyed, so the caller must
    /// deal with it.
    /// </summary>
    public void SetInventoryItem(COSTUME_INVENTORY slot, SceneObject? item) => m_Inventory[(int)slot] = item;

    public SceneObject? GetInventoryItem2Object(COSTUME_INVENTORY slot) => m_Inventory[(int)slot];

    public SkinnedMeshRenderer? GetInventoryItem(COSTUME_INVENTORY slot) => m_Inventory[(int)slot]?.Get<SkinnedMeshRenderer>();

    public void AddBodyItem(SceneObject part) => m_BodyList.Add(part);

    /// <summary>Destroys the costume items, but not the parts of the body.</summary>
    public void DestoryAllItem()
    {
        Array.ForEach(m_Inventory, static item => item?.DestroyNow());
        // Emptying the slots keeps later calls from reaching destroyed objects.
        Array.Clear(m_Inventory);
    }

    public void ApplyFaceCostumeData()
    {
        // A null CSDATA makes the comparison false, so the loop doesn't run.
        for (int shape = 0; shape < CSDATA?.m_BSFaceValue.Length; shape++)
        {
            foreach (COSTUME_INVENTORY slot in s_shapedAsFace)
            {
                // Face, hair and beard get the same value at the same index, so their meshes must
                // list their blend shapes in the order of CS_FACE_VALUE to stay fitted together.
                GetInventoryItem(slot)?.SetBlendShapeWeight(shape, CSDATA.GetFaceData((CS_FACE_VALUE)shape));
            }
        }
    }

    public void ApplyBodyData()
    {
        foreach (SceneObject part in m_BodyList)
        {
            if (CSDATA is not null && part.Get<SkinnedMeshRenderer>() is { BlendShapeCount: > 0 } mesh)
            {
                // The fatness is scaled by 100 for the mesh's first blend shape: 0.4 becomes a
                // weight of 40. Parts without blend shapes are skipped.
                mesh.SetBlendShapeWeight(0, 100 * CSDATA.GetBodyData(CS_BODY.eCB_FAT));
            }
        }
    }
}
