namespace Longball.Game.Tools;

/// <summary>Detects a large circle that is drawn in one stroke.</summary>
public sealed class CircleGesture
{
    private const float Spacing = 10;
    private const int FewestPoints = 10;

    private readonly List<Vector2> m_Points = [];

    /// <summary>Takes the pointer's position, or null while it is not pressed. Returns true when a circle is complete.</summary>
    public bool IsGestureDone(Vector2? pointer, Vector2 screen)
    {
        if (pointer is not { } point)
        {
            m_Points.Clear();
            return false;
        }

        if (m_Points.Count == 0 || Vector2.Distance(point, m_Points[^1]) > Spacing)
        {
            m_Points.Add(point);
        }

        float length = 0;
        Vector2 before = Vector2.Zero;
        for (int i = 1; i < m_Points.Count - 1; i++)
        {
            Vector2 step = m_Points[i] - m_Points[i - 1];
            if (m_Points.Count >= FewestPoints && Vector2.Dot(step, before) < 0)
            {
                // A circle has no sharp corners.
                m_Points.Clear();
                return false;
            }

            length += step.Length();
            before = step;
        }

        float size = screen.X + screen.Y;
        bool isDone = m_Points.Count >= FewestPoints && length > size && Vector2.Distance(m_Points[0], m_Points[^2]) < size / 2;
        if (isDone)
        {
            m_Points.Clear();
        }

        return isDone;
    }
}
