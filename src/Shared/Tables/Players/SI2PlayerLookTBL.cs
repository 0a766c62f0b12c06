using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>The look of every player, and a list of the photo poses that batters have.</summary>
public sealed class SI2PlayerLookTBL() : KeyedTable<NM_PLAYER_LOOK>(row => row.m_UID)
{
    private const uint LastReservedID = 11000;

    private readonly List<ushort> m_PlayerBatterPosList = [];

    public int BATTER_POS_COUNT => m_PlayerBatterPosList.Count;

    public bool FindFromTBL(uint playerID, [NotNullWhen(true)] out NM_PLAYER_LOOK? row) => Find(playerID, out row);

    public NM_PLAYER_LOOK? FindFromTBL(uint playerID) => Find(playerID);

    /// <summary>Chooses among all rows. The two ids are ignored.</summary>
    public bool GetRandomFromTBL(uint startID, uint endID, [NotNullWhen(true)] out NM_PLAYER_LOOK? row)
    {
        row = AtRandom();
        return row != null;
    }

    /// <summary>The looks of all pitchers. Their ids come after those reserved for batters.</summary>
    public void GetAllPlayerLookData(out List<NM_PLAYER_LOOK> list) => list = [.. Rows.Where(row => row.m_UID > LastReservedID)];

    public NM_PLAYER_LOOK? GetPlayerLookFromIndex(int index) => At(index);

    /// <summary>Returns false and the first pose for an index outside the list.</summary>
    public bool GetBatterPosMotionID(int index, out ushort motionID)
    {
        bool listed = index >= 0 && index < BATTER_POS_COUNT;
        motionID = m_PlayerBatterPosList.ElementAtOrDefault(listed ? index : 0);
        return listed;
    }

    public bool IsBatterPose(ushort motionID) => m_PlayerBatterPosList.Contains(motionID);

    public int GetBatterMotionIndexFromMotionID(ushort motionID) => Math.Max(0, m_PlayerBatterPosList.IndexOf(motionID));

    protected override void Add(NM_PLAYER_LOOK row)
    {
        base.Add(row);
        if (row.m_PhotoType == PLAYER_PHOTO_POSE_TYPE.E_PPP_BATTER && !m_PlayerBatterPosList.Contains(row.m_PhotoMotionID))
        {
            m_PlayerBatterPosList.Add(row.m_PhotoMotionID);
        }
    }
}
