namespace Longball.Play;

/// <summary>The list and the map of every area for a player far along the tour, and the ways out when the server refuses.</summary>
internal sealed class AreasScene : TourScene
{
    protected override void Run()
    {
        StartTour();
        for (int level = 1; level <= Tour.LastLevel; level++)
        {
            Progress(level, stages: level < Tour.LastLevel ? Tour.LastStage : 5);
        }

        UI.OnClick(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL_LIST);
        Seconds(0.5f);
        Shot("areas");
        RefusedHolders();
        for (int level = Tour.EventLevel; level <= Tour.LastLevel; level++)
        {
            OpenMap(level);
            Seconds(0.4f);
            Shot($"area-{level}");
        }
    }

    private static void Progress(int level, int stages)
    {
        for (int stage = 1; stage <= stages; stage++)
        {
            KOV.SINGLE.UpdateUnitData(new()
            {
                StageUID = (uint)SI2SingleStageTBL.KeyOf(level, stage),
                btStar1 = 1,
                btStar2 = Convert.ToByte(level % 4 == 0 || stage % 3 > 0),
                btStar3 = Convert.ToByte(level % 4 == 0 || stage % 2 == 0),
            });
        }

        KOV.SINGLE.RefreshTotalStar();
    }

    private void RefusedHolders()
    {
        NetworkClient.Intercept = _ => { };
        Tap(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL, Tour.LastLevel);
        Check("the map waits for its holders", !IsMapShowing && UI.IsLocked);
        NetworkClient.Deliver(new A_VEXIL_OCCUPY_INFO { Result = 1 }, () => UI.OnProcessPacket(PACKET_TYPE.A_VEXIL_OCCUPY_INFO));
        Check("the map shows without them", IsMapShowing && !UI.IsLocked);
        NetworkClient.Intercept = null;
    }
}
