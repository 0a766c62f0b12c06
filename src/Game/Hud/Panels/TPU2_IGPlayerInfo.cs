/*
 * Fills and shows the opening's introduction, one player at a time. The two cards are separate,
 * but the rows of talents and boosts are shared, so each Fill method rewrites every slot in them.
 * It then records whether there is anything to show, fills the card, and activates that side with
 * its sound and clip. SetAddStat and StartAddStatCountRolling afterwards raise the batter's
 * values; Leave fades the panel out.
 */
namespace Longball.Game.Hud;

/// <summary>
/// Introduces the pitcher and then the batter during the opening: card, stats, boosts and, for the batter, talents.
/// </summary>
public sealed class TPU2_IGPlayerInfo : TPUIObject
{
    /// <summary>
    /// Matches the length of the three icon arrays. The ID lists passed to the fill methods need at
    /// least this many entries.
    /// </summary>
    private const int Slots = 3;
    private const float FadeOutSeconds = 0.3f;

    [At("BatterInfo")] private readonly BATTER_INFO m_BatterInfo = new();
    [At("PitcherInfo")] private readonly PITCHER_INFO m_PitcherInfo = new();
    [At(".")] private readonly ClipPlayer m_AnimActiveBuff = null!;
    [At("PotentialGroup")] private readonly HorizontalLayout m_PotentialLayout = null!;
    [At("BuffBoosterGroup")] private readonly HorizontalLayout m_BuffLayout = null!;
    [At("BuffBoosterGroup/Caption")] private readonly SceneObject m_BuffCaption = null!;
    [At("PotentialGroup/IcoPotential{0..2}")] private readonly Image[] m_Potentials = [];
    [At("PotentialGroup/IcoPotential{0..2}/ImgLevel")] private readonly Image[] m_PotentialGrades = [];
    [At("BuffBoosterGroup/IcoNationBuff")] private readonly Image m_NationBuff = null!;
    [At("BuffBoosterGroup/IcoNationBuff/ImgLevel")] private readonly Image m_NationBuffGrade = null!;
    [At("BuffBoosterGroup/IcoBooster{0..2}")] private readonly Image[] m_Boosters = [];

    /// <summary>Whether the player has talents or boosts to show.</summary>
    private bool m_isCheckAddStat;

    public void FillBatter(PlayerCard card, TBAETeam team)
    {
        // Both calls are made before the results are combined; inside the || a found talent would
        // skip FillBoosts and leave the old boosts on screen.
        bool talented = FillPotentials(card.SkillData.m_SkillID);
        bool boosted = FillBoosts(team, [team.GetBoosterItemID(0), team.GetBoosterItemID(1), team.GetBoosterItemID(2)]);
        // Must be set before ActiveInfoTypeBatter, which decides by it whether to play the clip.
        m_isCheckAddStat = talented || boosted;
        m_BatterInfo.FillData(card);
        DelayActive(true);
        ActiveInfoTypeBatter();
    }

    /// <summary>Shows the pitcher without his talents. Of his team's boosters, shows only the third.</summary>
    public void FillPitcher(PlayerCard card, TBAETeam team)
    {
        // Three zeros empty all slots, clearing talents left by an earlier player. The result is
        // not needed.
        FillPotentials([0, 0, 0]);
        // The third booster moves into the first slot, and the zeros hide the other two.
        m_isCheckAddStat = FillBoosts(team, [team.GetBoosterItemID(2), 0, 0]);
        m_PitcherInfo.FillData(card);
        DelayActive(true);
        ActiveInfoTypePitcher();
    }

    /// <summary>
    /// Can be called again without refilling: it repeats the sound, and the clip if the last filled
    /// player had something to show.
    /// </summary>
    public void ActiveInfoTypeBatter() =>
        Activate(m_BatterInfo, Align.Center, AUDIO_CLIP.eff_appear_batter, "Active_BUFF_InGame");

    public void ActiveInfoTypePitcher() =>
        Activate(m_PitcherInfo, Align.Right, AUDIO_CLIP.eff_appear_pitcher, "Active_BUFF_Pithcer");

    /// <summary>
    /// Reaches the batter's card only, as the pitcher's has no bonus to add.
    /// </summary>
    public void SetAddStat(bool isBuff_Booster) => m_BatterInfo.SetAddStat(isBuff_Booster);

    public void StartAddStatCountRolling() => m_BatterInfo.StartAddStatCountRolling();

    public void Leave() => DelayActive(false, FadeOutSeconds);

    private void Activate(IntroCard side, Align eAlign, AUDIO_CLIP eSound, string addStatClip)
    {
        // Comparing with the given side leaves exactly one card visible.
        m_BatterInfo.SetActive(side == m_BatterInfo);
        m_PitcherInfo.SetActive(side == m_PitcherInfo);
        foreach (HorizontalLayout row in (ReadOnlySpan<HorizontalLayout>)[m_PotentialLayout, m_BuffLayout])
        {
            row.Align = eAlign;
            // A pivot of 1 holds the row by its right edge, so it extends to the left; 0.5 keeps
            // it centred.
            row.Rect.Pivot = new Vector2(eAlign == Align.Right ? 1 : 0.5f, 0.5f);
        }

        SoundManager.Instance.PlayEffect(eSound);
        if (m_isCheckAddStat)
        {
            m_AnimActiveBuff.Play(addStatClip);
        }
    }

    /// <summary>
    /// Fills all slots, hides those without a talent, and returns whether at least one was filled.
    /// IDs with one known talent among two zeros give one visible icon and true.
    /// </summary>
    private bool FillPotentials(ReadOnlySpan<uint> skillIDs)
    {
        bool any = false;
        for (int slot = 0; slot < Slots; slot++)
        {
            bool filled = PanelIcons.FillTalent(skillIDs[slot], m_Potentials[slot], m_PotentialGrades[slot]);
            m_Potentials[slot].SetActive(filled);
            any |= filled;
        }

        return any;
    }

    private bool FillBoosts(TBAETeam team, ReadOnlySpan<int> boosterIDs)
    {
        // Starts with the nation boost's result, which also decides that icon's visibility; the
        // boosters can then only turn it to true.
        bool any = PanelIcons.FillNationBuff(team, m_NationBuff, m_NationBuffGrade);
        m_NationBuff.SetActive(any);
        for (int slot = 0; slot < Slots; slot++)
        {
            m_Boosters[slot].SetActive(PanelIcons.FillBooster(boosterIDs[slot], m_Boosters[slot]));
            // Reads back the state just set by the line above, so a slot counts exactly when its
            // icon is on.
            any |= m_Boosters[slot].Owner.ActiveSelf;
        }

        // Hides the caption when the row below it would be empty.
        m_BuffCaption.SetActive(any);
        return any;
    }
}
