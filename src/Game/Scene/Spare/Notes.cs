namespace Longball.Game.Scene;

/// <summary>At the start, stops its object's clip and sets the speed of its animator to 0.</summary>
public sealed class AutoStop : Component
{
    protected override void Started()
    {
        Owner.Get<ClipPlayer>()?.Stop();
        Owner.Get<Animator>()?.Speed = 0;
    }
}

/// <summary>A tool for laying out scenes: logs the distance between two objects whenever it is shown.</summary>
public sealed class ObjectDist : Component
{
    public SceneObject? m_Target1;
    public SceneObject? m_Target2;

    protected override void Shown()
    {
        if (m_Target1 is not null && m_Target2 is not null)
        {
            Log.Info($" 디스턴스 = {Vector3.Distance(m_Target1.Transform.Position, m_Target2.Transform.Position).Text()}");
        }
    }
}
