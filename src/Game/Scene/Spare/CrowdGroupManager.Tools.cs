namespace Longball.Game.Scene;

/// <summary>What the stands can be told to do.</summary>
public enum CROWD_MOTION
{
    Seat_Idle01,
    Seat_Idle02,
    Seat_Idle03,
    Seat_Idle04,
    Seat_Talk01,
    Stand_Cheer01,
    Stand_Cheer02,
    Stand_Cheer03,
    Stand_Idle01,
    eCM_MAX,
}

// For whoever directs the crowd by hand, or lays out its seats.
public sealed partial class CrowdGroupManager
{
    // The share of the fans who are on their feet in each motion.
    private static readonly float[] s_motions = [0, 0.04f, 0.08f, CrowdExcitement.Idle, 0.2f, 0.55f, 0.75f, 0.95f, 0.4f];

    /// <summary>Lasts until the match gives the crowd something to see.</summary>
    public void PlayAnimation(CROWD_MOTION motion) => m_Excitement.Hold(s_motions[(int)motion]);

    public void PlayRandomAnimation() => PlayAnimation((CROWD_MOTION)Rng.Range(0, (int)CROWD_MOTION.Stand_Idle01));

    /// <summary>Takes over the present crowd setting without reading the seats again.</summary>
    public void ReApplyVisualData() => Load(m_Table, GAME_OPTION_MANAGER.CROWD_AMOUNT);

    /// <summary>Fills the painted seats as before, but the lively ones of one group by a percentage of their own.</summary>
    public void ResetPosVisualData(CROWD_POSTYPE group, float rate)
    {
        m_OwnDensities[group] = rate;
        Fill();
    }

    public void SetActivePosTypeManager(CROWD_POSTYPE group, bool bActive)
    {
        uint bit = 1u << (int)group;
        m_HiddenGroups = bActive ? m_HiddenGroups & ~bit : m_HiddenGroups | bit;
    }

    public void SetAllActivePosTypeManager(bool bActive) => m_HiddenGroups = bActive ? 0 : uint.MaxValue;

    /// <summary>Takes its seats from the markers below a node, and fills them all.</summary>
    public void BuildPlayerList(SceneObject crowdGroup) =>
        Load(SeatTable.FromMarkers(crowdGroup, marker => marker < 0 ? AnyModel() : marker), 100);

    /// <summary>The same, but a marker only says what kind of fan sits there.</summary>
    public void BuildPlayerListWithLook(SceneObject crowdGroup) => Load(SeatTable.FromMarkers(crowdGroup, MakeIndex), 100);

    /// <summary>
    /// 7 asks for a supporters' club, with pompoms or towels; more for what any child brings; less for anything.
    /// </summary>
    public static int MakeIndex(int marker) => marker switch
    {
        > 7 => Rng.Range(0, (int)Favour.Sign),
        7 => (int)(BBMath.CalcRandomPer100(50) ? Favour.Pompoms : Favour.Towel),
        _ => AnyModel(),
    };

    /// <summary>The readable form. False, and the seats stay as they were, when it is missing or damaged.</summary>
    public bool LoadFromTBL(string path) =>
        LoadOnce(path, () => Assets.ReadText(path, ".txt") is { } text ? SeatTable.ReadText(text) : null);

    /// <summary>The same from any file, with every seat taken.</summary>
    public bool LoadFromTBL_NativeTool(string file)
    {
        if (!File.Exists(file) || SeatTable.ReadText(File.ReadAllText(file)) is not { } table)
        {
            return false;
        }

        Load(table, 100);
        return true;
    }

    public void SaveData_TBL(string file) => File.WriteAllText(file, m_Table.ToText());

    public void SaveData_TBL_BIN(string file) => File.WriteAllBytes(file, m_Table.ToBytes());

    /// <summary>Only the seats; their groups are measured anew when they are read.</summary>
    public void SaveData_Native(string file) => File.WriteAllText(file, m_Table.ToText(withBoxes: false));

    private static int AnyModel() => Rng.Range(0, SeatTable.ModelCount);
}
