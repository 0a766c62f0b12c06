namespace Longball.Engine;

/// <summary>A ribbon along the recent path of its object. The ribbon starts at the object.</summary>
public sealed class TrailRenderer : ShapeRenderer
{
    private readonly List<(Vector3 Position, double Time)> _marks = [];

    /// <summary>Seconds of game time that the ribbon reaches back.</summary>
    public float Time { get; set; } = 0.5f;

    public float StartWidth { get; set; } = 0.1f;

    public float EndWidth { get; set; }

    /// <summary>The least start width, as a fraction of the distance from the camera, to keep the ribbon visible.</summary>
    public float WidthPerDistance { get; set; }

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = new(1, 1, 1, 0);

    public void Clear() => _marks.Clear();

    protected override void Created()
    {
        const int MarksPerSecond = 60;
        Reserve(quads: _marks.EnsureCapacity((int)(Time * MarksPerSecond) + 2));
    }

    protected override void Hidden()
    {
        base.Hidden();
        Clear();
    }

    protected override void LateUpdate()
    {
        const float LeastStep = 0.02f;
        while (_marks.Count > 0 && Clock.Time - _marks[0].Time > Time)
        {
            _marks.RemoveAt(0);
        }

        if (_marks.Count == 0 || Vector3.Distance(_marks[^1].Position, Transform.Position) > LeastStep)
        {
            _marks.Add((Transform.Position, Clock.Time));
        }
    }

    protected override void Build(MeshBuilder builder, View view)
    {
        int last = _marks.Count - 1;
        for (int i = last; last > 0 && i >= 0; i--)
        {
            Vector3 point = _marks[i].Position;
            float along = (float)(last - i) / last;
            float age = Math.Clamp(Math.Max(along, (float)(Clock.Time - _marks[i].Time) / Time), 0, 1);
            float widening = Math.Max(1, WidthPerDistance * Vector3.Distance(point, view.Position) / StartWidth);
            Vector3 heading = _marks[Math.Min(i + 1, last)].Position - _marks[Math.Max(i - 1, 0)].Position;
            builder.Color = Color.Lerp(StartColor, EndColor, age);
            AddBandPoint(builder, view, point, heading, float.Lerp(StartWidth, EndWidth, age) * widening, along);
        }
    }
}
