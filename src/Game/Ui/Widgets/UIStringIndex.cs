namespace Longball.Game.Ui;

/// <summary>
/// Gives a label its text from the string table as soon as it is made, so that a screen may then write another. A label that is
/// made before the table is loaded gets its text when it is first shown.
/// </summary>
public class UIStringIndex : Component
{
    [TemplateName("id")]
    public uint StringIndex;

    /// <summary>Unless set, the object's own.</summary>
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

/// <summary>The same for the system messages, which are there before the other tables.</summary>
public sealed class UISystemStringIndex : UIStringIndex
{
    protected override StringTable? Table => KOV.SYS_STRING;
}
