namespace Longball.Game.Ui;

/// <summary>A control of the game's own that reports a number, such as one toggle of a row.</summary>
public interface IValueControl
{
    event Action<int>? ValueChanged;
}

/// <summary>Stands beside a control and reports its clicks and changes to the scene driver as a named event.</summary>
public class BTClickEvent2 : Component
{
    [TemplateName("event")]
    public BTC_TYPE2 eBType;

    /// <summary>
    /// From 0 up, clicks carry it, and so do the changes of a toggle; in a group only the one that is chosen reports. Code may
    /// set it at any time.
    /// </summary>
    [TemplateName("value")]
    public int BTEventValue = -1;

    /// <summary>The button that Enter presses while the player types in the field.</summary>
    public BTC_TYPE2 Enter;

    /// <summary>Who hears of it; the play manager unless set.</summary>
    public VornBehaviourExt? Handler;

    /// <summary>What a click on a button or a toggle sounds like; <c>eSC_NONE</c> for nothing.</summary>
    public AUDIO_CLIP Sound = AUDIO_CLIP.eff_btn_ok;

    /// <summary>Reports nothing until code has given it a value.</summary>
    public bool m_bScriptValue;

    private bool m_SwitchedOff;

    protected virtual VornBehaviourExt? DefaultHandler => KOV.TPLAY_MANAGER;

    private VornBehaviourExt? Receiver => ReceiverOf(eBType);

    /// <summary>Lets the control report, if it did not.</summary>
    public void SetFunction() => m_bScriptValue = false;

    /// <summary>The control works on, but nobody hears of it.</summary>
    public void UnSetFunction() => m_bScriptValue = true;

    /// <summary>Leaves it as it is whether the control reports.</summary>
    public void ChangeValue(int value) => BTEventValue = value;

    public void SetValue(int value)
    {
        ChangeValue(value);
        SetFunction();
    }

    public void ChangeEvent(BTC_TYPE2 eParamType, int value)
    {
        eBType = eParamType;
        SetValue(value);
    }

    /// <summary>A text that names no event changes nothing.</summary>
    public void SetEventString(string evString)
    {
        if (Enum.TryParse(evString, out BTC_TYPE2 named))
        {
            eBType = named;
        }
        else
        {
            Log.Error($" BTClick2 Parse Error!! Object = {Owner.Name}, event = {evString}");
        }
    }

    protected override void Created()
    {
        if (Owner.TryGet(out IValueControl? control))
        {
            control.ValueChanged += value => Receiver?.OnValueChange(eBType, value);
            (control as Selectable)?.Clicked += PlaySound;
        }
        else if (Owner.TryGet(out Button? button))
        {
            button.Clicked += OnClicked;
        }
        else if (Owner.TryGet(out Toggle? toggle))
        {
            toggle.Changed += isOn => OnToggled(isOn, isOn || !toggle.IsInGroup);
            toggle.Clicked += PlaySound;
        }
        else if (Owner.TryGet(out Slider? slider))
        {
            slider.Changed += value => Receiver?.OnValueChange(eBType, value);
        }
        else if (Owner.TryGet(out Scrollbar? scrollbar))
        {
            scrollbar.Changed += value => Receiver?.OnValueChange(eBType, value);
        }
        else if (Owner.TryGet(out InputField? field))
        {
            field.Changed += text => Receiver?.OnValueChange(eBType, text);
            field.Entered += () => ReceiverOf(Enter)?.OnClick(Enter);
        }
        else if (Owner.TryGet(out DropDown? list))
        {
            list.Changed += text => Receiver?.OnValueChange(eBType, text);
        }
        else if (Owner.TryGet(out Carousel? carousel))
        {
            carousel.SelectionChanged += index => Receiver?.OnValueChange(eBType, index);
        }
        else
        {
            Log.Error($"{Owner.Path} reports {eBType} but has no control");
        }
    }

    /// <summary>Switched on again by code, it brings its control back into use; merely being shown again does not.</summary>
    protected override void Shown()
    {
        if (m_SwitchedOff)
        {
            m_SwitchedOff = false;
            Owner.Get<Selectable>()?.Interactable = true;
        }
    }

    protected override void Hidden() => m_SwitchedOff = !Enabled;

    private VornBehaviourExt? ReceiverOf(BTC_TYPE2 control) =>
        Enabled && !m_bScriptValue && control != BTC_TYPE2.eBTC_NONE ? Handler ?? DefaultHandler : null;

    private void PlaySound() => SoundManager.Instance.PlayEffect(Sound);

    private void OnClicked()
    {
        PlaySound();
        if (BTEventValue >= 0)
        {
            Receiver?.OnClick(eBType, BTEventValue);
        }
        else
        {
            Receiver?.OnClick(eBType);
        }
    }

    private void OnToggled(bool isOn, bool tellsValue)
    {
        if (BTEventValue < 0)
        {
            Receiver?.OnValueChange(eBType, isOn);
        }
        else if (tellsValue)
        {
            Receiver?.OnValueChange(eBType, BTEventValue);
        }
    }
}
