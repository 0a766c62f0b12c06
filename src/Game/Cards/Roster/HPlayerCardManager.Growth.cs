namespace Longball.Game.Cards;

// Questions about all the cards: upgrades, the daily card, the make-up of the team.
public sealed partial class HPlayerCardManager
{
    /// <summary>Twelve starters, each 59 levels above the first.</summary>
    private const float LevelsOfFullGrowth = 708;

    /// <summary>The table's look of a player, or null without his rows.</summary>
    public PlayerCostumeData? GetPlayerCostumeData(uint cardTblID)
    {
        if (KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase(cardTblID) is not { } player
            || KOV.TBL.Get<SI2PlayerLookTBL>().FindFromTBL(cardTblID) is not { } row)
        {
            return null;
        }

        var look = new PlayerCostumeData();
        look.DefaultSetting(player, row);
        return look;
    }

    /// <summary>Draws a card that can still use duplicates, of that grade or the nearest below; 0 when there is none.</summary>
    public uint GetRandomDailyCard(byte grade)
    {
        for (; grade > 0; grade--)
        {
            var candidates = Answer(m_AllCardList.Values.Where(card => card.IsPossibleDailyCard(grade)));
            if (candidates.Count > 0)
            {
                var card = candidates[Rng.Range(0, candidates.Count)];
                card.m_IsPick = true;
                return card.TBL_CARD_ID;
            }
        }

        return 0;
    }

    /// <summary>The table id of an owned card; 0 when it is not owned.</summary>
    public uint GetSampleNewDailyCard(uint playerUID) => GetPlayerCardByUID(playerUID)?.TBL_CARD_ID ?? 0;

    public void ResetPick()
    {
        foreach (var card in m_AllCardList.Values)
        {
            card.m_IsPick = false;
        }
    }

    public int GetUpgradeCardCountAll() => m_AllCardList.Values.Count(card => card.IsUpgrade());

    public int GetUpgradeBatterCount() => m_AllCardList.Values.Count(card => !card.IsPitcher && card.IsUpgrade());

    public int GetUpgradePitcherCount() => m_AllCardList.Values.Count(card => card.IsPitcher && card.IsUpgrade());

    public bool IsUpgradeLineup() => LineupAndRotation.Any(card => card.IsUpgrade());

    public string GetUpgradeLineup_Name() => LineupAndRotation.FirstOrDefault(card => card.IsUpgrade())?.m_BaseInfo.m_Name ?? "";

    /// <summary>Draws that many different option stats, four at most, each worth 1 to 5.</summary>
    public SI_OPTION_STAT GetNewOptionStat(bool bPitcher, int kind)
    {
        ushort[] types = bPitcher ? [11, 12, 1, 6] : [7, 8, 9, 5, 3];
        var stat = new SI_OPTION_STAT();
        foreach (var (slot, type) in types.OrderBy(_ => Rng.Range(0f, 1f)).Take(Math.Min(kind, SI_OPTION_STAT.Slots)).Index())
        {
            stat.m_usType[slot] = type;
            stat.m_usValue[slot] = (ushort)Rng.Range(1, 6);
        }

        return stat;
    }

    public float GetTotalPlayerGrowRate() => m_AllCardList.Values.Sum(card => card.m_CurrentLevel - 1) / LevelsOfFullGrowth;

    public int GetPlayerLimit_LeftHitter() => m_EquipBatterCardList.Count(card => card.IS_LEFTHITTER);

    public int GetPlayerLimit_SidePitcher() => m_EquipPitcherCardList.Count(card => card.m_CostumeInfo.m_FormType == 1);

    public int GetPlayerLimit_UnderPitcher() => m_EquipPitcherCardList.Count(card => card.m_CostumeInfo.m_FormType == 2);
}
