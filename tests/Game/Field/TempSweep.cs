namespace Longball.Game.Tests;

public sealed class TempSweep : NinePlayerTest
{
    [Fact]
    public void Sweep()
    {
        var rng = new Random(5);
        int stuck = 0;
        var tally = new Dictionary<string, int>();
        for (int i = 0; i < 300; i++)
        {
            int outs = rng.Next(3);
            string bases = string.Concat("123".Where(_ => rng.Next(2) == 0));
            float e = rng.Next(-15, 55), d = rng.Next(-42, 43), f = rng.Next(100, 420);
            if (Match.IsLive) Match.EndPlay();
            if (Environment.GetEnvironmentVariable("GRID") is not null) { outs = 0; bases = i % 2 == 0 ? "" : "1"; e = new[] { 8, 14, 18, 22, 27 }[i / 2 % 5]; f = new[] { 260, 290, 320, 350 }[i / 10 % 4]; d = new[] { -38, -20, 0, 17, 36 }[i / 40 % 5]; if (i >= 200) break; }
            if (Match.Result == TURN_RESULT.eTR_GAME_END) break;
            Match.SetSituation(outs, [.. bases.Select(b => (RUNNER_TYPE)(b - '0'))]);
            Step(0.2f);
            var runners = Info.ATTACK_TEAM.ATTACK_RUNNER;
            Match.Hit(e, d, f);
            var fielding = Info.DEFENSE_TEAM;
            string catcher = $"{fielding.CatchPlayer?.PLAYER_ROLE} {fielding.AICOMMAND} {fielding.BallResult} {fielding.CatchPosition:F0}";
            string trace = ""; float held = -1;
            var last = new Dictionary<TBAEPlayer, RUNNER_STATE>();
            for (float t = 0; Match.IsLive && t < 60; t += 1 / 60f)
            {
                World.Step(1 / 60f);
                if (fielding.BallResult == BALL_RESULT.eBR_FLY_RESULT && KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer is { IS_INFIELDER: true } inf && inf.PLAYER_TEAM == fielding) { inf.CalcFlyBallOut(); }
                if (held < 0 && KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer?.PLAYER_TEAM == fielding) { held = t; trace += $" <{t:F1} ball>"; }
                foreach (var r in runners.RUNNER_LIST.OfType<TBAEPlayer>())
                {
                    string s = $" [{t:F1} {(int)r.PLAYER_ROLE - 9}:{r.RUN_STATE.ToString()[5..]}]";
                    if (!last.TryGetValue(r, out var was) || was != r.RUN_STATE) { last[r] = r.RUN_STATE; trace += s; }
                }
            }
            Console.WriteLine($"PLAY {e} {d} {f} {outs} '{bases}': {catcher} -> {Match.Result} {Info.OUT_COUNT}{trace}");
            if (Match.IsLive)
            {
                stuck++;
                Console.WriteLine($"STUCK {e} {d} {f} {outs} {bases}: {catcher} ball={KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer?.PLAYER_ROLE} " + string.Join(" | ", runners.RUNNER_LIST.OfType<TBAEPlayer>().Select(r => $"{r.PLAYER_ROLE} {r.RUN_STATE} {r.PSTATUS} {r.NCommand} {r.TBA_PLAYER!.CURR_STATUS} {r.LAST_MOTION} {r.GetPosition():F0}")));
            }
            string key = $"{Match.Result}";
            tally[key] = tally.GetValueOrDefault(key) + 1;
        }
        Console.WriteLine(string.Join(", ", tally));
        foreach (var g in Errors.GroupBy(x => x)) Console.WriteLine($"{g.Count()} x {g.Key}");
        Console.WriteLine($"stuck {stuck}");
    }
}
