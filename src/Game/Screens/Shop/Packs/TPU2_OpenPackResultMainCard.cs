/*
 * Fills the popup that presents a single player from a pack. FillData sets the name, the grade and
 * its colours from the card, then shows one of two groups of stats: batting for the user's own
 * player, pitching for anyone else. It sets both groups on each call, so the popup can be filled
 * again with a different kind of player.
 */
namespace Longball.Game.Screens.Shop;

/// <summary>One player from the pack, with his grade and his pitches, or the stats of the user's own player.</summary>
public sealed class TPU2_OpenPackResultMainCard() : Popup(BTC_TYPE2.eBTC_OPEN_PACK_MAIN_CARD_CLOSE)
{
    /// <summary>Batting forms above this id are marked as unusual.</summary>
    private const int LastPlainForm = 10;

    /// <summary>The highest grade that has a colour for packs, the Superstar.</summary>
    private const int TopPackGrade = 6;

    [At("Popup/BaseInfoGroup/PlayerInfo")] private readonly PlayerCardItem m_Player = null!;
    [At("Popup/BaseInfoGroup/NameGroup")] private readonly Image m_NameBar = null!;
    [At("Popup/BaseInfoGroup/NameGroup/Text_Name")] private readonly Text m_PlayerName = null!;
    [At("Popup/BaseInfoGroup/InfoGroup/Marks/CardGradeGroup/Text_Grade")] private readonly Text m_GradeText = null!;
    [At("Popup/BaseInfoGroup/InfoGroup/Marks/CardGradeGroup")] private readonly GradeMarks m_GradeMarks = null!;
    [At("Popup/BaseInfoGroup/InfoGroup/Marks/UnusalForm")] private readonly SceneObject m_UnusalFormGroup = null!;
    [At("Popup/BaseInfoGroup/InfoGroup/StatGroup/PitcherStatGroup")] private readonly PitcherStatGroup m_PitcerStatGroup = null!;
    [At("Popup/BaseInfoGroup/InfoGroup/StatGroup/BatterStatGroup")] private readonly SceneObject m_BatterStatGroup = null!;
    [At("Popup/BaseInfoGroup/InfoGroup/StatGroup/BatterStatGroup/Power/Value")] private readonly Text m_Power = null!;
    [At("Popup/BaseInfoGroup/InfoGroup/StatGroup/BatterStatGroup/Contact/Value")] private readonly Text m_Contact = null!;
    [At("Popup/BaseInfoGroup/InfoGroup/StatGroup/BatterStatGroup/Focus/Value")] private readonly Text m_Focus = null!;

    public void FillData(PlayerCard card)
    {
        m_Player.Initialize(card);
        m_NameBar.Color = GameUtil.GetGradeColor(card.CUR_GRADE);
        m_PlayerName.Value = card.GetPlayerNameLocalization();
        m_GradeText.Value = GameUtil.GetGradeName(card.CUR_GRADE);
        // The pack colours end at grade 6, so a higher one, such as grade 8, takes its colour from
        // the detail popup's set. The name bar above uses the general grade colours for all
        // grades.
        m_GradeMarks.Show(
            card.CUR_GRADE,
            card.CUR_GRADE > TopPackGrade
                ? GameUtil.GetGradeColor_DetailPopup(card.CUR_GRADE)
                : GameUtil.GetOpenPackGradeColor(card.CUR_GRADE));
        // The limit itself still counts as plain: form 10 leaves the mark hidden and form 11 shows
        // it.
        m_UnusalFormGroup.SetActive(card.m_LookInfo.m_BattingForm > LastPlainForm);
        // The two groups take opposite values of the same flag, so exactly one is visible, and
        // only that one is filled below.
        m_PitcerStatGroup.SetActive(!card.IS_ACE_PLAYER);
        m_BatterStatGroup.SetActive(card.IS_ACE_PLAYER);
        if (card.IS_ACE_PLAYER)
        {
            m_Power.ShowStat(card.GetStat(NMPLAYER_STAT.E_POWER));
            m_Contact.ShowStat(card.GetStat(NMPLAYER_STAT.E_CONTACT));
            // The stat called mental in the data is the one shown as focus.
            m_Focus.ShowStat(card.GetStat(NMPLAYER_STAT.E_MENTAL));
        }
        else
        {
            m_PitcerStatGroup.FillPitchingStat(card);
        }
    }
}
