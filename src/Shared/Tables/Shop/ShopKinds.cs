namespace Longball.Game.Tables;

/// <summary>The currency of a price; cash is real money.</summary>
public enum SHOP_SELL_TYPE
{
    E_SHEET,
    E_GOLD,
    E_GEM,
    E_CASH,
    E_RUBY,
    E_FREE,
    E_RANKBALL,
    E_ADS_REMOVE,
}

/// <summary>The shelves of the shop.</summary>
public enum SHOP_PRODUCT_TYPE2
{
    E_NONE,
    E_EVENT,
    E_SS_PACKAGE,
    E_DAILY,
    E_PACKAGE,
    E_GEM,
    E_GOLD,
    E_UNIFORM_TOP,
    E_UNIFORM_PANTS,
    E_BAT,
    E_GLOVE,
    E_HELMET,
    E_BAT_GLOVE,
    E_SHOES,
    E_EMBLEM,
    E_ADS_REMOVE,
    E_BOOSTER,
    E_NATION_BUFF,
    E_RUBY,
    E_RUBY_PACKAGE,
    E_EQUIPITEM_PACKAGE,
    E_MAX,
}

/// <summary>The store that sells a product for real money.</summary>
public enum MARKET_TYPE
{
    E_NONE,
    E_GOOGLE,
}

/// <summary>The kinds of the lobby's package slots.</summary>
public enum PACKAGE_SLOT_TYPE
{
    E_NONE,
    E_REWARD,
    E_FREE,
    E_ADS,
    E_WINBALL,
    E_TUTORIAL,
    E_LEAGUE_REWARD,
    E_STAMINA_ADS,
    E_MAX,
}

/// <summary>The conditions that the package in a slot can wait for before it can be opened.</summary>
public enum PACKAGE_SLOT_CONDITION
{
    E_NONE,
    E_TIME,
    E_COUNT,
}

/// <summary>Priced items: changes to the user's own player or team, and play tickets.</summary>
public enum E_CUSTOMIZE_PRICE_ITEM
{
    eCPI_NAME,
    eCPI_PROFILE_PHOTO,
    eCPI_FACE,
    eCPI_SHAPE,
    eCPI_STYLE,
    eCPI_STAT_RESET,
    eCPI_BACK_NAME,
    eCPI_BACK_NUMBER,
    eCPI_BUY_STAMINA,
}
