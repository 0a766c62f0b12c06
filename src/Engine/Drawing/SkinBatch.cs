using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>
/// Draws the skinned parts of one figure together, with few draw calls. The parts are children at the figure's origin; each is
/// still posed, hidden and culled by itself. Together they may have at most 32 sections, of which at most 10 have a texture.
/// Their shaders read Shaders/Lib/Table.glsl.
/// </summary>
public sealed class SkinBatch : Component
{
    private static readonly MaterialTable s_table = new();

    private readonly List<SkinnedMeshRenderer> _waiting = new(MaterialTable.MaxRows);
    private readonly List<(int Place, Mesh Posed)> _poses = new(MaterialTable.MaxRows);
    private readonly List<Material> _materials = new(MaterialTable.MaxRows);
    private readonly List<int> _solid = new(MaterialTable.MaxRows);
    private readonly List<int> _outlined = new(MaterialTable.MaxRows);
    private readonly List<int> _clear = new(MaterialTable.MaxRows);
    private readonly MeshPack?[] _packs = new MeshPack?[(int)MeshDetail.Rough + 1];
    private (SkinnedMeshRenderer Part, Mesh Mesh, int FirstRow)[] _members = [];
    private MeshDetail _detail;

    /// <summary>Chooses the level of detail for this picture, by the size of a pixel at the figure's waist.</summary>
    internal MeshDetail ChooseDetail(View view)
    {
        MeshDetail wanted = Quality.DetailFor(view.PixelSizeAt(Transform.Position + Vector3.UnitY));
        return _detail = wanted < view.FinestDetail ? view.FinestDetail : wanted;
    }

    internal void Enlist(SkinnedMeshRenderer part) => _waiting.Add(part);

    /// <summary>
    /// Draws the parts that were added since the last call, opaque sections first. Shadows use the next coarser level of
    /// detail, if there is one.
    /// </summary>
    internal void Draw(View view)
    {
        if (_waiting.Count > 0)
        {
            Draw(view, view.Pass == Pass.Shadow && _detail < MeshDetail.Rough ? _detail + 1 : _detail, Transform.LocalToWorld);
        }
    }

    internal void WarmUp(View view, SkinnedMeshRenderer part)
    {
        for (MeshDetail detail = Quality.DetailFor(0); detail <= MeshDetail.Rough; detail++)
        {
            Enlist(part);
            Draw(view, detail, Matrix4x4.CreateScale(0));
        }
    }

    protected override void Destroyed() => ReleasePacks();

    private void Draw(View view, MeshDetail detail, in Matrix4x4 localToWorld)
    {
        if (!HoldsAllWaiting())
        {
            ReleasePacks();
            FindMembers();
        }

        MeshPack pack = _packs[(int)detail] ??= Pack(detail);
        SendPoses(pack, detail);
        FillTable();
        ListRows();
        _waiting.Clear();
        if (view.Pass == Pass.Shadow)
        {
            view.Draw(pack, CollectionsMarshal.AsSpan(_solid), _materials[0], s_table, localToWorld);
            return;
        }

        DrawByShader(view, pack, CollectionsMarshal.AsSpan(_solid), localToWorld);
        view.DrawOutlines(pack, CollectionsMarshal.AsSpan(_outlined), s_table, localToWorld);
        DrawByShader(view, pack, CollectionsMarshal.AsSpan(_clear), localToWorld);
    }

    private MeshPack Pack(MeshDetail detail) => new(Array.ConvertAll(_members, member => member.Part.MeshAt(detail)!));

    private void ReleasePacks()
    {
        Array.ForEach(_packs, static pack => pack?.Release());
        Array.Clear(_packs);
    }

    private void SendPoses(MeshPack pack, MeshDetail detail)
    {
        _poses.Clear();
        foreach (SkinnedMeshRenderer part in _waiting)
        {
            int place = PlaceOf(part);
            Mesh posed = part.Pose(detail)!;
            _poses.Add((place, posed));
            if (pack.IsOutdated(place, posed))
            {
                pack.Renew();
            }
        }

        foreach ((int place, Mesh posed) in _poses)
        {
            pack.Send(place, posed);
        }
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

    // Includes hidden parts, so that showing one later does not rebuild the packs.
    private void FindMembers()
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

    private void DrawByShader(View view, MeshPack pack, Span<int> rows, in Matrix4x4 localToWorld)
    {
        while (!rows.IsEmpty)
        {
            int count = GatherLikeFirst(rows);
            view.Draw(pack, rows[..count], _materials[rows[0]], s_table, localToWorld);
            rows = rows[count..];
        }
    }

    /// <summary>Moves all rows that can share a draw call with the first row to the front, and returns their number.</summary>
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
