namespace Longball.Game.Hud;

/// <summary>Introduces the pitcher and then the batter during the opening: card, stats, talents and boosts.</summary>
public sealed class TPU2_IGPlayerInfo : TPUIObject
{
    private const int Slots = 3;
    private const float FadeOutSeconds = 0.3f;

    private readonly BATTER_INFO m_BatterInfo = new();
    private readonly PITCHER_INFO m_PitcherInfo = new();
    private ClipPlayer m_AnimActiveBuff = null!;
    private HorizontalLayout m_BuffLayout = null!;
    private SceneObject m_BuffCaption = null!;
    private (Image Icon, Image Grade)[] m_Potentials = [];
    private (Image Icon, Image Grade) m_NationBuff;
    private Image[] m_Boosters = [];

    /// <summary>Something adds to the player's stats.</summary>
    private bool m_isCheckAddStat;

    public void FillBatter(PlayerCard card, TBAETeam team)
    {
        bool talented = FillPotentials(card.SkillData.m_SkillID);
        bool boosted = FillBoosts(team, [team.GetBoosterItemID(0), team.GetBoosterItemID(1), team.GetBoosterItemID(2)]);
        m_isCheckAddStat = talented || boosted;
        m_BatterInfo.FillData(card);
        DelayActive(true);
        ActiveInfoTypeBatter();
    }

    /// <summary>He keeps his talents to himself, and only the strength booster is of use to him.</summary>
    public void FillPitcher(PlayerCard card, TBAETeam team)
    {
        FillPotentials([0, 0, 0]);
        m_isCheckAddStat = FillBoosts(team, [team.GetBoosterItemID(2), 0, 0]);
        m_PitcherInfo.FillData(card);
        DelayActive(true);
        ActiveInfoTypePitcher();
    }

    public void ActiveInfoTypeBatter() =>
        Activate(m_BatterInfo, Align.Left, AUDIO_CLIP.eff_appear_batter, "Active_BUFF_InGame");

    public void ActiveInfoTypePitcher() =>
        Activate(m_PitcherInfo, Align.Right, AUDIO_CLIP.eff_appear_pitcher, "Active_BUFF_Pithcer");

    public void SetAddStat(bool isBuff_Booster) => m_BatterInfo.SetAddStat(isBuff_Booster);

    public void StartAddStatCountRolling() => m_BatterInfo.StartAddStatCountRolling();

    public void Leave() => DelayActive(false, FadeOutSeconds);

    protected override void OnBind()
    {
        Attach(m_BatterInfo, "BatterInfo");
        Attach(m_PitcherInfo, "PitcherInfo");
        Bind(out m_AnimActiveBuff, ".");
        Bind(out m_BuffLayout, "BuffBoosterGroup");
        Bind(out m_BuffCaption, "BuffBoosterGroup/Caption");
        m_NationBuff = GradedIcon("BuffBoosterGroup/IcoNationBuff");
        m_Potentials = [.. Enumerable.Range(0, Slots).Select(slot => GradedIcon($"PotentialGroup/IcoPotential{slot}"))];
        m_Boosters = [.. Enumerable.Range(0, Slots).Select(slot => Find<Image>($"BuffBoosterGroup/IcoBooster{slot}"))];
    }

    private (Image Icon, Image Grade) GradedIcon(string path) => (Find<Image>(path), Find<Image>($"{path}/ImgLevel"));

    private void Activate(IntroCard side, Align eAlign, AUDIO_CLIP eSound, string addStatClip)
    {
        m_BatterInfo.SetActive(side == m_BatterInfo);
        m_PitcherInfo.SetActive(side == m_PitcherInfo);
        m_BuffLayout.Align = eAlign;
        SoundManager.Instance.PlayEffect(eSound);
        if (m_isCheckAddStat)
        {
            m_AnimActiveBuff.Play(addStatClip);
        }
    }

    private bool FillPotentials(ReadOnlySpan<uint> skillIDs)
    {
        bool any = false;
        for (int slot = 0; slot < Slots; slot++)
        {
            var (icon, grade) = m_Potentials[slot];
            icon.SetActive(PanelIcons.FillTalent(skillIDs[slot], icon, grade));
            any |= icon.Owner.ActiveSelf;
        }

        return any;
    }

    private bool FillBoosts(TBAETeam team, ReadOnlySpan<int> boosterIDs)
    {
        bool any = PanelIcons.FillNationBuff(team, m_NationBuff.Icon, m_NationBuff.Grade);
        m_NationBuff.Icon.SetActive(any);
        for (int slot = 0; slot < Slots; slot++)
        {
            m_Boosters[slot].SetActive(PanelIcons.FillBooster(boosterIDs[slot], m_Boosters[slot]));
            any |= m_Boosters[slot].Owner.ActiveSelf;
        }

        m_BuffCaption.SetActive(any);
        return any;
    }
}
