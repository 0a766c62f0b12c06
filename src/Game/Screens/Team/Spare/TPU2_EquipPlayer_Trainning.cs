namespace Longball.Game.Screens.Team;

/// <summary>Shows how many copies a card has and how many it needs for its next level. A button adds a copy for gold.</summary>
public sealed class TPU2_EquipPlayer_Trainning : TPUIObject
{
    private PlayerCard m_TrainingCard = null!;
    private int m_iTotalUpgardeCnt;
    [At("Copies")] private readonly Text m_Copies = null!;
    [At("TrainingBtn")] private readonly ButtonMoneyData m_Train = null!;

    /// <summary>The number of copies chosen. The button ignores it, and always buys one.</summary>
    public int m_iTrainigCardCount { get; private set; }

    public void FillData(PlayerCard equipCard)
    {
        m_TrainingCard = equipCard;
        m_iTotalUpgardeCnt = equipCard.Upgrades.GetUpgradeCardCount(equipCard.CUR_GRADE, equipCard.m_CurrentLevel);
        m_iTrainigCardCount = 0;
        m_Copies.Value = $"{equipCard.m_Count}/{m_iTotalUpgardeCnt}";
        m_Train.SetStyle(SHOP_SELL_TYPE.E_GOLD, equipCard.GetTraningCost());
        m_Train.m_Button.Interactable &= equipCard.m_Count < m_iTotalUpgardeCnt;
    }

    /// <summary>Adds one to the number of copies chosen, up to what the card still needs for its next level.</summary>
    public void AddTrainingCount()
    {
        if (m_iTrainigCardCount + m_TrainingCard.m_Count < m_iTotalUpgardeCnt)
        {
            m_iTrainigCardCount++;
        }
    }

    public void DecTrainingCount()
    {
        if (m_iTrainigCardCount > 1)
        {
            m_iTrainigCardCount--;
        }
    }

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        if (iButton != BTC_TYPE2.eBTC_EQUIP_TRANING_PLAYER)
        {
            return false;
        }

        KOV.PLAYERCARD_MANAGER.REQ_TRAINING_PLAYER(this, m_TrainingCard, () => FillData(m_TrainingCard));
        return true;
    }
}
