namespace Longball.Game.Screens.Stage;

/// <summary>How the player's row moves when he has passed others.</summary>
public enum E_ANIMATION_TYPE
{
    NONE,
    UP_BOTTOM_TO_CENTER,
    UP_CENTER_TO_TOP,
}

/// <summary>The three rows of a ranking that a result shows: the player between his neighbours, if he has two.</summary>
public sealed record RankWindow(HRDerbyRankData?[] Places, E_ANIMATION_TYPE Climb)
{
    public const int Size = 3;

    /// <param name="rows">The player's row and those around it, in rank order.</param>
    public static RankWindow Of(IReadOnlyList<HRDerbyRankData> rows, int myRank)
    {
        int mine = rows.Index().FirstOrDefault(row => row.Item.m_CurRank == myRank, (-1, new())).Index;
        (int first, E_ANIMATION_TYPE climb) = myRank == 1 && rows.Count > 0 ? (0, E_ANIMATION_TYPE.UP_CENTER_TO_TOP)
            : mine >= 0 && mine < rows.Count - 1 ? (mine - 1, E_ANIMATION_TYPE.UP_BOTTOM_TO_CENTER)
            : (rows.Count - Size, E_ANIMATION_TYPE.NONE);
        HRDerbyRankData[] shown = [.. rows.Skip(Math.Max(0, first)).Take(Size)];
        return new([.. shown, .. new HRDerbyRankData?[Size - shown.Length]], climb);
    }
}
