using Light = Longball.Game.Scene.HGroundManager.enumLightType;

namespace Longball.Play;

/// <summary>Shows the fans in the stands. The animated fans cost one draw call for each model.</summary>
internal sealed class CrowdScene : ParkViewScene
{
    private static readonly Viewpoint s_stands = new("stands", new(20, 12, 60), 2, 25, 30);
    private static readonly Viewpoint s_row = new("favours", new(0, 1.2f, 26), 0, 0, 36);

    protected override void Look()
    {
        Open(10107, Light.day);
        CrowdGroupManager crowd = KOV.CROWD_MANAGER!;
        SeatTable table = SeatTable.Read(Assets.ReadBytes(SeatTable.PathOf(10107), SeatTable.Extension))!;
        (int Draws, int Triangles) Cost(Viewpoint view, float density)
        {
            Aim(view);
            crowd.Load(table, 0);
            App.Draw();
            (int draws, int triangles) = Rendering.Count;
            crowd.Load(table, density);
            App.Draw();
            return (Rendering.Count.Draws - draws, Rendering.Count.Triangles - triangles);
        }

        (int draws, int full) = Cost(Opening, 100);
        Check("each crowd model takes one draw", draws == SeatTable.ModelCount);
        Check("the crowd setting reduces the lively fans", Cost(Opening, 30).Triangles < full / 2);
        Check("seat groups out of view are not drawn", Cost(s_stands, 100).Triangles < full / 2);

        crowd.SetAllActivePosTypeManager(false);
        crowd.SetActivePosTypeManager(CROWD_POSTYPE.eCPT_OFL_GROUP_0, true);
        Check("one group can be shown alone", Cost(Opening, 100).Triangles is > 0 and var alone && alone < full / 4);
        crowd.SetAllActivePosTypeManager(true);

        GAME_OPTION_MANAGER.USE_3D_CROWD = false;
        Check("without the 3D crowd only painted fans are drawn", Cost(Opening, 100).Draws == 0);
        GAME_OPTION_MANAGER.USE_3D_CROWD = true;

        foreach (int amount in (int[])[0, 30, 100])
        {
            crowd.Load(table, amount);
            Shots($"crowd-{amount}", Opening, Follow);
        }

        crowd.Load(table, GAME_OPTION_MANAGER.CROWD_AMOUNT);
        Shots("crowd-calm", s_stands);
        crowd.React(CrowdMoment.HomeRun);
        Seconds(1);
        Shots("crowd-low", s_stands);
        Quality.Level = QualityLevel.Medium;
        Shots("crowd-medium", s_stands, Follow);
        crowd.Load(new SeatTable([.. Enum.GetValues<Favour>().Select(favour => new AUDData(
            CROWD_POSTYPE.eCPT_HOME_GROUP_0, (int)favour, new(((int)favour - 3) * 0.85f, 0, 44), new(0, 180, 0)))]), 100);
        crowd.PlayAnimation(CROWD_MOTION.Stand_Cheer03);
        Seconds(2);
        Shots("crowd", s_row);
        Open(10107, Light.night);
        crowd.React(CrowdMoment.HomeRun);
        Seconds(1);
        Shots("crowd-night", s_stands);
    }
}
