/*
 * Fills the panel from a card and hands the same card to the tile. The user's own player takes his
 * number from his costume and is shown as a batter; any other card takes it from its base data and
 * is shown as a pitcher. The card is remembered, so that an event from the upgrade animation can
 * run FillData again and pick up the values it has by then. As FillData is virtual, that refill
 * also covers the position which the derived class adds.
 */
namespace Longball.Game.Screens.Team;

/// <summary>A card's name, number, grade and hand, beside its tile.</summary>
public class TPU2_DetailPopupBaseInfo : TPUIObject
{
    /// <summary>Batting forms from this id on are marked as unusual.</summary>
    private const int FirstUnusualForm = 11;

    /// <summary>
    /// The order must match both Texts.ArmSlots and the arms of each hand in PITCHER_HAND, since
    /// one index serves them all.
    /// </summary>
    private static readonly string[] s_armSlotIcons = ["over", "side", "under"];

    [At("NameGroup")] private readonly Image m_GradeImageColor = null!;
    [At("NameGroup/BackNumber")] private readonly Text m_BackNumber = null!;
    [At("NameGroup/Text_Name")] private readonly Text m_Name = null!;
    [At("InfoGroup/CardGradeGroup/Text_Grade")] private readonly Text m_Grade = null!;
    [At("InfoGroup/CardGradeGroup")] private readonly GradeMarks m_GradeMarks = null!;
    [At("InfoGroup/Hand/Ico")] private readonly Image m_HandIcon = null!;
    [At("InfoGroup/Hand/Text")] private readonly Text m_Hand = null!;
    [At("InfoGroup/Side/Ico")] private readonly Image m_SideIcon = null!;
    [At("InfoGroup/Side/Text")] private readonly Text m_Side = null!;
    [At("InfoGroup/UnusualForm")] private readonly SceneObject m_UnusualForm = null!;
    [At("PlayerInfo/Card")] private readonly PlayerCardItem m_PlayerCardUI = null!;
    [At("PlayerInfo")] private readonly ClipPlayer m_UpgradeCardAnimator = null!;
    private PlayerCard m_Card = null!;

    public virtual void FillData(PlayerCard pCard)
    {
        m_Card = pCard;
        PlayerCostumeData look = pCard.m_CostumeInfo;
        // Turned off before the name is set, so that markup characters in a name appear as plain
        // text.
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

    /// <summary>Plays the upgrade animation. In the middle of it, the tile changes to the card's new grade and level.</summary>
    public void CardUpgradeAni() => m_UpgradeCardAnimator.Play("UpgradeEffect");

    /// <summary>
    /// Any event that the animation raises refills the panel, whichever it is. m_Card is null until
    /// FillData has run, so a card must be filled in before the animation plays.
    /// </summary>
    protected override void OnBind() => m_UpgradeCardAnimator.Raised += _ => FillData(m_Card);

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
        // Relies on the order of the enum: the left arms come last, starting with ePH_LP_OVER, and
        // each hand has its arms in the order over, side, under. The remainder by 3 then drops the
        // hand and leaves the arm slot; a value of 4, for example, gives slot 1, "side".
        bool left = arm >= PITCHER_HAND.ePH_LP_OVER;
        int armSlot = (int)arm % s_armSlotIcons.Length;
        string hand = left ? "left" : "right";
        m_HandIcon.Sprite = Icon($"ico_{hand}_pitcher_basic");
        m_Hand.Value = left ? Texts.LeftHand : Texts.RightHand;
        m_SideIcon.Sprite = Icon($"ico_{hand}_{s_armSlotIcons[armSlot]}");
        m_Side.Value = Texts.ArmSlots[armSlot];
    }
}

/// <summary>A card's name, number, grade, hand and position, for cards that can only be viewed.</summary>
public sealed class TPU2_DetailViewPopupBaseInfo : TPU2_DetailPopupBaseInfo
{
    [At("NameGroup/TextPosition/Text")] private readonly Text m_Position = null!;

    public override void FillData(PlayerCard pCard)
    {
        base.FillData(pCard);
        m_Position.Value = GameUtil.GetDefensePositionName_Eng(pCard.m_BaseInfo.m_MainPosition);
    }
}
