namespace Longball.Game.Scene;

/// <summary>Zooms until a person who stands at the target fills a given share of the picture's height.</summary>
public sealed class CameraFov : Component
{
    private const float PersonHeight = 1.8f;
    private const int WidestLens = 179;

    public SceneObject? m_Target;

    /// <summary>The share of the picture's height that a person at the target fills when the zoom ends.</summary>
    public float m_fTargetRate;

    /// <summary>Field of view at the start, in degrees.</summary>
    public float m_fStartFOV;

    /// <summary>Seconds that the zoom takes.</summary>
    public float m_fFOVAnimDur;

    private CustomTimer m_Timer;
    private float m_fTargetFov;

    private Camera Camera => Owner.Get<Camera>()!;

    public void Initialize()
    {
        m_fTargetFov = CalcTargetFov(m_fTargetRate);
        Camera.FieldOfView = m_fStartFOV;
        m_Timer.ACTIVE = true;
    }

    /// <summary>Stops the zoom where it is.</summary>
    public void Clear() => m_Timer.ACTIVE = false;

    /// <summary>How much of the picture's height a person at the target fills now.</summary>
    public float CalcRate()
    {
        if (m_Target.Alive() is not { } target)
        {
            return 0;
        }

        Vector3 feet = target.Transform.Position with { Y = 0 };
        Vector3 way = Camera.WorldToScreen(feet with { Y = PersonHeight }) - Camera.WorldToScreen(feet);
        return way.Length() / Camera.PictureSize.Y;
    }

    /// <summary>Smallest field of view, in whole degrees, at which the person fills at most this share of the height.</summary>
    public float CalcTargetFov(float fRate)
    {
        float before = Camera.FieldOfView;
        int lens = 1;
        for (; lens < WidestLens; lens++)
        {
            Camera.FieldOfView = lens;
            if (CalcRate() <= fRate)
            {
                break;
            }
        }

        Camera.FieldOfView = before;
        return lens;
    }

    protected override void Update()
    {
        if (!m_Timer.ACTIVE)
        {
            return;
        }

        m_Timer.TIME += KOV.UPDATE_TIME;
        float rate = m_Timer.TIME < m_fFOVAnimDur ? m_Timer.TIME / m_fFOVAnimDur : 1;
        Camera.FieldOfView = float.Lerp(m_fStartFOV, m_fTargetFov, rate);
        if (rate == 1)
        {
            Clear();
        }
    }
}
