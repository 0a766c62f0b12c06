/*
 * Loads the layout chosen by the match's target set and puts a target into each slot that has a
 * table row. Initialize builds everything hidden, SetActive or ReSetActive shows it, and
 * HideObject and RecoverAllObject switch single slots off and back on. Slot numbers, counted from
 * 1, link the layout, the target set and the targets.
 */
namespace Longball.Game.Match;

/// <summary>Places the match's targets in the stadium and takes each away once it has been hit.</summary>
public sealed class VexilPointManager
{
    private const string Folder = "_NR/Field/Prefabs/";
    private const string TargetPath = Folder + "DerbyPoint";

    /// <summary>
    /// Holds only the slots that received a target, so a slot left empty by the target set is never
    /// switched on by RecoverAllObject.
    /// </summary>
    private readonly List<(int SlotNumber, SceneObject Slot, VexilPoint Target)> m_BattlePointList = [];
    private SceneObject? m_Root;

    /// <param name="slotNumber">Counted from 1.</param>
    public static SI_DERBY_OBJECT? FindTarget(SI_DERBY_POINT? set, int slotNumber) =>
        set?.m_DerbyPointIDList.ElementAtOrDefault(slotNumber - 1) is > 0 and { } id
            ? KOV.TBL.Get<SI2SingleStageObjectDefineTBL>().GetDerbyObject(id)
            : null;

    public void Initialize(SceneObject root)
    {
        // Removes the previous layout first, so without a target set or layout the manager is left
        // empty.
        Clear();
        if (KOV.TMATCH_MANAGER.CURR_MATCH?.MINFO.TargetSet is not { } set
            || HDATA.IF.LoadObject(Folder + set.m_strObjectFileName, root) is not { } layout)
        {
            return;
        }

        m_Root = layout;
        layout.SetActive(false);
        int slotNumber = 0;
        foreach (SceneObject slot in layout.Get<RefObjectList>()?.m_ObjectList ?? [])
        {
            // The number rises for empty slots too, which keeps it in step with the ID list: IDs
            // 7, 0, 9 give targets in slots 1 and 3.
            SI_DERBY_OBJECT? row = FindTarget(set, ++slotNumber);
            slot.SetActive(row is not null);
            if (row is null)
            {
                continue;
            }

            if (HDATA.IF.LoadObject(TargetPath, slot)?.Get<VexilPoint>() is not { } target)
            {
                Log.Error($" 파일이 없습니다.!! 파일 = {TargetPath}");
                return;
            }

            target.Place(slotNumber, row);
            m_BattlePointList.Add((slotNumber, slot, target));
        }
    }

    public void Clear()
    {
        m_Root?.DestroyNow();
        m_Root = null;
        m_BattlePointList.Clear();
    }

    public void SetActive(bool bActive) => m_Root?.SetActive(bActive);

    /// <summary>As <see cref="SetActive"/>, but also lets the targets drop into place when it shows them.</summary>
    public void ReSetActive(bool bActive)
    {
        SetActive(bActive);
        if (bActive)
        {
            m_Root?.Get<VGUITweenPosition>()?.PlayFromBeginning();
        }
    }

    /// <summary>
    /// For an unknown number Find returns a default tuple whose Slot is null, so nothing happens.
    /// </summary>
    public void HideObject(int slotNumber) =>
        m_BattlePointList.Find(point => point.SlotNumber == slotNumber).Slot?.SetActive(false);

    public void ClearCrashedObject() => m_BattlePointList.ForEach(point => point.Target.ClearCrash());

    public void RecoverAllObject()
    {
        m_BattlePointList.ForEach(point => point.Slot.SetActive(true));
        ClearCrashedObject();
    }
}
