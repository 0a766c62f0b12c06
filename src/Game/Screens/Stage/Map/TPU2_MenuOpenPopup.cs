namespace Longball.Game.Screens.Stage;

/// <summary>Announces what the last game has opened: a new area, or the battles for stages.</summary>
public sealed class TPU2_MenuOpenPopup()
    : Popup(BTC_TYPE2.eBTC_SINGLE_LEVEL_MENU_OPEN, "_NR/UI/Prefabs/Unit/TPU_OpenMenu")
{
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
        Announce(Texts.NewArea, Tour.NameOf(level), Texts.NewAreaStages, level);
    }

    public void FillDataOccupy() =>
        Announce(Texts.StageBattles, Texts.StageBattles, Texts.StageBattlesOpen, KOV.SINGLE.m_SelectLevel);

    protected override void OnBind()
    {
        Bind(out m_TitleText, "InBoxGroup/TItleGroup/Text");
        Bind(out m_TextOpenContentsName, "InBoxGroup/IconGroup/MenuName/TextName");
        Bind(out m_Picture, "InBoxGroup/IconGroup/Picture");
        Bind(out m_BattleSign, "InBoxGroup/IconGroup/Battle");
        Bind(out m_TextSubComment, "InBoxGroup/SubComment");
    }

    private void Announce(TextId title, string name, TextId comment, int level)
    {
        KOV.UI_MANAGER.SetUILock(false);
        m_TitleText.Value = title;
        m_TextOpenContentsName.Value = name;
        m_TextSubComment.Value = comment;
        m_Picture.Texture = HDATA.IF.LoadTexture($"Maps/Area{level}");
        m_BattleSign.SetActive(title == Texts.StageBattles);
    }
}
