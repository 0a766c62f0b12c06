/*
 * Keeps loaded packs in a dictionary by enum value, which also selects the folder to load from.
 * LoadSprite has to succeed for a pack before GetSprite can find anything in it, and LoadAll does
 * this for the whole range. After ReleaseSprite, lookups in that pack give null until it is loaded
 * again.
 */
namespace Longball.Game.Ui;

/// <summary>The sprite packs from which code gets sprites by name.</summary>
public enum SPRITE_PACK
{
    eSP_NONE = -1,
    eSP_Q7_CTRL_A,
    eSP_Q7_INGAME_A,
    eSP_Q7_FIXED_A,
    eSP_Q7_FIXED2_A,
    eSP_Q7_FLAGS,
    eSP_Q7_FIXED_EMOTICON,
    eSP_Q7_FIXED_GACHA,
    eSP_Q7_DEFAULT_A,
    eSP_Q7_LOBBY,
    eSP_Q7_SHOP,
    eSP_Q7_MAP,
    eSP_MAX,
}

/// <summary>Holds the sprite packs, and returns their sprites by name.</summary>
public sealed class SpriteManager
{
    /// <summary>
    /// Indexed by the enum value, so both lists must keep the same order and length: eSP_Q7_FLAGS
    /// is 4 and picks "Q7_Flag". A new pack needs an entry at the same place in both, before
    /// eSP_MAX.
    /// </summary>
    private static readonly string[] s_folders =
    [
        "Q7_CTRL_A", "Q7_INGAME_A", "Q7_FIXED_A", "Q7_FIXED2_A", "Q7_Flag", "Q7_FIXED_EMOTICON", "Q7_FIXED_GACHA",
        "Q7_DEFAULT_A", "Q7_LOBBY", "Q7_SHOP", "Q7_MAP",
    ];

    private readonly Dictionary<SPRITE_PACK, SpritePack> m_Packs = [];

    public static string GetResourceString(SPRITE_PACK eSPack)
        => eSPack is > SPRITE_PACK.eSP_NONE and < SPRITE_PACK.eSP_MAX ? $"{SpritePack.Folder}/{s_folders[(int)eSPack]}" : "NONE";

    /// <summary>Creates a manager and loads every pack.</summary>
    public static SpriteManager LoadAll()
    {
        var manager = new SpriteManager();
        for (SPRITE_PACK pack = 0; pack < SPRITE_PACK.eSP_MAX; pack++)
        {
            manager.LoadSprite(pack);
        }

        return manager;
    }

    /// <summary>Returns false if the pack does not exist.</summary>
    public bool LoadSprite(SPRITE_PACK eSPack)
    {
        // Loading a pack again is harmless: the pack already held stays and counts as success.
        if (m_Packs.ContainsKey(eSPack))
        {
            return true;
        }

        string path = GetResourceString(eSPack);
        if (SpritePack.Load(path) is not { } pack)
        {
            Log.Error($"스프라이트 팩을 찾을 수 없습니다. 팩이름 = {path}");
            return false;
        }

        m_Packs[eSPack] = pack;
        return true;
    }

    public void ReleaseSprite(SPRITE_PACK eSPack) => m_Packs.Remove(eSPack);

    public Sprite? GetSprite(SPRITE_PACK eSPack, string spriteName) => m_Packs.GetValueOrDefault(eSPack)?[spriteName];

    public Sprite? GetNationFlag(uint countryID)
    {
        SICountryData? country = KOV.TBL.Get<SI2CountryTBL>().GetCountryInfo(countryID);
        // An unknown country gets the outline flag, but the result is still null while the flag
        // pack is not loaded.
        return GetSprite(SPRITE_PACK.eSP_Q7_FLAGS, country?.m_FileName ?? "outline_flag");
    }
}
