namespace Longball.Game.Ui;

/// <summary>A control whose value is a whole number.</summary>
public interface IValueControl
{
    event Action<int>? ValueChanged;
}

/// <summary>Reports the clicks and changes of the control on its object to the scene driver, as a named event.</summary>
public class BTClickEvent2 : Component
{
    [TemplateName("event")]
    public BTC_TYPE2 eBType;

    /// <summary>
    /// If 0 or more, this value is sent with clicks and with changes of a toggle. In a toggle group only the chosen toggle then
    /// reports. Code may set it at any time.
    /// </summary>
    [TemplateName("value")]
    public int BTEventValue = -1;

    /// <summary>The control event that Enter raises while the player types in the field.</summary>
    public BTC_TYPE2 Enter;

    /// <summary>Receives the events; if null, the scene driver does.</summary>
    public VornBehaviourExt? Handler;

    /// <summary>The sound of a click on a button or a toggle; <c>eSC_NONE</c> for none.</summary>
    public AUDIO_CLIP Sound = AUDIO_CLIP.eff_btn_ok;

    /// <summary>Whether the control reports no events.</summary>
    public bool m_bScriptValue;

    private bool m_SwitchedOff;

    protected virtual VornBehaviourExt? DefaultHandler => KOV.TPLAY_MANAGER;

    private VornBehaviourExt? Receiver => ReceiverOf(eBType);

    /// <summary>Lets the control report its events again.</summary>
    public void SetFunction() => m_bScriptValue = false;

    /// <summary>Stops the control from reporting events. The control itself still works.</summary>
    public void UnSetFunction() => m_bScriptValue = true;

    /// <summary>Sets the value. Unlike <see cref="SetValue"/>, does not let the control report events again.</summary>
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

    /// <summary>Sets the event by its name. An unknown name is logged and changes nothing.</summary>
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

    /// <summary>
    /// Makes the control usable again when this component is switched back on, but not when only its object is shown again.
    /// </summary>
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
