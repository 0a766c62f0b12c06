using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>
/// Draws the skinned parts of one figure together: one call for each shader among them, one for their outlines and one for
/// the shadow of the solid ones. The parts are its children at its origin; each is still posed, hidden and culled by itself.
/// Together they may have 32 sections and 10 textures, and their shaders read Shaders/Lib/Table.glsl.
/// </summary>
public sealed class SkinBatch : Component
{
    private static readonly MaterialTable s_table = new();

    private readonly List<SkinnedMeshRenderer> _waiting = new(MaterialTable.MaxRows);
    private readonly List<Material> _materials = new(MaterialTable.MaxRows);
    private readonly List<int> _solid = new(MaterialTable.MaxRows);
    private readonly List<int> _outlined = new(MaterialTable.MaxRows);
    private readonly List<int> _clear = new(MaterialTable.MaxRows);
    private (SkinnedMeshRenderer Part, Mesh Mesh, int FirstRow)[] _members = [];
    private MeshPack? _pack;

    internal void Enlist(SkinnedMeshRenderer part) => _waiting.Add(part);

    /// <summary>Draws the parts that have enlisted since the last time, in their order.</summary>
    internal void Draw(View view, in Matrix4x4 localToWorld)
    {
        if (_waiting.Count == 0)
        {
            return;
        }

        MeshPack pack = SendPoses();
        FillTable();
        ListRows();
        _waiting.Clear();
        if (view.Pass == Pass.Shadow)
        {
            view.Draw(pack, CollectionsMarshal.AsSpan(_solid), _materials[0], s_table, localToWorld);
            return;
        }

        DrawByShader(view, CollectionsMarshal.AsSpan(_solid), localToWorld);
        view.DrawOutlines(pack, CollectionsMarshal.AsSpan(_outlined), s_table, localToWorld);
        DrawByShader(view, CollectionsMarshal.AsSpan(_clear), localToWorld);
    }

    protected override void Destroyed() => _pack?.Release();

    private MeshPack SendPoses()
    {
        if (_pack is null || !HoldsAllWaiting())
        {
            _pack?.Release();
            _pack = Pack();
        }

        foreach (SkinnedMeshRenderer part in _waiting)
        {
            if (_pack.IsOutdated(PlaceOf(part), part.Posed!))
            {
                _pack.Renew();
            }
        }

        foreach (SkinnedMeshRenderer part in _waiting)
        {
            _pack.Send(PlaceOf(part), part.Posed!);
        }

        return _pack;
    }

    private bool HoldsAllWaiting()
    {
        foreach (SkinnedMeshRenderer part in _waiting)
        {
            if (PlaceOf(part) < 0)
            {
                return false;
            }
        }

        return true;
    }

    private int PlaceOf(SkinnedMeshRenderer part)
    {
        int place = _members.Length - 1;
        while (place >= 0 && (_members[place].Part != part || _members[place].Mesh != part.Mesh))
        {
            place--;
        }

        return place;
    }

    // Hidden parts too, so that showing one costs nothing.
    private MeshPack Pack()
    {
        List<(SkinnedMeshRenderer, Mesh, int)> members = [];
        int rows = 0;
        foreach (SkinnedMeshRenderer part in Owner.GetAllInChildren<SkinnedMeshRenderer>())
        {
            if (part.Batch == this && part.Mesh is { } mesh)
            {
                members.Add((part, mesh, rows));
                rows += mesh.Sections.Length;
            }
        }

        ArgumentOutOfRangeException.ThrowIfGreaterThan(rows, MaterialTable.MaxRows);
        _members = [.. members];
        return new MeshPack(Array.ConvertAll(_members, member => member.Mesh));
    }

    private void FillTable()
    {
        s_table.Clear();
        _materials.Clear();
        foreach ((SkinnedMeshRenderer part, Mesh mesh, _) in _members)
        {
            for (int section = 0; section < mesh.Sections.Length; section++)
            {
                _materials.Add(part.MaterialOf(section));
                s_table.Add(_materials[^1]);
            }
        }
    }

    private void ListRows()
    {
        _solid.Clear();
        _outlined.Clear();
        _clear.Clear();
        foreach (SkinnedMeshRenderer part in _waiting)
        {
            (_, Mesh mesh, int firstRow) = _members[PlaceOf(part)];
            for (int row = firstRow; row < firstRow + mesh.Sections.Length; row++)
            {
                (_materials[row].Blending == Blending.Opaque ? _solid : _clear).Add(row);
                if (_materials[row].Outline > 0)
                {
                    _outlined.Add(row);
                }
            }
        }
    }

    private void DrawByShader(View view, Span<int> rows, in Matrix4x4 localToWorld)
    {
        while (!rows.IsEmpty)
        {
            int count = GatherLikeFirst(rows);
            view.Draw(_pack!, rows[..count], _materials[rows[0]], s_table, localToWorld);
            rows = rows[count..];
        }
    }

    /// <summary>Moves the rows that can share a draw with the first to the front, keeping all orders; counts them.</summary>
    private int GatherLikeFirst(Span<int> rows)
    {
        int count = 1;
        for (int i = 1; i < rows.Length; i++)
        {
            int row = rows[i];
            if (_materials[row].DrawsLike(_materials[rows[0]]))
            {
                rows[count..i].CopyTo(rows[(count + 1)..]);
                rows[count++] = row;
            }
        }

        return count;
    }
}
