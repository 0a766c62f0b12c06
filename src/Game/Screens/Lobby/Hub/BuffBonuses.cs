namespace Longball.Game.Screens.Lobby;

/// <summary>What a boost adds to each stat, in up to six rows.</summary>
public sealed class BuffBonuses : TPUIObject
{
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

    /// <summary>Answers the number of rows.</summary>
    public int FillData(NMBuffData row)
    {
        var given = s_bonuses.Where(bonus => bonus.Of(row) > 0).Take(Root.Children.Length).ToArray();
        Root.Get<GridLayout>()!.Columns = Math.Min(given.Length, 2);
        for (int i = 0; i < Root.Children.Length; i++)
        {
            SceneObject line = Root.Children[i];
            line.SetActive(i < given.Length);
            if (i < given.Length)
            {
                line.Require<Image>("IcoBuff").Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, given[i].Icon);
                line.Require<Text>("Text").Value = given[i].Name;
                line.Require<Text>("Value").Value = Fmt.Format("+{0}", given[i].Of(row));
            }
        }

        return given.Length;
    }
}
