namespace Longball.Game.Tests;

/// <summary>The details of players' bodies near and far, and their feet on the run.</summary>
public sealed class DetailTests : NinePlayerTest
{
    private static readonly ATTACH_EQUIP[] s_details = [ATTACH_EQUIP.eAE_BEARD, ATTACH_EQUIP.eAE_HAIR, ATTACH_EQUIP.eAE_CLOGO];

    [Theory]
    [InlineData(4, true, true, true, true)]
    [InlineData(4, false, true, true, false)]
    [InlineData(200, true, false, true, true)]
    [InlineData(200, false, false, false, false)]
    public void SomeDetailsOfAFigureAreHiddenFarAwayOrFromBehind(float distance, bool front, params bool[] shown)
    {
        TBAEPlayer fielder = Info.DEFENSE_TEAM.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        float side = front ? distance : -distance;
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_PLAY_C);
        KOV.GAME_CAMERA.MAIN_TRANSFORM.Position = fielder.GetPosition() + fielder.GetForward() * side;

        Assert.True(fielder.UpdateLOD());

        var body = (TBAE3DObject)fielder.POBJECT!;
        Assert.Equal(shown, s_details.Select(slot => body.GetAttachedEquip(slot)!.ActiveSelf));
    }

    [Fact]
    public void AFigureStandsWhereItsPlayerIs()
    {
        TBAEPlayer fielder = Info.DEFENSE_TEAM.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        Near.Equal(fielder.GetPosition(), BBMath.Flat(fielder.GetFootStepPosition()), 0.4f);
    }

    [Fact]
    public void AFigureCanBeShownOutsideAMatch()
    {
        PlayerCard card = Info.ATTACK_TEAM.CURR_BATTER!.PLAYER_CARD;
        var model = KOV.TBAE_CACHE.PopTBAECache<TBAE3DObject>();
        model.BuildPlayerByPhoto();
        Assert.NotNull(model.ANIMATOR);
        model.Destroy();
        model.BuildPlayerByDisplay(card, bAttacker: true);
        Assert.Equal(card.IS_LEFTHITTER, model.ANIMATOR!.LeftHanded);
        model.AnimatorParam("BLR", true);
        Assert.Equal(1, model.ANIMATOR.GetFloat("BLR"));
        model.Destroy();
    }

    [Fact]
    public void ANameCanBePutOnTheShirtOfAPlayerOnTheField()
    {
        TBAEPlayer fielder = Info.DEFENSE_TEAM.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        uint[] parts = GameUtil.GetPartsIDListAndTSCData(
            fielder.PLAYER_CARD, TEAM_TYPE.eTM_HOME, SIPLAYER_ROLE.eSR_PITCHER, 1, out _)!;
        SceneObject plate = ((TBAE3DObject)fielder.POBJECT!).AttachItem(
            KOV.TBL.Get<SI2PlayerPartsItemTBL>().GetFolder(parts[(int)ITEM_EQUIP.eIE_BNAME]), ATTACH_EQUIP.eAE_BNAME)!;
        Texture name = new(1, 1);

        fielder.ExecuteOBJCommand(E_OBJ_COMMAND.eOC_ATTACH_BACKNAME, name);
        fielder.ExecuteOBJCommand(E_OBJ_COMMAND.eOC_ATTACH_BACKNAME, "no picture");

        Assert.Contains(plate.Get<SkinnedMeshRenderer>()!.SharedMaterials, material => material.MainTexture == name);
    }

    [Theory]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_DC_RUN, 6)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_DC_RUN, 9)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_DC_RUN_SLOW, 3.7f)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_DC_WALK_1, 1.5f)]
    public void AFieldersRightFootDoesNotSlip(PLAYER_MOTION_TYPE motion, float speed)
    {
        const float frame = 1 / 60f;
        const float firstStep = 0.2f;
        TBAEPlayer fielder = Info.DEFENSE_TEAM.GetDefenceLineup(DEFENSE_ROLE.eDR_CFMAN);
        Transform toe = fielder.GetBaseObject()!.FindDeep("Bip001 R Toe0")!.Transform;
        fielder.LookAt(Vector3.Zero);
        fielder.PlayAnimationForce(motion);
        Vector3? planted = null;
        float worst = 0;
        for (float time = 0; time < 2; time += frame)
        {
            fielder.SetPosition(fielder.GetPosition() + fielder.GetForward() * speed * frame);
            World.Step(frame);
            fielder.UpdateLOD();
            planted = toe.Position.Y < 0.034f && time > firstStep ? planted ?? toe.Position : null;
            worst = MathF.Max(worst, Vector3.Distance(planted ?? toe.Position, toe.Position));
        }

        Assert.InRange(worst, 0, 0.12f);
    }
}
