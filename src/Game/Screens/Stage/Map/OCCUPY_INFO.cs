using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>The gold box, which the player's pitchers fill while they hold stages.</summary>
/// <param name="goldChanged">Called whenever the box has been refreshed.</param>
[Layout("_NR/UI/Prefabs/Unit/OCcupyInfoPopup")]
public sealed class OCCUPY_INFO(Action goldChanged) : Popup(Control.eBTC_SINGLE_OCCUPY_INFO_POPUP_CLOSE)
{
    private const string Box = "Panel/GoldBox_Group";
    private const int TopLevel = 9;

    private readonly TPU2_CustomizeBuy_Popup m_CustomizeBuyPopup = new();
    [At("Panel/Pitcher_Info/SlotPitcher{1..3}")] private readonly HSingleDeployCardProfile[] m_PitcherCardList = [];
    [At("Panel/Pitcher_Info/SlotPitcher{1..3}/Occupy/Text")] private readonly Text[] m_OccupyStageText = [];
    [At($"{Box}/GoldBox")] private readonly ClipPlayer m_GoldBoxAnimator = null!;
    [At($"{Box}/GoldBox/Texture")] private readonly Image m_SafeBox_Image = null!;
    [At($"{Box}/GoldBox/Level")] private readonly Text m_SafeBoxLevel = null!;
    [At($"{Box}/GoldGauge")] private readonly Slider m_GoldBox_Slider = null!;
    [At($"{Box}/GoldGauge/MyGold")] private readonly Text m_SafeBoxGold = null!;
    [At($"{Box}/GoldGauge/TextMax")] private readonly Text m_SafeBoxMax = null!;
    [At($"{Box}/Income")] private readonly Text m_Income = null!;
    [At($"{Box}/GoldBoxLevelUp")] private readonly SceneObject m_NextLevelGroup = null!;
    [At($"{Box}/GoldBoxLevelUp/LvText")] private readonly Text m_NextLevel = null!;
    [At($"{Box}/GoldBoxLevelUp/LvGold/Text")] private readonly Text m_NextLevelMoney = null!;
    [At("Panel/BtnGroup/GoldBox_Levelup_Button")] private readonly ButtonMoneyData m_SafeBoxExtendButton = null!;
    [At("Panel/BtnGroup/Retrive_Gold_Button")] private readonly ButtonMoneyData m_SafeBoxRecvMoney = null!;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    private static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_RETRIVE_GOLDBOX_MONEY: Open(m_CustomizeBuyPopup).FillSRetriveafeBoxMoney(); return true;
            case Control.eBTC_GOLDBOX_UPGRADE: Open(m_CustomizeBuyPopup).FillSafeBoxExtend(); return true;
            case Control.eBTC_RETRIVE_GOLDBOX_MONEY_CONFIRM: Collect(); return true;
            case Control.eBTC_GOLDBOX_UPGRADE_CONFIRM: Enlarge(); return true;
            case Control.eBTC_TIMELINE_GOLDBOX_UPGRADE_COMPLTE: OnEnlarged(); return true;
            default: return false;
        }
    }

    /// <summary>Closes the popup that asks for a confirmation. The popup of the gold box stays open.</summary>
    public void CloseQuestion() => m_CustomizeBuyPopup.Close();

    public static void Take(A_VEXIL_GOLDBOX_INFO answer)
    {
        Account.m_SafeBoxLevel = (uint)answer.Level;
        Account.m_SafeBoxSize = (uint)answer.Size;
        Account.SAFE_BOX = (uint)answer.BoxGold;
    }

    protected override void OnOpen()
    {
        FillInfo();
        Ask<A_VEXIL_GOLDBOX_INFO>(new R_VEXIL_GOLDBOX_INFO(), ANS_INFO);

        // Another user or a rival club may have taken a stage meanwhile.
        foreach (byte level in KOV.SINGLE.GetOccupyLevels())
        {
            KOV.BATTLE_TEAM.REQ_VEXIL_OCCUPY_INFO(this, level, FillInfo);
        }
    }

    private void FillInfo()
    {
        foreach ((int slot, HSingleDeployCardProfile tile) in m_PitcherCardList.Index())
        {
            tile.ShowRotation(slot, bHaveEvent: false);
            m_OccupyStageText[slot].Value = Tour.HeldBy(slot);
        }

        FillSafeBox();
    }

    private void FillSafeBox()
    {
        int level = (int)Account.m_SafeBoxLevel;
        var table = KOV.TBL.Get<SI2SafeBoxTBL>();
        SAFEBOX_DATA box = table.GetData(level);
        m_SafeBox_Image.Sprite = Sprite.Find(Account.SAFE_BOX > 0 ? "gold_box_open" : "gold_box");
        m_SafeBoxLevel.Value = $"Lv.{level + 1}";
        m_SafeBoxGold.Value = Account.SAFE_BOX.Grouped();
        m_SafeBoxMax.Value = box.nMaxGold.Grouped();
        m_GoldBox_Slider.Value = (float)Account.SAFE_BOX / Math.Max(1, box.nMaxGold);
        ShowIncome(isFull: Account.SAFE_BOX >= box.nMaxGold);
        m_NextLevelGroup.SetActive(level < TopLevel);
        m_NextLevel.Value = $"Lv{level + 2}";
        m_NextLevelMoney.Value = table.GetData(level + 1).nMaxGold.Grouped();
        if (level < TopLevel)
        {
            m_SafeBoxExtendButton.SetStyle(box.btMoneyType, box.nPrice);
        }
        else
        {
            m_SafeBoxExtendButton.SetDisableStyle(0);
            m_SafeBoxExtendButton.WhyNot = Texts.GoldBoxAtTop;
        }

        m_SafeBoxRecvMoney.SetUsable(Account.SAFE_BOX > 0);
        m_SafeBoxRecvMoney.WhyNot = Texts.GoldBoxIsEmpty;
        goldChanged();
    }

    private void ShowIncome(bool isFull)
    {
        int fees = Enumerable.Range(0, m_PitcherCardList.Length)
            .Sum(slot => Tour.Stages.GetStage(KOV.SINGLE.GetOccupyStageUID((byte)slot))?.m_NeedGold ?? 0);
        int income = (int)(fees * SharedRules.HourlyShareOfFee);
        m_Income.SetActive(isFull || income > 0);
        m_Income.Value = isFull ? Texts.GoldBoxIsFull : Texts.GoldAnHour.Format(income.Grouped());
    }

    private void Collect() => Ask<A_VEXIL_GOLDBOX_RECV>(new R_VEXIL_GOLDBOX_RECV(), ANS_RECV);

    private void Enlarge() => Ask<A_VEXIL_GOLDBOX_UPGRADE>(
        new R_VEXIL_GOLDBOX_UPGRADE(), ANS_UPGRADE,
        (GoldBoxResult.NotEnoughGold, Texts.NeedGold), (GoldBoxResult.NotEnoughGems, Texts.GoldBoxNeedsGems));

    private void ANS_INFO(A_VEXIL_GOLDBOX_INFO answer)
    {
        Take(answer);
        FillSafeBox();
    }

    private void ANS_RECV(A_VEXIL_GOLDBOX_RECV answer)
    {
        int earned = answer.Gold - (int)Account.GOLD;
        Account.SAFE_BOX = 0;
        Account.SetBalances(gold: answer.Gold);
        FillSafeBox();
        m_CustomizeBuyPopup.FillSRetriveafeBoxMoney_OK(earned);
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
    }

    private void ANS_UPGRADE(A_VEXIL_GOLDBOX_UPGRADE answer)
    {
        Account.m_SafeBoxLevel = (uint)answer.Level;
        Account.m_SafeBoxSize = (uint)answer.Size;
        Account.SetBalances(answer.Gold, answer.Gems);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, answer.GemsSpent);
        m_CustomizeBuyPopup.Close();
        KOV.UI_MANAGER.SetUILock(true);
        m_GoldBoxAnimator.Play("GoldBox_LevelUp");
    }

    private void OnEnlarged()
    {
        KOV.UI_MANAGER.SetUILock(false);
        FillSafeBox();
        MessageBox.ShowPopup(Texts.GoldBoxEnlarged);
    }
}
