namespace Longball.Game.Core;

/// <summary>The long jobs: who does the steps of each, and which event tells the screens that it is done.</summary>
internal static class Jobs
{
    public static StepWorker? Create(CORUTINE_WORKER2 kind)
    {
        switch (kind)
        {
            case CORUTINE_WORKER2.eCW_SCENE_HOMERUN_DERBY_SINGLE: return Match(KOV.TMATCH_MANAGER.BuildHomerunDerbySIngle);
            case CORUTINE_WORKER2.eCW_SCENE_HOMERUN_DERBY_BATTLE: return Match(KOV.TMATCH_MANAGER.BuildHomerunDerbyBattle);
            case CORUTINE_WORKER2.eCW_SCENE_HOMERUN_DERBY_RANK: return Match(KOV.TMATCH_MANAGER.BuildHomerunDerbyRank);
            default:
                Log.Error("RegistWorker 여기로 들어오면 안됨!!");
                return null;
        }
    }

    private static StepWorker Match(Func<CORUTINE_RESULT2> step) =>
        new(CORUTINE_VALUE_TYPE2.eCVT_SCENE_LOAD_VALUE, _ => step(), () => KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_SCENE_PRELOAD_END));
}
