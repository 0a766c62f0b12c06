namespace Longball.Play;

/// <summary>The card tiles in every grade, and a pitcher's numbers as a list.</summary>
internal sealed class CardTilesScene : GameScene
{
    private static readonly byte[] s_grades = [1, 2, 3, 4, 5, 6, 7, 8];

    protected override void Run()
    {
        HPlayManager.Boot().Enabled = false;
        SceneObject page = Template.Load("Pieces/Backdrop", UI.HIGH_UI_ROOT)!;
        SI_SINGLE_STAGE stage = KOV.TBL.Get<SI2SingleStageTBL>().GetStage(8, 7)!;
        stage.BuildPlayerCard();
        PlayerCard card = stage.m_pPitcher!;
        foreach (byte grade in s_grades)
        {
            var place = new Vector2((grade - 1) % 4 * 174 - 261, 490 - (grade - 1) / 4 * 580);
            card.m_BaseInfo.m_Grade = grade;
            PitcherTile(Place(page, "PitcherTile", place - new Vector2(0, 232)), stage, grade);
            Place(page, "CardPhoto", place - new Vector2(0, 380)).Get<HEquipPlayerSmall>()!.Initialize(card);
            card.m_CurrentLevel = grade == 8 ? (byte)card.Upgrades.GetMaxLevel() : (byte)1;
            card.m_Count = (ushort)(grade - 1);
            FullTile(Place(page, "CardTile", place).Get<PlayerCardItem>()!, card);
        }

        Frames();
        Shot("card-tiles");
        ListPitches(page, card);
        DeployTile(Place(page, "DeployTile", default), card);
    }

    private static SceneObject Place(SceneObject page, string piece, Vector2 place)
    {
        SceneObject tile = Template.Load($"Pieces/{piece}", page)!;
        ((RectTransform)tile.Transform).AnchoredPosition = place;
        return tile;
    }

    private void PitcherTile(SceneObject node, SI_SINGLE_STAGE stage, byte grade)
    {
        HSingleCardProfile tile = node.Get<HSingleCardProfile>()!;
        PlayerCard card = stage.m_pPitcher!;
        bool listed = grade % 2 == 0;
        tile.SetSinglePitcherInfo(listed ? stage.m_usTeamID : 0u, card);

        int overall = listed
            ? KOV.TBL.Get<SI2SinglePlayerTBL>().GetTeamPlayer(stage.m_usTeamID)!.GetPlayer(card.TBL_CARD_ID)!.m_PitcherOverall
            : card.GetOverAll();
        string digits = string.Concat(node.Find("Overall/Digits")!.GetAllInChildren<Image>()
            .Where(digit => digit.IsRunning).Select(digit => digit.Sprite!.Name[^1]));
        Check($"the plate shows {overall}, not {digits}", digits == $"{overall}");

        int cover = Array.FindIndex(tile.m_ObjCoverList, each => each.ActiveSelf);
        Check($"the card has the cover of grade {grade}", cover == (grade == 8 ? 6 : grade == 7 ? -1 : grade - 1));
    }

    private void FullTile(PlayerCardItem tile, PlayerCard card)
    {
        tile.Initialize(card);
        bool atMax = card.CUR_GRADE == 8;
        bool enough = !atMax && card.m_Count >= card.GetLevelUpCardCount();
        Check("MAX shows only at the last level", tile.m_ObjMaxLevelGroup!.ActiveSelf == atMax);
        Check("the arrow shows only with enough cards", tile.m_ObjUpgradeGroup!.ActiveSelf == enough);
        Check("the gauge is empty at the last level", !atMax || tile.m_SliderLevelValue!.Value == 0);
    }

    private void DeployTile(SceneObject node, PlayerCard card)
    {
        HSingleDeployCardProfile place = node.Get<HSingleDeployCardProfile>()!;
        var team = new VEXIL_TEAM_INFO();
        card.m_SlotIndex = 1;
        team.m_PlayerCardList.Add(card);
        Check("another team's pitcher is found for his slot", place.SetBattleTeamPitcherInfo(team, 1) == card);
        Check("no pitcher is found for another slot", place.SetBattleTeamPitcherInfo(team, 2) is null);

        place.Initialize(0, null, bHaveEvent: false, ActiveSlot: false, bLockSlot: false);
        string[] shown = [.. ((string[])["Empty", "Card", "Lock"]).Where(part => node.Find(part)!.ActiveSelf)];
        Check("an open slot without a pitcher shows an empty frame", shown is ["Empty"]);
    }

    private void ListPitches(SceneObject page, PlayerCard card)
    {
        T[] Rows<T>(string piece, int count) where T : Component =>
            [.. Enumerable.Range(0, count).Select(_ => Place(page, piece, default).Get<T>()!)];

        PitcherStatGroup list = page.Add<PitcherStatGroup>();
        list.m_StatIcon = Rows<Image>("Icon", 8);
        list.m_StatTitle = Rows<Text>("Label", 8);
        list.m_StatValue = Rows<Text>("Label", 8);
        list.FillPitchingStat(card);
        int lacking = Array.FindIndex(list.m_StatValue, label => label.Value == "-");
        Check("a pitch that the pitcher lacks is grey", lacking > 0 && list.m_StatTitle[lacking].Color == Color.Hex(0x808080));
        string fastball = list.m_StatValue[0].Value;

        list.m_StatValue = Rows<Text>("Label", 9);
        list.FillDataFullStat(card);
        Check(
            "the full list begins with the focus",
            list.m_StatValue[1].Value == fastball && list.m_StatValue[lacking + 1].Value == "-");

        PitcherStatInfo info = page.Add<PitcherStatInfo>();
        info.m_StatValue = Rows<Text>("Label", 9);
        info.FillData(card);
        Check(
            "the plain numbers are in the same order",
            info.m_StatValue[1].Value == fastball && info.m_StatValue[lacking + 1].Value == "-");
        info.CompareStat(0, NMPLAYER_STAT.E_MENTAL, card);
        Check(
            "the first number is the pitcher's current focus",
            info.m_StatValue[0].Value == $"{card.GetStat(NMPLAYER_STAT.E_MENTAL)}");
    }
}
