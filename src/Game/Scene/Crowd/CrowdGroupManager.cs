namespace Longball.Game.Scene;

/// <summary>
/// Animates the crowd. Every seat's fan is painted into the park; this sets how many are shown and how many stand, and gives some
/// of them things to wave. A low crowd setting removes most waving fans, but leaves most painted ones.
/// </summary>
public sealed partial class CrowdGroupManager : Renderer
{
    private static readonly Color[] s_colors =
        [Color.Hex(0xFFC83C), Color.Hex(0xFF5E31), Color.Hex(0xFFF6E4), Color.Hex(0x3CC8E6), Color.Hex(0xFFC83C)];

    private readonly Material m_Material = new("Shaders/Park/Favours") { TwoSided = true };
    private readonly List<AUDData> m_Seats = [];
    private readonly List<CrowdManager> m_Models = [];
    private SeatTable m_Table = new([]);
    private uint m_HiddenGroups;

    /// <summary>The percentage of waving fans that are shown, for seat groups with their own density.</summary>
    private readonly Dictionary<CROWD_POSTYPE, float> m_OwnDensities = [];
    private CrowdExcitement m_Excitement = new();
    private string m_LoadTBLName = "";
    private float m_Density = 1;

    public bool ACTIVE => Owner.ActiveSelf;

    public IReadOnlyList<AUDData> Seats => m_Seats;

    /// <summary>
    /// The share of seats that are taken: most of them even at a low crowd setting, so that a park looks well filled.
    /// </summary>
    public float Filled => ACTIVE ? MathF.Pow(m_Density, 0.2f) : 0;

    /// <summary>The share of fans who are standing.</summary>
    public float Excitement => m_Excitement.Level;

    public override Bounds Bounds => Bounds.Everywhere;

    public override int Order => DrawOrder.Scenery;

    public void Initialize() => SetActiveCrowdGroup(false);

    public void SetActiveCrowdGroup(bool bActive)
    {
        m_Excitement = new CrowdExcitement();
        Owner.SetActive(bActive);
    }

    public void React(CrowdMoment moment, bool inFever = false) => m_Excitement.React(moment, inFever);

    /// <summary>Returns false and keeps the old seats if the table is missing.</summary>
    public bool LoadFromTBL_BIN(string path) =>
        LoadOnce(path, () => Assets.ReadBytes(path, SeatTable.Extension) is { } bytes ? SeatTable.Read(bytes) : null);

    /// <param name="density">The percentage of the table's waving fans that are shown.</param>
    public void Load(SeatTable table, float density)
    {
        DataClear();
        m_Table = table;
        m_Density = density / 100;
        Fill();
    }

    public void DataClear()
    {
        m_Models.Clear();
        m_Seats.Clear();
        m_Table = new([]);
        m_OwnDensities.Clear();
        m_LoadTBLName = "";
    }

    public override void Draw(View view)
    {
        m_Material.Set("uExcitement", Excitement);
        uint groups = GAME_OPTION_MANAGER.USE_3D_CROWD ? GroupsIn(view.Frustum) & ~m_HiddenGroups : 0;
        foreach (CrowdManager model in m_Models)
        {
            model.Draw(view, m_Material, groups);
        }
    }

    protected override void Update() => m_Excitement.Advance(Clock.Delta);

    private bool LoadOnce(string path, Func<SeatTable?> read)
    {
        if (path != m_LoadTBLName && read() is { } table)
        {
            Load(table, GAME_OPTION_MANAGER.CROWD_AMOUNT);
            m_LoadTBLName = path;
        }

        return path == m_LoadTBLName;
    }

    private static Instance Dress(AUDData seat, Random chance)
    {
        Color color = s_colors[chance.Next(s_colors.Length)];
        float own = chance.NextSingle();
        Color skin = Color.Hex(ParkPictures.Skins[(int)(own * 1000) % ParkPictures.Skins.Length]);
        return new Instance(seat.Position, float.DegreesToRadians(seat.Rotation.Y), color, new Vector4(skin.Rgb, own));
    }

    /// <summary>Chooses which waving fans are shown. The same table and settings always give the same random choice.</summary>
    private void Fill()
    {
        m_Models.Clear();
        m_Seats.Clear();
        var chance = new Random(13);
        m_Seats.AddRange(m_Table.Seats.Where(seat =>
            seat is { crowdIndex: >= 0 and < SeatTable.ModelCount, groupIndex: >= 0 and < CROWD_POSTYPE.eCPT_MAX }
            && m_OwnDensities.GetValueOrDefault(seat.groupIndex, m_Density * 100) > chance.NextSingle() * 100));
        ILookup<int, AUDData> seatsOfModel = m_Seats.ToLookup(seat => seat.crowdIndex);
        for (int model = 0; model < SeatTable.ModelCount; model++)
        {
            ILookup<CROWD_POSTYPE, Instance> fans =
                seatsOfModel[model].ToLookup(seat => seat.groupIndex, seat => Dress(seat, chance));
            m_Models.Add(new CrowdManager(model, fans));
        }
    }

    private uint GroupsIn(in Frustum frustum)
    {
        uint groups = 0;
        for (int group = 0; group < m_Table.Groups.Length; group++)
        {
            groups |= frustum.Meets(m_Table.Groups[group]) ? 1u << group : 0;
        }

        return groups;
    }
}
