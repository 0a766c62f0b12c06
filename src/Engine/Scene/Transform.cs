namespace Longball.Engine;

/// <summary>
/// Position, rotation and scale of an object. The world matrix is computed when it is read, and kept until the object or a parent
/// changes. In the interface, the matrix is computed at every read.
/// </summary>
public class Transform
{
    private Vector3 _position;
    private Quaternion _rotation = Quaternion.Identity;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world;
    private bool _stale = true;

    public SceneObject Owner { get; internal set; } = null!;

    public Transform? Parent => Owner.Parent?.Transform;

    [TemplateName("position")]
    public virtual Vector3 LocalPosition
    {
        get => _position;
        set
        {
            _position = value;
            Invalidate();
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            _rotation = value;
            Invalidate();
        }
    }

    [TemplateName("scale")]
    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            _scale = value;
            Invalidate();
        }
    }

    [TemplateName("rotation")]
    public Vector3 LocalEulerAngles
    {
        get => _rotation.ToEuler();
        set => LocalRotation = Maths.Euler(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent?.InverseTransformPoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * _rotation : _rotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    public Vector3 EulerAngles
    {
        get => Rotation.ToEuler();
        set => Rotation = Maths.Euler(value);
    }

    /// <summary>The product of all scales up to the root; exact unless something below a stretched parent is rotated.</summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * _scale : _scale;

    public Vector3 Forward => Rotation.Rotate(Vector3.UnitZ);

    public Vector3 Right => Rotation.Rotate(Vector3.UnitX);

    public Vector3 Up => Rotation.Rotate(Vector3.UnitY);

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (_stale)
            {
                Matrix4x4 local = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_rotation);
                local.Translation = LocalPosition;
                _world = Parent is { } parent ? local * parent.LocalToWorld : local;
                _stale = !KeepsWorldMatrix || Parent is { _stale: true };
            }

            return ref _world;
        }
    }

    /// <summary>Whether the world matrix can be kept until <see cref="Invalidate"/> is called.</summary>
    protected virtual bool KeepsWorldMatrix => true;

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    /// <summary>Inverts one transform after another, not the whole matrix, so an axis with scale 0 affects only itself.</summary>
    public Vector3 InverseTransformPoint(Vector3 world)
    {
        Vector3 point = Quaternion.Inverse(_rotation).Rotate((Parent?.InverseTransformPoint(world) ?? world) - LocalPosition);
        return Divide(point, _scale);
    }

    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);

    /// <summary>Does nothing if the point is the transform's own position.</summary>
    public void LookAt(Vector3 point, Vector3 up)
    {
        Vector3 direction = (point - Position).Normalized();
        if (direction != Vector3.Zero)
        {
            Rotation = Maths.LookRotation(direction, up);
        }
    }

    public void ResetLocal()
    {
        LocalPosition = Vector3.Zero;
        LocalRotation = Quaternion.Identity;
        LocalScale = Vector3.One;
    }

    internal void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        LocalScale = Divide(scale, Parent?.WorldScale ?? Vector3.One);
    }

    /// <summary>
    /// Marks the world matrices of this branch as stale. Skips a transform that is stale already, as its children are stale too.
    /// </summary>
    protected internal void Invalidate()
    {
        if (_stale)
        {
            return;
        }

        _stale = true;
        for (int i = 0; i < Owner.ChildCount; i++)
        {
            Owner.GetChild(i).Transform.Invalidate();
        }
    }

    private static Vector3 Divide(Vector3 a, Vector3 by) =>
        new(by.X == 0 ? 0 : a.X / by.X, by.Y == 0 ? 0 : a.Y / by.Y, by.Z == 0 ? 0 : a.Z / by.Z);
}
