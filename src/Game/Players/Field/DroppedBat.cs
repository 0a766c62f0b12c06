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

    /// <summary>One for either hand; they are used again and again.</summary>
    private static readonly Dictionary<Mesh, DroppedBat> s_bats = [];

    private SkinnedMeshRenderer m_Model = null!;
    private Vector3 m_Middle;
    private Vector3 m_Along;
    private Vector3 m_Drift;
    private Quaternion m_Held;
    private Quaternion m_Level;
    private float m_fFallTime;
    private float m_fTime;
    private float m_fSpeed;
    private float m_fSpin;
    private float m_fTurned;

    /// <summary>Leaves a copy of the bat where it is held.</summary>
    public static void Drop(SkinnedMeshRenderer held)
    {
        ClearAway();
        DroppedBat bat = CopyOf(held);
        bat.m_Model.SharedMaterials = held.SharedMaterials;
        bat.Owner.Layer = held.Owner.Layer;
        bat.Owner.SetActive(true);
        bat.Fall(held.Bones[held.Mesh!.Weights[0].Bone0]!);
    }

    public static void ClearAway()
    {
        foreach (DroppedBat bat in s_bats.Values)
        {
            bat.Owner.Alive()?.SetActive(false);
        }
    }

    /// <summary>Makes the copy, or finds the one made for an earlier batter.</summary>
    public static DroppedBat CopyOf(SkinnedMeshRenderer held)
    {
        if (!s_bats.TryGetValue(held.Mesh!, out DroppedBat? bat) || bat.Owner.IsDestroyed)
        {
            s_bats[held.Mesh!] = bat = new SceneObject("Bat").Add<DroppedBat>();
            bat.Copy(held);
            bat.Owner.SetActive(false);
        }

        return bat;
    }

    protected override void GameStep()
    {
        float step = KOV.UPDATE_TIME;
        m_fTime += step;
        m_fSpeed -= Gravity * step;
        Vector3 place = Transform.Position + (step * (m_Drift + (m_fSpeed * Vector3.UnitY)));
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

    /// <summary>Its object lies in the middle of the bat, and turns like the hand that held it.</summary>
    private void Copy(SkinnedMeshRenderer held)
    {
        Mesh mesh = held.Mesh!;
        Matrix4x4 toHand = mesh.BindPoses[mesh.Weights[0].Bone0];
        Vector3[] points = Array.ConvertAll(mesh.Vertices, vertex => Vector3.Transform(vertex.Position, toHand));
        m_Middle = points.Aggregate(static (a, b) => a + b) / points.Length;
        m_Along = points.MaxBy(point => Vector3.DistanceSquared(point, m_Middle)) - m_Middle;
        Transform grip = new SceneObject("Grip", Owner).Transform;
        grip.LocalPosition = -m_Middle;
        m_Model = new SceneObject("Model", Owner).Add(new SkinnedMeshRenderer
        {
            Batch = Owner.Add<SkinBatch>(),
            Mesh = mesh,
            ReadDetail = held.ReadDetail,
            Bones = Array.ConvertAll(held.Bones, _ => grip),
        });
    }

    private void Fall(Transform hand)
    {
        Vector3 along = Vector3.TransformNormal(m_Along, hand.LocalToWorld);
        Vector3 level = BBMath.Flat(along).Normalized();
        Transform.LocalScale = new Vector3(along.Length() / m_Along.Length());
        Transform.Position = hand.TransformPoint(m_Middle);
        Transform.Rotation = m_Held = hand.Rotation;
        m_Level = Maths.FromTo(along, level) * m_Held;
        m_Drift = level * Drift;
        m_fFallTime = MathF.Sqrt(2 * MathF.Max(Transform.Position.Y, Thickness) / Gravity);
        (m_fTime, m_fSpeed, m_fSpin, m_fTurned) = (0, 0, Spin, 0);
    }
}
