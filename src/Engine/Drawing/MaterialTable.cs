namespace Longball.Engine;

/// <summary>The values of several materials, a row each, as Shaders/Lib/Table.glsl reads them.</summary>
internal sealed class MaterialTable
{
    public const int MaxRows = 32;

    private const int OwnColumns = 3;
    private const int Columns = OwnColumns + 4;

    private static readonly string[] s_samplers = [.. Enumerable.Range(0, 10).Select(slot => $"uTextures[{slot}]")];

    private readonly Vector4[] _cells = new Vector4[MaxRows * Columns];
    private readonly List<Texture> _textures = new(s_samplers.Length);
    private int _rows;

    public void Clear()
    {
        _rows = 0;
        _textures.Clear();
    }

    public void Add(Material material)
    {
        Span<Vector4> row = _cells.AsSpan(_rows++ * Columns, Columns);
        row[0] = material.Color.Rgba;
        row[1] = material.Tiling;
        row[2] = new Vector4(material.Outline, _textures.Count, material.Variant ?? 0, material.OutlineRecess);
        material.Values.CopyTo(row[OwnColumns..]);
        if (material.MainTexture is { } texture)
        {
            ArgumentOutOfRangeException.ThrowIfEqual(_textures.Count, s_samplers.Length);
            _textures.Add(texture);
        }
    }

    public void SendTo(Shader program)
    {
        program.Set("uTable", _cells.AsSpan(0, _rows * Columns));

        // Sets slot 0 last, since uploading any texture binds that texture to slot 0.
        for (int slot = s_samplers.Length - 1; slot >= 0; slot--)
        {
            program.SetTexture(s_samplers[slot], slot, (slot < _textures.Count ? _textures[slot] : Texture.White).Id);
        }
    }
}
