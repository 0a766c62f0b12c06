using System.Collections;

namespace Longball.Game.Core;

/// <summary>What a step of a long job answers.</summary>
public enum CORUTINE_RESULT2
{
    eCR_NONE,

    /// <summary>Go on in the same frame.</summary>
    eCR_CONTINUE,

    /// <summary>Go on in the next frame. Step 0 never waits.</summary>
    eCR_CONTINUE_YIELD,
    eCR_COMPLETE,
}

/// <summary>The progress values that a job keeps between its steps.</summary>
public enum CORUTINE_VALUE_TYPE2
{
    eCVT_NONE,
    eCVT_PHOTO_MAKE,
    eCVT_STADIUM_UID,
    eCVT_STADIUM_USE_TYPE,
    eCVT_SCENE_LOAD_VALUE,
}

/// <summary>A long job cut into numbered steps: building a match, or taking photos.</summary>
public interface ICoWorker2
{
    CORUTINE_WORKER2 GetWorkerType();

    CORUTINE_RESULT2 WorkdProcess(int count);

    /// <summary>Runs once, after the last step.</summary>
    void WorkCompleteProcess();

    /// <summary>0 for a value that this job does not keep.</summary>
    int GetValue(CORUTINE_VALUE_TYPE2 eType);

    void SetValue(CORUTINE_VALUE_TYPE2 eType, int value);
}

/// <summary>A job that is put together from functions.</summary>
/// <param name="kind">What is being done.</param>
/// <param name="keeps">The one progress value this job has.</param>
/// <param name="step">Does one step, by its number.</param>
/// <param name="complete">Tells who waits for it.</param>
public sealed class StepWorker(
    CORUTINE_WORKER2 kind, CORUTINE_VALUE_TYPE2 keeps, Func<int, CORUTINE_RESULT2> step, Action complete) : ICoWorker2
{
    private int m_LoadValue;

    public CORUTINE_WORKER2 GetWorkerType() => kind;

    public CORUTINE_RESULT2 WorkdProcess(int count) => step(count);

    public void WorkCompleteProcess() => complete();

    public int GetValue(CORUTINE_VALUE_TYPE2 eType) => eType == keeps ? m_LoadValue : 0;

    public void SetValue(CORUTINE_VALUE_TYPE2 eType, int value) => m_LoadValue = eType == keeps ? value : m_LoadValue;
}

/// <summary>Holds the one job that runs at a time.</summary>
public static class CoRutineManager2
{
    private static ICoWorker2? s_iWorker;

    /// <summary>Registers the worker and answers the routine that drives it. A job it replaces ends without completing.</summary>
    public static IEnumerator RegistWorker(ICoWorker2 worker)
    {
        s_iWorker = worker;
        return Drive(worker);
    }

    /// <summary>Ends the running job without completing it.</summary>
    public static void RemoveWorker() => s_iWorker = null;

    /// <summary>What is being done; none when there is no job.</summary>
    public static CORUTINE_WORKER2 GetWorkerType() => s_iWorker?.GetWorkerType() ?? CORUTINE_WORKER2.eCW_NONE;

    public static int GetValue(CORUTINE_VALUE_TYPE2 eType) => s_iWorker?.GetValue(eType) ?? 0;

    public static void SetValue(CORUTINE_VALUE_TYPE2 eType, int iValue) => s_iWorker?.SetValue(eType, iValue);

    private static IEnumerator Drive(ICoWorker2 worker)
    {
        for (int count = 0; s_iWorker == worker; count++)
        {
            CORUTINE_RESULT2 result = worker.WorkdProcess(count);
            if (result == CORUTINE_RESULT2.eCR_COMPLETE && s_iWorker == worker)
            {
                s_iWorker = null;
                worker.WorkCompleteProcess();
            }
            else if (result == CORUTINE_RESULT2.eCR_CONTINUE_YIELD && count > 0)
            {
                yield return null;
            }
        }
    }
}
