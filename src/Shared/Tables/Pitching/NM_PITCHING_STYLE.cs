/*
 * Holds one pitcher's repertoire in two parallel arrays indexed by PLAYER_PITCH, one of ball ids
 * and one of stat values. Queries go two ways: Repertoire lists the kinds with an id above 0, in
 * enum order, for counts, sums and random draws, while KindOf turns a ball id back into its kind.
 * Where no kind fits, the methods that return a kind fall back to the four-seam, whose enum value
 * is 0.
 */
namespace Longball.Game.Tables;

/// <summary>A pitcher's ball id and stat value for each pitch kind. An id of 0 or less means that he lacks the kind.</summary>
public sealed class NM_PITCHING_STYLE : ITableRow
{
    private const int Kinds = (int)PLAYER_PITCH.eP_MAX;

    public uint m_UID;
    public int[] m_Pitch = new int[Kinds];
    public int[] m_Value = new int[Kinds];

    public bool HasFastBall => Repertoire.Any(IsFastBall);

    public bool HasChangeBall => Repertoire.Any(IsChangeBall);

    private IEnumerable<PLAYER_PITCH> Repertoire =>
        Enumerable.Range(0, Kinds).Where(kind => m_Pitch[kind] > 0).Select(kind => (PLAYER_PITCH)kind);

    public static bool IsFast(PLAYER_PITCH pitch) => pitch is PLAYER_PITCH.eP_PITCH1_4SEAM or PLAYER_PITCH.eP_PITCH2_CUTTER
        or PLAYER_PITCH.eP_PITCH6_SINKER or PLAYER_PITCH.eP_PITCH7_2SEAM;

    public void CopyFrom(NM_PITCHING_STYLE desc)
    {
        m_UID = desc.m_UID;
        // Copies the elements, so the two records share no arrays and later changes to one leave
        // the other alone.
        desc.m_Pitch.CopyTo(m_Pitch, 0);
        desc.m_Value.CopyTo(m_Value, 0);
    }

    public bool IsFastBall(PLAYER_PITCH ePitch) => IsFast(ePitch);

    public bool IsChangeBall(PLAYER_PITCH ePitch) => ePitch is PLAYER_PITCH.eP_PITCH3_SLIDER or PLAYER_PITCH.eP_PITCH4_CURVE
        or PLAYER_PITCH.eP_PITCH5_FORK or PLAYER_PITCH.eP_PITCH8_CHANGE_UP;

    /// <summary>
    /// The int overloads take a ball id, not a kind. An id that is not in m_Pitch becomes -1, which
    /// counts as neither group.
    /// </summary>
    public bool IsFastBall(int ballTypeID) => IsFastBall((PLAYER_PITCH)KindOf(ballTypeID));

    public bool IsChangeBall(int ballTypeID) => IsChangeBall((PLAYER_PITCH)KindOf(ballTypeID));

    public float CalcPitcherPitchValue(int ballTypeID) => m_Value.ElementAtOrDefault(KindOf(ballTypeID));

    public PLAYER_PITCH CalcPitcherPitchType(int ballTypeID) => (PLAYER_PITCH)Math.Max(0, KindOf(ballTypeID));

    public PLAYER_PITCH GetPitchType(int index) => (PLAYER_PITCH)(m_Pitch[index] > 0 ? index : 0);

    public int GetPitchingStyleCount() => Repertoire.Count();

    public int GetTotalPitchingValue() => Repertoire.Sum(kind => m_Value[(int)kind]);

    /// <summary>
    /// An order outside the repertoire gives the four-seam. With ids only at indexes 0 and 3, order
    /// 1 gives the curve and order 2 the four-seam.
    /// </summary>
    public PLAYER_PITCH GetPitchByOrder(int order) => Repertoire.ElementAtOrDefault(order);

    public PLAYER_PITCH GetRandomballType() => Draw([.. Repertoire]);

    public PLAYER_PITCH GetFastballType() => Draw([.. Repertoire.Where(IsFastBall)]);

    public PLAYER_PITCH GetChangeballType() => Draw([.. Repertoire.Where(IsChangeBall)]);

    public void Define(Columns c)
    {
        c.Link("player", ref m_UID, TBL2.eTBL_SIPLAYER_BASE_TBL);
        for (int i = 0; i < Kinds; i++)
        {
            c.Link($"ball{i + 1}", ref m_Pitch[i], TBL2.eTBL_SIBALLDTA_TBL);
            c.Stored<int, sbyte>($"value{i + 1}", ref m_Value[i]);
        }
    }

    private static PLAYER_PITCH Draw(PLAYER_PITCH[] kinds) =>
        kinds.Length > 0 ? kinds[Rng.Range(0, kinds.Length)] : PLAYER_PITCH.eP_PITCH1_4SEAM;

    private int KindOf(int ballTypeID) => Array.IndexOf(m_Pitch, ballTypeID);
}
