namespace Longball.Game.Tests;

/// <summary>The strike zone, bat and ball marks over home plate.</summary>
public sealed class PlateTests : GameTest
{
    [Fact]
    public void TheAimRingClosesRepeatedlyUntilItsTimerStops()
    {
        AimController ring = Canvas.Create("Plate").Owner.Add<AimController>();
        void Run(float seconds)
        {
            for (float time = 0; time < seconds; time += Clock.Delta)
            {
                World.Step(1 / 64f);
                ring.UpdatebySelf();
            }
        }

        Run(0.5f);
        Assert.Equal(1, ring.SCALE_TIME);

        ring.SetActiveTimer(true);
        Run(0.75f);
        Assert.Equal(0.25f, ring.SCALE_TIME, 0.001f);
        Run(0.25f);
        Assert.Equal(0, ring.SCALE_TIME, 0.001f);
        Run(0.25f);
        Assert.Equal(0.75f, ring.SCALE_TIME, 0.001f);

        ring.SetActiveTimer(false);
        Run(0.5f);
        Assert.Equal(0.75f, ring.SCALE_TIME, 0.001f);
    }

    [Theory]
    [InlineData(-7, 0, 1)]
    [InlineData(22, 180, -1)]
    [InlineData(-7, 90, 0)]
    [InlineData(5, 180, 0)]
    public void ThePlateMarksAreShownOnlyFromBehindThePlateAndTheMound(float z, float turn, int side)
    {
        Camera eye = new SceneObject("Eye").Add<Camera>();
        KOV.GAME_CAMERA = new HGameCameraManager(eye);
        eye.Transform.Position = new Vector3(0, 1.5f, z);
        eye.Transform.EulerAngles = new Vector3(0, turn, 0);
        var plate = (RectTransform)new SceneObject("Plate", Canvas.Create("Ui").Owner, new RectTransform()).Transform;
        plate.Owner.Add<PlatePlane>();
        Step(0.1f);
        Assert.Equal(side, MathF.Sign(plate.LocalScale.X));
        Assert.Equal(MathF.Abs(plate.LocalScale.X), plate.LocalScale.Y);
    }

    [Fact]
    public void ATeamsLastTenPitchesAreMarkedInTheirOrder()
    {
        PitchTrack track = LoadTrack();
        for (int i = 0; i < 11; i++)
        {
            track.AddTrackData(TEAM_TYPE.eTM_HOME, PLAYER_PITCH.eP_PITCH4_CURVE, new Vector2(0, i / 10f));
        }

        track.AddTrackData(TEAM_TYPE.eTM_AWAY, PLAYER_PITCH.eP_PITCH1_4SEAM, Vector2.One);
        Assert.Equal(
            Enumerable.Range(1, 10).Select(i => i / 10f),
            track.GetTrackData(TEAM_TYPE.eTM_HOME).Select(pitch => pitch.v2TrackPos.Y));

        IEnumerable<SceneObject> Shown() =>
            Enumerable.Range(0, 10).Select(i => track.Root.Find($"Plate/TrackData{i}")!).Where(point => point.ActiveSelf);
        track.BuildTrackData(TEAM_TYPE.eTM_HOME);
        Assert.Equal(
            Enumerable.Range(1, 10).Select(i => $"{i}"), Shown().Select(point => point.Find("Number")!.Get<Text>()!.Value));
        track.BuildTrackData(TEAM_TYPE.eTM_AWAY);
        Assert.Equal(PlatePlane.ToUnits(Vector3.One), ((RectTransform)Assert.Single(Shown()).Transform).AnchoredPosition);

        track.AllClear();
        Assert.Empty(Shown());
        Assert.Empty(track.GetTrackData(TEAM_TYPE.eTM_HOME));
    }

    [Fact]
    public void ARingCanBeAnEllipseOrAnArc()
    {
        var builder = new MeshBuilder();
        Vector3[] Corners(AimEllipse3D ring)
        {
            builder.Clear();
            new SceneObject("Ring").Add(ring).AddTo(builder);
            return [.. builder.Vertices.ToArray().Select(corner => corner.Position)];
        }

        Vector3[] whole = Corners(new() { points = 101, innerRadius = 2, width = 1, fScaleTime = 0.5f });
        Assert.Equal(102, whole.Length);
        Assert.All(whole, (corner, i) => Assert.Equal(i % 2 == 0 ? 2 : 1, corner.Length(), 0.001f));

        Vector3[] grown = Corners(
            new() { m_eElliseType = AIM_ELLIPSE_TYPE.eAET_CHANGE_WIDTH, innerRadius = 2, width = 6, fScaleTime = 0.5f });
        Assert.All(grown, (corner, i) => Assert.Equal(i % 2 == 0 ? 3 : 2, corner.Length(), 0.001f));

        Vector3[] arc = Corners(new() { startDegree = 90, endDegree = 180, Major = 3, Minor = 2, iMajor = 2, xPosition = 10 });
        Assert.All(arc, corner => Assert.True(corner.X > 9.99f && corner.Y < 0.01f));
        Assert.Equal(10 + (1 * 3 * 2), arc[1].X, 0.001f);
        Assert.Equal(10 + (1.1f * 3), arc[2].X, 0.001f);
        Assert.Equal(-1.1f * 2, arc[^2].Y, 0.001f);
    }

    [Theory]
    [InlineData(BATTER_HIT_DEFINE.eBHD_NORMAL, false)]
    [InlineData(BATTER_HIT_DEFINE.eBHD_PRECISE, true)]
    public void TheBatIsShownOnlyIfTheUserAimsIt(BATTER_HIT_DEFINE hit, bool shown)
    {
        PitchTrack track = LoadTrack();
        SceneObject bat = track.Root.Find("Plate/BContact")!;
        track.ShowObject(hit);
        Assert.Equal(shown, bat.ActiveSelf);
        Assert.Equal(shown, bat.Find("Bat")!.ActiveSelf);
        Assert.Equal(shown, bat.Find("ControlPoint")!.ActiveSelf);

        Image frame = track.Root.Find("Plate/StrikeZone")!.Get<Image>()!;
        track.ChangeStrikeZoneColor(isAITurn: false, hit);
        Assert.Equal(shown, frame.Color != Color.White);
        track.ChangeStrikeZoneColor(isAITurn: true, hit);
        Assert.Equal(Color.White, frame.Color);

        Text words = track.Root.Find("DescGroup/HitRangeDesc/HitRangeNotice")!.Get<Text>()!;
        track.m_HitRangeNotice.ChangeLanguage(hit);
        Assert.Equal(shown ? "Drag to aim, let go to swing" : "Let go to swing", words.Value);
    }

    [Fact]
    public void TheBatReturnsToItsPositionAfterShowingHowItMoves()
    {
        PitchTrack track = LoadTrack();
        track.ShowObject(BATTER_HIT_DEFINE.eBHD_PRECISE);
        track.SetActive(E_SZONE_OBJECT.Bat_Right, true);
        var bat = (RectTransform)track.Root.Find("Plate/BContact/Bat/Right")!.Transform;
        Vector2 place = bat.AnchoredPosition;
        Step(0.5f);
        Assert.Equal(place, bat.AnchoredPosition);

        track.TweenPositionActive(true);
        Step(0.5f);
        Assert.NotEqual(place, bat.AnchoredPosition);

        track.TweenPositionActive(false);
        track.SetBatOriginPosition();
        Step(0.5f);
        Assert.Equal(place, bat.AnchoredPosition);

        track.SetObjectPosition(E_SZONE_OBJECT.BContact, Vector3.Zero);
        track.ApplyBatRotate_2(bLeft: true);
        Assert.Equal(20, track.Root.Find("Plate/BContact/Bat")!.Transform.LocalEulerAngles.Z, 0.01f);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, -1)]
    public void TheHandOfTheTutorialDoesNotCoverTheBatter(bool batsLeft, int side)
    {
        PitchTrack track = LoadTrack();
        track.PlayTutGuide(batsLeft);
        Step(1.5f);
        Assert.Equal(side, MathF.Sign(track.Root.Find("Plate/Guide/Hand")!.Transform.LocalPosition.X));
    }

    [Fact]
    public void ABatTargetOfTheTutorialFadesOutWithoutTheOthers()
    {
        PitchTrack track = LoadTrack();
        track.SetActiveMoePoint(true);
        track.SetActiveMovePointIndex(3, false);
        Step(0.1f);
        track.PlayHitZoneOffAnimation(1);
        Step(0.5f);
        SceneObject points = track.Root.Find("Plate/BatMovePoint")!;
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(i => points.Find($"Point{i}")!.ActiveSelf));
        Assert.Equal(
            [1, 0, 1], Enumerable.Range(0, 3).Select(i => points.Find($"Point{i}/circle")!.Get<CanvasGroup>()?.Alpha ?? 1));
        Assert.Equal(PlatePlane.ZoneCenter, track.GetBatMovePoint());
    }

    [Fact]
    public void TheBallsMarkMovesTowardsACornerOfTheStrikeZoneWhileTheAimRingCloses()
    {
        PitchTrack track = LoadTrack();
        track.SetActive(E_SZONE_OBJECT.PitcherBallPos, true);
        track.SetActive(E_SZONE_OBJECT.AimControl, true);
        track.SetAimSpeed(4);
        track.AddPosTweenComponent();
        Step(0.5f);
        Assert.Equal(PlatePlane.ZoneCenter, Mark());

        track.PlayTween();
        for (int frame = 0; frame < 120; frame++)
        {
            Step(1 / 60f);
            track.ForceUpdatePitcherAim();
        }

        Assert.Equal(0, Vector3.Distance(new Vector3(0.15f, 0.53f, 0), Mark()), 0.001f);
        Assert.Equal(0.5f, track.GetAimRate(), 0.01f);
        Assert.True(track.GetActiveTimerState());
        track.InitPitcherBallPosStartPos();
        Assert.Equal(PlatePlane.ZoneCenter, Mark());
        track.DeletePosTweenComponent();
        Assert.Equal(Vector3.Zero, track.GetTweenFromOrToValue(isFrom: false));

        Vector3 Mark() => track.GetObjectPosition(E_SZONE_OBJECT.PitcherBallPos);
    }

    [Fact]
    public void TheBallsMarkCanShowTheAimOrTheTypeOfTheNextPitch()
    {
        PitchTrack track = LoadTrack();
        Image mark = track.Root.Find("Plate/PitcherBallPos/Image")!.Get<Image>()!;
        track.UpdateAimImage(AIM_IMAGE.eAI_PITCHER);
        Sprite? aim = mark.Sprite;
        track.UpdatePictherAimImage(PLAYER_PITCH.eP_PITCH4_CURVE, bLeft: false);
        Sprite? curve = mark.Sprite;
        track.UpdatePictherAimImage(PLAYER_PITCH.eP_PITCH4_CURVE, bLeft: true);
        Assert.Equal(4, new[] { null, aim, curve, mark.Sprite }.Distinct().Count());
        track.UpdateAimImage(AIM_IMAGE.eAI_PITCHER);
        Assert.Equal(aim, mark.Sprite);

        track.SetObjectColor(E_SZONE_OBJECT.StrikeZone, Color.Yellow);
        Assert.Equal(Color.White, mark.Color);
        track.SetObjectColor(E_SZONE_OBJECT.PitcherBallPos, Color.Yellow);
        Assert.Equal(Color.Yellow, mark.Color);

        SceneObject badge = track.Root.Find("Plate/PitcherBallPos/BallType")!;
        track.PlayBallTypeAnimation(PITCHER_HAND.ePH_RP_OVER, PLAYER_PITCH.eP_PITCH4_CURVE);
        Assert.True(badge.ActiveSelf);
        track.DeActiveBallType();
        Assert.False(badge.ActiveSelf);
    }

    [Fact]
    public void TheAimRingOfTheTutorialClosesInTwoSeconds()
    {
        PitchTrack track = LoadTrack();
        track.SetActive(E_SZONE_OBJECT.PitcherBallPos, true);
        track.SetActive(E_SZONE_OBJECT.AimControl, true);
        track.AddPosTweenComponent();
        track.PlayTween();
        track.StopTween();
        for (int frame = 0; frame < 60; frame++)
        {
            Step(1 / 60f);
            track.ForceUpdateTutorialPitcherAim();
        }

        Assert.Equal(0.5f, track.GetAimRate(), 0.01f);
        Assert.Equal(PlatePlane.ZoneCenter, track.GetObjectPosition(E_SZONE_OBJECT.PitcherBallPos));
        track.ClearTutScaleAim();
        track.ForceUpdateTutorialPitcherAim();
        Assert.True(track.GetAimRate() > 0.98f);
    }

    private static PitchTrack LoadTrack()
    {
        HPlayManager.Boot();
        return PitchTrack.Load()!;
    }
}
