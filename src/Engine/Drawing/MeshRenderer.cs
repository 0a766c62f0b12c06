namespace Longball.Engine;

/// <summary>Draws a mesh at its object's position.</summary>
public class MeshRenderer : Renderer
{
    private static readonly Material s_plain = new();

    private Material[] _materials = [s_plain];
    private bool _ownsMaterials;

    public Mesh? Mesh { get; set; }

    /// <summary>
    /// The sections' materials, in order. If there are too few, the last one is reused. Changing a material changes every
    /// renderer that shares it.
    /// </summary>
    public Material[] SharedMaterials
    {
        get => _materials;
        set
        {
            _materials = value;
            _ownsMaterials = false;
        }
    }

    /// <summary>The materials to change: the first use makes copies that belong to this renderer alone.</summary>
    public Material[] Materials
    {
        get
        {
            if (!_ownsMaterials)
            {
                _materials = Array.ConvertAll(_materials, static material => material.Copy());
                _ownsMaterials = true;
            }

            return _materials;
        }
    }

    /// <summary>The first of <see cref="SharedMaterials"/>. Setting it replaces them all.</summary>
    public Material SharedMaterial
    {
        get => _materials[0];
        set => SharedMaterials = [value];
    }

    /// <summary>The first of <see cref="Materials"/>. Setting it replaces them all.</summary>
    public Material Material
    {
        get => Materials[0];
        set => SharedMaterial = value;
    }

    /// <summary>The colour of the first material. Setting it changes this renderer alone.</summary>
    public Color Color
    {
        get => SharedMaterial.Color;
        set => Material.Color = value;
    }

    public override Bounds Bounds => Drawn?.Bounds.Transformed(Transform.LocalToWorld) ?? Bounds.Empty;

    public override int Order => SharedMaterial.Order;

    protected virtual Mesh? Drawn => Mesh;

    public override void Draw(View view)
    {
        Mesh mesh = Drawn!;
        if (mesh.Sections.Length == 0)
        {
            view.Draw(mesh, SharedMaterial, Transform.LocalToWorld);
        }

        for (int i = 0; i < mesh.Sections.Length; i++)
        {
            view.Draw(mesh, mesh.Sections[i], MaterialOf(i), Transform.LocalToWorld);
        }
    }

    internal Material MaterialOf(int section) => _materials[Math.Min(section, _materials.Length - 1)];

    internal override void WarmUp(View view) => Array.ForEach(_materials, material => view.WarmUp(material));
}
