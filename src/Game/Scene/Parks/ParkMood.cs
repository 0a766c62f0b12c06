namespace Longball.Game.Scene;

/// <summary>
/// The light and colours of a park at a time of day, called a mood. Each park has a usual mood, in which the park's text file can
/// override any value. In other moods, it can override only the colours of soil, land and water. Land and water are then made
/// brighter or darker to suit the mood.
/// </summary>
public sealed class ParkMood
{
    public const string Day = "day";
    public const string Night = "night";
    public const string Evening = "evening";

    private readonly ParkSheet m_Park;
    private readonly ParkSheet m_Mood;
    private readonly bool m_IsOwn;
    private readonly float m_LandLight;

    /// <param name="name">Null for the park's own mood, which some parks always keep.</param>
    public ParkMood(ParkSheet park, string? name)
    {
        string own = park.Word("mood");
        Name = name == null || park["mood"].Words.Contains("always") ? own : name;
        m_Park = park;
        m_Mood = ParkSheet.LoadMood(Name);
        m_IsOwn = Name == own;
        m_LandLight = m_Mood["daylight"][0] / ParkSheet.LoadMood(own)["daylight"][0];
    }

    public string Name { get; }

    public bool IsNight => Name == Night;

    public bool IsDay => Name == Day;

    public Color AmbientSky => this["ambient"].Light;

    public Color AmbientGround => this["below"].Light;

    public Color AmbientEquator => Color.Lerp(AmbientSky, AmbientGround, 0.5f);

    /// <summary>Direction to the sun, or with w = 1 the position of one lamp that stands for all flood lights.</summary>
    public Vector4 Key => new(this["keyfrom"].Point(), this["keyfrom"].Words.Length);

    public SheetLine this[string keyword] => (m_IsOwn ? m_Park.Find(keyword) : null) ?? m_Mood[keyword];

    public Color Soil => (m_Park.Find("soil") ?? m_Mood["soil"]).Color;

    public Color LandColor(string keyword) => m_Park.Find(keyword)?.Color * m_LandLight ?? m_Mood[keyword].Color;

    public Lighting MakeLighting() => new()
    {
        SunDirection = this["shadows"].Point(),
        SunColor = this["people"].Light,
        KeyFollowsCamera = !m_Park.Has("clubhouse"),
        SkyColor = AmbientSky,
        EquatorColor = AmbientEquator,
        GroundColor = AmbientGround,
        FigureAmbient = this["fill"][0],
        RimColor = this["rim"].Light,
        FogColor = this["fog"].Color,
        FogDensity = this["fog"].Trailing,
        Exposure = this["exposure"][0],
        Saturation = this["sat"][0],
        Horizon = 4000,
        Sky = new Material("Shaders/Park/Sky") { TwoSided = true }
            .Set("uTop", this["sky"].Colors[0])
            .Set("uMiddle", this["sky"].Colors[1])
            .Set("uHorizon", this["sky"].Colors[2])
            .Set("uHills", this["hills"].Color)
            .Set("uSun", new Vector4(this["sun"].Point().Normalized(), this["sun"][3]))
            .Set("uSunGlow", this["sunglow"].Light with { A = this["stars"][0] }),
    };
}
