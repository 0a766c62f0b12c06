namespace Longball.Game.Account;

/// <summary>A player as a social network shows him.</summary>
/// <param name="m_Pic">Null until it has arrived.</param>
public sealed record FB_DATA(string m_Name, Texture? m_Pic);

/// <summary>What has arrived from a social network. Nothing fetches it yet.</summary>
public sealed class FaceBookManager
{
    public readonly Dictionary<string, FB_DATA> m_FBDataList = [];

    /// <summary>Whose data was asked for last.</summary>
    public string? m_ReqUserID;

    public bool IsRecvComplete(string? userID) =>
        userID is not null && m_FBDataList.GetValueOrDefault(userID) is { m_Pic: not null };

    /// <summary>True when nothing is being waited for.</summary>
    public bool IsRecvFBData() => m_ReqUserID is null || IsRecvComplete(m_ReqUserID);
}
