namespace Longball.Game.Hud;

/// <summary>The last pitches of both teams, and the dots that show them at the plate.</summary>
public sealed partial class PitchTrack
{
    private const int RecordLength = 10;

    private readonly List<TRACK_DATA> m_AwayTrackList = [];
    private readonly List<TRACK_DATA> m_HomeTrackList = [];

    [At("Plate/TrackData{0..9}")]
    private readonly PitchTrackData[] m_Tracks =
        [.. Enumerable.Range(1, RecordLength).Select(number => new PitchTrackData(number))];

    /// <summary>The last pitches of a team, oldest first.</summary>
    public IReadOnlyList<TRACK_DATA> GetTrackData(TEAM_TYPE eType) => TrackList(eType);

    public void AddTrackData(TEAM_TYPE eType, PLAYER_PITCH trackType, Vector2 v2TrackPos)
    {
        List<TRACK_DATA> list = TrackList(eType);
        if (list.Count == RecordLength)
        {
            list.RemoveAt(0);
        }

        list.Add(new TRACK_DATA(trackType, v2TrackPos));
    }

    /// <summary>Shows the last pitches of a team as dots, numbered from the oldest.</summary>
    public void BuildTrackData(TEAM_TYPE eType)
    {
        List<TRACK_DATA> list = TrackList(eType);
        foreach ((int i, PitchTrackData track) in m_Tracks.Index())
        {
            track.SetActive(i < list.Count);
            if (i < list.Count)
            {
                track.Fill(list[i], m_AimControl.Transform.LocalRotation);
            }
        }
    }

    public void ClearTrackDrawList()
    {
        foreach (PitchTrackData track in m_Tracks)
        {
            track.SetActive(false);
        }
    }

    private void ClearTrackData()
    {
        m_AwayTrackList.Clear();
        m_HomeTrackList.Clear();
        ClearTrackDrawList();
    }

    private List<TRACK_DATA> TrackList(TEAM_TYPE eType) => eType == TEAM_TYPE.eTM_AWAY ? m_AwayTrackList : m_HomeTrackList;
}
