/*
 * Writes one row for each stadium that SeatTableStep finds, keyed by its ground number, reading
 * the same sheet as three moods for day, night and evening.
 */
namespace Longball.Content;

/// <summary>The light of every stadium, taken from the sheet of the park that its template names.</summary>
public sealed class GroundGenerator : TableGenerator
{
    /// <summary>
    /// The sources of SeatTableStep belong here because its list of stadiums decides which rows
    /// exist and which sheets they read.
    /// </summary>
    public override IEnumerable<string> Inputs => [.. SeatTableStep.Sources, "src/Content/Tables/Generators/GroundGenerator.cs"];

    public override void Generate(TableSet tables) =>
        tables.Add<SI2GroundTBL>(SeatTableStep.Stadiums().Select(stadium => new SIGroundData
        {
            m_usID = stadium.GroundNo,
            m_DayLight = LightOf(new ParkMood(stadium.Sheet, ParkMood.Day)),
            m_NightLight = LightOf(new ParkMood(stadium.Sheet, ParkMood.Night)),
            m_AfterLight = LightOf(new ParkMood(stadium.Sheet, ParkMood.Evening)),
        }));

    private static LIGHT_MATERIAL LightOf(ParkMood mood) => new()
    {
        m_Material = mood.Name,
        m_SkyColor = mood.AmbientSky,
        m_EQuatorColor = mood.AmbientEquator,
        m_GroundColor = mood.AmbientGround,
    };
}
