namespace Longball.Game.Screens.Lobby;

/// <summary>A country to choose: its flag and its three-letter code.</summary>
public sealed class CountryItem : Component
{
    private static readonly Color s_ink = Color.Hex(0x050533);

    public Image m_Flag = null!;
    public SceneObject m_Select = null!;
    public Text m_NameTxt = null!;
    public BTClickEvent2 m_Button = null!;

    public ushort m_Code { get; private set; }

    public void Initialize(SICountryData country)
    {
        m_Code = country.m_CodeID;
        m_Button.SetValue(m_Code);
        m_Flag.Sprite = KOV.SPR_MANAGER.GetNationFlag(m_Code);
        m_NameTxt.Value = country.m_Iso3Name;
    }

    public void SetSelect(bool bSelect)
    {
        m_Select.SetActive(bSelect);
        m_NameTxt.Color = bSelect ? Color.White : s_ink;
    }
}
