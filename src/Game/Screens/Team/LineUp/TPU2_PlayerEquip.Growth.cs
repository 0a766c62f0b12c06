/*
 * Carries the growth and release of the clicked card from button to server and back. Grow picks
 * the action, a REQ_ method sends it, and the matching ANS_ method writes the server's values into
 * the card and the account. Level and grade answers both go through Raise, which locks the screen
 * and starts the animation; the animation's end comes back as a button event and leads to
 * OnGrowthShown, which unlocks it. A release instead removes the card and refills the bench.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

// Handles the buttons for training, levels, grades and release.
public sealed partial class TPU2_PlayerEquip
{
    /// <summary>
    /// Raise sets this, and OnDetailsClosed clears it, so several upgrades in a row cost one refill
    /// of the bench.
    /// </summary>
    private bool m_HasGrown;

    private bool Grow(Control button, PlayerCard card)
    {
        switch (button)
        {
            case Control.eBTC_EQUIP_TRANING_PLAYER: Cards.REQ_TRAINING_PLAYER(this, card, () => RefreshCard(card)); return true;
            case Control.eBTC_EQUIP_LEVELUP_PLAYER: REQ_TEAMCARD_LEVELUP(card); return true;
            // The guarded case has to stand before the plain one, so that the user's own player
            // gets the request and other cards get the message.
            case Control.eBTC_EQUIP_GRADEUP_PLAYER when card.IS_ACE_PLAYER: REQ_TEAMCARD_GRADEUP(card); return true;
            case Control.eBTC_EQUIP_GRADEUP_PLAYER: KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.OnlyOwnPlayerRises); return true;
            case Control.eBTC_DETAIL_POPUP_PLAYER_UPGRADE_ANI_END: OnGrowthShown(card); return true;
            // For a card that can't be released the guard fails, and the click ends in the default
            // case as not handled.
            case Control.eBTC_INVEN_PLAYER_REMOVE_CLICK when card.IsReleasable:
                Open(m_EmitPlayerPopup).FillData(card);
                return true;
            case Control.eBTC_EMIT_PLAYER_OK: REQ_EMIT_PLAYER(card); return true;
            default: return false;
        }
    }

    /// <summary>
    /// The answer is asked for as an object because it comes in one of two types, one of which also
    /// carries a raised stat.
    /// </summary>
    private void REQ_TEAMCARD_LEVELUP(PlayerCard card) => Ask<object>(
        new R_TEAMCARD_LEVELUP((int)card.m_UniqueID), answer => ANS_TEAMCARD_LEVELUP(card, answer),
        (GrowthResult.NotEnoughGold, Texts.NeedGold), (GrowthResult.NotReady, Texts.NotEnoughCopies));

    private void ANS_TEAMCARD_LEVELUP(PlayerCard card, object answer)
    {
        switch (answer)
        {
            case A_TEAMCARD_LEVELUP levelUp:
                Raise(card, levelUp.Level, levelUp.Count, null, E_ACHIEVEMENT_CONDITION_TYPE.E_P_LEVEL_UP);
                Account.SetBalances(gold: levelUp.Gold);
                break;
            case A_TEAM_ACECARD_LEVELUP levelUp:
                Raise(card, levelUp.Level, levelUp.Count, levelUp.Stat, E_ACHIEVEMENT_CONDITION_TYPE.E_B_LEVEL_UP);
                Account.SetBalances(gold: levelUp.Gold);
                break;
        }
    }

    private void REQ_TEAMCARD_GRADEUP(PlayerCard card) => Ask<A_TEAMCARD_GRADEUP>(
        new R_TEAMCARD_GRADEUP((int)card.m_UniqueID), answer => ANS_TEAMCARD_GRADEUP(card, answer),
        (GrowthResult.NotEnoughGold, Texts.NeedGold), (GrowthResult.NotReady, Texts.NotAtTopLevel));

    private void ANS_TEAMCARD_GRADEUP(PlayerCard card, A_TEAMCARD_GRADEUP answer)
    {
        // The grade is stored before Raise sets the level back to 1, so that the stats and the
        // animation start from the new grade.
        card.CUR_GRADE = answer.Grade;
        Raise(card, level: 1, answer.Count, answer.Stat, E_ACHIEVEMENT_CONDITION_TYPE.E_B_GRADE_UP);
        Account.SetBalances(answer.Gold, answer.Gems);
    }

    /// <param name="points">The raised stat of the user's own player, with its new value. Null for other cards.</param>
    private void Raise(PlayerCard card, byte level, int copies, RaisedStat? points, E_ACHIEVEMENT_CONDITION_TYPE goal)
    {
        card.CUR_LEVEL = level;
        card.m_Count = (ushort)copies;
        // The stat in the answer counts from 1, and 0 means none: a Stat of 2 writes to the stat
        // whose enum value is 1. Without a raised stat, the card works out its own stats.
        if (points is { Stat: > 0 } raised)
        {
            card.SetLevelStat((NMPLAYER_STAT)(raised.Stat - 1), raised.Value);
        }
        else
        {
            card.ApplyLevelStat();
        }

        KOV.NET_CLIENT.CountAchievement(goal, 1);
        m_HasGrown = true;
        // OnGrowthShown releases this lock. It is reached through OnClick, which needs m_Clicked,
        // so the selection must last until the animation has ended.
        KOV.UI_MANAGER.SetUILock(true);
        m_DetailPopup.OnPlayUpgradeAniStart();
    }

    /// <summary>
    /// Tiles, details and top bar wait for the end of the animation before they show the new
    /// values.
    /// </summary>
    private void OnGrowthShown(PlayerCard card)
    {
        KOV.UI_MANAGER.SetUILock(false);
        KOV.UI_MANAGER.RefreshTopbar(TPUI2_COMMAND.eTU2C_REFRESH_TOPBAR_ALL);
        RefreshCard(card);
    }

    private void RefreshCard(PlayerCard card)
    {
        // Covers the line-up and the bench rows in sight; OnDetailsClosed refills the whole bench
        // later.
        foreach (HEquipPlayer tile in Tiles.Where(tile => tile.m_pCard == card))
        {
            tile.FillData();
            ShowMarks(tile);
        }

        ShowPointsLeft();
        RefreshEquipPlayerInfo(card);
    }

    /// <summary>Deselects the card. If it was upgraded, also updates the bench and plays an effect around the figure.</summary>
    private void OnDetailsClosed()
    {
        ReleaseMarks();
        if (m_HasGrown)
        {
            m_HasGrown = false;
            FillInvenPlayerList();
            KOV.GROUND_MANAGER.AcePlayerGroup?.PlayEffect();
        }
    }

    /// <summary>
    /// One text answers every refusal, whatever its reason.
    /// </summary>
    private void REQ_EMIT_PLAYER(PlayerCard card) => Ask<A_EMIT_PLAYER>(
        new R_EMIT_PLAYER((int)card.m_UniqueID), answer => ANS_EMIT_PLAYER(card, answer), (Result.AnyOther, Texts.NotReleased));

    private void ANS_EMIT_PLAYER(PlayerCard card, A_EMIT_PLAYER answer)
    {
        Account.SetBalances(gold: answer.Gold);
        m_DetailPopup.Close();
        ReleaseMarks();

        // The figure may still show the released card.
        m_Model.ResetAcePlayerCard();
        // The card has to be gone before the slot indexes are renewed and the bench is refilled,
        // or both would still count it.
        Cards.DeletePlayerCard(card.m_UniqueID);
        Cards.RefreshInvenSlotIndex();
        FillInvenPlayerList();
        m_EmitPlayerPopup.SetActiveResultPopup();
    }
}
