namespace Longball.Game.Ball;

/// <summary>
/// Updates the markers in each phase of a pitch: the parts of the pitch track, the point that the catcher's eyes and mitt follow,
/// and the landing mark of a batted ball. The objects belong to the scene, the manager to the registry.
/// </summary>
public sealed partial class GObjectManager
{
    private static readonly Vector3 s_zoneCenter = new(0, BBMath.ZoneCenterY, 0);

    private readonly SceneObject?[] m_ObjList = new SceneObject?[(int)GOB.eGOMax];

    private static PitchTrack Track => KOV.PITCH_TRACK!;

    private static TBParameter Pitch => KOV.TB_PARAM;

    public void Initilaize()
    {
        SceneObject group = World.Find("GObjGroup") ?? HDATA.IF.LoadObject("GObjGroup")
            ?? throw new FileNotFoundException("No GObjGroup.");
        for (GOB marker = 0; marker < GOB.eGOMax; marker++)
        {
            m_ObjList[(int)marker] = group.Find(marker.ToString());
        }

        SetActive(GOB.Mark, false);
    }

    public SceneObject? GetObject(GOB eGOB) => Find(eGOB, "GetObject");

    public void SetActive(GOB eGOB, bool bActive) => Find(eGOB, "SetActive")?.SetActive(bActive);

    public bool IsActiveSelf(GOB eGOB) => Find(eGOB, "IsActive") is { ActiveSelf: true };

    public Vector3 GetObjectPosition(GOB eGOB) => GetObject(eGOB)?.Transform.Position ?? Vector3.Zero;

    public void SetObjectPosition(GOB eGOB, Vector3 v3Pos) => GetObject(eGOB)?.Transform.Position = v3Pos;

    public void OnEnterTurnPrepare(TBAEPlayInfo TPLAY_INFO)
    {
        MovePicker(new Vector2(0, 0.7f));
        Track.SetActive(E_SZONE_OBJECT.StrikeZone, true);
        Track.SetActive(E_SZONE_OBJECT.PitcherBallPos, false);
        if (TPLAY_INFO.MY_TEAM.IS_ATTACK_TEAM)
        {
            TBAETeam team = TPLAY_INFO.ATTACK_TEAM;
            bool left = (team.CURR_DERBY_BATTER ?? team.CURR_BATTER) is { PLAYER_CARD.IS_LEFTHITTER: true };
            ShowContactArea(TPLAY_INFO);
            Track.SetActive(left ? E_SZONE_OBJECT.Bat_Left : E_SZONE_OBJECT.Bat_Right, true);
        }
        else
        {
            Track.ClearTrackDrawList();
            Show(false, E_SZONE_OBJECT.BContact, E_SZONE_OBJECT.Bat);
        }

        Track.SetObjectPosition(E_SZONE_OBJECT.PitcherBallPos, s_zoneCenter);
    }

    /// <summary>
    /// Sizes the bat's sweet spot for this batter and pitch if the user's team bats. <c>ReAlign</c> centres the bat, unless the
    /// batter guesses where the pitch will cross the plate.
    /// </summary>
    public void ApplyBattercontact(bool bMyTeamAttack, TBAEPlayer tBatter, BATTER_SWING_MODE eSwingMode, bool ReAlign)
    {
        if (ReAlign && eSwingMode != BATTER_SWING_MODE.eBST_PREDICT_SWING)
        {
            Track.SetObjectPosition(E_SZONE_OBJECT.BContact, s_zoneCenter);
        }

        if (bMyTeamAttack)
        {
            ShowBatterContactMid(
                tBatter, Pitch.CalcContactScaleByPitcherRelease(Pitch.PITCH_RELEASE) * CalcShownScale(eSwingMode));
        }
    }

    /// <summary>Sets the size at which a batter's sweet spot and the area of decent contact around it are drawn.</summary>
    public void ShowBatterContactMid(TBAEPlayer tBatter, float fModeScale)
    {
        ContactRings rings = tBatter.CalcContactRings(fModeScale, bApplayStrength: false);
        Track.SetObjectScale(E_SZONE_OBJECT.BContact_Mid_Size, 2 * rings.Mid);
        Track.SetObjectScale(E_SZONE_OBJECT.BContact_Ext, 2 * rings.Inner);
    }

    public void OnEnterThrow(TEAM_TYPE eDefenceTeam, PITCHER_HAND eHand)
    {
        Track.AddTrackData(eDefenceTeam, Pitch.BALL_TYPE, Pitch.FIN_POS.AsVector2());
        Track.SetActive(E_SZONE_OBJECT.PitcherBallPos, true);
        Track.PlayBallTypeAnimation(eHand, Pitch.BALL_TYPE);
        MarkCrossing();
        MovePicker(Pitch.FIN_POS.AsVector2());
    }

    public void OnUpdateThrow(BBPithcerThrowBall pThrowBall)
    {
        float shownBreak = Math.Clamp(Pitch.CalcPitchRateFromRelease(pThrowBall.GetPitchRate()), 0, 1);
        MovePicker(Vector2.Lerp(Pitch.PITCH_POS, Pitch.FIN_POS.AsVector2(), shownBreak));
    }

    public void OnEnterThrowEnd(bool bMyTeamAttack)
    {
        if (bMyTeamAttack)
        {
            Track.SetActive(E_SZONE_OBJECT.AimControl, false);
        }

        MarkCrossing();
    }

    public void ActivePlayObject(bool bActive)
    {
        Show(bActive, E_SZONE_OBJECT.StrikeZone, E_SZONE_OBJECT.PitcherBallPos, E_SZONE_OBJECT.BContact);
        SetActive(GOB.IKPicker, bActive);
    }

    public void ActiveBatterObject(bool bActive)
    {
        Show(bActive, E_SZONE_OBJECT.StrikeZone, E_SZONE_OBJECT.PitcherBallPos, E_SZONE_OBJECT.BContact, E_SZONE_OBJECT.Bat);
        Track.SetObjectPosition(E_SZONE_OBJECT.PitcherBallPos, s_zoneCenter);
    }

    /// <summary>The landing mark shrinks as the ball comes down.</summary>
    public float CalcMarkerSize(float fY) => BBMath.Lerp(
        PlayRules.Of(ADJUST_RULE.eAR_BALL_MARKER_MIN_HWIDTH),
        PlayRules.Of(ADJUST_RULE.eAR_BALL_MARKER_MAX_HWIDTH),
        MathF.Min(fY / PlayRules.Of(ADJUST_RULE.eAR_BALL_MARKER_CALCBOUND_MAX), 1));

    public void SetMarkerSize(float fSize) => GetObject(GOB.Mark)?.Get<AimEllipse3DController>()?.ForceUpdate(fSize);

    private static void Show(bool shown, params ReadOnlySpan<E_SZONE_OBJECT> parts)
    {
        foreach (var part in parts)
        {
            Track.SetActive(part, shown);
        }
    }

    private static void ShowContactArea(TBAEPlayInfo info)
    {
        if (info.BHIT_DEFINE > BATTER_HIT_DEFINE.eBHD_PRECISE)
        {
            info.BHIT_DEFINE = info.PREV_BHIT_DEFINE;
        }

        Track.ShowObject(info.BHIT_DEFINE);
    }

    // In two modes, the drawn bat has an additional size factor that the hit test does not use.
    private static float CalcShownScale(BATTER_SWING_MODE mode) => SwingRules.Loaded.ModeScale(mode) * mode switch
    {
        BATTER_SWING_MODE.eBST_PREDICT_SWING => PlayRules.Of(SI_RULE_DEFINE.eSRD_PREDICT_MODE_CONTACT_SCALE),
        BATTER_SWING_MODE.eBST_BUNT_SUDDEN_SWING => PlayRules.Of(SI_RULE_DEFINE.eSRD_BUNT_MODE_CONTACT_SCALE),
        _ => 1,
    };

    private static void MarkCrossing() => Track.SetObjectPosition(
        E_SZONE_OBJECT.PitcherBallPos, Pitch.FIN_POS with { Z = Track.GetObjectPosition(E_SZONE_OBJECT.PitcherBallPos).Z });

    private SceneObject? Find(GOB marker, string caller)
    {
        if (marker < GOB.eGOMax)
        {
            return m_ObjList[(int)marker];
        }

        Log.Error($"GObjectManager {caller}  {marker}");
        return null;
    }

    private void MovePicker(Vector2 point) => SetObjectPosition(GOB.IKPicker, new Vector3(point, BBMath.cfCatcherIKZ));
}
