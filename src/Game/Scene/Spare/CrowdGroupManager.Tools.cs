namespace Longball.Game.Scene;

/// <summary>Motions that the crowd can be given.</summary>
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

// For tools that direct the crowd by hand or lay out its seats.
public sealed partial class CrowdGroupManager
{
    // The share of fans who are standing in each motion.
    private static readonly float[] s_motions = [0, 0.04f, 0.08f, CrowdExcitement.Idle, 0.2f, 0.55f, 0.75f, 0.95f, 0.4f];

    /// <summary>Holds a motion until the crowd reacts to the match again.</summary>
    public void PlayAnimation(CROWD_MOTION motion) => m_Excitement.Hold(s_motions[(int)motion]);

    public void PlayRandomAnimation() => PlayAnimation((CROWD_MOTION)Rng.Range(0, (int)CROWD_MOTION.Stand_Idle01));

    /// <summary>Applies the user's crowd setting without reading the seats again.</summary>
    public void ReApplyVisualData() => Load(m_Table, GAME_OPTION_MANAGER.CROWD_AMOUNT);

    /// <summary>Sets what percentage of one seat group's waving fans is shown. The painted crowd stays as it is.</summary>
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

    /// <summary>Loads the seats from the markers below a node, with all waving fans shown.</summary>
    public void BuildPlayerList(SceneObject crowdGroup) =>
        Load(SeatTable.FromMarkers(crowdGroup, marker => marker < 0 ? AnyModel() : marker), 100);

    /// <summary>As <see cref="BuildPlayerList"/>, but a marker's number is passed through <see cref="MakeIndex"/>.</summary>
    public void BuildPlayerListWithLook(SceneObject crowdGroup) => Load(SeatTable.FromMarkers(crowdGroup, MakeIndex), 100);

    /// <summary>
    /// Chooses what a fan waves. Marker 7: pompoms or a towel; above 7: a flag, scarf, balloon or foam hand; below 7: anything.
    /// </summary>
    public static int MakeIndex(int marker) => marker switch
    {
        > 7 => Rng.Range(0, (int)Favour.Sign),
        7 => (int)(BBMath.CalcRandomPer100(50) ? Favour.Pompoms : Favour.Towel),
        _ => AnyModel(),
    };

    /// <summary>Loads a seat table in text form. Returns false and keeps the old seats if it is missing or damaged.</summary>
    public bool LoadFromTBL(string path) =>
        LoadOnce(path, () => Assets.ReadText(path, ".txt") is { } text ? SeatTable.ReadText(text) : null);

    /// <summary>As <see cref="LoadFromTBL"/>, but from any file and with all waving fans shown.</summary>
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

    /// <summary>Saves only the seats; the groups' boxes are computed again when the file is read.</summary>
    public void SaveData_Native(string file) => File.WriteAllText(file, m_Table.ToText(withBoxes: false));

    private static int AnyModel() => Rng.Range(0, SeatTable.ModelCount);
}
