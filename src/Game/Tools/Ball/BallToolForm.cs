namespace Longball.Game.Tools;

internal sealed class BallToolForm(SceneObject root)
{
    private readonly InputField[] m_Fields = [.. root.GetAllInChildren<InputField>()];
    private readonly Text m_LogString = root.Require<Text>("Message/Log");

    public bool IsShown => root is { IsDestroyed: false, ActiveInHierarchy: true };

    /// <summary>Whether the user is typing into a field. Letter keys then move no point.</summary>
    public bool IsTyping => Array.Exists(m_Fields, input => input.IsFocused);

    public InputField Field(string name) => Array.Find(m_Fields, field => field.Owner.Name == name)!;

    /// <summary>Whether a switch that shows points or curves is on.</summary>
    public bool IsOn(string name) => root.Require<Toggle>($"Points/{name}").IsOn;

    public void LogString(COLOR_TYPE eType, string strMessage)
    {
        m_LogString.Owner.Parent!.SetActive(strMessage != "");
        m_LogString.Value = GameUtil.ColorString(eType, strMessage.WithoutTags());
    }

    public void ShowSettings(float rate, float speed)
    {
        Show("Rate", rate);
        Show("Speed", speed);
        Field("Camera").Value = $"{(int)E_CAMERA_TYPE2.eCT_PITCHER}";
    }

    public void RefreshDataToView(SIBallData ballData)
    {
        Field("UID").Value = $"{ballData.m_UID}";
        Field("Name").Value = ballData.m_strName;
        Field("NameTBL").Value = $"{ballData.m_strNameUID}";
        Field("DESC").Value = ballData.m_strDesc;
        Show("MaxSpeed", ballData.m_fMaxSpeed);
        Show("MinSpeed", ballData.m_fMinSpeed);
        ShowRates(ballData);
    }

    /// <summary>Shows the values that the tool computes. Everything else that has been typed stays.</summary>
    public void ShowRates(SIBallData ballData)
    {
        Show("CenterRate", ballData.m_fCenterRate);
        Show("EndRate", ballData.m_fEndRate);
    }

    /// <summary>Copies the fields to the pitch. If a number is invalid, shows the field's name and changes nothing.</summary>
    public bool RefreshViewToData(SIBallData ballData)
    {
        string? wrong = null;
        uint uid = Read<uint>("UID", ref wrong);
        uint name = Read<uint>("NameTBL", ref wrong);
        float max = Read<float>("MaxSpeed", ref wrong);
        float min = Read<float>("MinSpeed", ref wrong);
        float center = Read<float>("CenterRate", ref wrong);
        float end = Read<float>("EndRate", ref wrong);
        if (wrong is not null)
        {
            LogString(COLOR_TYPE.eCT_RED, $"{wrong}: \"{Field(wrong).Value}\"");
            return false;
        }

        (ballData.m_UID, ballData.m_strNameUID) = (uid, name);
        (ballData.m_strName, ballData.m_strDesc) = (Field("Name").Value, Field("DESC").Value);
        (ballData.m_fMaxSpeed, ballData.m_fMinSpeed) = (max, min);
        (ballData.m_fCenterRate, ballData.m_fEndRate) = (center, end);
        return true;
    }

    private void Show(string field, float value) => Field(field).Value = value.Text("F3");

    private T Read<T>(string field, ref string? wrong) where T : unmanaged, INumber<T>
    {
        if (!TextColumnReader.TryParse(Field(field).Value, out T value))
        {
            wrong ??= field;
        }

        return value;
    }
}
