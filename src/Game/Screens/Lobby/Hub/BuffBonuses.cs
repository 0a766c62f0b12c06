namespace Longball.Game.Screens.Lobby;

/// <summary>A boost's bonus to each stat, in up to six rows.</summary>
public sealed class BuffBonuses : TPUIObject
{
    /// <summary>
    /// The order matters: it is the order of the rows, and with seven entries for six rows the last
    /// one is dropped when all are positive.
    /// </summary>
    private static readonly (Func<NMBuffData, float> Of, TextId Name, string Icon)[] s_bonuses =
    [
        (row => row.m_Power, Texts.Power, "ico_buff_power"),
        (row => row.m_Contact, Texts.Contact, "ico_buff_contact"),
        (row => row.m_Speed, Texts.Speed, "ico_buff_speed"),
        (row => row.m_Defence, Texts.Fielding, "ico_buff_defense"),
        (row => row.m_Throwing, Texts.Arm, "ico_buff_throw"),
        (row => row.m_Control, Texts.Control, "ico_buff_ballmovement"),
        (row => row.m_Strength, Texts.Focus, "ico_strength"),
    ];

    [At(".")] private readonly GridLayout m_Grid = null!;
    /// <summary>
    /// The four arrays run in parallel: one index addresses a row and its icon, name and value.
    /// </summary>
    [At("Buff{0..5}")] private readonly SceneObject[] m_Rows = [];
    [At("Buff{0..5}/IcoBuff")] private readonly Image[] m_Icons = [];
    [At("Buff{0..5}/Text")] private readonly Text[] m_Names = [];
    [At("Buff{0..5}/Value")] private readonly Text[] m_Values = [];

    /// <summary>Returns how many rows are shown.</summary>
    public int FillData(NMBuffData row)
    {
        // Zero and negative bonuses are skipped before the limit applies, so rows have no gaps:
        // with only Contact 3 and Speed 5, row 0 shows +3 and row 1 shows +5.
        var given = s_bonuses.Where(bonus => bonus.Of(row) > 0).Take(m_Rows.Length).ToArray();
        // One bonus gets a single column, two or more get two.
        m_Grid.Columns = Math.Min(given.Length, 2);
        for (int i = 0; i < m_Rows.Length; i++)
        {
            m_Rows[i].SetActive(i < given.Length);
            if (i < given.Length)
            {
                m_Icons[i].Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, given[i].Icon);
                m_Names[i].Value = given[i].Name;
                m_Values[i].Value = Fmt.Format("+{0}", given[i].Of(row));
            }
        }

        return given.Length;
    }
}
