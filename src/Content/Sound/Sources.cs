namespace Longball.Content.Sound;

/// <summary>The sources of sound, to which effects are then applied.</summary>
public static class Sources
{
    private static readonly float[] s_formantGains = [1, -0.75f, 0.45f, -0.22f];

    private static readonly Dictionary<char, Vector4> s_vowels = new()
    {
        ['a'] = new(800, 1250, 2700, 3600),
        ['e'] = new(560, 1850, 2600, 3600),
        ['i'] = new(320, 2300, 3000, 3600),
        ['o'] = new(520, 880, 2600, 3600),
        ['u'] = new(350, 780, 2400, 3600),
        ['r'] = new(480, 1250, 1700, 3600),
    };

    /// <summary>Makes a sound; null if the words name no source.</summary>
    public static Signal? Make(string[] words, Take take) => words switch
    {
        ["sin" or "tri" or "saw" or "sqr", var f, var e] => Tone(words[0], take.Curve(f), take.Envelope(e), 1, 0, take),
        ["sin" or "tri" or "saw" or "sqr", var f, var e, var voices, var cents] =>
            Tone(words[0], take.Curve(f), take.Envelope(e), Fmt.Int(voices), take.Number(cents), take),
        ["noise", var e] => take.Envelope(e).Shape(_ => take.Noise()),
        ["pink", var e] => Pink(take.Envelope(e), take),
        ["fm", var f, var ratio, var index, var e] => Fm(take.Curve(f), take.Number(ratio), take.Curve(index), take.Envelope(e)),
        ["ring", var blow, .. var modes] => Ring(take.Number(blow), [.. modes.Select(mode => take.Numbers(mode, ','))]),
        ["pluck", var f, var t, var bright, var pick, var e] =>
            Pluck(take.Number(f), take.Number(t), take.Number(bright), take.Number(pick), take.Envelope(e), take),
        ["voice", var f, var vowels, var e, var breath] =>
            Voice(take.Curve(f), vowels, take.Envelope(e), take.Number(breath), take),
        _ => null,
    };

    private static Signal Tone(string shape, Curve frequency, Envelope envelope, int voices, float cents, Take take)
    {
        Func<float, float, float> wave = shape switch
        {
            "sin" => (phase, _) => MathF.Sin(MathF.Tau * phase),
            "tri" => (phase, _) => 4 * MathF.Abs((phase + 0.75f) % 1 - 0.5f) - 1,
            "saw" => Saw,
            _ => (phase, step) => Saw(phase, step) - Saw((phase + 0.5f) % 1, step),
        };
        float[] phases = [.. Enumerable.Range(0, voices).Select(_ => voices > 1 ? take.Dice.NextSingle() : 0)];
        float spacing = voices > 1 ? 2 * cents / 100 / (voices - 1) : 0;
        float[] tunings = [.. Enumerable.Range(0, voices).Select(v => Signal.Semitones(spacing * (v - (voices - 1) / 2f)))];
        return envelope.Shape(i =>
        {
            float sum = 0;
            float step = frequency.At(i) / Signal.Rate;
            for (int v = 0; v < voices; v++)
            {
                sum += wave(phases[v], step * tunings[v]);
                Advance(ref phases[v], step * tunings[v]);
            }

            return sum / MathF.Sqrt(voices);
        });
    }

    private static float Advance(ref float phase, float step) => phase += step - (int)(phase + step);

    /// <summary>A sawtooth wave. Its jump is rounded over two samples to avoid aliasing.</summary>
    private static float Saw(float phase, float step)
    {
        float u = phase < step ? phase / step : (phase - 1) / step;
        return 2 * phase - 1 - (phase < step ? 2 * u - u * u - 1 : phase > 1 - step ? u * u + 2 * u + 1 : 0);
    }

    private static Signal Pink(Envelope envelope, Take take)
    {
        Vector3 poles = default;
        return envelope.Shape(_ =>
        {
            float white = take.Noise();
            poles = poles * new Vector3(0.99765f, 0.963f, 0.57f) + white * new Vector3(0.099f, 0.2965f, 1.0527f);
            return (Vector3.Sum(poles) + 0.185f * white) * 0.35f;
        });
    }

    private static Signal Fm(Curve frequency, float ratio, Curve index, Envelope envelope)
    {
        float carrier = 0;
        float modulator = 0;
        return envelope.Shape(i =>
        {
            float step = frequency.At(i) / Signal.Rate;
            float bend = index.At(i) * MathF.Sin(MathF.Tau * Advance(ref modulator, step * ratio));
            return MathF.Sin(MathF.Tau * Advance(ref carrier, step) + bend);
        });
    }

    /// <summary>A struck object. Each mode of vibration has a frequency, a gain and a duration in seconds.</summary>
    private static Signal Ring(float blowSeconds, float[][] modes)
    {
        float[] samples = new float[Signal.Samples(modes.Max(mode => mode[2]))];
        double blow = blowSeconds * Signal.Rate;
        foreach (float[] mode in modes.Where(mode => mode[0] < Signal.Rate * 0.45f))
        {
            double turn = Math.Tau * mode[0] / Signal.Rate;
            double damping = Math.Pow(10, -3 / (Signal.Rate * mode[2]));
            double drive = mode[1] * Math.Sin(turn) * Math.PI / (2 * blow);
            double pull = 2 * damping * Math.Cos(turn);
            double y1 = 0;
            double y2 = 0;
            for (int i = 0; i < samples.Length; i++)
            {
                (y1, y2) = ((i < blow ? drive * Math.Sin(Math.PI * i / blow) : 0) + pull * y1 - damping * damping * y2, y1);
                samples[i] += (float)y1;
            }
        }

        return new(samples);
    }

    /// <summary>
    /// A plucked string: a delay line one period long, with an all-pass for the fraction of a sample that keeps it in tune.
    /// </summary>
    private static Signal Pluck(float frequency, float seconds, float bright, float pick, Envelope envelope, Take take)
    {
        float turn = MathF.Tau * frequency / Signal.Rate;
        float dull = (1 - bright) / 2;
        var response = new Vector2(1 - dull + dull * MathF.Cos(turn), dull * MathF.Sin(turn));
        float keep = MathF.Pow(10, -3 / (frequency * seconds)) / response.Length();
        float period = Signal.Rate / frequency - MathF.Atan2(response.Y, response.X) / turn;
        float[] line = PluckedShape((int)(period - 0.3f), bright, pick, take);
        float fraction = period - line.Length;
        float allPass = MathF.Sin((1 - fraction) * turn / 2) / MathF.Sin((1 + fraction) * turn / 2);
        float lastIn = 0;
        float lastDamped = 0;
        float lastOut = 0;
        return envelope.Shape(i =>
        {
            float x = line[i % line.Length];
            float damped = keep * float.Lerp(x, lastIn, dull);
            lastOut = allPass * (damped - lastOut) + lastDamped;
            line[i % line.Length] = lastOut;
            lastIn = x;
            lastDamped = damped;
            return x;
        });
    }

    private static float[] PluckedShape(int length, float bright, float pick, Take take)
    {
        float[] line = new float[length];
        float smooth = 0;
        for (int i = 0; i < length; i++)
        {
            float raw = (i < pick * length ? 1 : -pick / (1 - pick)) + take.Noise() * 0.35f * bright;
            smooth = float.Lerp(smooth, raw, 0.08f + 0.85f * bright * bright);
            line[i] = smooth;
        }

        float mean = line.Average();
        float gain = 0.35f / MathF.Sqrt(line.Average(x => (x - mean) * (x - mean)));
        return Array.ConvertAll(line, x => (x - mean) * gain);
    }

    /// <summary>
    /// One person's voice: a wavering saw and some breath through four formants that glide from vowel to vowel.
    /// </summary>
    private static Signal Voice(Curve frequency, string vowels, Envelope envelope, float breath, Take take)
    {
        const int Retune = 64;
        var formants = new Filter[4];
        float body = float.Lerp(0.92f, 1.17f, take.Dice.NextSingle());
        float phase = 0;
        float step = 0;
        float waver = 0;
        float throat = 0;
        return envelope.Shape(i =>
        {
            if (i % Retune == 0)
            {
                waver = Math.Clamp(waver * 0.98f + take.Noise() * 0.004f, -0.02f, 0.02f);
                float pitch = frequency.At(i) * (1 + waver);
                float glide = MathF.Min(i / (0.8f * envelope.Length), 1) * (vowels.Length - 1);
                char from = vowels[(int)glide];
                char to = vowels[(int)MathF.Ceiling(glide)];
                Vector4 mouth = Vector4.Lerp(s_vowels[from], s_vowels[to], glide % 1) * body;
                for (int f = 0; f < formants.Length; f++)
                {
                    float centre = MathF.Max(mouth[f], pitch);
                    formants[f].Tune(centre, centre / (70 + 0.06f * centre));
                }

                step = pitch / Signal.Rate;
            }

            throat = float.Lerp(throat, Saw(Advance(ref phase, step), step), 0.35f);
            float air = throat + breath * take.Noise();
            float sum = 0;
            for (int f = 0; f < formants.Length; f++)
            {
                sum += s_formantGains[f] * formants[f].Next(air).Band;
            }

            return sum;
        });
    }
}
