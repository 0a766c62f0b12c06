namespace Longball.Game.Core;

/// <summary>Reads the game's own copy of the design tables, with texts in the player's language.</summary>
public static class GameTables
{
    extension(TBLManager2 tables)
    {
        public bool Initilaize(bool bLoadBinary) => tables.Initilaize(bLoadBinary, HDATA.IF);
    }

    extension(StringTable texts)
    {
        public string FindString(uint id) => texts.FindString(id, GAME_OPTION_MANAGER.LANGUAGE_TYPE);
    }

    extension(SISystemStringTBL messages)
    {
        public string GetString(uint id) => messages.FindString(id);
    }

    extension(SI2StringTBL)
    {
        public static string GetString(uint id) => KOV.TBL.Get<SI2StringTBL>().FindString(id);

        public static bool IsString(uint id) => KOV.TBL.Get<SI2StringTBL>().IsHaveString(id);
    }

    extension(SI2HexToColorTBL)
    {
        public static Color GetColor(string code) => KOV.TBL.Get<SI2HexToColorTBL>().FindData(code);
    }

    extension(SI_DERBY_OBJECT target)
    {
        public Color m_FontColor => GameUtil.GetDerbyPointcolor(target.m_btColor1);

        public Color m_OutlineColor => GameUtil.GetDerbyPointcolor(target.m_btColor2);
    }
}
