using System.Collections;

namespace Longball.Game.Core;

/// <summary>The result of one step of a long job.</summary>
public enum CORUTINE_RESULT2
{
    eCR_NONE,

    /// <summary>Go on in the same frame.</summary>
    eCR_CONTINUE,

    /// <summary>Go on in the next frame; after step 0, go on in the same frame.</summary>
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

    /// <summary>Returns a progress value of the job; 0 if the job has no value of this type.</summary>
    int GetValue(CORUTINE_VALUE_TYPE2 eType);

    void SetValue(CORUTINE_VALUE_TYPE2 eType, int value);
}

/// <summary>A job that is put together from functions.</summary>
/// <param name="kind">Which job this is.</param>
/// <param name="keeps">The type of the job's progress value.</param>
/// <param name="step">Does the step with the given number.</param>
/// <param name="complete">Called once when the job is done.</param>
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

    /// <summary>Registers the job and returns the routine that runs it. The job that it replaces does not complete.</summary>
    public static IEnumerator RegistWorker(ICoWorker2 worker)
    {
        s_iWorker = worker;
        return Drive(worker);
    }

    /// <summary>Ends the running job without completing it.</summary>
    public static void RemoveWorker() => s_iWorker = null;

    /// <summary>The kind of the running job; eCW_NONE if there is none.</summary>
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
