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
/// <param name="keeps">The one progress value this job has.</param>
public sealed class StepWorker(CORUTINE_VALUE_TYPE2 keeps, Func<int, CORUTINE_RESULT2> step, Action complete)
{
    public CORUTINE_VALUE_TYPE2 Keeps { get; } = keeps;

    public int Value { get; set; }

    public CORUTINE_RESULT2 WorkdProcess(int count) => step(count);

    public void WorkCompleteProcess() => complete();
}

/// <summary>Holds the one job that runs at a time.</summary>
public static class CoRutineManager2
{
    private static StepWorker? m_iWorker;
    private static CORUTINE_WORKER2 m_eWorker;

    /// <summary>Registers the worker and answers the routine that drives it. A job it replaces ends without completing.</summary>
    public static IEnumerator RegistWorker(StepWorker worker, CORUTINE_WORKER2 eWorker = CORUTINE_WORKER2.eCW_NONE)
    {
        m_iWorker = worker;
        m_eWorker = eWorker;
        return Drive(worker);
    }

    /// <summary>Ends the running job without completing it.</summary>
    public static void RemoveWorker() => m_iWorker = null;

    /// <summary>What is being done; none when there is no job.</summary>
    public static CORUTINE_WORKER2 GetWorkerType() => m_iWorker is null ? CORUTINE_WORKER2.eCW_NONE : m_eWorker;

    public static int GetValue(CORUTINE_VALUE_TYPE2 eType) => m_iWorker?.Keeps == eType ? m_iWorker.Value : 0;

    public static void SetValue(CORUTINE_VALUE_TYPE2 eType, int iValue)
    {
        if (m_iWorker?.Keeps == eType)
        {
            m_iWorker.Value = iValue;
        }
    }

    private static IEnumerator Drive(StepWorker worker)
    {
        for (int count = 0; m_iWorker == worker; count++)
        {
            CORUTINE_RESULT2 result = worker.WorkdProcess(count);
            if (result == CORUTINE_RESULT2.eCR_COMPLETE && m_iWorker == worker)
            {
                m_iWorker = null;
                worker.WorkCompleteProcess();
            }
            else if (result == CORUTINE_RESULT2.eCR_CONTINUE_YIELD && count > 0)
            {
                yield return null;
            }
        }
    }
}
