namespace Longball.Game.Tests;

/// <summary>Motions on the rig: contact, release, fades and gaze.</summary>
public sealed class MotionTests : FigureTest
{
    private const string Stand =
        "Stand | 0 96 0 | 0 0 0 | 0 0 0 | 0 0 0 | 0 0 0 0 0 0 0 0 | 0 0 0 0 0 0 0 0 | 0 0 0 0 0 0 0 | 0 0 0 0 0 0 0";

    [Fact]
    public void TheBatMeetsTheAimedPointInEveryBattingForm()
    {
        Vector2[] aims =
        [
            new(0, 0.75f), new(0, 1.05f), new(0, 0.45f), new(-0.24f, 0.75f), new(0.24f, 0.75f), new(0.18f, 0.53f),
            new(-0.18f, 0.97f),
        ];
        foreach (byte form in KOV.TBL.Get<SI2MotionPriceTBL>().Rows.Select(row => row.btMotionID))
        {
            foreach (bool left in (bool[])[false, true])
            {
                PlayerCard card = Ace(left ? PLAYER_HAND.ePH_LTLH : PLAYER_HAND.ePH_RTRH);
                card.m_CostumeInfo.m_FormType = form;
                TBAEUIPlayer batter = Show(card);
                batter.SetPosition(new Vector3(left ? 0.85f : -0.85f, 0, 0));
                Assert.All(aims, aim => MeetsTheBall(batter, left, aim));
            }
        }
    }

    private static void MeetsTheBall(TBAEUIPlayer batter, bool left, Vector2 ball)
    {
        Animator animator = batter.OBJECT!.Get<Animator>()!;
        Vector2 aim = BBMath.CalcSZoneRate(ball);
        animator.SetFloat("BLR", aim.X);
        animator.SetFloat("BLH", aim.Y);
        SIAnimationNameData swing =
            MOTION_CONVERT.FindClip(left ? PLAYER_MOTION.B_L_Practiceswing_01 : PLAYER_MOTION.B_R_Practiceswing_01)!;
        animator.Play(swing.NameID, swing.StartRate);
        animator.Evaluate(0);

        // The barrel is the last 30 cm of the bat.
        SkinnedMeshRenderer bat = batter.Outfit[ATTACH_EQUIP.eAE_BAT]!.Get<SkinnedMeshRenderer>()!;
        Vector3[] barrel =
            [.. bat.Pose()!.Vertices.Where(v => v.Extra.Y > 560).Select(v => bat.Transform.TransformPoint(v.Position))];
        Vector3 nearest = barrel.MinBy(point => Vector2.Distance(point.AsVector2(), ball));
        Assert.True(
            Vector2.Distance(nearest.AsVector2(), ball) < 0.06f && nearest.Z is > -0.2f and < 0.8f,
            $"form {batter.GetPlayerCard().m_CostumeInfo.m_FormType}: {nearest} {barrel[^1]}");
    }

    [Fact]
    public void AStandingFigureKeepsAtLeastOneFootOnTheGround()
    {
        TBAEUIPlayer figure = Show(Ace());
        Animator animator = figure.OBJECT!.Get<Animator>()!;
        Transform hips = figure.FindBoneObject("Bip001 Pelvis")!.Transform;
        SkinnedMeshRenderer shoes = figure.Outfit[ATTACH_EQUIP.eAE_SHOSE]!.Get<SkinnedMeshRenderer>()!;
        Assert.All(animator.Set.All, motion =>
        {
            bool leavesIt = motion is { Loops: true, Length: < 1 } || motion.Name.Contains("Jump")
                || motion.Name.Contains("lowball")
                || Vector3.Distance(HipsAt(motion, 0), HipsAt(motion, 1)) > 0.9f;
            for (float share = 0; share <= 1; share += 0.04f)
            {
                HipsAt(motion, share);
                float lowest = shoes.Pose()!.Bounds.Min.Y;
                Assert.True(
                    lowest > -0.035f && (leavesIt || lowest < 0.07f),
                    $"{motion.Name} at {share:0.00}: the lower sole is at {lowest:0.000}");
            }
        });

        Vector3 HipsAt(Motion motion, float share)
        {
            animator.Play(motion.Name, share);
            animator.Evaluate(0);
            return hips.Position;
        }
    }

    /// <summary>The limit allows a pitcher to drag his toe. Looping motions and one slide are not checked.</summary>
    [Fact]
    public void FeetOnTheGroundDoNotSlip()
    {
        TBAEUIPlayer figure = Show(Ace());
        Animator animator = figure.OBJECT!.Get<Animator>()!;
        Transform[] toes = [.. "RL".Select(side => figure.FindBoneObject($"Bip001 {side} Toe0")!.Transform)];
        Assert.All(animator.Set.All.Where(motion => !motion.Loops && motion.Name != "R_sliding_1"), motion =>
        {
            var planted = new Vector3?[toes.Length];
            for (float time = 0; time <= motion.Length; time += 1 / 60f)
            {
                animator.Play(motion.Name, time / motion.Length);
                animator.Evaluate(0);
                for (int foot = 0; foot < toes.Length; foot++)
                {
                    Vector3 toe = toes[foot].Position;
                    planted[foot] = toe.Y < 0.04f ? planted[foot] ?? toe : null;
                    float slip = Vector3.Distance(planted[foot] ?? toe, toe);
                    Assert.True(slip < 0.31f, $"{motion.Name} at {time:0.00} s: a foot has slipped {slip:0.00} m");
                }
            }
        });
    }

    [Theory]
    [InlineData(PITCHER_HAND.ePH_RP_OVER, PLAYER_MOTION.P_RO_throw_1)]
    [InlineData(PITCHER_HAND.ePH_LP_SIDE, PLAYER_MOTION.P_RS_throw_1)]
    [InlineData(PITCHER_HAND.ePH_RP_UNDER, PLAYER_MOTION.P_RU_throw_1)]
    public void TheReleasePointMatchesTheHandAtTheEndOfTheWindUp(PITCHER_HAND hand, PLAYER_MOTION clip)
    {
        bool left = hand >= PITCHER_HAND.ePH_LP_OVER;
        SceneObject rig = KOV.CACHE_MANAGER.PopObject(left ? PLDATA_TYPE.ePLT_DEFENDER_L : PLDATA_TYPE.ePLT_DEFENDER_R)!;
        Animator animator = rig.Get<Animator>()!;
        PITCHER_OVERIDE_MOTION own = CustUtil.ReplaceAnimController(animator, hand, 0) ?? default;
        Assert.Equal(clip, own.Apply(PLAYER_MOTION.P_RO_throw_1));

        animator.Play("P_RO_throw_1");
        animator.Evaluate(MOTION_CONVERT.FindClip(clip)!.Length);
        Assert.True(KOV.TBL.Get<SI2ThrowCatchTBL>().FindFromTBL(clip, out SIThrowCatchData? release));
        Assert.InRange(
            Vector3.Distance(
                rig.FindDeep(left ? "LThrow" : "RThrow")!.Transform.Position, left ? release.v3LPos : release.v3RPos),
            0,
            0.03f);
    }

    [Fact]
    public void ACrossFadeStartsAtTheShownPose()
    {
        TBAEUIPlayer figure = Show(Ace());
        Animator animator = figure.OBJECT!.Get<Animator>()!;
        Transform hips = figure.FindBoneObject("Bip001 Pelvis")!.Transform;
        List<string> told = [];
        animator.StateLeft += told.Add;
        animator.MarkPassed += told.Add;

        animator.CrossFade("Gesture_SeatIdle", 0.2f);
        float[] heights = [.. ((float[])[0, 0.1f, 0.1f]).Select(delta => { animator.Evaluate(delta); return hips.Position.Y; })];
        Assert.Equal([0.92f, 0.73f, 0.55f], heights, (a, b) => MathF.Abs(a - b) < 0.02f);

        animator.Play("B_R_hit");
        animator.Speed = 2;
        Step(1.1f);
        Assert.Equal(2, animator.NormalizedTime, 0.01f);
        Assert.Equal(["Gesture_StandIdle_1", "Gesture_SeatIdle", "contact"], told);
    }

    [Fact]
    public void AnAnimatorIgnoresAnUnknownState()
    {
        Animator animator = Show(Ace()).OBJECT!.Get<Animator>()!;
        int shown = animator.StateHash;
        animator.Play("NoSuchState");
        Assert.Equal(shown, animator.StateHash);
    }

    [Fact]
    public void HeadAndHandCanFollowTheirTargetsForALimitedTime()
    {
        TBAEUIPlayer figure = Show(Ace());
        PlayerIK ik = figure.OBJECT!.Get<PlayerIK>()!;
        Transform head = figure.FindBoneObject("Bip001 Head")!.Transform;
        Transform hand = figure.FindBoneObject("Bip001 L Hand")!.Transform;
        Vector3 sight = new(3, 2, 4);
        Vector3 reach = new(-0.3f, 1.4f, 0.35f);
        ik.m_fHandPositionWeight = 1;
        ik.SetPlayerLookIK(sight);
        ik.SetPlayerHandIK(reach, bLeft: true);
        ik.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_ENABLE_DISABLE, 0.2f, 0.5f);

        figure.UpdateAnimation(0.1f);
        Assert.Equal(0.5f, ik.Strength, 0.01f);
        figure.UpdateAnimation(0.11f);
        Assert.InRange(Maths.Angle(head.Forward, sight - head.Position), 0, 3);
        Assert.InRange(Vector3.Distance(hand.Position, reach), 0, 0.01f);

        // Where the head does not turn, the eyes do.
        ik.m_fLAtHeadWeight = 0;
        figure.UpdateAnimation(0);
        Vector2 gaze = figure.OBJECT.Get<Animator>()!.Gaze;
        Near.Equal(head.InverseTransformPoint(sight).Normalized() with { Z = 0 }, new(gaze, 0));
        Assert.InRange(gaze.X, 0.3f, 0.7f);
        Step(0.55f);
        Assert.False(ik.IsOn);

        ik.SetPlayerLookIK(sight);
        ik.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_ENABLE, 0);
        figure.UpdateAnimation(0);
        Assert.True(float.IsFinite(head.Forward.X));
    }

    /// <summary>The ball is at the given height above the fielder's position.</summary>
    [Theory]
    [InlineData(PLAYER_MOTION.DI_Catch_normal_ready, 0.3f)]
    [InlineData(PLAYER_MOTION.DI_Runcatch1L_ready, 0.4f)]
    [InlineData(PLAYER_MOTION.DI_Runcatch1R_ready, 0.1f)]
    [InlineData(PLAYER_MOTION.DO_Runcatch2_ready, 0.8f)]
    [InlineData(PLAYER_MOTION.DO_Runcatch3_ready, 1.5f)]
    [InlineData(PLAYER_MOTION.DC_Flyballcatch_ready, 2)]
    [InlineData(PLAYER_MOTION.DC_Jumpcatch_ready, 2.6f)]
    [InlineData(PLAYER_MOTION.DC_Slidingcatch_ready, 0.3f)]
    public void TheGloveMeetsTheBall(PLAYER_MOTION motion, float height)
    {
        TBAEUIPlayer figure = Show(Ace());
        PlayerIK ik = figure.OBJECT!.Get<PlayerIK>()!;
        SIAnimationNameData clip = MOTION_CONVERT.FindClip(motion)!;
        Assert.True(KOV.TBL.Get<SI2MotionIKTBL>().FindData(motion, out SIMotionIKData? row));
        figure.OBJECT.Get<Animator>()!.Play(clip.NameID);
        ik.m_fHandPositionWeight = row.HandPositionWeight;
        ik.m_fHandRotationWeight = row.HandRotationWeight;
        ik.SetIKCatchPos(new Vector2(0, height));
        ik.ActiveIKCatchPos(row.v3StartDelta, row.v3EndDelta, row.IKCATCHRateTime1, row.IKCATCHRateTime2, bLeft: true);
        ik.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_ENABLE_DISABLE, row.PlayMotionApplyTime, row.StopMotionApplyTime);
        Step(clip.Length - 0.02f);
        Assert.InRange(
            Vector3.Distance(figure.OBJECT.FindDeep("LCatch")!.Transform.Position, new Vector3(0, height, 0)), 0, 0.2f);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, -1)]
    public void TheCallerDecidesWhichWayAHalfTurnGoes(bool bLeft, float sideHalfWay)
    {
        SmoothRotator rotator = new SceneObject("Figure").Add<SmoothRotator>();
        Step(1);
        rotator.LookAt(-Vector3.UnitZ, bLeft);
        Step(0.1f);
        Assert.Equal(sideHalfWay, rotator.Transform.Forward.X, 0.05f);
        Step(0.15f);
        Assert.Equal((-1, false), (MathF.Round(rotator.Transform.Forward.Z, 3), rotator.GetActive()));

        // This rotation type turns to the side that the caller chose, although the other way is shorter.
        rotator.Transform.Rotation = Quaternion.Identity;
        rotator.LookAt(Vector3.UnitX, bLeft: false);
        rotator.SetRotType(ROT_TYPE.eRT_KEY);
        Step(0.1f);
        Assert.True(rotator.Transform.Forward.X < 0);
    }

    [Fact]
    public void AMenuFiguresPickOffTimeLeavesOutTheEndOfItsClip()
    {
        TBAEUIPlayer figure = Show(Ace());
        figure.BuildMotionList(E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);
        float toThird = MOTION_CONVERT.GetMotionTime(figure, PLAYER_MOTION_TYPE.ePMT_P_PICKOFF3B);
        Assert.Equal(0.98f * MOTION_CONVERT.FindClip(PLAYER_MOTION.P_pickoff3B)!.Length, toThird);
    }

    [Fact]
    public void AMenuFigureCanHaveItsOwnStanceAndDelivery()
    {
        TBAEUIPlayer figure = Show(Ace());
        figure.SetBatterOverride(new() { B_Ready = PLAYER_MOTION.B_R_swing, B_Wait = PLAYER_MOTION.B_L_wait });
        figure.SetPitcherOverride(new() { P_throw_1 = PLAYER_MOTION.P_RS_throw_1 });
        Assert.Equal(
            [PLAYER_MOTION.B_L_wait, PLAYER_MOTION.ePM_NONE],
            ((PLAYER_MOTION[])[PLAYER_MOTION.B_R_wait, PLAYER_MOTION.B_R_ready]).Select(figure.GetBatterOverrideMotion));
        Assert.Equal(
            [PLAYER_MOTION.P_RS_throw_1, PLAYER_MOTION.P_RO_wait_1, PLAYER_MOTION.ePM_NONE],
            ((PLAYER_MOTION[])[PLAYER_MOTION.P_RO_throw_1, PLAYER_MOTION.P_RO_wait_1, PLAYER_MOTION.C_wait])
                .Select(figure.GetPitcherOverrideMotion));

        foreach (PLAYER_MOTION_TYPE motion in (PLAYER_MOTION_TYPE[])
            [PLAYER_MOTION_TYPE.ePMT_B_WAIT, PLAYER_MOTION_TYPE.ePMT_B_HIT_BLEND, PLAYER_MOTION_TYPE.ePMT_NONE])
        {
            figure.PlayAnimation(motion);
        }

        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_HIT_BLEND, figure.LAST_MOTION);
        figure.SaveAnimation(out int state, out _);
        Assert.Equal(Animator.Hash(nameof(PLAYER_MOTION.B_R_hit_Blend)), state);

        figure.PlayAnimationAll(PLAYER_MOTION_TYPE.ePMT_B_WAIT, 2, bFroce: true, bRandPos: true);
        figure.SaveAnimation(out _, out float time);
        Assert.Equal((2, true), (figure.OBJECT!.Get<Animator>()!.Speed, time is > 0 and < 1));
    }

    [Fact]
    public void ThirteenPitchingMotionsHaveADerbyVersion()
    {
        PLAYER_MOTION[] replaced = [.. Enum.GetValues<PLAYER_MOTION>().Where(MOTION_CONVERT.CheckPitcherOverrideMotion)];
        Assert.Equal(13, replaced.Length);
        Assert.All(replaced, id => Assert.StartsWith("P_Derby", MOTION_CONVERT.GetPitcherOverrideDerbyMotion(id).ToString()));
    }

    [Fact]
    public void TheRightHandReachesForItsTargetObject()
    {
        TBAEUIPlayer figure = Show(Ace());
        Transform hand = figure.FindBoneObject("Bip001 R Hand")!.Transform;
        Transform thing = new SceneObject("Thing").Transform;
        thing.Position = figure.OBJECT!.Transform.Position + new Vector3(-0.3f, 1.2f, 0.4f);
        figure.OBJECT.Add(new IKControl { ikActive = true, rightHandObj = thing, lookObj = thing });
        figure.UpdateAnimation(0.1f);
        Assert.InRange(Vector3.Distance(hand.Position, thing.Position), 0, 0.15f);
    }

    [Fact]
    public void MenuBattersSwingTwiceAndMenuPitchersThrowOnce()
    {
        TBAEUIPlayer figure = Show(Ace());
        figure.PitcherMotionAI();
        Assert.Equal("B_WAIT B_READY B_HIT B_PRACTICESWING_01 B_WAIT", Watch(figure.BatterMotionAI));

        // A pitcher steps forward in his delivery, and is moved to the origin at the end.
        figure.BuildMotionList(E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);
        figure.SetPosition(Vector3.UnitX);
        Assert.Equal("P_WAIT_1 P_THROW_1 P_THROW_END1 P_WAIT_1", Watch(figure.PitcherMotionAI));
        Assert.Equal(Vector3.Zero, figure.GetPosition());

        string Watch(Action show)
        {
            show();
            List<PLAYER_MOTION_TYPE> seen = [];
            for (int frame = 0; frame < 500; frame++)
            {
                Step(1 / 60f);
                KOV.FixedUpdate();
                figure.FixedUpdate();
                seen.AddRange(seen.Count > 0 && seen[^1] == figure.LAST_MOTION ? [] : [figure.LAST_MOTION]);
            }

            return string.Join(' ', seen).Replace("ePMT_", "");
        }
    }

    [Theory]
    [InlineData("Wave 1: 0 Stand, 1 Sit", "there is no pose Sit")]
    [InlineData("Wave 1: .5 Stand, .2 Stand", "rising times")]
    [InlineData("Wave = Bow", "there is no motion Bow")]
    [InlineData("Wave 1: 0 Stand, .5 Stand !relaese, 1 Stand", "!relaese")]
    [InlineData("Wave 1 lop: 0 Stand, 1 Stand", "lop")]
    [InlineData("Wave 11: 0 Stand, 1.1 Stand", "its length, 11")]
    [InlineData("Wave 1: 0 Stand@5,3, 1 Stand", "3 numbers")]
    public void AFaultyMotionIsReportedWithItsLine(string line, string reason)
    {
        string message = Assert.Throws<FormatException>(() => new MotionSet(Stand, $"# clips\n{line}")).Message;
        Assert.StartsWith("clips.txt:2:", message);
        Assert.Contains(reason, message);
    }

    [Fact]
    public void APoseInAMotionCanHaveTwoMarkers()
    {
        Motion wave = new MotionSet(Stand, "Wave 1: 0 Stand, .5 Stand !catch !release, 1 Stand").Find("Wave")!;
        Assert.Equal((0.5f, 0.5f), (wave.TimeOf("catch"), wave.TimeOf("release")));
    }
}
