namespace Longball.Game.Ui;

/// <summary>Copies the text of an input field to a label.</summary>
public sealed class InputFiledEvent : Component
{
    private Text? m_TextOrigin;
    private InputField? m_TextInput;

    public void Set(Text origin, InputField input)
    {
        m_TextInput?.Changed -= Repeat;
        (m_TextOrigin, m_TextInput) = (origin, input);
        input.Changed += Repeat;
        Repeat(input.Value);
    }

    private void Repeat(string typed) => m_TextOrigin?.Value = typed;
}

/// <summary>Adds hyphens to a typed code, "12-345678-…". Deleting a final hyphen also deletes the character before it.</summary>
public sealed class TextInputFiled : Component
{
    private static readonly int[] s_hyphensAfter = [2, 9];

    /// <summary>The input field; if null, the one on this object.</summary>
    public InputField? m_MessageInput;

    private string m_Before = "";

    protected override void Created() => (m_MessageInput ??= Owner.Get<InputField>())?.Changed += ValueChange;

    private void ValueChange(string typed)
    {
        bool shorter = typed.Length < m_Before.Length;
        if (typed.Length > 0 && m_Before == typed + '-')
        {
            typed = typed[..^1];
        }
        else if (!shorter && s_hyphensAfter.Contains(typed.Length))
        {
            typed += '-';
        }

        m_Before = typed;
        m_MessageInput!.SetSilently(typed);
        m_MessageInput.CaretPosition = typed.Length;
    }
}
