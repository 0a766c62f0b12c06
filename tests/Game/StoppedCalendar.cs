namespace Longball.Game.Tests;

/// <summary>A clock with a fixed date and time, in UTC. <c>GetTimestamp</c> still advances.</summary>
internal sealed class StoppedCalendar(DateTime now) : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(now, TimeSpan.Zero);
}
