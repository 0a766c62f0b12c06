namespace Longball.Game.Ui;

/// <summary>A country to choose: its flag and its three letters. Its control carries its place in the list.</summary>
public sealed class CountryItem : Component
{
    public Image m_Flag = null!;
    public SceneObject m_Select = null!;
    public Text m_NameTxt = null!;
    public BTClickEvent2 m_ClickEvent = null!;

    public void InitItem(int itemIndex, SICountryData country)
    {
        m_ClickEvent.SetValue(itemIndex);
        m_Flag.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FLAGS, country.m_FileName);
        m_NameTxt.Value = country.m_Iso3Name;
    }

    public void SetSelect(bool bSelect)
    {
        m_Select.SetActive(bSelect);
        m_NameTxt.Color = bSelect ? Color.White : SI2HexToColorTBL.GetColor("050533ff");
    }
}
