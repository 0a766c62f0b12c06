namespace Longball.Game.Screens.Team;

/// <summary>A talent slot, with the talent's name and description.</summary>
public abstract class PotentialSlotBase : TPUIObject
{
    [At("Words/TextName")] private readonly Text m_Name = null!;
    [At("Words/Description")] private readonly Text m_Description = null!;

    protected string Description { set => m_Description.Value = value; }

    protected bool HasName { set => m_Name.SetActive(value); }

    protected bool IsGrey { set => Root.GetAllInChildren<Graphic>().ForEach(part => part.Grey = value); }

    /// <param name="talent">The talent in this slot.</param>
    /// <param name="isDisabled">Whether to show the slot in grey.</param>
    public virtual void FillData(Talent talent, bool isDisabled = false)
    {
        SetActive(true);
        m_Name.Value = talent.Name;
        m_Description.Value = talent.Description;
        IsGrey = isDisabled;
    }

    /// <summary>Called for a locked slot, which needs a card of a higher grade.</summary>
    public abstract void SetLock();

    /// <summary>Called for a slot that is open but empty.</summary>
    public abstract void SetOpenSlot();
}

/// <summary>A talent slot that can only be viewed. It looks the same whether it is locked or empty.</summary>
public class PotentialViewSlot : PotentialSlotBase
{
    [At("Active")] private readonly SceneObject m_Active = null!;
    [At("Disable")] private readonly SceneObject m_Disable = null!;
    [At("Active/IcoPotential")] private readonly Image m_IcoPotential = null!;
    [At("Active/LV")] private readonly Image m_SkillGrade = null!;

    public override void FillData(Talent talent, bool isDisabled = false)
    {
        base.FillData(talent, isDisabled);
        ShowPlace(open: true, talent);
        m_SkillGrade.SetActive(!isDisabled);
    }

    public override void SetLock() => SetOtherLock();

    public override void SetOpenSlot() => SetOtherLock();

    protected void ShowPlace(bool open, Talent? talent = null)
    {
        m_Active.SetActive(open);
        m_Disable.SetActive(!open);
        HasName = talent is not null;
        m_IcoPotential.Sprite = talent?.Icon;
        m_SkillGrade.Sprite = talent?.GradeMark;
        if (talent is null)
        {
            IsGrey = false;
        }
    }

    private void SetOtherLock()
    {
        ShowPlace(open: false);
        Description = Texts.NoTalent;
    }
}

/// <summary>A talent slot of one of the user's own cards, with buttons to learn a talent or to change it.</summary>
public sealed class PotentialSlot : PotentialViewSlot
{
    [At("ActivationBtn")] private readonly SceneObject m_ActivationBtn = null!;
    [At("ResetBtn")] private readonly SceneObject m_ResetBtn = null!;
    [At("FX_Slot")] private readonly ClipPlayer m_Animator = null!;

    public override void FillData(Talent talent, bool isDisabled = false)
    {
        base.FillData(talent, isDisabled);
        ShowButtons(learn: isDisabled, change: !isDisabled);
        m_ActivationBtn.Get<Button>()!.Interactable = !isDisabled;
        m_Animator.Play("Off");
    }

    public override void SetLock()
    {
        ShowPlace(open: false);
        Description = Texts.OpensWithGrade;
        ShowButtons(learn: false, change: false);
        m_Animator.Play("Off");
    }

    public override void SetOpenSlot()
    {
        ShowPlace(open: true);
        Description = Texts.OpenSlot;
        ShowButtons(learn: true, change: false);
        m_ActivationBtn.Get<Button>()!.Interactable = true;
        m_Animator.Play("FX_PotentialGroup_Put");
    }

    /// <summary>Highlights a talent that has just been bought.</summary>
    public void PlayActiveAni() => m_Animator.Play("FX_PotentialGroup_Active");

    private void ShowButtons(bool learn, bool change)
    {
        m_ActivationBtn.SetActive(learn);
        m_ResetBtn.SetActive(change);
    }
}

/// <summary>A talent in the small view. Hidden if the slot is empty or locked.</summary>
public sealed class PotentialMiniViewSlot : PotentialSlotBase
{
    public override void SetLock() => SetActive(false);

    public override void SetOpenSlot() => SetActive(false);
}
