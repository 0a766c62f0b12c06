/*
 * Fills the cards that introduce a pitcher and a batter. IntroCard sets what both share, and each
 * side adds the hand and its own ratings. The pitcher's card is complete after FillData. The
 * batter's card goes on in steps: FillData shows the trained values, SetAddStat loads one layer of
 * bonus, and StartAddStatCountRolling counts the values up by it. Each StatRow remembers the total
 * it has reached, so a second layer starts where the first ended.
 */
namespace Longball.Game.Hud;

/// <summary>Introduces one side's player during the opening: his card, name and hand.</summary>
public abstract class IntroCard : TPUIObject
{
    [At("GradeBorder")] private readonly Image m_GradeBorder = null!;
    [At("Image/Hand")] private readonly Image m_Hand = null!;
    [At("Image/Text")] private readonly Text m_HandText = null!;
    [At("PlayerName")] private readonly Text m_PlayerName = null!;
    [At("PlayerCard/Tile")] private readonly IGPlayerInfo m_PlayerCardInfo = null!;

    public virtual void FillData(PlayerCard card)
    {
        m_GradeBorder.Color = GameUtil.GetGradeColor(card.CUR_GRADE);
        m_PlayerName.Value = card.GetPlayerNameLocalization();
        m_PlayerCardInfo.Initialize(card);
    }

    protected void SetHand(Sprite? icon, bool bLeft)
    {
        m_Hand.Sprite = icon;
        m_HandText.Value = bLeft ? Texts.LeftHand : Texts.RightHand;
    }
}

/// <summary>The pitcher's side: the rating of every pitch he throws.</summary>
public sealed class PITCHER_INFO : IntroCard
{
    /// <summary>
    /// Must match the eight labels bound below, since the same index picks the label, the entry of
    /// m_Pitch and the PLAYER_PITCH value.
    /// </summary>
    private const int PitchKinds = 8;

    [At("StatGroup/StatGroup2/Pitch{0..7}/Value")] private readonly Text[] m_arrStat = [];

    public override void FillData(PlayerCard card)
    {
        base.FillData(card);
        SetHand(GameUtil.GetPitcherHandSprite(card), card.IS_LEFT_PITCHER);
        for (int kind = 0; kind < PitchKinds; kind++)
        {
            // A pitch whose m_Pitch entry is not above 0 gets rating 0 without a stat lookup, and
            // 0 hides its row below.
            int rating = card.PITCHING_STYLE.m_Pitch[kind] > 0 ? card.GetPitcherStat((PLAYER_PITCH)kind) : 0;
            // The label's parent is the whole row, name and value. It is switched both ways, so a
            // row hidden for one pitcher comes back for the next.
            m_arrStat[kind].Owner.Parent!.SetActive(rating > 0);
            m_arrStat[kind].ShowStat(rating);
        }
    }
}

/// <summary>The batter's side. Shows his three trained stats, which then count up by the bonus of talents and boosts.</summary>
public sealed class BATTER_INFO : IntroCard
{
    /// <summary>
    /// The order of the names pairs each row with its stat: the third row, StrengthGroup, shows
    /// E_MENTAL.
    /// </summary>
    [At("StatGroup/{Power,Contact,Strength}Group")]
    private readonly StatRow[] m_Stats = [new(NMPLAYER_STAT.E_POWER), new(NMPLAYER_STAT.E_CONTACT), new(NMPLAYER_STAT.E_MENTAL)];

    /// <summary>
    /// Set by FillData and read by SetAddStat, so FillData has to run first.
    /// </summary>
    private PlayerCard m_CurPlayerCard = null!;

    public override void FillData(PlayerCard card)
    {
        base.FillData(card);
        m_CurPlayerCard = card;
        SetHand(GameUtil.GetBatterHandSprite(card), card.IS_LEFTHITTER);
        Array.ForEach(m_Stats, stat => stat.FillData(card));
    }

    public void SetAddStat(bool isBuff_Booster) =>
        Array.ForEach(m_Stats, stat => stat.SetAddStat(m_CurPlayerCard, isBuff_Booster));

    public void StartAddStatCountRolling() => Array.ForEach(m_Stats, static stat => stat.Roll());

    private sealed class StatRow(NMPLAYER_STAT eStat) : TPUIObject
    {
        [At("Value")] private readonly Text m_Value = null!;
        [At("AddStat")] private readonly Text m_AddStat = null!;
        [At("Value")] private readonly CountRolling m_Rolling = null!;
        /// <summary>
        /// The total that the label shows or is rolling towards, not the bare trained value once a
        /// bonus has been rolled in.
        /// </summary>
        private int m_nRolled;
        private int m_nAddition;

        public void FillData(PlayerCard card)
        {
            m_nRolled = card.GetStat_PureDP(eStat);
            m_nAddition = 0;
            m_Value.ShowStat(m_nRolled);
            m_AddStat.SetActive(false);
        }

        public void SetAddStat(PlayerCard card, bool isBuff_Booster)
        {
            // The cast keeps the number, so both enums must give these three stats equal values.
            var layer = (NMPLAYER_SKILL_STAT)eStat;
            m_nAddition = isBuff_Booster ? card.GetBuffStat(layer) : (int)card.GetSkillStat(layer);
            m_AddStat.Value = $" +{m_nAddition}";
            // Switching off first makes the label appear anew even if it is still visible from the
            // previous layer. With no bonus it stays off.
            m_AddStat.SetActive(false);
            m_AddStat.SetActive(m_nAddition > 0);
        }

        /// <summary>
        /// Call once per SetAddStat, because the addition is kept afterwards. Example: a trained 60
        /// with a bonus of 5 rolls from 60 to 65 and stores 65; a next layer of 3 then rolls from
        /// 65 to 68.
        /// </summary>
        public void Roll()
        {
            if (m_nAddition > 0)
            {
                m_Rolling.Setup(m_Value.Owner, m_nRolled, m_nRolled + m_nAddition, ROLLING_TYPE.eRT_NORMAL);
                m_Rolling.Play();
                m_nRolled += m_nAddition;
            }
        }
    }
}
