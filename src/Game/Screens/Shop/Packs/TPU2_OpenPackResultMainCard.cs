namespace Longball.Game.Screens.Shop;

/// <summary>One player out of the pack, with his grade and his pitches, or the stats of the user's own player.</summary>
public sealed class TPU2_OpenPackResultMainCard() : Popup(BTC_TYPE2.eBTC_OPEN_PACK_MAIN_CARD_CLOSE)
{
    /// <summary>Batting forms up to this one are ordinary.</summary>
    private const int LastPlainForm = 10;

    private PlayerCardItem m_Player = null!;
    private Image m_NameBar = null!;
    private Text m_PlayerName = null!;
    private Text m_GradeText = null!;
    private GradeMarks m_GradeMarks = null!;
    private SceneObject m_UnusalFormGroup = null!;
    private PitcherStatGroup m_PitcerStatGroup = null!;
    private SceneObject m_BatterStatGroup = null!;
    private Text m_Power = null!;
    private Text m_Contact = null!;
    private Text m_Focus = null!;

    public void FillData(PlayerCard card)
    {
        m_Player.Initialize(card);
        m_NameBar.Color = GameUtil.GetGradeColor(card.CUR_GRADE);
        m_PlayerName.Value = card.GetPlayerNameLocalization();
        m_GradeText.Value = GameUtil.GetGradeName(card.CUR_GRADE);
        m_GradeMarks.Show(card.CUR_GRADE, GameUtil.GetOpenPackGradeColor(card.CUR_GRADE));
        m_UnusalFormGroup.SetActive(card.m_LookInfo.m_BattingForm > LastPlainForm);
        m_PitcerStatGroup.SetActive(!card.IS_ACE_PLAYER);
        m_BatterStatGroup.SetActive(card.IS_ACE_PLAYER);
        if (card.IS_ACE_PLAYER)
        {
            m_Power.ShowStat(card.GetStat(NMPLAYER_STAT.E_POWER));
            m_Contact.ShowStat(card.GetStat(NMPLAYER_STAT.E_CONTACT));
            m_Focus.ShowStat(card.GetStat(NMPLAYER_STAT.E_MENTAL));
        }
        else
        {
            m_PitcerStatGroup.FillPitchingStat(card);
        }
    }

    protected override void OnBind()
    {
        Bind(out m_Player, "Popup/BaseInfoGroup/PlayerInfo");
        Bind(out m_NameBar, "Popup/BaseInfoGroup/NameGroup");
        Bind(out m_PlayerName, "Popup/BaseInfoGroup/NameGroup/Text_Name");
        Bind(out m_UnusalFormGroup, "Popup/BaseInfoGroup/InfoGroup/Marks/UnusalForm");
        Bind(out m_GradeText, "Popup/BaseInfoGroup/InfoGroup/Marks/CardGradeGroup/Text_Grade");
        Bind(out m_PitcerStatGroup, "Popup/BaseInfoGroup/InfoGroup/StatGroup/PitcherStatGroup");
        Bind(out m_BatterStatGroup, "Popup/BaseInfoGroup/InfoGroup/StatGroup/BatterStatGroup");
        Bind(out m_Power, "Popup/BaseInfoGroup/InfoGroup/StatGroup/BatterStatGroup/Power/Value");
        Bind(out m_Contact, "Popup/BaseInfoGroup/InfoGroup/StatGroup/BatterStatGroup/Contact/Value");
        Bind(out m_Focus, "Popup/BaseInfoGroup/InfoGroup/StatGroup/BatterStatGroup/Focus/Value");
        Bind(out m_GradeMarks, "Popup/BaseInfoGroup/InfoGroup/Marks/CardGradeGroup");
    }
}
