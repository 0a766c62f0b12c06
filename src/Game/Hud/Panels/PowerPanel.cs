namespace Longball.Game.Hud;

/// <summary>What the two player panels at the foot of the screen share: photo, name, strength and talents.</summary>
public abstract class PowerPanel : TPUIObject
{
    private readonly POTENDATA[] m_PotenList = [new(), new(), new()];
    private IGPlayerInfo m_PlayerCardInfo = null!;
    private Image m_PlayerLevel = null!;
    private Text m_PlayerName = null!;
    private SliderAnim1 m_StrengthSlider = null!;
    private SceneObject m_PotenDesc = null!;
    private SceneObject[] m_PotenPointers = [];
    private Text m_PotenText = null!;

    public virtual void FillData(PlayerCard card)
    {
        m_PlayerCardInfo.Initialize(card);
        m_PlayerLevel.Sprite = PanelIcons.Fixed(card.CUR_LEVEL.Text());
        m_PlayerName.Value = card.GetPlayerNameLocalization();
        FillPotentials(card);
    }

    /// <summary>Shows the talents, and lights those that work at this moment.</summary>
    public void FillPotentials(PlayerCard card)
    {
        int open = KOV.TBL.Get<SI2LatentSlotTBL>().GetData(card.CUR_GRADE);
        List<NMLatentData> working = KOV.BUFF_SKILL.GetBatterSkill(card, null);
        for (int slot = 0; slot < m_PotenList.Length; slot++)
        {
            uint skillID = slot < open ? card.SkillData.GetSkillID(slot) : 0;
            m_PotenList[slot].FillData(skillID, working.Exists(skill => skill.m_Index == skillID));
        }
    }

    public void SetStrength(float rate, bool bForce)
    {
        m_StrengthSlider.VALUE = rate;
        if (bForce)
        {
            m_StrengthSlider.SetValueForce(rate);
        }
    }

    /// <summary>The description goes away again by itself.</summary>
    public void ShowPotentialDesc(PlayerCard card, int idx)
    {
        if (KOV.TBL.Get<SI2LatentDPTBL>()[card.SkillData.GetSkillID(idx)] is not { } talent)
        {
            return;
        }

        for (int slot = 0; slot < m_PotenPointers.Length; slot++)
        {
            m_PotenPointers[slot].SetActive(slot == idx);
        }

        string title = SI2StringTBL.GetString(talent.m_TitleStringID);
        m_PotenText.Value = $"{title} : {SI2StringTBL.GetString(talent.m_Subtitle_StringID)}";
        m_PotenDesc.SetActive(false);
        m_PotenDesc.SetActive(true);
    }

    protected override void OnBind()
    {
        Bind(out m_PlayerCardInfo, "Photo/IGPlayerInfo");
        Bind(out m_PlayerLevel, "BGGrade/Level");
        Bind(out m_PlayerName, "BGGrade/Name");
        Bind(out m_StrengthSlider, "BGGrade/StrengthSlider");
        Bind(out m_PotenDesc, "Potential_Name");
        Bind(out m_PotenText, "Potential_Name/Text");
        m_PotenPointers = new SceneObject[m_PotenList.Length];
        for (int slot = 0; slot < m_PotenList.Length; slot++)
        {
            Attach(m_PotenList[slot], $"PotentialGroup/IcoPotential{slot}");
            Bind(out m_PotenPointers[slot], $"Potential_Name/Image{slot + 1}");
        }
    }

    private sealed class POTENDATA : TPUIObject
    {
        private SceneObject m_LockObject = null!;
        private SceneObject m_SkillActive = null!;
        private Image m_Icon = null!;
        private Image m_Level = null!;

        public void FillData(uint skillID, bool bWorking)
        {
            bool filled = PanelIcons.FillTalent(skillID, m_Icon, m_Level);
            m_LockObject.SetActive(!filled);
            m_Icon.SetActive(filled);
            m_Level.SetActive(filled);
            m_SkillActive.SetActive(filled && bWorking);
        }

        protected override void OnBind()
        {
            Bind(out m_LockObject, "Lock");
            Bind(out m_SkillActive, "Skill_Active");
            Bind(out m_Icon, "Ico");
            Bind(out m_Level, "LV");
        }
    }
}
