using System.Collections;

namespace Longball.Game.Tests;

/// <summary>Long jobs and object pools.</summary>
public sealed class CoreTests : GameTest
{
    [Fact]
    public void AJobWaitsOnlyWhereItYieldsAfterItsFirstStepAndAReplacedJobEndsUnfinished()
    {
        List<string> steps = [];
        IEnumerator first = Start("a");
        first.MoveNext();
        Assert.Equal(["a0", "a1"], steps);

        IEnumerator second = Start("b");
        Assert.False(first.MoveNext());
        second.MoveNext();
        Assert.False(second.MoveNext());
        Assert.Equal(["a0", "a1", "b0", "b1", "b2", "b done"], steps);

        IEnumerator Start(string name) => CoRutineManager2.RegistWorker(new(CORUTINE_VALUE_TYPE2.eCVT_NONE, step =>
        {
            steps.Add($"{name}{step}");
            return step < 2 ? CORUTINE_RESULT2.eCR_CONTINUE_YIELD : CORUTINE_RESULT2.eCR_COMPLETE;
        }, () => steps.Add($"{name} done")));
    }

    [Fact]
    public void APoolHandsOutInTurnAndNeverTheSameObjectTwice()
    {
        var pool = new PlayCacheManager();
        Pooled first = new();
        Pooled second = new();
        Array.ForEach([first, second, first], pool.Push);
        Assert.Same(first, pool.Pop<Pooled>());
        Assert.Same(second, pool.Pop<Pooled>());
        Assert.NotSame(first, pool.Pop<Pooled>());
    }

    private sealed class Pooled : TPCacheObject;
}
