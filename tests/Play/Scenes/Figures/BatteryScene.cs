namespace Longball.Play;

/// <summary>
/// A batter and a pitcher as a match builds them, in the coarser meshes of the lowest quality, and the catcher's gear.
/// </summary>
internal sealed class BatteryScene : FigureStudio
{
    protected override void Photograph()
    {
        Quality.Level = QualityLevel.Low;
        PlayerCard catcher = Card(10002);
        catcher.m_DefensePosition = DEF_POSITION.ePDP_CATCHER;
        Show(
            PLDATA_TYPE.ePLT_BATTER_R,
            "B_R_wait",
            170,
            body => body.AttachAttackerItem(Card(Ace), TEAM_TYPE.eTM_AWAY, SIPLAYER_ROLE.eSR_DERBY_BATTER, 12));
        Show(
            PLDATA_TYPE.ePLT_DEFENDER_R,
            "P_RO_wait_1",
            10,
            body => body.AttachDefenderItem(Card(11101, look => look.m_HandType = PLAYER_HAND.ePH_RTRH), TEAM_TYPE.eTM_HOME, 1));
        Show(PLDATA_TYPE.ePLT_DEFENDER_R, "C_catch_ready_5", 25, body => body.AttachDefenderItem(catcher, TEAM_TYPE.eTM_HOME, 6));
        Sheet("battery", 3);
    }

    private void Show(PLDATA_TYPE rig, string motion, float angle, Action<TBAE3DObject> dress)
    {
        var body = new TBAE3DObject { OBJECT = KOV.CACHE_MANAGER.PopObject(rig) };
        dress(body);
        body.PlayAnimation(motion);
        Snap(520, 860, new Vector3(0, 1, 0), 2.2f, angle);
        int triangles = body.OBJECT!.GetAllInChildren<SkinnedMeshRenderer>().Sum(part => part.Pose()!.Indices.Length / 3);
        Console.WriteLine($"{motion}: {triangles} triangles in the finest meshes");
        body.Destroy();
    }
}
