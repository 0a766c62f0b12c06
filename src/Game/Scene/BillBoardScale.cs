namespace Longball.Game.Scene;

/// <summary>A billboard that grows and rises with its distance, so that it can still be read from afar.</summary>
public sealed class BillBoardScale : BillBoard
{
    public const float UsualGrowth = 0.013f;

    private const float WidestNarrowLens = 50;
    private const float NarrowestLens = 5;
    private const float NeutralLens = 40;
    private const float LensShare = 0.0000035f;

    /// <summary>Scale at distance 0.</summary>
    [TemplateName("scale")]
    public float m_fDistance_XRatio = 0.002f;

    /// <summary>Added to the scale for every 100 metres of distance.</summary>
    [TemplateName("grows")]
    public float m_Growth = UsualGrowth;

    /// <summary>Metres by which the billboard is lowered at distance 0.</summary>
    [TemplateName("sinks")]
    public float m_fDistance_YRatio = 0.5f;

    /// <summary>Metres that the billboard rises for every 100 metres of distance.</summary>
    [TemplateName("rises")]
    public float m_Rise = 1;

    /// <summary>The scale at a distance, corrected slightly if a narrow field of view already magnifies the picture.</summary>
    public static float ScaleAt(float basic, float growth, float distance, float fieldOfView)
    {
        float scale = basic + distance * growth / 100;
        float less = fieldOfView is > NarrowestLens and < WidestNarrowLens ? (NeutralLens - fieldOfView) * LensShare : 0;
        return scale > less ? scale - less : scale;
    }

    protected override void Face(Camera camera, float distance)
    {
        float scale = ScaleAt(m_fDistance_XRatio, m_Growth, distance, camera.FieldOfView);
        Transform.LocalScale = new Vector3(scale, scale, Transform.LocalScale.Z);
        Transform.LocalPosition = Transform.LocalPosition with { Y = distance * m_Rise / 100 - m_fDistance_YRatio };
    }
}
