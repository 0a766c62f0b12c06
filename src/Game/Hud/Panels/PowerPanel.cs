/*
 * Fills a player panel and its three talent slots. FillData sets the fixed parts and ends in
 * FillPotentials, which can also be called alone when only the active talents may have changed.
 * Which talents count as active is left to the derived class through IsWorking. SetStrength and
 * ShowPotentialDesc work independently of the rest and are called as needed.
 */
namespace Longball.Game.Hud;

/// <summary>Base of the two player panels at the bottom of the screen: photo, name, strength and talents.</summary>
public abstract class PowerPanel : TPUIObject
{
    [At("PotentialGroup/IcoPotential{0..2}")] private readonly POTENDATA[] m_PotenList = [];
    [At("Photo/IGPlayerInfo")] private readonly IGPlayerInfo m_PlayerCardInfo = null!;
    [At("BGGrade/Level")] private readonly Image m_PlayerLevel = null!;
    [At("BGGrade/Name")] private readonly Text m_PlayerName = null!;
    [At("BGGrade/StrengthSlider")] private readonly SliderAnim1 m_StrengthSlider = null!;
    [At("Potential_Name")] private readonly SceneObject m_PotenDesc = null!;
    [At("Potential_Name/Image{1..3}")] private readonly SceneObject[] m_PotenPointers = [];
    [At("Potential_Name/Text")] private readonly Text m_PotenText = null!;

    /// <summary>
    /// Calls IsWorking by way of FillPotentials, so an override must prepare whatever its IsWorking
    /// reads before it calls this base method.
    /// </summary>
    public virtual void FillData(PlayerCard card)
    {
        m_PlayerCardInfo.Initialize(card);
        m_PlayerLevel.Sprite = PanelIcons.Fixed(card.CUR_LEVEL.Text());
        m_PlayerName.Value = card.GetPlayerNameLocalization();
        FillPotentials(card);
    }

    /// <summary>Shows the talents, and highlights those that are active now.</summary>
    public void FillPotentials(PlayerCard card)
    {
        // The number of slots that the card's grade opens. With 2, slots 0 and 1 are open and slot
        // 2 is locked.
        int open = KOV.TBL.Get<SI2LatentSlotTBL>().GetData(card.CUR_GRADE);
        for (int slot = 0; slot < m_PotenList.Length; slot++)
        {
            // A locked slot gets ID 0, which stands for no talent, and the card is not asked for
            // it.
            uint skillID = slot < open ? card.SkillData.GetSkillID(slot) : 0;
            // IsWorking is reached only with a talent found in the table, so implementations never
            // get null from here.
            bool working = KOV.TBL.Get<SI2LatentTBL>()[skillID] is { } talent && IsWorking(card, talent);
            m_PotenList[slot].FillData(slot < open, skillID, working);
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

    /// <summary>Shows a talent's description, which disappears by itself.</summary>
    public void ShowPotentialDesc(PlayerCard card, int idx)
    {
        // An empty slot or unknown talent leaves before anything is touched, so a description
        // already on screen stays as it is.
        if (KOV.TBL.Get<SI2LatentDPTBL>()[card.SkillData.GetSkillID(idx)] is not { } talent)
        {
            return;
        }

        for (int slot = 0; slot < m_PotenPointers.Length; slot++)
        {
            // Leaves only the pointer under the chosen slot on. The slots count from 0 but the
            // images from 1, so idx 0 lights Image1.
            m_PotenPointers[slot].SetActive(slot == idx);
        }

        m_PotenText.Value = Texts.Labelled.Format(
            SI2StringTBL.GetString(talent.m_TitleStringID), SI2StringTBL.GetString(talent.m_Subtitle_StringID));
        // Off and on again restarts the display when another description is still visible.
        m_PotenDesc.SetActive(false);
        m_PotenDesc.SetActive(true);
    }

    /// <summary>Whether a talent of the player is active for the next pitch.</summary>
    protected abstract bool IsWorking(PlayerCard card, NMLatentData talent);

    /// <summary>
    /// One talent slot in one of three states: locked (only the lock), open but empty (the empty
    /// picture) or filled (icon and grade, with a highlight if active).
    /// </summary>
    private sealed class POTENDATA : TPUIObject
    {
        [At("Lock")] private readonly SceneObject m_LockObject = null!;
        [At("Skill_Active")] private readonly SceneObject m_SkillActive = null!;
        [At("Ico")] private readonly Image m_Icon = null!;
        [At("LV")] private readonly Image m_Level = null!;

        public void FillData(bool open, uint skillID, bool bWorking)
        {
            bool filled = PanelIcons.FillTalent(skillID, m_Icon, m_Level);
            // FillTalent leaves both images untouched when it fails, so the previous talent's icon
            // has to be replaced here. The old grade picture may remain, as it is hidden below.
            if (!filled)
            {
                m_Icon.Sprite = PanelIcons.Fixed("potential_slot_empty");
            }

            m_LockObject.SetActive(!open);
            m_Icon.SetActive(open);
            m_Level.SetActive(filled);
            // Being filled needs an entry in both talent tables, while bWorking rests on one, so
            // both are checked to keep the highlight off an empty slot.
            m_SkillActive.SetActive(filled && bWorking);
        }
    }
}
