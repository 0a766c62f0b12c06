using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>
/// Every pitch path. A ball id is the hand code times 10000, plus a number whose last digit is the pitch kind plus one.
/// </summary>
public sealed class SI2BallDataTBL() : KeyedTable<SIBallData>(row => row.m_UID)
{
    private const int DefaultBallId = 1010001;
    private const int Kinds = (int)PLAYER_PITCH.eP_MAX;

    private static readonly int[] s_handCodes = [101, 102, 103, 201, 202, 203];

    private readonly int[,] m_idList = new int[s_handCodes.Length, Kinds];

    /// <summary>The standard ball id of a pitch kind for this arm and delivery.</summary>
    public static int ComposeId(PITCHER_HAND hand, PLAYER_PITCH kind) => s_handCodes[(int)hand] * 10000 + (int)kind + 1;

    public bool FindFromTBL(uint UID, [NotNullWhen(true)] out SIBallData? pData) => Find(UID, out pData);

    public int GetBallID(int ball_type, PITCHER_HAND hand_type) =>
        ball_type is >= 0 and < Kinds && hand_type is >= 0 and < PITCHER_HAND.ePH_MAX
            ? m_idList[(int)hand_type, ball_type]
            : DefaultBallId;

    protected override void Add(SIBallData row)
    {
        base.Add(row);
        int hand = Array.IndexOf(s_handCodes, (int)(row.m_UID / 10000));
        int kind = (int)(row.m_UID % 10) - 1;
        if (hand >= 0 && kind is >= 0 and < Kinds)
        {
            m_idList[hand, kind] = (int)row.m_UID;
        }
    }
}
