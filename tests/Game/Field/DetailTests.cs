namespace Longball.Game.Tests;

/// <summary>How much of a player is shown, near and far.</summary>
public sealed class DetailTests : NinePlayerTest
{
    private static readonly ATTACH_EQUIP[] s_details = [ATTACH_EQUIP.eAE_BEARD, ATTACH_EQUIP.eAE_HAIR, ATTACH_EQUIP.eAE_CLOGO];

    [Theory]
    [InlineData(4, true, true, true, true)]
    [InlineData(4, false, true, true, false)]
    [InlineData(200, true, false, true, true)]
    [InlineData(200, false, false, false, false)]
    public void APlayerShowsWhatCanBeSeenOfHim(float distance, bool front, params bool[] shown)
    {
        TBAEPlayer fielder = Info.DEFENSE_TEAM.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        float side = front ? distance : -distance;
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_PLAY_C);
        KOV.GAME_CAMERA.MAIN_TRANSFORM.Position = fielder.GetPosition() + fielder.GetForward() * side;

        Assert.True(fielder.UpdateLOD());

        var body = (TBAE3DObject)fielder.POBJECT!;
        Assert.Equal(shown, s_details.Select(slot => body.GetAttachedEquip(slot)!.ActiveSelf));
    }
}
