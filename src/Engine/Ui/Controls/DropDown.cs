namespace Longball.Engine;

/// <summary>A choice from a list that opens at a tap. With a <see cref="Field"/> to type in, it is a combo box.</summary>
public sealed class DropDown : Selectable
{
    private int _selected = -1;
    private SceneObject? _openMenu;

    public DropDown() => PressScale = 1;

    /// <summary>Raised with the text of a newly chosen option.</summary>
    public event Action<string>? Changed;

    public List<string> Options { get; set; } = [];

    /// <summary>The path of a template whose root has a <see cref="DropDownMenu"/>.</summary>
    public string Menu { get; set; } = "";

    /// <summary>The text that shows the chosen option.</summary>
    public Text? Caption { get; set; }

    /// <summary>Shows the chosen option. Typing there clears the choice.</summary>
    public InputField? Field { get; set; }

    /// <summary>The index of the chosen option; -1 if there is none. Choosing another raises <see cref="Changed"/>.</summary>
    public int Selected
    {
        get => _selected;
        set
        {
            int before = _selected;
            SetSilently(value);
            if (_selected != before && _selected >= 0)
            {
                Changed?.Invoke(Value);
            }
        }
    }

    /// <summary>The field's text; without a field, the chosen option.</summary>
    public string Value => Field?.Value ?? Chosen;

    public bool IsOpen => _openMenu is not null;

    private string Chosen => Options.ElementAtOrDefault(_selected) ?? "";

    public void SetSilently(int index)
    {
        _selected = index >= 0 && index < Options.Count ? index : -1;
        Caption?.Value = Chosen;
        Field?.SetSilently(Chosen);
    }

    public void Close()
    {
        _openMenu?.Destroy();
        _openMenu = null;
    }

    protected override void Created()
    {
        Field?.Changed += _ => _selected = -1;
        SetSilently(_selected);
    }

    protected override void OnClick()
    {
        // Opens the menu as a child of the canvas, where no mask cuts it and no neighbour covers it.
        Close();
        _openMenu = Template.Load(Menu, Canvas.Of(Owner)!.Owner);
        _openMenu?.Get<DropDownMenu>()!.Open(this);
    }

    protected override void Hidden()
    {
        base.Hidden();
        Close();
    }
}
