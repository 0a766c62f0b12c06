namespace Longball.Game.Scene;

/// <summary>
/// The life in the stands. Every seat's fan is painted into the park; this says how many of them are on their feet, and gives
/// those of the seat table, thinned by the crowd setting, flags, scarves and balloons to wave. One for the whole run.
/// </summary>
public sealed class CrowdGroupManager : Renderer
{
    private static readonly Color[] s_colors =
        [Color.Hex(0xFFC83C), Color.Hex(0xFF5E31), Color.Hex(0xFFF6E4), Color.Hex(0x3CC8E6), Color.Hex(0xFFC83C)];

    private readonly Material _material = new("Shaders/Park/Favours") { TwoSided = true };
    private readonly List<AUDData> _seats = [];
    private readonly List<(Bounds Box, Mesh Mesh)> _groups = [];
    private CrowdExcitement _excitement = new();
    private string m_LoadTBLName = "";

    public bool ACTIVE => Owner.ActiveSelf;

    public IReadOnlyList<AUDData> Seats => _seats;

    /// <summary>The share of the fans who are on their feet.</summary>
    public float Excitement => _excitement.Level;

    public override Bounds Bounds => Bounds.Everywhere;

    public override int Order => DrawOrder.Scenery;

    public void Initialize() => SetActiveCrowdGroup(false);

    public void SetActiveCrowdGroup(bool bActive)
    {
        _excitement = new CrowdExcitement();
        Owner.SetActive(bActive);
    }

    public void React(CrowdMoment moment, bool inFever = false) => _excitement.React(moment, inFever);

    /// <summary>False, and the seats stay as they were, when the table is missing.</summary>
    public bool LoadFromTBL_BIN(string path)
    {
        if (path == m_LoadTBLName)
        {
            return true;
        }

        if (Assets.ReadBytes(path, SeatTable.Extension) is not { } bytes || SeatTable.Read(bytes) is not { } table)
        {
            return false;
        }

        Load(table, GAME_OPTION_MANAGER.CROWD_AMOUNT);
        m_LoadTBLName = path;
        return true;
    }

    /// <param name="density">The percentage of the seats that is kept.</param>
    public void Load(SeatTable table, float density)
    {
        DataClear();
        var chance = new Random(13);
        _seats.AddRange(table.Seats.Where(seat =>
            seat is { crowdIndex: >= 0 and < SeatTable.ModelCount, groupIndex: >= 0 and < CROWD_POSTYPE.eCPT_MAX }
            && density > chance.NextSingle() * 100));
        foreach (IGrouping<CROWD_POSTYPE, AUDData> group in _seats.GroupBy(seat => seat.groupIndex))
        {
            var builder = new MeshBuilder();
            foreach (AUDData seat in group)
            {
                AddFavour(builder, seat, chance);
            }

            _groups.Add((table.Groups[(int)group.Key], builder.Build()));
        }
    }

    public void DataClear()
    {
        _groups.ForEach(static group => group.Mesh.Release());
        _groups.Clear();
        _seats.Clear();
        m_LoadTBLName = "";
    }

    public override void Draw(View view)
    {
        _material.Set("uExcitement", Excitement);
        foreach ((Bounds box, Mesh mesh) in _groups)
        {
            if (view.Frustum.Meets(box))
            {
                view.Draw(mesh, _material, Matrix4x4.Identity);
            }
        }
    }

    protected override void Update() => _excitement.Advance(Clock.Delta);

    /// <summary>All vertices stand at the fan's hand; the shader spreads them by their uv along the normal and upwards.</summary>
    private static void AddFavour(MeshBuilder builder, AUDData seat, Random chance)
    {
        Vector3 hand = seat.Position + Vector3.UnitY * 0.85f;
        Vector3 across = Maths.Euler(seat.Rotation).Rotate(Vector3.UnitX);
        Color color = s_colors[chance.Next(s_colors.Length)];
        builder.Extra = new Vector4(chance.NextSingle(), 0, 0, 0);
        void Shape(Color paint, params ReadOnlySpan<Vector2> corners)
        {
            builder.Color = paint;
            int first = builder.Vertices.Length;
            foreach (Vector2 corner in corners)
            {
                int last = builder.Add(hand, across, corner);
                if (last >= first + 2)
                {
                    builder.Join(first, last - 1, last);
                }
            }
        }

        switch (seat.crowdIndex)
        {
            case 0:
                Shape(Color.Hex(0xE6DAC2), new(-0.02f, 0), new(0.02f, 0), new(0.02f, 1.05f), new(-0.02f, 1.05f));
                Shape(color, new(0.02f, 1.05f), new(0.02f, 0.6f), new(0.75f, 0.85f));
                break;
            case 1:
                Shape(color, new(-0.42f, 0.36f), new(0.42f, 0.36f), new(0.42f, 0.58f), new(-0.42f, 0.58f));
                break;
            default:
                Shape(color, new(0, 0.3f), new(0.16f, 0.48f), new(0.17f, 0.68f), new(0, 0.78f), new(-0.17f, 0.68f),
                    new(-0.16f, 0.48f));
                break;
        }
    }
}
