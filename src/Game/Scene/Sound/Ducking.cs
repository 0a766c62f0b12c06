namespace Longball.Game.Scene;

/// <summary>Lowers the volume of music and the crowd's murmur for a moment when a loud effect plays.</summary>
public sealed class Ducking
{
    private const float LongestHold = 2.5f;
    private const float DownPerSecond = 25;
    private const float UpPerSecond = 0.6f;

    private float m_Depth = 1;
    private float m_HoldLeft;

    public float Gain { get; private set; } = 1;

    public void MakeRoomFor(AudioClip effect)
    {
        if (effect.Loudest > -13)
        {
            m_Depth = MathF.Min(m_Depth, effect.Loudest > -9 ? 0.45f : 0.65f);
            m_HoldLeft = MathF.Max(m_HoldLeft, MathF.Min(effect.LoudSeconds, LongestHold));
        }
    }

    public void Update(float seconds)
    {
        m_HoldLeft -= seconds;
        m_Depth = m_HoldLeft > 0 ? m_Depth : 1;
        Gain = Maths.MoveTowards(Gain, m_Depth, seconds * (m_Depth < Gain ? DownPerSecond : UpPerSecond));
    }
}
