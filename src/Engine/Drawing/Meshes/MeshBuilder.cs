using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>
/// Collects triangles for a mesh. New vertices get the current <see cref="Color"/> and <see cref="Extra"/>, unless they bring
/// their own. The winding order of a flat shape follows from the side that it faces. Clearing keeps the memory for reuse.
/// </summary>
public sealed partial class MeshBuilder
{
    /// <summary>The uv of a whole picture, for a quad whose corners run bottom left, bottom right, top right, top left.</summary>
    public static readonly Vector4 WholePicture = new(0, 1, 1, 0);

    private readonly List<Vertex> _vertices = [];
    private readonly List<int> _indices = [];

    public Color Color { get; set; } = Color.White;

    public Vector4 Extra { get; set; }

    /// <summary>All vertices added so far. They may be changed in place.</summary>
    public Span<Vertex> Vertices => CollectionsMarshal.AsSpan(_vertices);

    public int IndexCount => _indices.Count;

    /// <summary>Sets the values that the next vertices get.</summary>
    public MeshBuilder With(Color color, Vector4 extra = default)
    {
        Color = color;
        Extra = extra;
        return this;
    }

    public int Add(Vector3 position, Vector3 normal = default, Vector2 uv = default)
    {
        _vertices.Add(new Vertex(position, normal, uv, Color, Extra));
        return _vertices.Count - 1;
    }

    public void Join(int a, int b, int c)
    {
        _indices.Add(a);
        _indices.Add(b);
        _indices.Add(c);
    }

    public void Join(int a, int b, int c, int d)
    {
        Join(a, b, c);
        Join(a, c, d);
    }

    /// <summary>Adds a four-cornered shape; its corners keep their own colour.</summary>
    public void Join(ReadOnlySpan<Vertex> corners)
    {
        int first = _vertices.Count;
        _vertices.AddRange(corners);
        Join(first, first + 1, first + 2, first + 3);
    }

    /// <summary>A flat, convex shape whose front is on the side of <paramref name="facing"/>.</summary>
    /// <returns>Its vertices, which can be changed until more are added.</returns>
    public Span<Vertex> Polygon(Vector3 facing, params ReadOnlySpan<Vector3> corners)
    {
        Vector3 normal = Vector3.Zero;
        for (int i = 2; i < corners.Length; i++)
        {
            normal += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
        }

        bool reversed = Vector3.Dot(normal, facing) < 0;
        normal = normal == Vector3.Zero ? facing : Vector3.Normalize(reversed ? -normal : normal);
        int first = _vertices.Count;
        foreach (Vector3 corner in corners)
        {
            Add(corner, normal);
        }

        for (int i = first + 2; i < _vertices.Count; i++)
        {
            Join(first, reversed ? i : i - 1, reversed ? i - 1 : i);
        }

        return Vertices[first..];
    }

    /// <summary>
    /// A four-cornered <see cref="Polygon"/>; <paramref name="uv"/> holds u and v of corner a, then of corner c.
    /// </summary>
    public Span<Vertex> Quad(Vector3 facing, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector4? uv = null)
    {
        Vector4 area = uv ?? WholePicture;
        Span<Vertex> corners = Polygon(facing, a, b, c, d);
        corners[0].Uv = new Vector2(area.X, area.Y);
        corners[1].Uv = new Vector2(area.Z, area.Y);
        corners[2].Uv = new Vector2(area.Z, area.W);
        corners[3].Uv = new Vector2(area.X, area.W);
        return corners;
    }

    /// <summary>A rectangle. The vectors lead from its middle to its right and upper edges, as seen from the front.</summary>
    public Span<Vertex> Card(Vector3 center, Vector3 right, Vector3 up, Vector4? uv = null) =>
        Quad(Vector3.Cross(up, right), center - right - up, center + right - up, center + right + up, center - right + up, uv);

    public void Clear()
    {
        _vertices.Clear();
        _indices.Clear();
    }

    public Mesh Build() => new([.. _vertices], [.. _indices]);

    /// <summary>Replaces the contents of <paramref name="mesh"/>.</summary>
    public void Fill(Mesh mesh) => mesh.Refill(Vertices, CollectionsMarshal.AsSpan(_indices));
}
