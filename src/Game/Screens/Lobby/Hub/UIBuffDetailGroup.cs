namespace Longball.Game.Screens.Lobby;

/// <summary>A boost's card in the detail popup: what the lobby shows of it, and its bonuses, its times and its heart.</summary>
public sealed class UIBuffDetailGroup : UI_BuffData
{
    private const int Rows = 6;
    private const float HeadHeight = 198;
    private const float PairHeight = 48;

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

    private Image m_Card = null!;
    private SceneObject m_Bonuses = null!;
    private SceneObject m_Liked = null!;
    private Text m_Duration = null!;
    private Text m_EndTime = null!;

    protected override void Fill(BUFF_INFO buff, NMBuffData row, float duration)
    {
        base.Fill(buff, row, duration);
        m_Duration.Value = GameUtil.GetRemainTimeStr((uint)duration);
        m_EndTime.Value = GameUtil.Get_Now_Add_ShortTimeString(buff.GetRemainSecond());
        m_Liked.SetActive(KOV.SOCIAL.FindHart(buff.nIndex) == 1);

        var given = Array.FindAll(s_bonuses, bonus => bonus.Of(row) > 0);
        m_Card.Rect.Height = HeadHeight + (PairHeight * ((Math.Min(given.Length, Rows) + 1) / 2));
        for (int i = 0; i < Rows; i++)
        {
            SceneObject line = m_Bonuses.Children[i];
            line.SetActive(i < given.Length);
            if (i < given.Length)
            {
                line.Require<Image>("IcoBuff").Sprite = Icon(given[i].Icon);
                line.Require<Text>("Text").Value = given[i].Name;
                line.Require<Text>("Value").Value = Fmt.Format("+{0}", given[i].Of(row));
            }
        }
    }

    protected override void OnBind()
    {
        base.OnBind();
        m_Card = Root.Get<Image>()!;
        Bind(out m_Bonuses, "BuffDetailGroup");
        Bind(out m_Liked, "BtnLike/IsOn");
        Bind(out m_Duration, "IcoBuff/TextTime");
        Bind(out m_EndTime, "TimerGroup/TextTime");
    }
}
