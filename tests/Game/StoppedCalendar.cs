namespace Longball.Game.Tests;

/// <summary>A clock that is stopped at a given time, in UTC.</summary>
internal sealed class StoppedCalendar(DateTime now) : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(now, TimeSpan.Zero);
}
