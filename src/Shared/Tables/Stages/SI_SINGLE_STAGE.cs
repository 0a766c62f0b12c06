namespace Longball.Game.Tables;

/// <summary>A stage of the map. Its dirty flag tells the client to fetch the stage's holder from the server.</summary>
public sealed class SI_SINGLE_STAGE : ITableRow
{
    public byte m_btLevel;
    public byte m_btStage;

    /// <summary>The stage key, shared by the stage's team, players and line-up.</summary>
    public ushort m_usTeamID;
    public ushort m_usNeedGroupStar;
    public byte m_btLevelBoss;
    public byte m_btPossibleOccupy;
    public int m_OccupyPoint;
    public int m_NeedGold;
    public float m_fNeedGoldRatio1;
    public float m_fNeedGoldRatio2;
    public int m_StageBonus;
    public byte m_btApplyRanking;
    public float m_ClearLevelRatio = 1;
    public float m_OccupyLevelRatio = 1;
    public float m_ScoreLevelRatio = 1;
    public int m_StadiumID;
    public byte m_btStadiumLight;
    public byte m_btSingleStaminaCost;
    public ushort m_usSingleObjectID;
    public byte m_btSingleThrowID;
    public byte m_btOccupyStaminaCost;
    public ushort m_usOccupyObjectID;
    public byte m_btOccupyThrowID;

    private bool m_bDirty = true;

    /// <summary>Gold that a battle pays in addition to <see cref="GoldForTrying"/> if the stage is taken.</summary>
    public int GoldForTaking => (int)(m_NeedGold * m_fNeedGoldRatio1);

    /// <summary>Gold that every finished battle pays.</summary>
    public int GoldForTrying => (int)(m_NeedGold * m_fNeedGoldRatio2);

    /// <summary>All the gold that a battle pays if the stage is taken.</summary>
    public int MostGold => GoldForTaking + GoldForTrying;

    public void SetDirty(bool bDirty) => m_bDirty = bDirty;

    public bool GetDirty() => m_bDirty;

    public void Define(Columns c)
    {
        if (!c.IsText)
        {
            c.Add("key", ref m_usTeamID);
        }

        c.Add("level", ref m_btLevel);
        c.Add("stage", ref m_btStage, min: 1);
        if (c.IsText)
        {
            c.Link("key", ref m_usTeamID, TBL2.eTBL_SISINGLE_TEAM_TBL);
        }

        c.Add("stars_needed", ref m_usNeedGroupStar);
        c.Add("boss", ref m_btLevelBoss);
        c.Add("can_occupy", ref m_btPossibleOccupy);
        c.Add("occupy_points", ref m_OccupyPoint);
        c.Add("battle_gold", ref m_NeedGold);
        c.Add("clear_gold_ratio", ref m_fNeedGoldRatio1);
        c.Add("occupant_gold_ratio", ref m_fNeedGoldRatio2);
        c.Add("bonus", ref m_StageBonus);
        c.Add("ranked", ref m_btApplyRanking);
        c.Add("clear_ratio", ref m_ClearLevelRatio);
        c.Add("occupy_ratio", ref m_OccupyLevelRatio);
        c.Add("score_ratio", ref m_ScoreLevelRatio);
        c.Link("stadium", ref m_StadiumID, TBL2.eTBL_SIGROUND_TBL);
        c.Add("light", ref m_btStadiumLight, max: 2);
        c.Add("tickets", ref m_btSingleStaminaCost);
        c.Link("targets", ref m_usSingleObjectID, TBL2.eTBL_SISINGLE_STAGE_OBJECT_TBL);
        c.Link("throw", ref m_btSingleThrowID, TBL2.eTBL_SISINGLE_THROW_TBL);
        c.Add("battle_tickets", ref m_btOccupyStaminaCost);
        c.Link("battle_targets", ref m_usOccupyObjectID, TBL2.eTBL_SISINGLE_STAGE_OBJECT_TBL);
        c.Link("battle_throw", ref m_btOccupyThrowID, TBL2.eTBL_SISINGLE_THROW_TBL);
    }
}
