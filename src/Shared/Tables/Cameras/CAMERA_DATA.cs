namespace Longball.Game.Tables;

/// <summary>How a camera behaves. Which fields count depends on <see cref="m_eParam"/>.</summary>
public struct CAMERA_DATA
{
    public eCAMERA_PARAM m_eParam;
    public SIPLAYER_ROLE eLookPlayer;
    public string? targetName;
    public string? clipName;
    public Vector3 v3DeltaPos1;
    public Vector3 v3DeltaPos2;
    public float fTargetRate;
    public float fStartFOV;
    public float fFOVAnimDur;
    public float fFOVStart;
    public float fFOVEnd;
    public float fFOVDist;
    public int iValue1;
    public int iValue2;
    public float fValue1;
    public float fValue2;
    public float fValue3;
    public float fValue4;

    /// <summary>Resets all fields but the last four, which nothing uses.</summary>
    public void Initialize() => this = new CAMERA_DATA
    {
        eLookPlayer = (SIPLAYER_ROLE)(-1),
        fValue1 = fValue1,
        fValue2 = fValue2,
        fValue3 = fValue3,
        fValue4 = fValue4,
    };

    public readonly int GetDerbySplineIndex() => (int)fTargetRate;

    public void Define(Columns c)
    {
        c.IntEnum("mode", ref m_eParam);
        switch (m_eParam)
        {
            case eCAMERA_PARAM.eCP_LOOKAT or eCAMERA_PARAM.eCP_PLAYER_DIST_CAMERA:
                DefineLook(c);
                break;
            case eCAMERA_PARAM.eCP_LOOKAT_DELTA:
                DefineLook(c);
                c.Add("delta1", ref v3DeltaPos1);
                break;
            case eCAMERA_PARAM.eCP_ANIMATION:
                DefineName(c, "clip", ref clipName);
                break;
            case eCAMERA_PARAM.eCP_LOOK_ANIMATION:
                DefineLook(c);
                DefineName(c, "clip", ref clipName);
                break;
            case eCAMERA_PARAM.eCP_LAST_PLAYER:
                DefineLook(c);
                c.Add("delta1", ref v3DeltaPos1);
                c.Add("target_rate", ref fTargetRate);
                c.Add("start_fov", ref fStartFOV);
                c.Add("fov_seconds", ref fFOVAnimDur);
                break;
            case eCAMERA_PARAM.eCP_VIEW or eCAMERA_PARAM.eCP_VIEW_CAMERA_DIST:
                DefineView(c);
                break;
            case eCAMERA_PARAM.eCP_VIEW_ANIMATION:
                DefineView(c);
                DefineName(c, "clip", ref clipName);
                break;
            case eCAMERA_PARAM.eCP_LOOK_BALL_ZOOM:
                c.Add("fov_start", ref fFOVStart);
                c.Add("fov_end", ref fFOVEnd);
                c.Add("target_rate", ref fTargetRate);
                c.Add("delta1", ref v3DeltaPos1);
                c.Add("delta2", ref v3DeltaPos2);
                break;
            case eCAMERA_PARAM.eCP_DLOOK_PLAYER:
                DefineName(c, "target", ref targetName);
                break;
            case eCAMERA_PARAM.eCP_TIMER_CAMERA or eCAMERA_PARAM.eCT_HDERBY_SPLINE:
                c.Add("target_rate", ref fTargetRate);
                break;
            case eCAMERA_PARAM.eCT_HDERBY_FOV:
                c.Add("fov_end", ref fFOVEnd);
                break;
            case eCAMERA_PARAM.eCT_HDERBY_CHILD:
                c.Add("delta1", ref v3DeltaPos1);
                c.Add("delta2_x", ref v3DeltaPos2.X);
                break;
            case eCAMERA_PARAM.eCP_LOOKAT_OBJECT:
                c.Add("value1", ref iValue1);
                c.Add("value2", ref iValue2);
                c.Add("delta1", ref v3DeltaPos1);
                break;
        }
    }

    private static void DefineName(Columns c, string column, ref string? name)
    {
        name ??= "";
        c.Add(column, ref name);
    }

    private void DefineLook(Columns c)
    {
        c.IntEnum("look_player", ref eLookPlayer);
        DefineName(c, "target", ref targetName);
    }

    private void DefineView(Columns c)
    {
        c.Add("fov_start", ref fFOVStart);
        c.Add("fov_end", ref fFOVEnd);
        c.Add("fov_distance", ref fFOVDist);
        c.Add("start_fov", ref fStartFOV);
    }
}
