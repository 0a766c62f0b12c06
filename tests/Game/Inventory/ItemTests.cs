namespace Longball.Game.Tests;

/// <summary>Gear, lettering, packages, boosters and mail.</summary>
public sealed class ItemTests : CardFixture
{
    private readonly HItemManager _items = new();

    [Fact]
    public void EquipmentMovesBetweenTheTeamAndTheInventory()
    {
        _items.InsertItem(
            new() { m_UID = 1, m_tblID = Bat, m_Grade = 1, m_ContainerType = EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP });
        _items.InsertItem(new() { m_UID = 2, m_tblID = Bat, m_Grade = 2 });
        _items.InsertItem(new() { m_UID = 3, m_tblID = Bat, m_Grade = 1 });
        _items.InsertItem(new() { m_UID = 4, m_tblID = Bat, m_Grade = 5 });

        Assert.False(_items.SwapTeamEquip(3, 99, 1));
        Assert.True(_items.SwapTeamEquip(3, 2, 1));
        _items.RefreshInvenItem();
        Assert.Equal(2u, Assert.Single(_items.GetItemList(ITEM_EQUIP_SLOT2.E_BAT)).m_BaseInfo.m_UID);
        Assert.Equal([4u, 3, 1], _items.SortedInventory.Select(item => item.m_BaseInfo.m_UID));
    }

    [Fact]
    public void ACopiedItemIsIndependentOfTheOriginal()
    {
        var item = new ItemData { m_SlotIndex = 4 };
        item.SetData(new() { m_UID = 1, m_tblID = Bat, m_TrainingValue = [7, 0, 0, 0], m_DurationStartTime = 50 });
        var copy = new ItemData();
        copy.CopyTo(item);
        item.m_BaseInfo.m_TrainingValue[0] = 9;
        Assert.Equal((1u, 7, 4), (copy.m_BaseInfo.m_UID, copy.m_BaseInfo.m_TrainingValue[0], copy.m_SlotIndex));
        Assert.Equal(0, copy.m_BaseInfo.m_DurationStartTime);
        Assert.Equal(ITEM_EQUIP_SLOT2.E_BAT, copy.EquipType);

        copy.Clear();
        Assert.Null(copy.m_TblDataInfo);
        copy.SetEmptyData(ITEM_TYPE2.E_EQUIPTEAM, ITEM_EQUIP_SLOT2.E_GLOVE);
        Assert.Equal((0u, ITEM_EQUIP_SLOT2.E_GLOVE), (copy.m_BaseInfo.m_UID, copy.EquipType));
    }

    [Fact]
    public void TheInventoryIsListedWithoutEmblems()
    {
        for (uint uid = 1; uid <= 3; uid++)
        {
            _items.InsertItem(new() { m_UID = uid, m_tblID = uid == 2 ? Emblem : Bat, m_Grade = 1 });
        }

        _items.RefreshInvenSlotIndex();
        _items.SwapTeamEquip(1, 1, 0);
        _items.SwapTeamEquip(1, 3, 1);
        _items.RefreshInvenItem();
        var shown = new ShownItems();
        _items.FillInvenData(shown);
        Assert.Equal([1u], shown.Ids);
        Assert.True(_items.CheckHaveItem(Emblem));
        Assert.Equal((2, 1), (_items.GetInvenItemCount(), _items.GetInvenEquipTeamItemCount()));
    }

    [Fact]
    public void APlayerCardCanSwapAWornItemForOneFromTheInventory()
    {
        const EQUIP_ITEM_CONTAINER_TYPE worn = EQUIP_ITEM_CONTAINER_TYPE.E_PLAYER_EQUIP;
        _items.InsertItem(new() { m_UID = 1, m_tblID = Bat, m_ContainerType = worn, m_EquipSlot = 2, m_EquipCardUID = 7 });
        _items.InsertItem(new() { m_UID = 2, m_tblID = Bat });
        Assert.True(_items.SwapPlayerEquip(equipSlot: 2, putOnUID: 2, takeOffUID: 1, cardUID: 7));
        Assert.Equal(2u, _items.GetItemByIndex(2, worn, 7)!.m_BaseInfo.m_UID);
        Assert.Equal(1u, _items.GetInvenAllItemByIndex(0)!.m_BaseInfo.m_UID);
    }

    [Fact]
    public void WornUniformTopsNeedCorrectionIfThereAreTwoOrOneIsAssignedToNoCard()
    {
        const uint top = 1;
        const EQUIP_ITEM_CONTAINER_TYPE worn = EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP;
        KOV.TBL = TBLManager2.Of(
            Table<SI2ItemTBL>(new SI_ITEM { m_UID = top, m_EquipType = ITEM_EQUIP_SLOT2.E_UNIFORM_TOP }));
        Assert.False(_items.CheckPersonalEquipAdjust());
        _items.InsertItem(new() { m_UID = 5, m_tblID = top, m_ContainerType = worn, m_EquipSlot = 1, m_EquipCardUID = 7 });
        Assert.False(_items.CheckPersonalEquipAdjust());
        _items.InsertItem(new() { m_UID = 6, m_tblID = top, m_ContainerType = worn, m_EquipSlot = 2, m_EquipCardUID = 7 });
        Assert.True(_items.CheckPersonalEquipAdjust());

        _items.UpdatePersonalEquipAdjust(6, worn, equipSlot: 1, cardUID: 8);
        Assert.False(_items.CheckPersonalEquipAdjust());
        Assert.Equal(EQUIP_ITEM_CONTAINER_TYPE.E_INVEN, _items.GetItem(5)!.m_BaseInfo.m_ContainerType);
        _items.UpdatePersonalEquipAdjust(6, worn, equipSlot: 1, cardUID: 0);
        Assert.True(_items.CheckPersonalEquipAdjust());
    }

    [Fact]
    public void TheInventoryReturnsTheWornEmblemAndTheHomeAndAwayUniforms()
    {
        const uint home = 3, away = 4;
        KOV.TBL = TBLManager2.Of(Table<SI2ItemTBL>(
            new SI_ITEM { m_UID = home }, new SI_ITEM { m_UID = away },
            new SI_ITEM { m_UID = Emblem }, new SI_ITEM { m_UID = 41000000 }));
        foreach (var (id, place, slot) in new[]
        {
            (away, EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP, 2), (home, EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP, 1),
            (Emblem, EQUIP_ITEM_CONTAINER_TYPE.E_EMBLEM_EQUIP, 8),
        })
        {
            _items.InsertItem(new() { m_UID = id, m_tblID = id, m_ContainerType = place, m_EquipSlot = (byte)slot });
        }

        Assert.Equal(home, _items.GetEquipUniform_Home()!.m_BaseInfo.m_UID);
        Assert.Equal(Emblem, _items.GetEquipEmblemItem()!.m_BaseInfo.m_UID);
        Assert.Equal([away, Emblem, 0u], new[] { ITEM_EQUIP_SLOT2.E_NONE, ITEM_EQUIP_SLOT2.E_EMBLEM, ITEM_EQUIP_SLOT2.E_BAT }
            .Select(slot => _items.GetEquipItemTblID(slot, TEAM_TYPE.eTM_AWAY)));
        Assert.Equal(41000000u, _items.GetEmblemPieceItem()?.m_UID);
    }

    [Fact]
    public void WornItemsAreFoundBySlotAndStoredOnesByIndex()
    {
        const EQUIP_ITEM_CONTAINER_TYPE worn = EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP;
        _items.InsertItem(new() { m_UID = 1, m_tblID = Bat, m_ContainerType = worn, m_EquipSlot = 1 });
        _items.InsertItem(new() { m_UID = 2, m_tblID = Bat, m_ContainerType = worn, m_EquipSlot = 2 });
        _items.InsertItem(new() { m_UID = 3, m_tblID = Bat, m_Grade = 2, m_Count = 4 });
        _items.InsertItem(new() { m_UID = 4, m_tblID = Bat, m_Grade = 1, m_Count = 5 });
        Assert.Equal([2u, 1], _items.GetItemList(ITEM_EQUIP_SLOT2.E_BAT).Select(item => item.m_BaseInfo.m_UID));
        var first = new ItemData?[9];
        _items.FillEquipData(first);
        Assert.Equal(1u, Assert.Single(first, item => item is not null)!.m_BaseInfo.m_UID);
        Assert.True(_items.CheckHaveAlreadyEquip(ITEM_EQUIP_SLOT2.E_BAT, new() { m_ContainerType = worn, m_EquipSlot = 2 }));
        Assert.False(_items.CheckHaveAlreadyEquip(ITEM_EQUIP_SLOT2.E_BAT, new() { m_ContainerType = worn, m_EquipSlot = 3 }));
        Assert.Equal(2u, _items.GetItemByIndex(2, worn, 0)!.m_BaseInfo.m_UID);

        _items.RefreshInvenItem();
        _items.SortInvenItem(INVEN_ITEM_SUB_SORT_TYPE2.E_GRADE_DOWN);
        Assert.Equal(
            (3u, 4u, 9u),
            (_items.GetInvenAllItemByIndex(0)!.m_BaseInfo.m_UID,
                _items.GetItemByIndex(0, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN, 0)!.m_BaseInfo.m_UID,
                _items.GetItemRemainCount(Bat)));
        _items.InsertExpireEndItem(Emblem);
        Assert.Equal([Emblem], _items.GetExpireItemList());
        Sent.Clear();
        Assert.True(_items.REQ_PERSONAL_EQUIP_ADJUST());
        Assert.Equal([default(R_PERSONAL_EQUIP_ADJUST)], Sent);
    }

    [Fact]
    public void UpgradeCostDependsOnGradeAndExperienceLimitOnGradeAndLevel()
    {
        const uint glove = 2, ticket = 41100001;
        static uint[] ByGrade(int second) => [0, (uint)second, 0, 0, 0, 0, 0, 0];
        KOV.TBL = TBLManager2.Of(
            Table<SI2ItemTBL>(
                new SI_ITEM { m_UID = Bat, m_Type = ITEM_TYPE2.E_EQUIPTEAM },
                new SI_ITEM { m_UID = glove, m_Type = ITEM_TYPE2.E_EQUIPPLAYER },
                new SI_ITEM
                {
                    m_UID = ticket, m_Type = ITEM_TYPE2.E_CONSUMABLE_ITEM, m_EffectType = ITEM_EFFECT_TYPE.E_GRADE_EXP_ADD,
                    m_IconFileName = 9,
                }),
            Table<SI2ItemLevelExpTBL>(Enumerable.Range(1, 3).Select(level =>
                new SI_ITEM_LEVELEXP_INFO { m_EXP = ByGrade(100 * level), m_TotalEXP = ByGrade(300 * level) })),
            Table<SI2ItemGradeTBL>(
                default(SI_ITEM_GRADE_INFO), new SI_ITEM_GRADE_INFO { m_ExchangeRate = 50, m_UpgradeCost = 40 }));
        ItemData Own(uint id, EQUIP_ITEM_CONTAINER_TYPE place)
        {
            uint uid = (uint)_items.ALL_ITEM_COUNT + 1;
            _items.InsertItem(
                new() { m_UID = uid, m_tblID = id, m_Grade = 2, m_Level = 1, m_LevelExp = 50, m_ContainerType = place });
            return _items.GetItem(uid)!;
        }

        ItemData bat = Own(Bat, EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP);
        ItemData wornGlove = Own(glove, EQUIP_ITEM_CONTAINER_TYPE.E_PLAYER_EQUIP);
        Own(glove, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN);
        Own(ticket, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN);
        Assert.Equal(
            (200u, 0.25f, 40u), (_items.GetItemMaxExp(bat, 1), _items.GetItemExpRate(bat), _items.GetItemUpgradeCost(2)));
        Assert.Equal((150u, 15u), (_items.GetEnchantMaterialItemExp(bat), _items.GetEnchantMaterialItemExp(wornGlove)));
        Assert.Equal((2 / 250f, 2 / 300f), (_items.GetTeamEquipGrowRate(), _items.GetPlayerEquipGrowRate()));
        Assert.Equal(
            (1, 1, 0),
            (_items.GetInvenEquipPlayerItemCount(), _items.GetSortedItemCount(INVEN_ITEM_SORT_TYPE.E_TRAINING_EXP_ADD),
                _items.GetSortedItemCount(INVEN_ITEM_SORT_TYPE.E_LEVEl_EXP_ADD)));
        Assert.Equal(
            (9u, 0u, 0u, 0u),
            (_items.GetHighlightTicketIconFileName(), _items.GetSPItemIconFileName(), _items.GetEmblemPieceIconFileName(),
                _items.GetCustomizingItemIconFileName()));
    }

    [Fact]
    public void SpecialItemsAreCountedByTheirFixedIds()
    {
        foreach ((int i, uint id) in ((uint[])[40000350, 41000000, 40000003, 41100001, 40501001, 40990001]).Index())
        {
            _items.InsertItem(new() { m_UID = (uint)i + 1, m_tblID = id, m_Count = (uint)i + 1 });
        }

        Assert.Equal(
            (1u, 2u, 3u, 4u, 5u),
            (_items.GetSPItemCount(), _items.GetEmblemPieceCount(), _items.GetEmblemCoinCount(),
                _items.GetHighlightTicketCount(), _items.GetCustomizingItemCount()));
        KOV.NET_CLIENT = new();
        _items.SetPlayCheckItemInfo();
        TODAY_PLAYCHECK_INFO attendance = KOV.NET_CLIENT.PLAYCHECK_INFO;
        Assert.Equal((6u, 6), (attendance.m_AttendanceItemUID, attendance.m_AttendanceItemCount));
    }

    [Fact]
    public void CopyingATeamsLetteringDoesNotCopyTheServersCountOfChanges()
    {
        var team = new TeamCustomizingData { m_ChangedCount = 3, m_TeamEmblemName = "Owls" };
        team.m_BodyBackData[1][LETTERING_VALUE.E_CURVE] = 0.759f;
        team.m_CapLogoData.m_FontType = 4;
        var copy = new TeamCustomizingData();
        copy.CopyData(team);
        Assert.Equal(
            (0, "Owls", 0.75f, 0.5f, 4),
            (copy.m_ChangedCount, copy.m_TeamEmblemName, copy.m_BodyBackData[1][LETTERING_VALUE.E_CURVE],
                copy.m_BodyFrontData[1][LETTERING_VALUE.E_CURVE], copy.m_CapLogoData.m_FontType));

        var compact = new CompactTeamCustomizingData { m_ChangedCount = 3, m_UsedCustomizing = true };
        compact.DefaultSetting();
        compact.m_UsedCustomizing = true;
        var other = new CompactTeamCustomizingData { m_ChangedCount = 8 };
        other.CopyData(compact);
        Assert.Equal(
            (8, true, 1, 0),
            (other.m_ChangedCount, other.m_UsedCustomizing, other.GetTCData(TEAM_CUSTOMIZING_VALUE.E_UNIFORM_BACK_NAME),
                other.GetTCData(TEAM_CUSTOMIZING_VALUE.E_CAP_FONT)));
    }

    [Fact]
    public void LetteringSettingsFrom0To1AreConvertedToTheirOwnRanges()
    {
        LETTERING_DATA line = new() { [LETTERING_VALUE.E_FONT_SIZE] = 1, [LETTERING_VALUE.E_FONT_SPACE] = 0 };
        Assert.Equal((100, 0, -10), (line.SizeOf(LETTERING_VALUE.E_FONT_SIZE), line.SizeOf(LETTERING_VALUE.E_POSITION),
            line.SizeOf(LETTERING_VALUE.E_FONT_SPACE)));
    }

    [Theory]
    [InlineData(0, "OWLS", "OWLS")]
    [InlineData(2, "OWLS", "Owls)")]
    [InlineData(2, "", "")]
    public void TheScriptFontDrawsANameWithOneCapitalAndAnUnderline(int font, string text, string shown) =>
        Assert.Equal(shown, NameSystem.ToFontCharacters(font, text));

    [Fact]
    public void AUsedUpStackIsRemovedFromAllLists()
    {
        _items.InsertItem(new() { m_UID = 1, m_tblID = Package, m_Count = 1 });
        _items.InsertItem(new() { m_UID = 1, m_tblID = Package, m_Count = 3 });
        _items.RefreshInvenItem();
        _items.DecreaseItem(1, 2);
        Assert.Equal(1u, _items.GetItemByTblID(Package)!.m_BaseInfo.m_Count);
        _items.DecreaseItem(1, 1);
        Assert.Equal((0, 0, 0), (_items.ALL_ITEM_COUNT, _items.INVEN_ITEM_COUNT, _items.SortedInventory.Count));
    }

    [Fact]
    public void ItemsWornByAPlayerAreNotUsedUp()
    {
        _items.InsertItem(new() { m_UID = 1, m_tblID = Package, m_Count = 1 });
        _items.SwapPlayerEquip(equipSlot: 1, putOnUID: 1, takeOffUID: 0, cardUID: 5);
        _items.DecreaseItem(1, 1);
        Assert.Equal(1u, _items.GetItem(1)!.m_BaseInfo.m_Count);
    }

    [Fact]
    public void APackageCountsDownAndGetsCheaperToOpen()
    {
        _items.SetPackageSlotItem(0, new()
        {
            m_Index = 1, m_ItemID = Package, m_ItemLv = 2, m_State = PACKAGE_SLOT_STATE.E_UNLOCK_START, m_RemainSec = 7200,
        });
        var slot = _items.GetPackgeSlotInfo(0)!;
        World.Step(10);
        Assert.True(slot.IsUpdateTime(out int left));
        Assert.Equal((7190, 15), (left, slot.m_NeedGem));
        Assert.False(slot.IsUpdateTime(out _));
        Assert.False(_items.CheckPackageSlotItems());

        World.Step(7190);
        Assert.True(_items.CheckPackageSlotItems());
        Assert.Equal(PACKAGE_SLOT_STATE.E_OPEN, slot.m_State);
    }

    [Fact]
    public void AnOpenedLeagueRewardFreesOneOfTheFourSlots()
    {
        for (int slot = 0; slot < 4; slot++)
        {
            Assert.False(_items.IsFullRewardPackageSlot());
            _items.SetPackageSlotItem(
                slot, new() { m_Index = slot + 1, m_ItemID = Package, m_State = PACKAGE_SLOT_STATE.E_LOCKED });
        }

        Assert.Equal((true, false), (_items.IsFullRewardPackageSlot(), _items.IsUnlockPackageSlot()));
        Array.ForEach([0, 4, 9], number =>
            _items.SetRewardPackageSlotState(number, PACKAGE_SLOT_STATE.E_UNLOCK_START, reduction: 2, remainTimeSec: 60));
        Assert.Equal((true, 60f), (_items.IsUnlockPackageSlot(), _items.GetPackageSlotExpireTime(3)));
        _items.SetRewardPackageSlotOpen(4, PACKAGE_SLOT_STATE.E_NONE, 0);
        Assert.Equal((false, false), (_items.IsFullRewardPackageSlot(), _items.IsUnlockPackageSlot()));
    }

    [Fact]
    public void ThePackageForWonGamesCanBeOpenedAfterEnoughWins()
    {
        _items.SetPackageSlotItem(6, new() { m_Index = 7, m_Count = 12, m_State = PACKAGE_SLOT_STATE.E_LOCKED });
        var slot = _items.GetPackgeSlotInfo(6)!;
        Assert.Equal((PACKAGE_SLOT_STATE.E_OPEN, 10), (slot.m_State, slot.m_Count));
    }

    [Fact]
    public void ChosenBoostersWorkOnlyAfterTheServerConfirmsThem()
    {
        var boosters = KOV.BOOSTER;
        boosters.READ_BOOSTER_DATA([new(1004, 7), new(1002, 2)]);
        Assert.Equal(1, boosters.FindUseItem(1004)!.nItemCnt);
        boosters.SetUseBoosterItem(1000);
        boosters.SetUseBoosterItem(1002);
        boosters.CheckUseBoosterItem(3, 1, 1);
        boosters.CheckUseBoosterItem(3, 1, 1);

        var choice = Assert.IsType<R_BOOSTER_ITEM_USE>(Assert.Single(Sent)).Choice;
        Assert.Equal([1002, -1, -1], choice.ItemIds);
        Assert.Equal([-1, -1, -1], boosters.m_UseItemList_For_Play);
        NetworkClient.Deliver(new A_BOOSTER_ITEM_USE(0, choice, [1, 0, 0]), boosters.ANS_BOOSTER_ITEM_USE);
        Assert.Equal([1002, -1, -1], boosters.m_UseItemList_For_Play);
        Assert.Equal(1, boosters.FindUseItem(1002)!.nItemCnt);
    }

    [Fact]
    public void OnlyChosenBoostersWithDisplayPositions0To2AreShown()
    {
        var boosters = KOV.BOOSTER;
        boosters.READ_BOOSTER_DATA([new(1000, 1), new(1001, 1), new(1002, 1), new(1007, 1)]);
        Array.ForEach([1007, 1002], boosters.SetUseBoosterItem);
        Assert.Equal([1007, 1002, -1], Enumerable.Range(0, 3).Select(boosters.GetReservedBoosterItem));
        Assert.Equal([-1, -1, 1002], Enumerable.Range(0, 3).Select(boosters.GetDPItemID));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ReconnectingRepeatsABoosterRequestUntilItIsAnsweredOrTheGameEnds(bool isAnswered)
    {
        KOV.NET_CLIENT = new();
        var boosters = KOV.BOOSTER;
        boosters.READ_BOOSTER_DATA([new(1002, 2)]);
        boosters.SetUseBoosterItem(1002);
        boosters.CheckUseBoosterItem(3, 1, 1);
        Reconnect();
        Reconnect();
        R_BOOSTER_ITEM_USE[] requests = [.. Sent.OfType<R_BOOSTER_ITEM_USE>()];
        Assert.Equal(3, requests.Length);

        if (isAnswered)
        {
            NetworkClient.Deliver(new A_BOOSTER_ITEM_USE(0, requests[0].Choice, [1, 0, 0]));
        }
        else
        {
            KOV.NET_CLIENT.OnGameLeft();
        }

        Reconnect();
        Assert.Equal(3, Sent.OfType<R_BOOSTER_ITEM_USE>().Count());

        static void Reconnect() => NetworkClient.Deliver(new A_CLIENT_RECONNECT(0));
    }

    [Fact]
    public void CollectingAllMailSkipsPackages()
    {
        var mail = new HMailManager();
        foreach (var (index, content) in new[] { Package, Bat, Package, Pitcher }.Index())
        {
            mail.AddMailData(new() { nMailUID = (uint)index, nItemUID = content });
        }

        Assert.Equal((-1, 1), (mail.FindMailDataUID_NotConsumable(0), mail.FindMailDataUID_NotConsumable(1)));
        Assert.Equal((true, false), (mail.GetRecvAllDataType(), mail.CheckImmOpenMail()));
        Assert.Equal(ITEM_TYPE2.E_EQUIPTEAM, mail.GetRecvNextMailData_NotConsumable()!.itemType);
        Assert.Equal(ITEM_TYPE2.E_PLAYERCARD_PACK, mail.GetRecvNextMailData_NotConsumable()!.itemType);
        Assert.Null(mail.GetRecvNextMailData_NotConsumable());
    }

    private sealed class ShownItems : IInvenItemFiller
    {
        public List<uint> Ids { get; } = [];

        public void AddPlayerData(EquipItem_Data data) => Ids.Add(data.m_ItemData!.m_BaseInfo.m_UID);
    }
}
