namespace Longball.Game.MatchState;

// For debugging: saves and restores the fielders of a play, and lists the team's batting and fielding line-ups in the log.
public sealed partial class TBAETeam
{
    /// <summary>Writes the positions and actions of all fielders but pitcher and catcher.</summary>
    public void DumpDefender(BinaryWriter writer)
    {
        foreach (TBAEPlayer fielder in BehindBattery)
        {
            WriteBody(writer, fielder);
            writer.Write((ushort)fielder.LAST_MOTION);
            writer.Write((byte)fielder.NCommand);
            TBA_STATUS status = fielder.TBA_PLAYER?.CURR_STATUS ?? TBA_STATUS.eTBA_NONE;
            writer.Write((byte)status);
            if (status != TBA_STATUS.eTBA_NONE)
            {
                fielder.TBA_PLAYER!.DumpStatus(writer);
            }
        }
    }

    /// <summary>Restores what <see cref="DumpDefender"/> has written.</summary>
    public void DumpReadDefender(BinaryReader reader)
    {
        foreach (TBAEPlayer fielder in BehindBattery)
        {
            ReadBody(reader, fielder);
            fielder.PlayAnimationForce((PLAYER_MOTION_TYPE)reader.ReadInt16());
            fielder.NCommand = (NOTIFY_COMMAND)reader.ReadByte();
            if (reader.ReadByte() != (byte)TBA_STATUS.eTBA_NONE)
            {
                fielder.TBA_PLAYER!.DumpReadStatus(reader);
            }
        }
    }

    public void LogBatterLineUp()
    {
        Log.Warning("배터 라인업!!=============================================================");
        for (int slot = 0; slot < m_BatterLineupList.Length; slot++)
        {
            PlayerCard card = m_BatterLineupList[slot].PLAYER_CARD;
            Log.Warning($"순번 {slot}, ID = {card.TBL_CARD_ID},이름 = {card.GetPlayerName()} ");
        }
    }

    public void LogDefenceLineUp()
    {
        Log.Warning("수비 라인업!!=============================================================");
        for (var role = DEFENSE_ROLE.eDR_CATCHER; role <= DEFENSE_ROLE.eDR_RFMAN; role++)
        {
            PlayerCard card = GetDefenceLineup(role).PLAYER_CARD;
            Log.Warning($"포지션 = {role}, ID = {card.TBL_CARD_ID}, 이름 = {card.GetPlayerName()} ");
        }
    }

    public void LogDefenceLineUpObjectPosition()
    {
        Log.Warning("수비 라인업 위치!!=============================================================");
        for (var role = DEFENSE_ROLE.eDR_CATCHER; role <= DEFENSE_ROLE.eDR_RFMAN; role++)
        {
            TBAEPlayer fielder = GetDefenceLineup(role);
            Vector3 place = fielder.GetPosition();
            Log.Warning(
                $"포지션 = {role}, ID = {fielder.PLAYER_CARD.TBL_CARD_ID}, 이름 = {fielder.PLAYER_CARD.GetPlayerName()}, "
                + $"위치 = {place.X},{place.Y},{place.Z} ");
        }
    }

    public static void WriteBody(BinaryWriter writer, TBAEPlayer player)
    {
        var fields = new RecordWriter(writer);
        Transform body = player.GetBaseObject()!.Transform;
        fields.Point(body.Position);
        fields.Point(new(body.Rotation.X, body.Rotation.Y, body.Rotation.Z));
        fields.Real(body.Rotation.W);
    }

    public static void ReadBody(BinaryReader reader, TBAEPlayer player)
    {
        var fields = new RecordReader(reader);
        Transform body = player.GetBaseObject()!.Transform;
        body.Position = fields.Point(default);
        body.Rotation = new(fields.Point(default), fields.Real(0));
    }

    private IEnumerable<TBAEPlayer> BehindBattery => m_DefenderLineupList.Skip((int)DEFENSE_ROLE.eDR_FBMAN);
}
