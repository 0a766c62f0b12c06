namespace Longball.Game.Scene;

/// <summary>Rows of seats. The vectors hold metres outward from the wall, and height.</summary>
public sealed record Tier(Vector2 Front, Vector2 Step, int Rows)
{
    public Vector2 Back => Front + Step * Rows;
}

/// <summary>One straight piece of the wall, and the cross-section of what lies behind it.</summary>
public sealed class Sector
{
    private const int BattersEyeRows = 14;

    private readonly Vector3 m_From;
    private readonly Vector3 m_To;
    private readonly Vector3 m_FromOutward;
    private readonly Vector3 m_ToOutward;

    public Sector(int index, Vector3 from, Vector3 to, Vector3 fromOutward, Vector3 toOutward, ParkSheet sheet)
    {
        Index = index;
        m_From = from;
        m_To = to;
        m_FromOutward = fromOutward;
        m_ToOutward = toOutward;
        Angle = MathF.Atan2(from.X + to.X, from.Z + to.Z) * Maths.RadToDeg;
        IsInfield = MathF.Abs(Angle) >= 54;
        SheetLine stand = sheet[this switch
        {
            { IsInfield: true } => "infield",
            { IsFair: false } => "corners",
            { Angle: < 0 } => "left",
            _ => "right",
        }];
        bool hasDeck = stand.Numbers.Length > 1 && (IsInfield || MathF.Abs(Angle) is > 9 and < 40);
        int rows = index == 0 ? BattersEyeRows : (int)stand[0] + (stand.Numbers.Length > 1 && !hasDeck ? 2 : 0);
        Lower = IsInfield
            ? new Tier(new(1, 0.9f), new(0.88f, 0.42f), rows)
            : new Tier(new(1.2f, 2.7f), new(0.9f, IsFair ? 0.5f : 0.48f), rows);
        BankTop = rows == 0 ? new Vector2(sheet["bank"][1], sheet["bank"][0]) : null;
        DeckFront = Lower.Back + (IsInfield ? new Vector2(-5, 3.9f) : new Vector2(-2.5f, 3.5f));
        Vector2 deckStep = IsInfield ? new(0.84f, 0.58f) : new(0.85f, 0.56f);
        Deck = hasDeck ? new Tier(DeckFront + new Vector2(0.6f, 1.25f), deckStep, (int)stand[1]) : null;
        Roof = Deck != null && stand.Words.Contains("roof")
            ? (new Vector2(DeckFront.X + 4.2f, Deck.Back.Y + 7.6f), Deck.Back + new Vector2(1.6f, 5))
            : null;
    }

    public int Index { get; }

    /// <summary>0 in centre field, counting up towards first base and down towards third.</summary>
    public int Number => Index > ParkPlan.SectorCount / 2 ? Index - ParkPlan.SectorCount : Index;

    /// <summary>Degrees from centre field, as seen from home.</summary>
    public float Angle { get; }

    public bool IsFair => Math.Abs(Number) <= ParkPlan.FairSectors;

    public bool IsInfield { get; }

    /// <summary>Whether this is the plain dark wall behind the pitcher, against which the batter sees the ball.</summary>
    public bool IsBattersEye => Index == 0;

    public float WallHeight => IsInfield ? 1.25f : 3;

    public Tier Lower { get; }

    /// <summary>Top of the planted bank that replaces the seats; null if there is none.</summary>
    public Vector2? BankTop { get; }

    public Vector2 DeckFront { get; }

    public Tier? Deck { get; }

    public (Vector2 Front, Vector2 Back)? Roof { get; }

    public Vector3 Inward => -(m_FromOutward + m_ToOutward).Normalized();

    /// <summary>The slopes and walls behind the fence that stop a ball or the sun.</summary>
    public IEnumerable<(Vector2 From, Vector2 To)> Solids
    {
        get
        {
            Vector2 wallTop = new(0, WallHeight);
            Vector2 back = BankTop ?? Lower.Back;
            yield return (wallTop, IsBattersEye ? back with { Y = 3.4f } : back);
            if (IsBattersEye)
            {
                yield return (back with { Y = 3.4f }, back with { Y = back.Y + 0.6f });
            }
            else if (BankTop == null)
            {
                yield return (back with { Y = 0 }, back with { Y = Deck == null ? back.Y + 1.1f : DeckFront.Y });
            }

            if (Deck != null)
            {
                yield return (DeckFront, Deck.Back);
                yield return (Deck.Back, Deck.Back + new Vector2(0, 2.6f));
            }

            if (Roof is { } roof)
            {
                yield return roof;
            }
        }
    }

    /// <summary>Two triangles that close this sector's start (0) or end (1), where the neighbour's stand is less deep.</summary>
    public Vector3[] SideBehind(Sector neighbour, float along)
    {
        Vector2 back = Lower.Back;
        float front = (neighbour.BankTop ?? neighbour.Lower.Back).X;
        Vector3 foot = At(along, front, 0);
        Vector3 top = At(along, back);
        return [foot, At(along, front, back.Y), top, foot, top, At(along, back.X, 0)];
    }

    /// <summary>Returns a point of the cross-section at share <paramref name="along"/> of the sector's width.</summary>
    public Vector3 At(float along, Vector2 cut) =>
        Vector3.Lerp(m_From + m_FromOutward * cut.X, m_To + m_ToOutward * cut.X, along) + Vector3.UnitY * cut.Y;

    public Vector3 At(float along, float outward, float height) => At(along, new Vector2(outward, height));

    /// <summary>Two triangles that stretch a line of the cross-section over the sector's width.</summary>
    public Vector3[] Triangles(Vector2 from, Vector2 to) =>
        [At(0, from), At(1, from), At(1, to), At(0, from), At(1, to), At(0, to)];
}
