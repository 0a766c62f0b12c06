namespace Longball.Game.Inventory;

/// <summary>Sets the looks and names of players from the game's tables.</summary>
public static class GameLooks
{
    extension(PlayerCostumeData costume)
    {
        public void DefaultSetting(NM_PLAYER_CARD_BASE player, NM_PLAYER_LOOK look, TBLManager2? tables = null) =>
            costume.DefaultSetting(player, look, tables ?? KOV.TBL, GAME_OPTION_MANAGER.LANGUAGE_TYPE);

        /// <summary>Sets a player's look and untranslated name. Changes nothing if the tables do not have the player.</summary>
        public void DefaultSetting(uint playerID)
        {
            if (KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase(playerID) is not { } player)
            {
                Log.Error($"SI2PlayerBaseTBL Not Found!!! {playerID}");
            }
            else if (KOV.TBL.Get<SI2PlayerLookTBL>().FindFromTBL(playerID) is not { } look)
            {
                Log.Error($"SI2PlayerLookTBL Not Found!!! {playerID}");
            }
            else
            {
                costume.DefaultSetting(player, look);
                costume.m_PlayerName = player.m_Name;
            }
        }

        public void LookUpdate(NM_PLAYER_LOOK look) => costume.LookUpdate(look, KOV.TBL);

        /// <summary>Takes head, build, stance and clothes from a random table row, or invents them if there is none.</summary>
        public void SetRandomCostumeData()
        {
            if (KOV.TBL.Get<SI2PlayerLookTBL>().GetRandomFromTBL(0, uint.MaxValue, out NM_PLAYER_LOOK? look))
            {
                // Sets some hair first, as a row without hair would keep that of the previous look.
                costume.SetHair(
                    KOV.TBL.Get<SI2CostumeItemTBL>().GetCostumeItemList(COSTUME_ITEM_TYPE.E_HAIR).FirstOrDefault()?.m_UID ?? 0);
                costume.LookUpdate(look);
            }
            else
            {
                costume.MakeUp(KOV.TBL.Get<SI2CostumeItemTBL>());
            }
        }

        public void DefaultEquipItem(uint playerID)
        {
            if (KOV.TBL.Get<SI2PlayerLookTBL>().FindFromTBL(playerID) is { } look)
            {
                costume.SetGear(look);
            }
        }

        public void ChangeNameString(NM_PLAYER_CARD_BASE player) =>
            costume.ChangeNameString(player, KOV.TBL, GAME_OPTION_MANAGER.LANGUAGE_TYPE);
    }
}
