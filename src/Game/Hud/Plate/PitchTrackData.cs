namespace Longball.Game.Hud;

/// <summary>A pitch: its kind, and where it was due to cross the plate, in metres.</summary>
public readonly record struct TRACK_DATA(PLAYER_PITCH trackType, Vector2 v2TrackPos);

/// <summary>The numbered dot that shows a pitch at the plate.</summary>
public sealed class PitchTrackData(int number) : TPUIObject
{
    [At("Dot")] private readonly Image m_Image = null!;
    [At("Number")] private readonly Text m_Number = null!;

    /// <param name="data">The pitch.</param>
    /// <param name="turn">The rotation that lets the user read the dot's number.</param>
    public void Fill(TRACK_DATA data, Quaternion turn)
    {
        var rect = (RectTransform)Root.Transform;
        rect.AnchoredPosition = PlatePlane.ToUnits(new Vector3(data.v2TrackPos, 0));
        rect.LocalRotation = turn;
        m_Image.Color = Color.Parse(data.trackType switch
        {
            PLAYER_PITCH.eP_PITCH3_SLIDER or PLAYER_PITCH.eP_PITCH4_CURVE => "ff000080",
            PLAYER_PITCH.eP_PITCH5_FORK or PLAYER_PITCH.eP_PITCH8_CHANGE_UP => "00ff0080",
            _ => "0000ff80",
        });
        m_Number.Value = $"{number}";
    }
}
