namespace Longball.Game.Screens.Team;

/// <summary>Who a card is: name, number, grade and hand, beside its tile.</summary>
public class TPU2_DetailPopupBaseInfo : TPUIObject
{
    /// <summary>Batting forms from here on are out of the ordinary.</summary>
    private const int FirstUnusualForm = 11;

    private static readonly string[] s_armSlotIcons = ["over", "side", "under"];

    private Image m_GradeImageColor = null!;
    private Text m_BackNumber = null!;
    private Text m_Name = null!;
    private Text m_Grade = null!;
    private GradeMarks m_GradeMarks = null!;
    private Image m_HandIcon = null!;
    private Text m_Hand = null!;
    private Image m_SideIcon = null!;
    private Text m_Side = null!;
    private SceneObject m_UnusualForm = null!;
    private PlayerCardItem m_PlayerCardUI = null!;
    private ClipPlayer m_UpgradeCardAnimator = null!;
    private PlayerCard m_Card = null!;

    public virtual void FillData(PlayerCard pCard)
    {
        m_Card = pCard;
        PlayerCostumeData look = pCard.m_CostumeInfo;
        m_Name.RichText = false;
        m_Name.Value = pCard.GetPlayerNameLocalization();
        m_BackNumber.Value = $"{(pCard.IS_ACE_PLAYER ? look.m_BackNo : pCard.m_BaseInfo.BackNo)}";
        FillGrade(pCard.CUR_GRADE);
        m_UnusualForm.SetActive(look.m_FormType >= FirstUnusualForm);
        if (pCard.IS_ACE_PLAYER)
        {
            FillBatterHand(pCard);
        }
        else
        {
            FillPitcherHand(pCard.GetPitcherHand());
        }

        m_PlayerCardUI.Initialize(pCard);
    }

    /// <summary>The tile trembles, flashes, and then shows the card as he has become.</summary>
    public void CardUpgradeAni() => m_UpgradeCardAnimator.Play("UpgradeEffect");

    protected override void OnBind()
    {
        Bind(out m_GradeImageColor, "NameGroup");
        Bind(out m_BackNumber, "NameGroup/BackNumber");
        Bind(out m_Name, "NameGroup/Text_Name");
        Bind(out m_Grade, "InfoGroup/CardGradeGroup/Text_Grade");
        Bind(out m_GradeMarks, "InfoGroup/CardGradeGroup");
        Bind(out m_HandIcon, "InfoGroup/Hand/Ico");
        Bind(out m_Hand, "InfoGroup/Hand/Text");
        Bind(out m_SideIcon, "InfoGroup/Side/Ico");
        Bind(out m_Side, "InfoGroup/Side/Text");
        Bind(out m_UnusualForm, "InfoGroup/UnusualForm");
        Bind(out m_PlayerCardUI, "PlayerInfo/Card");
        Bind(out m_UpgradeCardAnimator, "PlayerInfo");
        m_UpgradeCardAnimator.Raised += _ => FillData(m_Card);
    }

    private static Sprite? Icon(string name) => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, name);

    private void FillGrade(int grade)
    {
        m_GradeImageColor.Color = GameUtil.GetGradeColor_DetailPopup(grade);
        m_Grade.Value = GameUtil.GetGradeName(grade);
        m_Grade.Color = GameUtil.GetGradeColor(grade);
        m_GradeMarks.Show(grade, GameUtil.GetGradeColor_DetailPopup(grade));
    }

    private void FillBatterHand(PlayerCard ace)
    {
        string hand = ace.IS_LEFTHITTER ? "left" : "right";
        m_HandIcon.Sprite = Icon($"ico_{hand}_batter_basic");
        m_Hand.Value = ace.IS_LEFTHITTER ? Texts.LeftHand : Texts.RightHand;
        m_SideIcon.Sprite = Icon($"ico_card_{hand}");
        m_Side.Value = GameUtil.GetPlayerHandName(ace.m_CostumeInfo.m_HandType);
    }

    private void FillPitcherHand(PITCHER_HAND arm)
    {
        bool left = arm >= PITCHER_HAND.ePH_LP_OVER;
        int armSlot = (int)arm % s_armSlotIcons.Length;
        string hand = left ? "left" : "right";
        m_HandIcon.Sprite = Icon($"ico_{hand}_pitcher_basic");
        m_Hand.Value = left ? Texts.LeftHand : Texts.RightHand;
        m_SideIcon.Sprite = Icon($"ico_{hand}_{s_armSlotIcons[armSlot]}");
        m_Side.Value = Texts.ArmSlots[armSlot];
    }
}

/// <summary>The same of somebody else's card, with the position that he plays.</summary>
public sealed class TPU2_DetailViewPopupBaseInfo : TPU2_DetailPopupBaseInfo
{
    private Text m_Position = null!;

    public override void FillData(PlayerCard pCard)
    {
        base.FillData(pCard);
        m_Position.Value = GameUtil.GetDefensePositionName_Eng(pCard.m_BaseInfo.m_MainPosition);
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_Position, "NameGroup/TextPosition/Text");
    }
}
