using System.Text;

namespace Longball.Engine;

/// <summary>One line that the player types or pastes. A tap gives it the keyboard; Enter or a tap elsewhere takes it away.</summary>
public sealed class InputField : Selectable
{
    private const float BlinkSeconds = 1;

    private readonly List<Rune> letters = [];
    private string typed = "";
    private float lastEdit;

    public InputField() => PressScale = 1;

    public event Action<string>? Changed;

    public event Action<string>? EditEnded;

    public Text? Label { get; set; }

    /// <summary>Shown while the field is empty.</summary>
    public Graphic? Placeholder { get; set; }

    /// <summary>A child of the label.</summary>
    public RectTransform? Caret { get; set; }

    /// <summary>In letters; 0 sets no limit.</summary>
    public int MaxLength { get; set; }

    public bool DigitsOnly { get; set; }

    public bool IsFocused { get; private set; }

    /// <summary>The number of letters before the caret.</summary>
    public int CaretPosition
    {
        get => Math.Min(field, letters.Count);
        set => field = Math.Clamp(value, 0, letters.Count);
    }

    /// <summary>Raises <see cref="Changed"/> when the text differs.</summary>
    public string Value
    {
        get => typed;
        set
        {
            letters.Clear();
            Insert(value);
            Commit(notify: true);
        }
    }

    public void SetSilently(string value)
    {
        letters.Clear();
        Insert(value);
        Commit(notify: false);
    }

    public void Focus()
    {
        IsFocused = true;
        CaretPosition = letters.Count;
        lastEdit = Clock.UnscaledTime;
    }

    public override void OnDeselect()
    {
        if (IsFocused)
        {
            IsFocused = false;
            EditEnded?.Invoke(typed);
        }
    }

    protected override void Created() => Commit(notify: false);

    protected override void OnClick() => Focus();

    protected override void Hidden() => IsFocused = false;

    protected override void Update()
    {
        if (IsFocused && CanBeUsed)
        {
            ReadKeyboard();
        }

        Caret?.Owner.SetActive(IsFocused && (Clock.UnscaledTime - lastEdit) % BlinkSeconds < BlinkSeconds / 2);
        if (IsFocused && Caret is not null && Label is not null)
        {
            Caret.LocalPosition = Caret.LocalPosition with { X = Label.XOfLetter(CaretPosition) };
        }
    }

    private void ReadKeyboard()
    {
        (int count, int caret) = (letters.Count, CaretPosition);
        Insert(Input.TypedText);
        if (Input.IsCommandDown && Input.WasPressed(Key.V))
        {
            Insert(Input.Clipboard);
        }

        bool backspace = Input.WasPressedOrRepeated(Key.Backspace) && CaretPosition > 0;
        CaretPosition -= backspace || Input.WasPressedOrRepeated(Key.Left) ? 1 : 0;
        CaretPosition += Input.WasPressedOrRepeated(Key.Right) ? 1 : 0;
        CaretPosition = Input.WasPressed(Key.Home) ? 0 : Input.WasPressed(Key.End) ? letters.Count : CaretPosition;
        bool deleted = (backspace || Input.WasPressedOrRepeated(Key.Delete)) && CaretPosition < letters.Count;
        if (deleted)
        {
            letters.RemoveAt(CaretPosition);
        }

        if (deleted || (count, caret) != (letters.Count, CaretPosition))
        {
            lastEdit = Clock.UnscaledTime;
            Commit(notify: true);
        }

        if (Input.WasPressed(Key.Enter))
        {
            OnDeselect();
        }
    }

    private void Insert(string text)
    {
        foreach (Rune letter in text.EnumerateRunes())
        {
            bool allowed = DigitsOnly ? letter.Value is >= '0' and <= '9' : !Rune.IsControl(letter);
            if (allowed && (MaxLength == 0 || letters.Count < MaxLength))
            {
                int place = CaretPosition;
                letters.Insert(place, letter);
                CaretPosition = place + 1;
            }
        }
    }

    private void Commit(bool notify)
    {
        string before = typed;
        typed = string.Concat(letters);
        Label?.RichText = false;
        Label?.Value = typed;
        Placeholder?.Enabled = typed.Length == 0;
        if (notify && typed != before)
        {
            Changed?.Invoke(typed);
        }
    }
}
