namespace Longball.Game.Account;

/// <summary>A player's profile at a social network.</summary>
/// <param name="m_Pic">The picture; null until it has arrived.</param>
public sealed record FB_DATA(string m_Name, Texture? m_Pic);

/// <summary>The profiles received from a social network. Nothing requests them yet.</summary>
public sealed class FaceBookManager
{
    public readonly Dictionary<string, FB_DATA> m_FBDataList = [];

    /// <summary>The user whose profile was requested last.</summary>
    public string? m_ReqUserID;

    public bool IsRecvComplete(string? userID) =>
        userID is not null && m_FBDataList.GetValueOrDefault(userID) is { m_Pic: not null };

    /// <summary>Whether the last requested profile has arrived with its picture. Also true if no profile was requested.</summary>
    public bool IsRecvFBData() => m_ReqUserID is null || IsRecvComplete(m_ReqUserID);
}
