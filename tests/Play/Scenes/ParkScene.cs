using Light = Longball.Game.Scene.HGroundManager.enumLightType;

namespace Longball.Play;

/// <summary>The park of area 7 from several views, in each kind of light.</summary>
internal sealed class ParkScene : ParkViewScene
{
    protected override void Look()
    {
        foreach (Light light in Enum.GetValues<Light>())
        {
            Open(10107, light);
            Shots($"park-{light}", Batting, Opening, Hit, Batter);
        }

        KOV.CROWD_MANAGER!.React(CrowdMoment.HomeRun);
        Seconds(1);
        Shots("park-cheering", Follow);
    }
}

/// <summary>Each of the eleven parks in its best light.</summary>
internal sealed class AllParksScene : ParkViewScene
{
    protected override void Look()
    {
        for (uint area = 0; area <= 10; area++)
        {
            Open(10100 + area, area is 3 or 9 ? Light.after : area == 7 ? Light.night : Light.day);
            Shots($"parks-{10100 + area}", Batting, Opening);
        }
    }
}

/// <summary>
/// The clubhouse during team creation, where the user's own player gets up and his chair disappears, and then as the lobby.
/// </summary>
internal sealed class ClubhouseScene : ParkViewScene
{
    protected override void Look()
    {
        OpenTeamCreation();
        Shots("clubhouse-seated", Lobby);
        Transform head = Ground.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_CREATE_PLAYER_HEAD)!.Transform;
        float seated = head.Position.Y;
        Ground.OnUIEvent(UI2_EVENT.eUE_CREATETEAM_PLAYER_ACTION_WAIT_END_1);
        Seconds(2.5f);
        Ground.OnUIEvent(UI2_EVENT.eUE_CREATETEAM_PLAYER_ACTION_WAIT_END_2);
        Ground.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_REFRESH_MODEL, 0);
        Check("the user's player has stood up", head.Position.Y > seated + 0.2f);
        Shots("clubhouse-standing", Lobby, new Viewpoint("face", new(0, head.Position.Y - 0.1f, -2), 0, 0, 30));

        DressTeam();
        Sign(PlayerCard.AceCardID, PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER);
        Sign(11101, PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER);
        Ground.SetGroundStatus(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(0.5f);
        Shots("clubhouse-main", Lobby);
    }

    private static void Sign(uint cardID, PLAYERCARD_SLOT_TYPE eSlot) =>
        KOV.PLAYERCARD_MANAGER.AddPlayerCard(
            new MAKE_PLAYERCARD_INFO { m_CardUID = cardID, m_TblCardID = cardID, m_CardType = eSlot });
}
