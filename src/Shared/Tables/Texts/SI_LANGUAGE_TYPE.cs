namespace Longball.Game.Tables;

/// <summary>The languages of the texts. CN1 is simplified, CN2 traditional Chinese.</summary>
public enum SI_LANGUAGE_TYPE
{
    E_KR,
    E_EN,
    E_JP,
    E_ESP,
    E_CN1,
    E_CN2,
    E_MAX,
}
