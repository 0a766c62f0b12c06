/*
 * Expands each line of the talent sheet into one talent per number in its values column. Talent
 * builds the row with the effects, and Generate adds it together with a display row under the same
 * index, whose description has the stat and the value filled in.
 */
namespace Longball.Content;

/// <summary>Each talent of <c>Design/Talents</c> once for every badge: B, A and S.</summary>
public sealed class TalentGenerator : TableGenerator
{
    private const uint FirstId = 3_200_000;
    private const int AtEveryTurn = 0;
    private const int AtMatchStart = 1;

    public override void Generate(TableSet tables)
    {
        foreach (var line in Sheet.Load("Design/Talents"))
        {
            foreach (var (index, value) in line.Numbers<float>("values").Index())
            {
                // The position in the values column decides the badge: the first number belongs to
                // badge 1, which is B.
                var talent = Talent(line, badge: (byte)(index + 1), value);
                var description = Phrase.Of(line["description"]).Fill(Phrase.Of(line["stat"]), value.Text("#,0.##"));
                tables.Add<SI2LatentTBL>(talent);
                tables.Add<SI2LatentDPTBL>(new NMLatentDPData
                {
                    m_Index = talent.m_Index,
                    m_TitleStringID = tables.AddName(talent.m_Index, Phrase.Of(line["name"])),
                    m_Subtitle_StringID = tables.AddDescription(talent.m_Index, description),
                    m_Icon_imgID = line["icon"],
                });
            }
        }
    }

    private static NMLatentData Talent(SheetRow line, byte badge, float value)
    {
        bool conditional = line["condition"].Length > 0;
        // The last digit of the index is the badge, so kind 12 with badge 3 becomes 3200123. More
        // than nine values in a line would run into the ids of the next kind.
        var talent = new NMLatentData
        {
            m_Index = FirstId + 10 * line.Number<uint>("kind") + badge,

            // Badge picture 1 is a C, but the lowest badge of a talent is B.
            m_SkillGrade = (byte)(badge + 1),
            m_InvocationType = line.Choice<SKILL_INVOCATION_TYPE>("role"),
            m_HaveCondition = (byte)(conditional ? 1 : 0),
            m_ConditionValue = conditional ? line.Choice<SKILL_CONDITION_TYPE>("condition") : SKILL_CONDITION_TYPE.NONE,
            m_ApplyType = conditional ? AtEveryTurn : AtMatchStart,
        };
        // All effects of a talent share the one value of its badge. m_ParamCount is both the
        // number of effects so far and the next free place, so the check has to come before the
        // write.
        foreach (var effect in line.Choices<SKILL_VALUE_TYPE>("effects"))
        {
            if (talent.m_ParamCount == talent.m_LatentList.Length)
            {
                throw line.Fail($"column effects: a talent has no more than {talent.m_ParamCount}");
            }

            talent.m_LatentList[talent.m_ParamCount++] = new NMLatentUnitData { LatentType = effect, Value = value };
        }

        return talent;
    }
}
