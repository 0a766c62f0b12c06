namespace Longball.Game.Screens.Stage;

/// <summary>Announces what the last game has opened: a new area, or the battles for stages.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_OpenMenu")]
public sealed class TPU2_MenuOpenPopup() : Popup(BTC_TYPE2.eBTC_SINGLE_LEVEL_MENU_OPEN)
{
    [At("InBoxGroup/TItleGroup/Text")] private readonly Text m_TitleText = null!;
    [At("InBoxGroup/IconGroup/MenuName/TextName")] private readonly Text m_TextOpenContentsName = null!;
    [At("InBoxGroup/SubComment")] private readonly Text m_TextSubComment = null!;
    [At("InBoxGroup/IconGroup/Picture")] private readonly RawImage m_Picture = null!;
    [At("InBoxGroup/IconGroup/Battle")] private readonly SceneObject m_BattleSign = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eff_campaign_menuopen;

    public void FillData()
    {
        int level = KOV.SINGLE.m_nNewOpenLevel;
        KOV.SINGLE.m_nNewOpenLevel = 0;
        Announce(Texts.NewArea, Tour.NameOf(level), Texts.NewAreaStages, level);
    }

    public void FillDataOccupy() =>
        Announce(Texts.StageBattles, Texts.StageBattles, Texts.StageBattlesOpen, KOV.SINGLE.m_SelectLevel);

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
