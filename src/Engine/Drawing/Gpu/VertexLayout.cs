using Raylib_cs;

namespace Longball.Engine;

/// <summary>How a <see cref="Vertex"/> reaches the attributes of Shaders/Lib/Frame.glsl.</summary>
internal static class VertexLayout
{
    /// <summary>The first attribute that is left for other buffers.</summary>
    public const uint FirstFree = 5;

    private static readonly int[] s_sizes = [3, 3, 2, 4, 4];

    /// <summary>Makes a vertex array with an empty buffer of vertices and one of indices, and leaves all three bound.</summary>
    public static unsafe (GpuHandle Array, GpuHandle Vertices, GpuHandle Indices) Create()
    {
        var array = new GpuHandle(GpuKind.VertexArray, Rlgl.LoadVertexArray());
        Rlgl.EnableVertexArray(array.Id);
        var vertices = new GpuHandle(GpuKind.Buffer, Rlgl.LoadVertexBuffer(null, 0, true));
        var indices = new GpuHandle(GpuKind.Buffer, Rlgl.LoadVertexBufferElement(null, 0, true));
        int offset = 0;
        for (uint attribute = 0; attribute < s_sizes.Length; attribute++)
        {
            Rlgl.SetVertexAttribute(attribute, s_sizes[attribute], Gl.Float, false, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(attribute);
            offset += s_sizes[attribute] * sizeof(float);
        }

        return (array, vertices, indices);
    }
}
