namespace Longball.Game.Screens.Stage;

/// <summary>Announces what the last game has opened: a new area, or the battles for stages.</summary>
public sealed class TPU2_MenuOpenPopup()
    : Popup(BTC_TYPE2.eBTC_SINGLE_LEVEL_MENU_OPEN, "_NR/UI/Prefabs/Unit/TPU_OpenMenu")
{
    private const uint NewAreaTitle = 680038;
    private const uint NewAreaText = 680039;
    private const uint BattlesTitle = 53000010;
    private const uint BattlesText = 53000011;

    private Text m_TitleText = null!;
    private Text m_TextOpenContentsName = null!;
    private Text m_TextSubComment = null!;
    private RawImage m_Picture = null!;
    private SceneObject m_BattleSign = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eff_campaign_menuopen;

    public void FillData()
    {
        int level = KOV.SINGLE.m_nNewOpenLevel;
        KOV.SINGLE.m_nNewOpenLevel = 0;
        Announce(NewAreaTitle, Tour.NameOf(level), NewAreaText, level);
    }

    public void FillDataOccupy() =>
        Announce(BattlesTitle, SI2StringTBL.GetString(BattlesTitle), BattlesText, KOV.SINGLE.m_SelectLevel);

    protected override void OnBind()
    {
        Bind(out m_TitleText, "InBoxGroup/TItleGroup/Text");
        Bind(out m_TextOpenContentsName, "InBoxGroup/IconGroup/MenuName/TextName");
        Bind(out m_Picture, "InBoxGroup/IconGroup/Picture");
        Bind(out m_BattleSign, "InBoxGroup/IconGroup/Battle");
        Bind(out m_TextSubComment, "InBoxGroup/SubComment");
    }

    private void Announce(uint title, string name, uint comment, int level)
    {
        KOV.UI_MANAGER.SetUILock(false);
        m_TitleText.Value = SI2StringTBL.GetString(title);
        m_TextOpenContentsName.Value = name;
        m_TextSubComment.Value = SI2StringTBL.GetString(comment);
        m_Picture.Texture = Texture.Load($"Maps/Area{level}");
        m_BattleSign.SetActive(title == BattlesTitle);
    }
}
