namespace Longball.Game.Tests;

/// <summary>Plays that are recorded, stored and shown again.</summary>
public sealed class ReplayTests : NinePlayerTest
{
    private const float Frame = 1 / 60f;

    private static readonly SIPLAYER_ROLE[] s_roles =
        [.. Enumerable.Range(0, (int)SIPLAYER_ROLE.eSR_3ST_RUNNER + 1).Select(role => (SIPLAYER_ROLE)role)];

    [Theory]
    [InlineData(-10, -12, 260)]
    [InlineData(12, -20, 260)]
    [InlineData(35, 10, 300)]
    [InlineData(20, 10, 300)]
    [InlineData(30, 0, 400)]
    public void EverybodyIsWhereHeWasLive(float elevation, float direction, float force)
    {
        Rng.Seed(3);
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        Match.Record();
        Match.Pitch(elevation, direction, force);
        List<(float Time, Vector3?[] Places)> live = [];
        while (!Match.IsLive || live.Count == 0)
        {
            World.Step(Frame);
            live.Add((KOV.FIXED_TIME, Places()));
        }

        while (Match.IsLive)
        {
            live.Add((KOV.FIXED_TIME, Places()));
            World.Step(Frame);
        }

        Assert.True(Match.StartReplay(Match.Recorded!));
        float worst = 0;
        string who = "";
        int[] last = new int[13];
        int next = 0;
        float elapsed = 0;
        while (Match.IsReplaying && elapsed < 60)
        {
            World.Step(Frame);
            elapsed += Frame;
            float clock = Match.Replayer.PLAYER.ActionTime;
            while (next < live.Count && live[next].Time < clock)
            {
                next++;
            }

            if (next >= live.Count || !Match.IsReplaying)
            {
                break;
            }

            Vector3?[] shown = Places();
            for (int i = 0; i < s_roles.Length; i++)
            {
                float off = Enumerable.Range(Math.Max(next - 3, 0), 5).Where(n => n < live.Count).Min(n => shown[i] is { } a && live[n].Places[i] is { } b ? Vector3.Distance(a, b) : shown[i] == live[n].Places[i] ? 0 : 99);
                if (off > 0.5f && (int)((clock - live[0].Time) * 5) != last[i])
                {
                    last[i] = (int)((clock - live[0].Time) * 5);
                    who += $"\n{clock - live[0].Time:F2} {s_roles[i]} {off:F2} {Match.TPLAY_INFO.GetPlayer(s_roles[i])?.LAST_MOTION}";
                }
                worst = MathF.Max(worst, off);
            }
        }

        Assert.Empty(Errors);
        Assert.True(worst < 0.5f, $"{worst} {who}");
    }

    private Vector3?[] Places() => [.. s_roles.Select(role => Match.TPLAY_INFO.GetPlayer(role)?.GetPosition())];
}
