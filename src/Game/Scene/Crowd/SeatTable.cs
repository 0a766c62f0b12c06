using System.Runtime.InteropServices;

namespace Longball.Game.Scene;

/// <summary>The seat groups of a stadium: behind home, behind the dugouts, first floor, outfield, second floor.</summary>
public enum CROWD_POSTYPE
{
    eCPT_NONE = -1,
    eCPT_HOME_GROUP_0, eCPT_HOME_GROUP_1,
    eCPT_DOUGOUTL_GROUP_0, eCPT_DOUGOUTL_GROUP_1,
    eCPT_DOUGOUTR_GROUP_0, eCPT_DOUGOUTR_GROUP_1,
    eCPT_1FL_GROUP_0, eCPT_1FL_GROUP_1, eCPT_1FL_GROUP_2, eCPT_1FL_GROUP_3,
    eCPT_1FR_GROUP_0, eCPT_1FR_GROUP_1, eCPT_1FR_GROUP_2, eCPT_1FR_GROUP_3,
    eCPT_OFL_GROUP_0, eCPT_OFL_GROUP_1, eCPT_OFL_GROUP_2, eCPT_OFL_GROUP_3, eCPT_OFL_GROUP_4, eCPT_OFL_GROUP_5, eCPT_OFL_GROUP_6,
    eCPT_OFR_GROUP_0, eCPT_OFR_GROUP_1, eCPT_OFR_GROUP_2, eCPT_OFR_GROUP_3, eCPT_OFR_GROUP_4, eCPT_OFR_GROUP_5,
    eCPT_2FL_GROUP_0, eCPT_2FL_GROUP_1,
    eCPT_2FR_GROUP_0, eCPT_2FR_GROUP_1,
    eCPT_MAX,
}

/// <summary>One seat as it is stored: its group, its model, its position, and its Euler angles in degrees.</summary>
public readonly record struct AUDData(CROWD_POSTYPE groupIndex, int crowdIndex, Vector3 Position, Vector3 Rotation)
{
    /// <summary>Returns this seat turned towards a point of the field.</summary>
    public AUDData LookAt(Vector3 point)
    {
        Vector3 way = (point with { Y = 0 } - Position).Normalized();
        return way == Vector3.Zero ? this : this with { Rotation = Maths.LookRotation(way).ToEuler() };
    }
}

/// <summary>
/// The seats of a stadium's liveliest fans. On disk: the bounding box of each group, then the seats to the end.
/// </summary>
public sealed partial record SeatTable(Bounds[] Groups, AUDData[] Seats)
{
    public const string Extension = ".bytes";
    public const int GroupCount = (int)CROWD_POSTYPE.eCPT_MAX;
    public const int ModelCount = (int)Favour.Towel + 1;

    private const int BoxBytes = GroupCount * 24;
    private const int SeatsInRow = 16;
    private const int LivelyOneIn = 6;

    /// <summary>Computes each group's bounding box from its seats.</summary>
    public SeatTable(AUDData[] seats)
        : this([.. Enumerable.Range(0, GroupCount).Select(group => BoxOf(seats, (CROWD_POSTYPE)group))], seats)
    {
    }

    public static string PathOf(uint groundNo) => $"Gallery/CrowdTBL/SICrowdGroupTBL_{groundNo}";

    /// <summary>Returns null if the data is too short to hold the boxes of all groups.</summary>
    public static SeatTable? Read(ReadOnlySpan<byte> bytes) => bytes.Length < BoxBytes
        ? null
        : new(
            [.. MemoryMarshal.Cast<byte, Bounds>(bytes[..BoxBytes])], [.. MemoryMarshal.Cast<byte, AUDData>(bytes[BoxBytes..])]);

    /// <summary>Picks seats all round a park, except behind the pitcher, where nothing may move.</summary>
    public static SeatTable Of(ParkPlan plan)
    {
        var chance = new Random(12);
        int Gap() => chance.Next(1, 2 * LivelyOneIn);
        List<AUDData> seats = [];
        foreach (Sector sector in plan.Sectors.Where(sector => sector.Index != 0))
        {
            Vector3 rotation = Maths.LookRotation(sector.Inward).ToEuler();
            foreach (Tier tier in new[] { sector.Lower, sector.Deck }.OfType<Tier>())
            {
                for (int seat = Gap() - 1; seat < tier.Rows * SeatsInRow; seat += Gap())
                {
                    (int row, int place) = Math.DivRem(seat, SeatsInRow);
                    Vector3 position =
                        sector.At((place + 0.5f) / SeatsInRow * ParkBuilder.SeatedShare, tier.Front + tier.Step * (row + 0.3f));
                    if (MathF.Abs(position.X) > 9 || position.Z < 0)
                    {
                        seats.Add(new AUDData(GroupOf(sector, tier == sector.Deck), chance.Next(ModelCount), position, rotation));
                    }
                }
            }
        }

        return new([.. seats]);
    }

    public byte[] ToBytes() => [.. MemoryMarshal.AsBytes(Groups.AsSpan()), .. MemoryMarshal.AsBytes(Seats.AsSpan())];

    private static Bounds BoxOf(AUDData[] seats, CROWD_POSTYPE group)
    {
        Bounds box = seats.Where(seat => seat.groupIndex == group)
            .Aggregate(Bounds.Empty, (sum, seat) => sum.Including(seat.Position));
        return box.IsEmpty ? default : box.Grown(2.5f);
    }

    private static CROWD_POSTYPE GroupOf(Sector sector, bool onDeck)
    {
        bool left = sector.Number < 0;
        int number = Math.Abs(sector.Number);
        return (onDeck, number) switch
        {
            (true, _) => (left ? CROWD_POSTYPE.eCPT_2FL_GROUP_0 : CROWD_POSTYPE.eCPT_2FR_GROUP_0) + (sector.IsInfield ? 0 : 1),
            (_, <= 12) => (left ? CROWD_POSTYPE.eCPT_OFL_GROUP_0 : CROWD_POSTYPE.eCPT_OFR_GROUP_0) + (number - 1) / 2,
            (_, <= 19) => (left ? CROWD_POSTYPE.eCPT_1FL_GROUP_0 : CROWD_POSTYPE.eCPT_1FR_GROUP_0) + (number - 13) / 2,
            (_, <= 21) => (left ? CROWD_POSTYPE.eCPT_DOUGOUTL_GROUP_0 : CROWD_POSTYPE.eCPT_DOUGOUTR_GROUP_0) + (number - 20),
            _ => left ? CROWD_POSTYPE.eCPT_HOME_GROUP_0 : CROWD_POSTYPE.eCPT_HOME_GROUP_1,
        };
    }
}
