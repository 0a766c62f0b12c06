/*
 * Turns the blocks that packets carry into the records the game works with. The Read methods write
 * into a record the caller passes in, ToFigure makes one block from another, and the other
 * conversions build a new record. Blocks that carry part of a look end up in the LookBlock
 * overload of Read, so the fields of a look are written in one place. ToTeam hands over to the
 * LineupBlock overload, which converts cards with ToPlayer and items with ToItem, then counts the
 * pitchers among the cards added. The class holds no state of its own.
 */
namespace Longball.Game.Cards;

/// <summary>Converts the blocks of packets, mostly to the game's records. Values that do not fit a record are dropped.</summary>
public static class WireBlocks
{
    public static void Read(this PlayerCostumeData look, LookBlock block)
    {
        // C# does not check that an enum has a member for the number it is cast from, so an
        // unknown number stays in the look as sent.
        look.m_SkinType = (CS_SKIN_TYPE)block.Skin;
        // This copies the whole face without the cut that Fill makes, so the face must not have
        // more values than m_BSFaceValue has places.
        block.Face.CopyTo(look.m_BSFaceValue, 0);
        // Only the eCB_FAT entry comes from the block; the other body values stay as they were.
        look.m_BSBodyValue[(int)CS_BODY.eCB_FAT] = block.Body;
        Fill(look.m_CInventory, block.Costume.Select(id => (uint)id));
        look.m_fHeight = block.Height;
        look.m_UnderShirts = (CS_UNDER_SHIRTS)block.UnderShirts;
        look.m_PantsType = (CS_PANTS)block.Pants;
        look.m_GuardsType = (CS_GUARDS)block.Guards;
        look.m_GogglesType = (CS_GOGGLES)block.Goggles;
        look.m_ArmbandType = (CS_ARMBAND)block.Armband;
        look.m_HelmetType = (CS_HELMET)block.Helmet;
        look.m_usPhotoID = block.PhotoId;
        look.m_HandType = (PLAYER_HAND)block.Hand;
        look.m_FormType = block.Form;
        look.m_BackName = block.BackName;
        look.m_PlayerName = block.PlayerName;
        look.m_BackNo = block.BackNo;
    }

    /// <summary>
    /// Takes the present look as a block, swaps in the three sent values and writes everything
    /// back, so the rest of the look survives.
    /// </summary>
    public static void Read(this PlayerCostumeData look, FaceBlock block) =>
        look.Read(look.ToBlock() with { Skin = block.Skin, Face = block.Face, Costume = block.Costume });

    public static void Read(this PlayerCostumeData look, BodyBlock block) => look.Read(
        look.ToBlock() with { Height = block.Height, Goggles = block.Goggles, Body = block.Body, Costume = block.Costume });

    public static void Read(this PlayerCostumeData look, StyleBlock block) =>
        look.Read(look.ToBlock() with { UnderShirts = block.UnderShirts, Pants = block.Pants, Helmet = block.Helmet });

    /// <summary>
    /// A figure has no back name, player name or back number, so these three are taken from the
    /// look itself and stay unchanged.
    /// </summary>
    public static void Read(this PlayerCostumeData look, FigureBlock block) => look.Read(new LookBlock(
        block.Skin, block.Face, block.Body, block.Costume, block.Height, block.UnderShirts, block.Pants, block.Guards,
        block.Goggles, block.Armband, block.Helmet, block.PhotoId, block.Hand, block.Form, look.m_BackName, look.m_PlayerName,
        look.m_BackNo));

    public static FigureBlock ToFigure(this LookBlock look) => new(
        look.Skin, look.Face, look.Body, look.Costume, look.Height, look.UnderShirts, look.Pants, look.Guards, look.Goggles,
        look.Armband, look.Helmet, look.PhotoId, look.Hand, look.Form);

    public static MAKE_PLAYERCARD_INFO ToInfo(this CardBlock card, uint teamKey, uint teamTableId)
    {
        var info = new MAKE_PLAYERCARD_INFO
        {
            m_CardType = (PLAYERCARD_SLOT_TYPE)card.Head.Type,
            m_CardUID = (uint)card.Head.Uid,
            m_TblCardID = (uint)card.Head.TableId,
            m_TeamDBKey = teamKey,
            m_TeamTableUID = teamTableId,
            m_Level = card.Level,
            m_CardCount = (ushort)card.Count,
            m_CardExp = (uint)card.Exp,
            m_Grade = card.Grade,
            m_GradeExp = (uint)card.GradeExp,
            m_RemainAP = card.RemainAP,
            m_StatChangeCount = card.StatChanges,
            m_BattingOrder = card.Order,
            m_DefPosition = (DEF_POSITION)card.Position,
            m_Stamina = card.Stamina,
            m_Condition = card.Condition,
            m_dfBData = card.BData,
            m_RestCount = card.RestCount,
        };
        // Packets count stats from 1, so a sent 3 is stored as 2. TeamPlayerBuilder later casts
        // the stored number to NMPLAYER_STAT.
        info.m_LastStatType[0] = (byte)(card.LastStat - 1);
        // Fill keeps the order, so a skill's index in the sent list is also its index in
        // m_SkillUID. The loop below relies on this.
        Fill(info.m_SkillUID, card.Head.Skills.Select(id => (uint)id));

        // One list carries the points of both the card's talents and its other skills.
        int learned = 0;
        // With equipped skills 40 and 70, the pair (70, 3) sets m_SkillUsedPoint[1] to 3, while
        // (90, 2) is not equipped and takes the first free place among the position skills.
        foreach (var (skill, points) in card.SkillPoints)
        {
            int equipped = Array.IndexOf(card.Head.Skills, skill);
            if (equipped >= 0)
            {
                info.m_SkillUsedPoint[equipped] = points;
            }
            else if (learned < info.m_PositionSkillUID.Length)
            {
                // The index moves on only after both arrays are written, so an id and its points
                // share a place. When the places run out, further unequipped skills are skipped,
                // but the loop still goes on to equipped ones.
                info.m_PositionSkillUID[learned] = (uint)skill;
                info.m_PositionSkillUsedPoint[learned++] = points;
            }
        }

        // LevelStats drops stat numbers outside 1 to E_MAX and lowers the rest by one. A stat sent
        // twice stays as two entries here, whereas ToPlayer adds them up.
        info.m_LevelUpStatList.AddRange(LevelStats(card.LevelStats));
        return info;
    }

    public static ITEM_BASE ToItem(this ItemBlock block)
    {
        // The duration starts at the moment of conversion, so converting the same block again
        // later gives a later start time.
        var item = new ITEM_BASE
        {
            m_UID = (uint)block.Uid,
            m_tblID = (uint)block.TableId,
            m_Grade = block.Grade,
            m_Level = block.Level,
            m_LevelExp = (uint)block.LevelExp,
            m_BaseOptionType = block.OptionType,
            m_BaseOptionValue = block.OptionValue,
            m_ContainerType = (EQUIP_ITEM_CONTAINER_TYPE)block.Container,
            m_EquipSlot = block.EquipSlot,
            m_EquipCardUID = (uint)block.EquipCardUid,
            m_Count = (uint)block.Count,
            m_Locked = block.Locked,
            m_DurationTime = (uint)block.Duration,
            m_DurationStartTime = Clock.RealTime,
            m_ExpireTime = block.ExpireTime,
        };
        // Types and values go into two arrays in the same order, so a training step is found at
        // one index in both.
        Fill(item.m_TrainingType, block.Training.Select(step => (E_ITEM_TRAINING_OPTION_TYPE)step.Type));
        Fill(item.m_TrainingValue, block.Training.Select(step => step.Value));
        return item;
    }

    /// <summary>
    /// Fills in zeros and an empty training list for what this block lacks, then uses the other
    /// overload. The arguments go by position, so they must follow the order of ItemBlock's
    /// parameters.
    /// </summary>
    public static ITEM_BASE ToItem(this OtherItemBlock item) => new ItemBlock(
        item.Uid, item.TableId, item.Grade, item.Level, 0, item.OptionType, item.OptionValue, item.Container, item.EquipSlot,
        item.EquipCardUid, [], item.Count, 0, item.Duration, item.ExpireTime).ToItem();

    /// <summary>For a pitcher, the look in the tables replaces the sent one.</summary>
    public static SD_USER_PLAYER_BASE_INFO ToPlayer(this OtherCardBlock card, uint teamKey)
    {
        var player = new SD_USER_PLAYER_BASE_INFO
        {
            m_CardType = (PLAYERCARD_SLOT_TYPE)card.Head.Type,
            m_CardUID = (uint)card.Head.Uid,
            m_TblCardID = (uint)card.Head.TableId,
            m_TeamDBKey = teamKey,
            m_Level = card.Level,
            m_Grade = card.Grade,
            m_BattingOrder = card.Order,
            m_DefPostion = (DEF_POSITION)card.Position,
            m_dfBData = card.BData,
            m_btCondition = card.Condition,
        };
        Fill(player.m_SkillList, card.Head.Skills.Select(id => (uint)id));
        // Equipped skills are filtered out before Fill counts places, so they use none up: with 40
        // equipped, the sent list 40, 90 puts 90 first.
        Fill(player.m_PositionSkillList, card.PositionSkills.Where(id => !card.Head.Skills.Contains(id)).Select(id => (uint)id));
        foreach (var (stat, value) in LevelStats(card.LevelStats))
        {
            // Adds instead of assigning, so several entries for one stat give their sum.
            player.m_LevelStat[stat] += value;
        }

        player.m_CostumeInfo.Read(card.Look);
        if (player.m_DefPostion == DEF_POSITION.ePDP_PITCHER)
        {
            // Must come after the sent look is read, which would otherwise overwrite the look from
            // the tables.
            player.m_CostumeInfo.DefaultSetting(player.m_TblCardID);
        }

        return player;
    }

    public static VEXIL_TEAM_INFO ToTeam(this TeamBlock block)
    {
        var team = new VEXIL_TEAM_INFO { m_TeamExp = block.TeamExp, m_Streak = (uint)block.Streak };
        team.Read(new LineupBlock(block.Head, block.Nation, block.AceTableId, block.Cards, block.Items));
        return team;
    }

    /// <summary>Copies the block into an empty team record.</summary>
    public static void Read(this VEXIL_TEAM_INFO team, LineupBlock block)
    {
        // Set before the cards are converted, because ToPlayer stores this key in each of them.
        team.m_TeamDBKey = (uint)block.Head.TeamKey;
        team.m_UserIndex = (uint)block.Head.UserIndex;
        team.m_TeamIndex = (uint)block.Head.TeamIndex;
        team.m_TeamName = block.Head.TeamName;
        team.m_TeamLevel = block.Head.TeamLevel;
        team.m_Nation = block.Nation;
        // Despite its name, the field receives the ace's table id here, not a card's unique id.
        team.m_AceCardUID = (uint)block.AceTableId;
        Array.ForEach(block.Cards, card => team.AddPlayerCard(card.ToPlayer(team.m_TeamDBKey)));
        Array.ForEach(block.Items, item => team.AddItemEquip(item.ToItem()));
        // Counts from the team's list, so the cards must be added first, and cards already there
        // would count too.
        int pitchers = team.m_PlayerCardList.Count(card => card.m_DefensePosition == DEF_POSITION.ePDP_PITCHER);
        // One less than the number of pitchers: five give 4. Max keeps a team without pitchers at
        // 0, since -1 does not fit a byte.
        team.m_btPitcherSlotOpen = (byte)Math.Max(0, pitchers - 1);
    }

    /// <summary>Packets count stats from 1.</summary>
    private static IEnumerable<LEVELUP_STAT> LevelStats(LevelStatBlock[] stats) => stats
        .Where(stat => stat.Stat is >= 1 and <= (int)NMPLAYER_STAT.E_MAX)
        .Select(stat => new LEVELUP_STAT((ushort)(stat.Stat - 1), stat.Value));

    /// <summary>
    /// Extra values are cut off, and places without a value keep their content: two values for four
    /// places leave the last two untouched.
    /// </summary>
    private static void Fill<T>(T[] places, IEnumerable<T> values) => values.Take(places.Length).ToArray().CopyTo(places, 0);
}
