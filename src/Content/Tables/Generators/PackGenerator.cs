/*
 * Reads the pack sheet and writes two rows with the same id for each pack: its contents and the
 * item that holds it. Contents comes first, because Describe builds the text from the finished
 * counts. ReachCheck later reads the obtainable flags set here to see that every grade can be
 * drawn.
 */
namespace Longball.Content;

/// <summary>The packs of <c>Design/Packs</c> as items with their contents. A row with clubs makes one pack for each.</summary>
public sealed class PackGenerator : TableGenerator
{
    public override void Generate(TableSet tables)
    {
        var clubs = Club.LoadAll();
        var grades = Grades.Load();
        foreach (var line in Sheet.Load("Design/Packs"))
        {
            // The area is added to the line's id: id 7000 with clubs 1 and 2 gives packs 7001 and
            // 7002. Without clubs, the line makes a single pack with area 0 and keeps its id.
            foreach (int area in line.Numbers<int>("clubs").DefaultIfEmpty(0))
            {
                // An area outside the list of clubs gives null, which becomes an error that points
                // to the sheet line.
                Club club = clubs.ElementAtOrDefault(area)
                    ?? throw line.Fail($"column clubs: there is no area {area}");
                var contents = Contents(line.Number<uint>("id") + (uint)area, line);
                // A description named in the sheet wins over the generated one.
                var description = line["description"].Length > 0
                    ? Phrase.Of(line["description"])
                    : Describe(contents, line, grades);
                tables.Add<SI2DPPackageInfoTBL>(contents);
                tables.Add<SI2ItemTBL>(new SI_ITEM
                {
                    m_UID = contents.m_UID,
                    m_Grade = line.Number<byte>("grade"),
                    m_NameStrID = tables.AddName(contents.m_UID, Phrase.Of(line["name"]).Fill(club.Name)),
                    m_DescStrID = tables.AddDescription(contents.m_UID, description),
                    m_Type = ITEM_TYPE2.E_CONSUMABLE_ITEM,
                    m_AttributeCondition = line.Number<uint>("ace_cards"),
                    m_EffectType = ITEM_EFFECT_TYPE.E_PACKAGE_ITEM,
                    m_EffectCondition = line.Number<uint>("look"),
                    m_IconFileName = contents.m_UID,
                });
            }
        }
    }

    private static NM_DP_PACK_INFO Contents(uint id, SheetRow line)
    {
        var pack = new NM_DP_PACK_INFO
        {
            m_UID = id,
            m_Gold = line.Number<uint>("gold"),
            m_GemMin = line.Number<uint>("min_gems"),
            m_GemMax = line.Number<uint>("max_gems"),
            m_TotalCount = line.Number<int>("cards"),
        };
        // The lists may be shorter than the number of grades, and missing entries count as 0.
        for (int grade = 0; grade < NM_DP_PACK_INFO.Grades; grade++)
        {
            float percent = line.Numbers<float>("odds").ElementAtOrDefault(grade);
            pack.m_Count[grade] = line.Numbers<byte>("certain").ElementAtOrDefault(grade);
            // Odds are percentages in the sheet and tenths of a percent here, so 2.5 becomes 25.
            pack.m_GradeShowRate[grade] = MathF.Round(percent * 10, 2);
            pack.m_isRate[grade] = (byte)(percent > 0 ? 1 : 0);
            // A grade can be obtained by luck or as a certain card. With odds of 0 and one certain
            // card, m_isRate is 0 but this is 1.
            pack.m_GradeObtainable[grade] = (byte)(percent > 0 || pack.m_Count[grade] > 0 ? 1 : 0);
        }

        return pack;
    }

    /// <summary>
    /// Names the highest grade with certain cards: counts of 3, 0, 1, 0 give position 2, so the
    /// text promises one card of grade 3. Without certain cards the search gives -1, and the text
    /// tells only the total.
    /// </summary>
    private static Phrase Describe(NM_DP_PACK_INFO pack, SheetRow line, Grades grades) =>
        Array.FindLastIndex(pack.m_Count, count => count > 0) is >= 0 and var best
            ? Phrase.Of("pack.desc.sure")
                .Fill(pack.m_TotalCount, pack.m_Count[best], Phrase.Of(grades.Of(best + 1, line, "certain")["name"]))
            : Phrase.Of("pack.desc").Fill(pack.m_TotalCount);
}
