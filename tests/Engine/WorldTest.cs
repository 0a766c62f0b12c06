namespace Longball.Engine.Tests;

/// <summary>Base of tests that use the <see cref="World"/>. They share it, so they never run in parallel.</summary>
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
