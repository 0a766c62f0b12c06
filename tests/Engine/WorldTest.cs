namespace Longball.Engine.Tests;

/// <summary>Base of tests that make scene objects. There is only one world, so these tests never run in parallel.</summary>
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
