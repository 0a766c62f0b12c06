namespace Longball.Engine.Tests;

/// <summary>Base of tests that make scene objects. There is one world, so such tests never run two at a time.</summary>
[Collection(nameof(WorldTest))]
public abstract class WorldTest : IDisposable
{
    protected const float Frame = 1 / 60f;

    public void Dispose()
    {
        World.Clear();
        GC.SuppressFinalize(this);
    }
}
