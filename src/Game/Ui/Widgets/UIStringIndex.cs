namespace Longball.Game.Ui;

/// <summary>
/// Sets a label's text from the string table when the label is created, so that a screen can change it afterwards. If the table
/// is not loaded yet, the text is set when the label is first shown.
/// </summary>
public class UIStringIndex : Component
{
    [TemplateName("id")]
    public uint StringIndex;

    /// <summary>The label; if null, the one on this object.</summary>
    public Text? TargetText;

    private bool m_IsSet;

    protected virtual StringTable? Table => KOV.TBL?.Get<SI2StringTBL>();

    public void SetText()
    {
        if (!m_IsSet && StringIndex != 0 && Table is { } table)
        {
            m_IsSet = true;
            (TargetText ?? Owner.Get<Text>())?.Value = table.FindString(StringIndex);
        }
    }

    protected override void Created() => SetText();

    protected override void Started() => SetText();
}

/// <summary>Takes the text from the system messages, which are loaded before the other tables.</summary>
public sealed class UISystemStringIndex : UIStringIndex
{
    protected override StringTable? Table => KOV.SYS_STRING;
}
