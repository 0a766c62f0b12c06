/*
 * Opens the detail popup for a card and checks its buttons, its pitch icons, the spending of stat
 * points and the purchase of talents. Most tests call Open, which adds a card, shows the team
 * screen and leaves the talent dialog open over the popup. Learn then asks for a talent, the
 * static network hook records the request, and the test delivers the server's answer by hand.
 * Because the draw is animated, tests step time before they look at its result. Dispose removes
 * the hook so that it does not outlive the test.
 */
using Longball.Game.Screens.Shop;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The popup of one of the user's cards: which actions it offers, and how it buys random talents.</summary>
public sealed class CardPopupTests : GameTest
{
    private const uint Uid = 7;
    /// <summary>
    /// The talent that the delivered answers grant. It must exist in the talent table, since it is
    /// also looked up with Talent.Of.
    /// </summary>
    private const uint Deep = 3_200_511;

    /// <summary>
    /// Shared with the popup through its constructor, so a card set here is the one whose points
    /// the popup hands out.
    /// </summary>
    private readonly STAT_REDIST _points = new();
    private readonly TPU2_PlayerDetailPopup _popup;
    private readonly List<object> _sent = [];

    public CardPopupTests()
    {
        _popup = new(_points);
        HPlayManager.Boot();
        NetworkClient.Intercept = _sent.Add;
    }

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    public override void Dispose()
    {
        NetworkClient.Intercept = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(1, PLAYERCARD_SLOT_TYPE.ePCT_INVEN, 0, "train release")]
    [InlineData(1, PLAYERCARD_SLOT_TYPE.ePCT_INVEN, 99, "level release")]
    [InlineData(1, PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, 0, "train")]
    [InlineData(7, PLAYERCARD_SLOT_TYPE.ePCT_INVEN, 99, "release")]
    [InlineData(1, PLAYERCARD_SLOT_TYPE.ePCT_INVEN, 0, "train", 8)]
    public void CardButtonsAreEnabledOnlyForPossibleActions(
        byte level, PLAYERCARD_SLOT_TYPE place, ushort copies, string offers, byte grade = 1)
    {
        // Plenty of gold keeps the price out of the result, so only level, place, copies and grade
        // decide.
        Account.GOLD = 1_000_000;
        Open(level, place, copies, grade);
        (string Name, string Path)[] buttons =
            [("level", "Growth/LevelUpBtn"), ("train", "More/TrainingBtn"), ("release", "More/RemoveBtn")];
        // Names are joined in the order of the array, so the expected strings must keep the order
        // level, train, release.
        Assert.Equal(offers, string.Join(' ', buttons
            .Where(button => _popup.Root.Require<Button>($"Panel/BtnGroup/{button.Path}").Interactable)
            .Select(button => button.Name)));
    }

    [Theory]
    [InlineData(PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, 1)]
    [InlineData(PLAYERCARD_SLOT_TYPE.ePCT_INVEN, 8)]
    public void TheDisabledReleaseButtonTellsWhyTheCardStays(PLAYERCARD_SLOT_TYPE place, byte grade)
    {
        Open(place: place, grade: grade);
        // The button is disabled but still reacts to a click, which is how the user learns the
        // reason.
        _popup.Root.Require<Button>("Panel/BtnGroup/More/RemoveBtn").Click();
        // The first case is an ordinary card in the starting team, the second a benched card of
        // grade 8. Each breaks just one condition for release, so the grade tells which message is
        // due.
        Assert.Equal(grade == 1 ? Texts.OnlyBenchLeaves : Texts.IconsStay, KOV.UI_GLOBAL.POPUP.Message);
    }

    [Fact]
    public void AnIconCardLightsAllSixGradeMarksAndOtherCardsLightOne()
    {
        GradeMarks marks = Template.Load("Jq_Sample/New/Team/Card/Info")!.Require<GradeMarks>("InfoGroup/CardGradeGroup");
        // Grades 1 to 6 light one mark each, while grade 8 lights all six.
        Assert.Equal([1, 1, 1, 1, 1, 1, 6], new[] { 1, 2, 3, 4, 5, 6, 8 }.Select(grade =>
        {
            marks.Show(grade, Color.White);
            return marks.m_Marks.Count(mark => mark.Color == Color.White);
        }));
    }

    [Theory]
    [InlineData(PITCHER_HAND.ePH_RP_OVER, "ico_pitch2")]
    [InlineData(PITCHER_HAND.ePH_LP_OVER, "ico_pitch2_2")]
    public void TheIconsOfALeftHandersPitchesAreMirrored(PITCHER_HAND arm, string slider)
    {
        PlayerCard pitcher = KOV.PLAYERCARD_MANAGER.AddPlayerCard(new MAKE_PLAYERCARD_INFO
        {
            m_CardType = PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, m_DefPosition = DEF_POSITION.ePDP_PITCHER,
            m_TblCardID = KOV.TBL.Get<SI2PlayerBaseTBL>().Rows.First(row => row.m_PitcherHand == arm).m_UID,
        })!;
        var fromPack = new TPU2_OpenPackResultMainCard();
        fromPack.SetUIObject(Template.Load("_NR/UI/Prefabs/UIGroup/OpenPack/PackPlayer")!);
        fromPack.FillData(pitcher);
        SceneObject rows = fromPack.Root.Require<SceneObject>("Popup/BaseInfoGroup/InfoGroup/StatGroup/PitcherStatGroup");
        // The same pitch is in row 2 here and in row 3 of the deploy popup below, so the two paths
        // differ but the sprite must not.
        Assert.Equal(slider, rows.Require<Image>("2/Icon").Sprite!.Name);

        // The deploy popup is about a stage, so one has to be selected before it opens.
        KOV.SINGLE.m_SelectLevel = KOV.SINGLE.m_iSelectStage = 1;
        KOV.SINGLE.FindStageData();
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_PLAYER_MAN);
        DEPLOY_POPUP deploy = KOV.UI_MANAGER.CURR_UI!.Open(new DEPLOY_POPUP());
        deploy.OnClick(Control.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT, 0);
        Assert.Equal(slider, deploy.Root.Require<Image>("Panel/StatInfoGroup/3/Icon").Sprite!.Name);
    }

    [Fact]
    public void AFullStatRefusesPointsAndTellsWhy()
    {
        var ace = new PlayerCard();
        ace.Initialize(NM_PLAYER_CARD_BASE.AceId);
        ace.SetLevelStat(NMPLAYER_STAT.E_POWER, ace.m_BaseInfo.PointsToFull(NMPLAYER_STAT.E_POWER));
        // Free points must be left over, or the add button could be disabled for lack of points
        // instead of the full stat.
        ace.SetLevelStat(NMPLAYER_STAT.E_RESERVE, 5);
        _points.SetRedistStat(ace);
        Open();
        _popup.FillData(ace);
        KOV.TPLAY_MANAGER.OnClick(Control.eBTC_EQUIP_PLAYER_STAT_REDIST_START);
        Button add = _popup.Root.Require<Button>("Panel/BtnStatRedistGroup/Points/AddBtn");
        add.Click();
        // The click on the disabled button adds nothing and shows the reason.
        Assert.Equal((false, $"{Texts.StatIsFull}"), (add.Interactable, KOV.UI_GLOBAL.POPUP.Message));
        // Another stat has room, so selecting it must enable the same button again.
        _popup.OnClick(Control.eBTC_DETAIL_POPUP_SELECT_BATTER_STAT, 2);
        Assert.True(add.Interactable);
    }

    [Fact]
    public void ResettingPointsWithoutMoneyTellsThatGoldIsMissing()
    {
        var ace = new PlayerCard();
        ace.Initialize(NM_PLAYER_CARD_BASE.AceId);
        // One spent point gives the reset something to return, which leaves the missing gold as
        // the only obstacle.
        ace.SetLevelStat(NMPLAYER_STAT.E_POWER, 1);
        Account.GOLD = 0;
        Open();
        _popup.FillData(ace);
        _popup.Root.Require<Button>("Panel/BtnGroup/More/StatResetBtn").Click();
        Assert.Equal(Texts.NeedGold, KOV.UI_GLOBAL.POPUP.Message);
    }

    [Fact]
    public void LearningATalentChangesOnlyTheCurrencyItCosts()
    {
        PlayerCard card = Open();
        (Account.GOLD, Account.CASH) = (2000, 50);
        Learn();
        // The request is recorded as soon as Learn returns, without a Step. It is compared by
        // value.
        Assert.Equal([new R_TEAMCARD_SKILL_LEARN((int)Uid, 0)], _sent.OfType<R_TEAMCARD_SKILL_LEARN>());

        // The first group of four is the cost and the second the new balances, with gold in second
        // place. Only gold has a cost here, so gold becomes 0 and the 1s for the other currencies
        // must be ignored: cash stays 50.
        NetworkClient.Deliver(new A_TEAMCARD_SKILL_LEARN(0, new((int)Uid, 0, (int)Deep, new(0, 2000, 0, 0), new(1, 0, 1, 1))));
        Assert.Equal((Deep, 0u, 50u), (card.GetSkillID(true, 0), Account.GOLD, Account.CASH));
    }

    [Fact]
    public void TheEnterKeyKeepsANewTalentInsteadOfDrawingAnother()
    {
        Open();
        (Account.GOLD, Account.m_Ruby) = (5000, 5000);
        Learn();
        NetworkClient.Deliver(
            new A_TEAMCARD_SKILL_LEARN(0, new((int)Uid, 0, (int)Deep, new(0, 2000, 0, 0), new(5000, 3000, 0, 0))));
        // After the draw has ended, the dialog offers to change the new talent and shows the price
        // of that.
        Step(3);
        Assert.EndsWith(
            TalentPrice.Of(0, isChange: true)!.Description, World.Find("Dialog/TextDescription")!.Get<Text>()!.Value,
            StringComparison.Ordinal);
        // Enter must take the harmless way out: it closes the dialog and sends no request for a
        // change.
        KOV.BACK_KEY.ProcessEnterKey();
        Assert.Empty(_sent.OfType<R_TEAMCARD_SKILL_CHANGE>());
        Assert.Equal(Control.eBTC_DETAIL_POPUP_SKILL_GROUP_CLOSE, KOV.UI_MANAGER.BackButton);
    }

    [Fact]
    public void AfterATalentDrawTheLevelUpButtonUsesTheNewBalance()
    {
        PlayerCard card = Open(copies: 99);
        Account.GOLD = 5000;
        Learn();
        // Ten gold less than the level costs, so the message must name 10. This balance reaches
        // the account only through the answer, so an amount worked out earlier would be wrong.
        int left = card.GetLevelUPCost() - 10;
        NetworkClient.Deliver(new A_TEAMCARD_SKILL_LEARN(0, new((int)Uid, 0, (int)Deep, new(0, 2000, 0, 0), new(0, left, 0, 0))));
        _popup.Root.Require<Button>("Panel/BtnGroup/Growth/LevelUpBtn").Click();
        Assert.Equal(Texts.MoneyMissing.Format(10, Texts.Gold), KOV.UI_GLOBAL.POPUP.Message);
    }

    [Fact]
    public void ATalentDrawCannotBeClosedBeforeTheTalentIsShown()
    {
        Open();
        Account.GOLD = 2000;
        Learn();
        NetworkClient.Deliver(new A_TEAMCARD_SKILL_LEARN(0, new((int)Uid, 0, (int)Deep, new(0, 2000, 0, 0), default)));
        // Half a second into the draw, neither Enter nor Back may close it, and no back button is
        // registered.
        Step(0.5f);
        Control below = Control.eBTC_DETAIL_POPUP_SKILL_GROUP_CLOSE;
        KOV.BACK_KEY.ProcessEnterKey();
        KOV.BACK_KEY.ProcessBackKey();
        Assert.Equal(Control.eBTC_NONE, KOV.UI_MANAGER.BackButton);
        // Once the talent is shown, a single Back closes the dialog and the popup below gets its
        // back button again.
        Step(3);
        KOV.BACK_KEY.ProcessBackKey();
        Assert.Equal(below, KOV.UI_MANAGER.BackButton);
    }

    [Fact]
    public void IfTheServerRefusesATalentTheOfferClosesAndNothingChanges()
    {
        PlayerCard card = Open();
        Account.GOLD = 2000;
        Learn();
        // A result other than 0 means refusal, and the data that comes with it is empty and must
        // not be applied.
        NetworkClient.Deliver(new A_TEAMCARD_SKILL_LEARN(100, default));
        Assert.Equal((0u, 2000u), (card.GetSkillID(true, 0), Account.GOLD));
        // The lock set while waiting for the answer must be gone, or the user could not go on
        // after reading the message.
        Assert.True(KOV.UI_GLOBAL.POPUP.GetActive() && !KOV.UI_MANAGER.IsLocked);
        Assert.Equal(Control.eBTC_DETAIL_POPUP_SKILL_GROUP_CLOSE, KOV.UI_MANAGER.BackButton);
    }

    [Theory]
    [InlineData(0, false, "Gold: you're 1 short.")]
    [InlineData(0, true, "Rubies: you're 1 short.")]
    [InlineData(2, false, "Rank balls: you're 1 short.")]
    public void AnUnaffordableTalentTellsHowMuchMoneyIsMissing(int slot, bool isChange, string refusal)
    {
        TalentPrice price = TalentPrice.Of(slot, isChange)!;
        // All three balances are set alike, so the test need not know which currency the slot
        // takes. The amount must be at least 1, because the unsigned subtraction would wrap at 0.
        Account.GOLD = Account.m_Ruby = Account.m_RB = (uint)price.Amount - 1;
        Assert.Equal((false, refusal), (price.IsAffordable, price.Refusal));
        Account.GOLD = Account.m_Ruby = Account.m_RB = (uint)price.Amount;
        Assert.True(price.IsAffordable);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheGreyButtonToLearnATalentTellsWhatIsMissing(bool byEnterKey)
    {
        // The gold is removed before Open, because the talent dialog is already shown when Open
        // returns.
        Account.GOLD = 0;
        Open();
        if (byEnterKey)
        {
            KOV.BACK_KEY.ProcessEnterKey();
        }
        else
        {
            // Single also makes sure that just one dialog with this button is in the scene.
            World.FindAll("Dialog/ActivationBtn").Single().Get<Button>()!.Click();
        }

        Assert.Equal(TalentPrice.Of(0, isChange: false)!.Refusal, KOV.UI_GLOBAL.POPUP.Message);
    }

    [Fact]
    public void AnInactiveTalentIsGreyAndCannotBeChanged()
    {
        SceneObject place = Template.Load("_NR/UI/Prefabs/Unit/TPU_PotentialGroup_Popup")!
            .Require<SceneObject>("Panel/PotentialSlot0");
        var slot = new PotentialSlot();
        slot.SetUIObject(place);
        slot.FillData(Talent.Of(Deep)!, isDisabled: true);
        // An inactive talent is grey and shows the learn button, but the button is dead and no
        // change is offered.
        Assert.Equal((true, true, false, false), Look());
        slot.SetOpenSlot();
        // An empty slot has the same button, now live.
        Assert.Equal((false, true, true, false), Look());
        slot.FillData(Talent.Of(Deep)!);
        // An active talent hides the learn button and offers the change. The hidden button keeps
        // its live state from the step before, hence the third value.
        Assert.Equal((false, false, true, true), Look());

        (bool Grey, bool Learn, bool IsLive, bool Change) Look() => (
            place.Require<Text>("Words/TextName").Grey, place.Require<SceneObject>("ActivationBtn").ActiveSelf,
            place.Require<Button>("ActivationBtn").Interactable, place.Require<SceneObject>("ResetBtn").ActiveSelf);
    }

    [Fact]
    public void WithFullStatsTheListLacksTheTalentsThatRaiseThem()
    {
        const int Targets = 8, Homeruns = 9, Charged = 10;
        PlayerCard ace = KOV.PLAYERCARD_MANAGER.AddPlayerCard(new MAKE_PLAYERCARD_INFO
        {
            m_CardUID = 1, m_TblCardID = NM_PLAYER_CARD_BASE.AceId, m_CardType = PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER,
        })!;
        ace.SetLevelStat(NMPLAYER_STAT.E_CONTACT, 100);
        ace.SetLevelStat(NMPLAYER_STAT.E_POWER, 100);
        // Contact and power are full but focus is not, so the batter can still lose stats and
        // talents that raise them remain useful.
        Assert.True(Kinds().Count() > 3, "talents for full stats are missing, although the batter still tires");
        ace.SetLevelStat(NMPLAYER_STAT.E_MENTAL, 100);
        Assert.Equal([Targets, Homeruns, Charged], Kinds());

        // The kind is in the hundreds and tens of the index, and the last digit is dropped: an
        // index ending in 083 gives 83 / 10 = 8. Variants of one kind therefore collapse into one
        // number.
        IEnumerable<int> Kinds() =>
            Talent.Candidates(ace).Select(talent => (int)talent.Skill.m_Index % 1000 / 10).Distinct().Order();
    }

    /// <summary>
    /// Takes the same way as the buy button and returns before any answer, which the test must
    /// deliver itself.
    /// </summary>
    private static void Learn() => KOV.TPLAY_MANAGER.OnClick(Control.eBTC_DETAIL_BUY_POPUP_SKILL_BUY, 0);

    /// <summary>
    /// Uses the first pitcher of the wanted grade in the table and returns the card the popup
    /// shows. The team screen must be current and settled before the popup opens on it, and the
    /// popup must be filled before the two clicks that bring up the talent dialog for its first
    /// slot.
    /// </summary>
    private PlayerCard Open(
        byte level = 1, PLAYERCARD_SLOT_TYPE place = PLAYERCARD_SLOT_TYPE.ePCT_INVEN, ushort copies = 0, byte grade = 1)
    {
        uint id = KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
            .First(row => row.m_MainPosition == DEF_POSITION.ePDP_PITCHER && row.m_Grade == grade).m_UID;
        PlayerCard card = KOV.PLAYERCARD_MANAGER.AddPlayerCard(new MAKE_PLAYERCARD_INFO
        {
            m_CardUID = Uid, m_TblCardID = id, m_CardType = place, m_Level = level, m_Grade = grade, m_CardCount = copies,
        })!;
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Step(1);
        KOV.UI_MANAGER.CURR_UI!.Open(_popup).FillData(card);
        KOV.TPLAY_MANAGER.OnClick(Control.eBTC_DETAIL_BUY_POPUP_SKILL_DLG_OPEN, 0);
        KOV.TPLAY_MANAGER.OnClick(Control.eBTC_DETAIL_POPUP_SKILL_SLOT_ACTIVE, 1);
        return card;
    }
}
