/*
 * Spends gold on the team, with the user's own player first. GrowTeam opens the team screen and
 * runs the steps there: levels, grades, points and talents of the ace, then the pitchers' levels,
 * one change in the rotation and one piece of gear. The steps share the account's gold: the ace's
 * upgrades may use all of it, while the pitchers have to leave SavedGold alone. Level upgrades
 * wait for both the card's new data and unlocked input, since the next price and the next tap
 * depend on them.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;
using Place = Longball.Game.Cards.PLAYERCARD_SLOT_TYPE;

namespace Longball.Play;

// Improves the team and its gear.
internal sealed partial class CareerDayScene
{
    /// <summary>
    /// NextStep offers no further grade once the ace has this one.
    /// </summary>
    private const int TopAceGrade = 5;

    /// <summary>Pitchers below this grade are not trained. Training adds copies of a card, which the next level needs.</summary>
    private const int LeastGradeToTrain = 3;

    /// <summary>Gold reserved for entry fees.</summary>
    private const int Pocket = 3000;

    /// <summary>The stats in the order of their bars on the card.</summary>
    private static readonly NMPLAYER_STAT[] s_stats = [NMPLAYER_STAT.E_POWER, NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_MENTAL];

    /// <summary>
    /// OfType leaves out nulls, so an empty slot is passed over and there may be fewer than three
    /// cards.
    /// </summary>
    private static IEnumerable<PlayerCard> Rotation =>
        Enumerable.Range(0, 3).Select(slot => Cards.GetPlayerCard(Place.ePCT_START_PITCHER, slot)).OfType<PlayerCard>();

    /// <summary>
    /// Starters come before the bench. The grade order covers only the bench, so GrowPitchers sorts
    /// the whole list again.
    /// </summary>
    private static PlayerCard[] Pitchers =>
        [.. Rotation, .. Cards.GetInvenCardList(INVEN_SORT_TYPE.E_GRADE_DOWN, DEF_POSITION.ePDP_PITCHER)];

    /// <summary>Gold reserved for entry fees and for the next upgrade of the user's own player.</summary>
    private static int SavedGold
    {
        get
        {
            // The next upgrade is a level while the ace is below its maximum level, and a grade
            // after that. If it costs 1200, the sum is 4200.
            PlayerCard ace = Cards.ACE_PLAYERCARD!;
            return Pocket + (ace.m_CurrentLevel < ace.Upgrades.GetMaxLevel() ? ace.GetLevelUPCost() : ace.GetGradeUPCost());
        }
    }

    /// <summary>
    /// The ace has to come before the pitchers, because SavedGold is then based on the price of the
    /// upgrade it could not get yet.
    /// </summary>
    private void GrowTeam()
    {
        OpenTeam();
        GrowAce(Cards.ACE_PLAYERCARD!);
        GrowPitchers();
        PutBestFirst();
        DressUp();
        BackToLobby();
    }

    private void GrowAce(PlayerCard ace)
    {
        Tap(Control.eBTC_EQUIP_PLAYER_CLICK, (int)ace.m_UniqueID);
        Tap(Control.eBTC_EQUIP_PLAYER_INFO_CLICK);
        Seconds(0.5f);
        // The step is worked out anew on each pass, as the price changes with level and grade. The
        // loop ends when NextStep gives null, which does not match the pattern, or when the price
        // exceeds the gold. Nothing is held back for entry fees here.
        while (NextStep(ace) is var (button, price) && price <= Account.GOLD)
        {
            (int grade, int level) = (ace.CUR_GRADE, ace.m_CurrentLevel);
            Tap(button);
            Until(
                "the user's player rises by a level or a grade",
                () => (ace.CUR_GRADE, ace.m_CurrentLevel) != (grade, level) && !UI.IsLocked,
                ServerPatience);
        }

        SharePoints(ace);
        LearnTalents(ace);
        Tap(Control.eBTC_DETAIL_POPUP_CLOSE);
        Seconds(0.5f);
    }

    /// <summary>
    /// A level comes first if the card can rise. A grade follows only at the maximum level and
    /// below TopAceGrade. Otherwise the result is null, also for a card that is short of its
    /// maximum level but cannot rise now.
    /// </summary>
    private static (Control Button, int Price)? NextStep(PlayerCard ace) =>
        ace.IsUpgrade() ? (Control.eBTC_EQUIP_LEVELUP_PLAYER, ace.GetLevelUPCost())
        : ace.m_CurrentLevel == ace.Upgrades.GetMaxLevel() && ace.CUR_GRADE < TopAceGrade
            ? (Control.eBTC_EQUIP_GRADEUP_PLAYER, ace.GetGradeUPCost())
        : null;

    /// <summary>Spends each point on the weakest stat.</summary>
    private void SharePoints(PlayerCard ace)
    {
        int points = ace.GetStat(NMPLAYER_STAT.E_RESERVE);
        if (points == 0)
        {
            return;
        }

        // The points are spread on a local copy, which the last check then compares with the card.
        int[] stats = [.. s_stats.Select(stat => ace.GetStat(stat))];
        Tap(Control.eBTC_EQUIP_PLAYER_STAT_REDIST_START);
        for (int point = 0; point < points; point++)
        {
            // IndexOf finds the first match, so a tie goes to the earlier stat. Three points on 5,
            // 3, 3 give 5, 4, 3, then 5, 4, 4, then 5, 5, 4.
            int weakest = Array.IndexOf(stats, stats.Min());
            stats[weakest]++;
            // The buttons count the stats from 1, in the order of s_stats.
            Tap(Control.eBTC_DETAIL_POPUP_SELECT_BATTER_STAT, weakest + 1);
            Tap(Control.eBTC_EQUIP_PLAYER_REDIST_ADD_STAT);
        }

        Tap(Control.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_APPLY);
        Tap(Control.eBTC_POPUP_OK);
        Until("the new points are saved", () => ace.GetStat(NMPLAYER_STAT.E_RESERVE) == 0 && !UI.IsLocked, ServerPatience);
        Check("each point is in the stat that was chosen", s_stats.Select(stat => ace.GetStat(stat)).SequenceEqual(stats));
    }

    private void LearnTalents(PlayerCard card)
    {
        for (int slot = 0; slot < 3; slot++)
        {
            // Fills only open, empty slots and never replaces a talent. The price is checked per
            // slot, after the one before has been paid for.
            if (Talent.IsOpen(card, slot) && Talent.Of(card, slot) is null && TalentPrice.Of(slot, isChange: false)!.IsAffordable)
            {
                Tap(Control.eBTC_DETAIL_BUY_POPUP_SKILL_DLG_OPEN, 0);
                // Talent counts the slots from 0, the button from 1.
                Tap(Control.eBTC_DETAIL_POPUP_SKILL_SLOT_ACTIVE, slot + 1);
                Tap(Control.eBTC_DETAIL_BUY_POPUP_SKILL_BUY);
                Until("the card learns the talent", () => Talent.Of(card, slot) is not null, ServerPatience);
                Tap(Control.eBTC_DETAIL_BUY_POPUP_SKILL_CLOSE);
                Press(Keys.Escape);
                Seconds(0.3f);
            }
        }
    }

    /// <summary>Upgrades pitchers by one level each, the highest grades first, if there is enough gold.</summary>
    private void GrowPitchers()
    {
        // The ace does not change during the loop, so the reserve is read once. The account's gold
        // is read for each card, since each upgrade lowers it.
        int saved = SavedGold;
        // The list is fixed before the loop, because the upgrades change the levels it filters by.
        // The sort is stable, so within a grade the starters stay before the bench.
        PlayerCard[] pitchers = [.. Pitchers
            .Where(card => card.m_CurrentLevel < card.Upgrades.GetMaxLevel())
            .OrderByDescending(card => card.CUR_GRADE)];
        foreach (PlayerCard pitcher in pitchers)
        {
            // A card that needs 10 copies and has 7 misses 3. It then needs the least grade, and
            // gold above the reserve for three trainings and the level itself. With enough copies,
            // the grade does not matter.
            int missing = Math.Max(0, pitcher.GetLevelUpCardCount() - pitcher.m_Count);
            if ((missing == 0 || pitcher.CUR_GRADE >= LeastGradeToTrain)
                && Account.GOLD - saved >= pitcher.GetLevelUPCost() + missing * pitcher.GetTraningCost())
            {
                GrowPitcher(pitcher);
            }
        }
    }

    private void GrowPitcher(PlayerCard card)
    {
        OpenDetails(card);
        // Each training has to add exactly one copy. GrowPitchers has already checked that the
        // gold covers all of them.
        while (!card.IsUpgrade())
        {
            int copies = card.m_Count;
            Tap(Control.eBTC_EQUIP_TRANING_PLAYER);
            Until("the card gets another copy", () => card.m_Count == copies + 1, ServerPatience);
        }

        int level = card.m_CurrentLevel;
        Tap(Control.eBTC_EQUIP_LEVELUP_PLAYER);
        Until("the card reaches the next level", () => card.m_CurrentLevel == level + 1 && !UI.IsLocked, ServerPatience);
        Tap(Control.eBTC_DETAIL_POPUP_CLOSE);
        Seconds(0.5f);
    }

    private void OpenDetails(PlayerCard card)
    {
        // Bench and starting cards have their own controls for the same two taps, which select the
        // card and open its details.
        bool onBench = card.m_CardType == Place.ePCT_INVEN;
        ScrollAndTap(onBench ? Control.eBTC_INVEN_PLAYER_CLICK : Control.eBTC_EQUIP_PLAYER_CLICK, (int)card.m_UniqueID);
        Tap(onBench ? Control.eBTC_INVEN_PLAYER_INFO_CLICK : Control.eBTC_EQUIP_PLAYER_INFO_CLICK);
        Seconds(0.5f);
    }

    /// <summary>
    /// Replaces the weakest starter who holds no stage by the best pitcher of the bench, if that one is better.
    /// </summary>
    private void PutBestFirst()
    {
        // The list has the best pitcher first, and needs at least one pitcher on the bench.
        PlayerCard coming = Cards.GetInvenCardList(INVEN_SORT_TYPE.E_OVERALL_DOWN, DEF_POSITION.ePDP_PITCHER)[0];
        PlayerCard? leaving = Rotation.Where((_, slot) => slot <= Account.m_btPitcherSlotOpen && Tour.HeldBy(slot) == "")
            .MinBy(card => card.GetOverAll());
        // If no starter may leave, the left side is null and the comparison is false, so nothing
        // changes. Equal pitchers are not swapped either.
        if (leaving?.GetOverAll() < coming.GetOverAll())
        {
            Tap(Control.eBTC_EQUIP_PLAYER_CLICK, (int)leaving.m_UniqueID);
            Tap(Control.eBTC_EQUIP_PLAYER_RELEASE_CLICK);
            ScrollAndTap(Control.eBTC_INVEN_PLAYER_CLICK, (int)coming.m_UniqueID);
            Tap(Control.eBTC_EQUIP_CHANGE_PLAYER);
            Until(
                "the new pitcher takes the place",
                () => coming.m_CardType == Place.ePCT_START_PITCHER && !UI.IsLocked,
                ServerPatience);
            Seconds(0.5f);
        }
    }

    /// <summary>Puts on one piece of gear of a higher grade than the worn one.</summary>
    private void DressUp()
    {
        Tap(Control.eBTC_EQUIP_ITEM_PAGE);
        Seconds(0.6f);
        // Takes the first item in the inventory's order that beats the one worn in the same place.
        // If nothing is worn there, the pattern fails and the item is passed over. Emblems do not
        // count as gear here.
        ItemData? finer = KOV.ITEM_MANAGER.SortedInventory.FirstOrDefault(item =>
            item.m_TblDataInfo is { m_Type: not ITEM_TYPE2.E_EMBLEM } piece
            && KOV.ITEM_MANAGER.GetEquipItem(item.EquipType)?.m_TblDataInfo is { } worn && worn.m_Grade < piece.m_Grade);
        if (finer is not null)
        {
            ScrollAndTap(Control.eBTC_INVEN_EQUIP_ITEM_CLICK, (int)finer.m_BaseInfo.m_UID);
            Tap(Control.eBTC_INVEN_EQUIP_EQUIP_CLICK);
            Until(
                "the user's player wears the better item",
                () => KOV.ITEM_MANAGER.IsWorn(finer.m_BaseInfo.m_tblID) && !UI.IsLocked,
                ServerPatience);
        }
    }
}
