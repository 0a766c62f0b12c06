/*
 * Turns a package id into cards, gear and money for the calling player, and records the draws for
 * the answer. Open finds the package's row and picks one way to fill it: gear, a club's kit, a
 * single pitcher or a pack of cards. What it hands out goes straight into the account, while cards
 * and items are also noted in two private collections. Contents reads these, so it belongs after
 * the last call of Open or AddAceCards. Several packages opened on one instance add up in one
 * list.
 */
namespace Longball.Server;

/// <summary>Opens packages for a player, and lists their contents for the answer.</summary>
internal sealed class Loot(Call call)
{
    private const int Legend = 5;
    private const int Superstar = 6;

    private readonly Account _player = call.Player;
    /// <summary>
    /// Added counts the surplus copies too: two useful copies and one surplus copy of a card give
    /// (3, 1).
    /// </summary>
    private readonly Dictionary<Card, (int Added, int Over)> _cards = [];
    private readonly List<Item> _items = [];

    /// <summary>Rubies paid for pitchers' cards that are of no use any more. The game shows them on those cards.</summary>
    public int SurplusRubies { get; private set; }

    public PackageContents Contents => new(
        [.. _cards.Select(entry => Blocks.Drawn(_player, entry.Key, entry.Value.Added, entry.Value.Over))],
        [.. _items.Select(item => Blocks.Drawn(call.Tables, item))]);

    public Loot Open(long packageId)
    {
        int id = (int)packageId;
        // Kits and letters take nothing from this row, but are still refused if it is missing.
        NM_DP_PACK_INFO pack = Refusal.UnlessFound(call.Tables.Get<SI2DPPackageInfoTBL>().FindPackInfo((uint)id));
        if (id is ItemIds.ClubhouseBag or ItemIds.Parcel)
        {
            DrawGear(pack);
        }
        else if (ItemIds.ClubOf(id, ItemIds.ClubKits) is { } club)
        {
            // For example, 7313 is club 3, which gives 21000103, 22000103, 23000103 and that
            // club's emblem.
            Array.ForEach(ItemIds.ClubKit(club), AddKitPiece);
        }
        else if (Icons.FeatOfLetter(id) is { } feat)
        {
            AddPitcher(call.Tables.Player(Icons.CardOf(feat)));
        }
        else
        {
            DrawPack(pack);
        }

        return this;
    }

    /// <summary>
    /// Adds copies of the user's own player. If he is fully developed, pays gold for copies from packs, and rubies for others.
    /// </summary>
    public void AddAceCards(int count, bool fromPack = false)
    {
        Card ace = _player.Ace;
        // Checked once for the whole count, so copies beyond the last useful one still become
        // spares.
        if (Growth.IsAceFinished(call))
        {
            _player.Wallet.Add(
                gold: fromPack ? count * SharedRules.GoldForNeedlessAceCard : 0,
                rubies: fromPack ? 0 : count * SharedRules.RubiesForNeedlessAceCard);
        }
        else if (count > 0)
        {
            ace.Spares += count;
            Note(ace, count, 0);
        }
    }

    /// <summary>
    /// Adds a pack's money and cards. Draws the grades that are not guaranteed with the pack's odds, and prefers cards of use.
    /// </summary>
    private void DrawPack(NM_DP_PACK_INFO pack)
    {
        int id = (int)pack.m_UID;
        // For packs without a club this is null. No pitcher then matches the club wish below, and
        // Pick ignores it.
        int? club = ItemIds.ClubOf(id, ItemIds.ClubPacks) ?? ItemIds.ClubOf(id, ItemIds.ClubGoldPacks);
        // Next excludes its upper bound, hence the 1. If the maximum lies below the minimum, the
        // minimum is paid.
        int gems = call.Random.Next((int)pack.m_GemMin, (int)Math.Max(pack.m_GemMin, pack.m_GemMax) + 1);
        _player.Wallet.Add((int)pack.m_Gold, gems);
        AddAceCards((int)call.Tables.Item(id).m_AttributeCondition, fromPack: true);

        // The first count is for grade 1, so counts of 0, 2, 1 become the grades 2, 2, 3.
        int[] sureGrades = [.. pack.m_Count.SelectMany((count, index) => Enumerable.Repeat(index + 1, count))];
        foreach (int grade in sureGrades)
        {
            // Earlier wishes outrank later ones: a pitcher not yet owned comes before one of the
            // pack's club. Each card is added before the next pick, which therefore sees it as
            // owned.
            AddPitcher(Pick(call.Tables.Pitchers(grade), row => Owned(row) is null, row => row.m_TeamNo == club, IsOfUse));
        }

        for (int i = sureGrades.Length; i < pack.m_TotalCount; i++)
        {
            int grade = call.Random.Roll(pack.m_GradeShowRate) + 1;
            AddPitcher(Pick(call.Tables.Pitchers(grade), IsOfUse, row => row.m_TeamNo == club));
        }
    }

    private void DrawGear(NM_DP_PACK_INFO bag)
    {
        for (int i = 0; i < bag.m_TotalCount; i++)
        {
            // Listed anew in each round, so that one bag cannot give the same item twice.
            SI_ITEM[] missing = [.. call.Tables.Get<SI2ItemTBL>().Rows.Where(row =>
                row is { m_Type: ITEM_TYPE2.E_EQUIPPLAYER, m_ExceptRandGetByType: 0 } && !Has((int)row.m_UID))];
            if (missing.Length == 0)
            {
                // Pays for all remaining draws at once: with three draws and nothing missing after
                // the first, for two.
                _player.Wallet.Add(rubies: SharedRules.RubiesForOwnedGear * (bag.m_TotalCount - i));
                return;
            }

            int grade = call.Random.Roll(bag.m_GradeShowRate) + 1;
            // Takes the best missing grade up to the one rolled, otherwise the lowest above it.
            // With 2 and 4 missing, a roll of 3 gives 2, and so does a roll of 1. The cast to a
            // nullable type makes Max return null instead of throwing when nothing fits.
            int nearest =
                missing.Where(row => row.m_Grade <= grade).Max(row => (int?)row.m_Grade) ?? missing.Min(row => row.m_Grade);
            _items.Add(_player.AddItem((int)Pick(missing, row => row.m_Grade == nearest).m_UID));
        }
    }

    private void AddKitPiece(int itemId)
    {
        if (Has(itemId))
        {
            _player.Wallet.Add(rubies: SharedRules.RubiesForOwnedGear);
        }
        else
        {
            _items.Add(_player.AddItem(itemId));
        }
    }

    private void AddPitcher(NM_PLAYER_CARD_BASE row)
    {
        // Comes before the check for ownership, so a duplicate is announced as well.
        if (row.m_Grade is Legend or Superstar)
        {
            call.Announce(
                row.m_Grade == Legend
                    ? E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_LEGEND_ITEM_GET
                    : E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_SUPERSTAR_ITEM_GET,
                0, (int)row.m_UID, 0);
        }

        if (Owned(row) is not { } card)
        {
            Note(_player.AddCard(row, PLAYERCARD_SLOT_TYPE.ePCT_INVEN, DEF_POSITION.ePDP_PITCHER), 1, 0);
        }
        else if (IsOfUse(row))
        {
            card.Spares++;
            Note(card, 1, 0);
        }
        else
        {
            int rubies = call.Tables.Get<SI2GradeUPBatterTBL>().GetEmitCost(row.m_Grade - 1);
            _player.Wallet.Add(rubies: rubies);
            SurplusRubies += rubies;
            Note(card, 1, 1);
        }
    }

    private void Note(Card card, int added, int over)
    {
        (int addedBefore, int overBefore) = _cards.GetValueOrDefault(card);
        _cards[card] = (addedBefore + added, overBefore + over);
    }

    private bool Has(int itemId) => _player.Items.Exists(item => item.TableId == itemId);

    private Card? Owned(NM_PLAYER_CARD_BASE row) => _player.Cards.Find(card => card.TableId == row.m_UID);

    /// <summary>
    /// Judged by the spares held now, so one added copy can make the next one surplus.
    /// </summary>
    private bool IsOfUse(NM_PLAYER_CARD_BASE row) => Owned(row) is not { } card
        || call.Tables.Get<SI2UpGradePitcherTBL>().GetMaxUpgradeCount(card.Grade, card.Level, card.Spares) > 0;

    /// <summary>Picks a random candidate. Each wish narrows the choice, unless no candidate fulfils it.</summary>
    private T Pick<T>(T[] candidates, params Predicate<T>[] wishes)
    {
        foreach (Predicate<T> wish in wishes)
        {
            candidates = Array.FindAll(candidates, wish) is { Length: > 0 } fitting ? fitting : candidates;
        }

        // Needs at least one candidate, as an empty array has no element to return.
        return candidates[call.Random.Next(candidates.Length)];
    }
}
