using Longball.Content.Figures;

namespace Longball.Content.Wardrobe;

/// <summary>The tables that map items and looks to parts, colours and bones.</summary>
public sealed class WardrobeGenerator : TableGenerator
{
    private const uint ComputerTeamsOutfit = 1000200;

    public override IEnumerable<string> Inputs =>
        [.. Wardrobe.Inputs, $"assets/{FigureMeshStep.Folder}", $"assets/{Skinner.Skeleton}", "src/Content/Figures/Skinner.cs"];

    public override void Generate(TableSet tables)
    {
        var wardrobe = new Wardrobe();
        tables.Add<SI2PlayerPartsItemTBL>(wardrobe.Parts.Keys.Select(id =>
            new SI_PARTS_ITEM_INFO { m_UID = id, m_MeshIndex = id, m_Directory = Wardrobe.PartsFolder }));
        tables.Add<SI2ItemPartsGroupTBL>(wardrobe.Groups);
        tables.Add<SI2TeamItemGroupTBL>(wardrobe.TeamSets);
        tables.Add<SI2CostumeItemTBL>(wardrobe.CostumeItems);

        // Teams refer to this row, but are dressed from their uniform items, so it can be empty.
        tables.Add<SI2PartsGroupTBL>(new SI_PARTS_GROUP_INFO { m_UID = ComputerTeamsOutfit });

        List<Color> colours = [];
        foreach ((uint id, Garment part) in wardrobe.Parts)
        {
            if (part.Lettering is var (fill, edge))
            {
                tables.Add<SI2UniformTBL>(
                    new SI_UNIFORM_INFO { m_UID = id, m_ColorID = [IdOf(fill), IdOf(edge), IdOf(fill), IdOf(fill)] });
            }
        }

        string[] bones = [.. Skinner.Rest.Keys.Select(bone => Skinner.Prefix + bone)];
        foreach (SheetRow mesh in Sheet.Load($"{FigureMeshStep.Folder}/meshes"))
        {
            var row = new MeshBoneData { m_MeshName = mesh["name"], m_BoneList = bones };
            tables.Add(typeof(SI2BoneTBL), new SourcedRow(row, mesh.File, mesh.Line));
        }

        uint IdOf(Color colour)
        {
            if (!colours.Contains(colour))
            {
                colours.Add(colour);
                (float r, float g, float b, _) = colour;
                tables.Add<SI2TeamColorTBL>(
                    new SI_TEAM_COLOR_INFO { m_UID = (uint)colours.Count, m_RValue = r, m_GValue = g, m_BValue = b });
            }

            return (uint)colours.IndexOf(colour) + 1;
        }
    }
}
