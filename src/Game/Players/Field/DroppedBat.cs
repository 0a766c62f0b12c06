namespace Longball.Game.Players;

/// <summary>A bat that a batter has let go as he runs: it falls, comes to rest, and lies until somebody bats again.</summary>
public sealed class DroppedBat : GameStepComponent
{
    private const float Gravity = 9.8f;
    private const float Thickness = 0.035f;
    private const float Bounce = 0.3f;

    // Metres and radians a second, and how fast the ground brakes them.
    private const float Drift = 0.9f;
    private const float Spin = 2.6f;
    private const float Friction = 5;

    private static SceneObject? s_lying;

    private Vector3 m_Drift;
    private Quaternion m_Held;
    private Quaternion m_Level;
    private float m_fFallTime;
    private float m_fTime;
    private float m_fSpeed;
    private float m_fSpin = Spin;
    private float m_fTurned;

    /// <summary>Leaves a copy of the bat where it is held.</summary>
    public static void Drop(SkinnedMeshRenderer held)
    {
        ClearAway();
        Transform hand = held.Bones[held.Mesh!.Weights[0].Bone0]!;
        Vector3[] points = Array.ConvertAll(
            held.Pose(MeshDetail.Rough)!.Vertices, vertex => held.Transform.TransformPoint(vertex.Position));
        Vector3 middle = points.Aggregate((a, b) => a + b) / points.Length;
        Vector3 along = points.MaxBy(point => Vector3.DistanceSquared(point, middle)) - middle;

        s_lying = new SceneObject("Bat") { Layer = held.Owner.Layer };
        s_lying.Transform.Position = middle;
        s_lying.Transform.LocalScale = new Vector3(Vector3.TransformNormal(Vector3.UnitX, hand.LocalToWorld).Length());
        Transform grip = new SceneObject("Grip", s_lying).Transform;
        grip.Position = hand.Position;
        grip.Rotation = hand.Rotation;
        new SceneObject("Model", s_lying).Add(new SkinnedMeshRenderer
        {
            Batch = s_lying.Add<SkinBatch>(),
            Mesh = held.Mesh,
            ReadDetail = held.ReadDetail,
            Bones = Array.ConvertAll(held.Bones, _ => grip),
            SharedMaterials = held.SharedMaterials,
        });
        s_lying.Add<DroppedBat>().Fall(along);
    }

    public static void ClearAway() => s_lying.Alive()?.Destroy();

    protected override void GameStep()
    {
        float step = KOV.UPDATE_TIME;
        m_fTime += step;
        Vector3 place = Transform.Position + (m_Drift * step);
        m_fSpeed -= Gravity * step;
        place.Y += m_fSpeed * step;
        if (place.Y < Thickness)
        {
            place.Y = Thickness;
            m_fSpeed *= -Bounce;
            float kept = MathF.Max(0, 1 - (Friction * step));
            m_Drift *= kept;
            m_fSpin *= kept;
        }

        m_fTurned += m_fSpin * step;
        Transform.Position = place;
        Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, m_fTurned)
            * Quaternion.Slerp(m_Held, m_Level, Maths.Clamp01(m_fTime / m_fFallTime));
    }

    private void Fall(Vector3 along)
    {
        Vector3 level = BBMath.Flat(along).Normalized();
        m_Held = Transform.Rotation;
        m_Level = Maths.FromTo(along, level) * m_Held;
        m_Drift = level * Drift;
        m_fFallTime = MathF.Sqrt(2 * MathF.Max(Transform.Position.Y, Thickness) / Gravity);
    }
}
