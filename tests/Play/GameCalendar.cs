namespace Longball.Play;

/// <summary>The clock of the server and the game: starts on a Wednesday at noon and advances with the scene's frames.</summary>
internal class GameCalendar : TimeProvider
{
    public TimeSpan Skipped { get; set; }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() =>
        new DateTimeOffset(2027, 3, 3, 12, 0, 0, TimeSpan.Zero) + Skipped + TimeSpan.FromSeconds(Clock.RealTime);
}
