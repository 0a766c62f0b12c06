namespace Longball.Game.Sim;

/// <summary>Rebuilds a match from a copy of its description, so that its turns can be computed.</summary>
public sealed class SaveDataInfo(MATCH_INFO matchInfo)
{
    public MATCH_INFO MINFO { get; } = Copy(matchInfo);

    public TBDGameInfo? GINFO { get; private set; }

    public TBAEPlayInfo? PLAY_INFO { get; private set; }

    /// <summary>Returns false if a side has no complete line-up.</summary>
    public bool BuildSaveData()
    {
        PLAY_INFO?.Release();
        GINFO?.Destroy();
        GINFO = TBDGameInfo.OfClubs(MINFO, MINFO.AWAY_TEAM.m_TeamTableUID, MINFO.HOME_TEAM.m_TeamTableUID);
        TBAEPlayInfo? built = TBAEPlayInfo.Create(MINFO, GINFO);
        PLAY_INFO = built?.Copy(UseTBE: true);
        built?.Release();
        return PLAY_INFO is not null;
    }

    private static MATCH_INFO Copy(MATCH_INFO matchInfo)
    {
        var copy = new MATCH_INFO();
        copy.Copy(matchInfo);
        return copy;
    }
}
