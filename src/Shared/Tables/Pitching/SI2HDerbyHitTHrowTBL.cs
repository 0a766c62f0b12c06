namespace Longball.Game.Tables;

/// <summary>The pitch kinds allowed while the combo is below a limit. No match uses this table yet.</summary>
public sealed class SI_HDERBY_HIT_THROW_DATA : ITableRow
{
    public byte m_MaxCombo;

    /// <summary>Indexed by <see cref="PLAYER_PITCH"/>; 0 forbids the kind.</summary>
    public byte[] m_Allowed = new byte[(int)PLAYER_PITCH.eP_MAX];
    public byte m_ThrowPos;

    public PLAYER_PITCH CalcPitch()
    {
        int[] kinds = [.. Enumerable.Range(0, m_Allowed.Length).Where(kind => m_Allowed[kind] != 0)];
        return kinds.Length > 0 ? (PLAYER_PITCH)kinds[Rng.Range(0, kinds.Length)] : PLAYER_PITCH.eP_PITCH1_4SEAM;
    }

    public void Define(Columns c)
    {
        c.Add("below_combo", ref m_MaxCombo);
        c.Each("pitch", m_Allowed);
        c.Add("aim", ref m_ThrowPos);
    }
}

/// <summary>Pitch kinds by combo, in ascending order. The last row also applies to all higher combos.</summary>
public sealed class SI2HDerbyHitTHrowTBL : RowTable<SI_HDERBY_HIT_THROW_DATA>
{
    public SI_HDERBY_HIT_THROW_DATA? FindData(int comboCount) =>
        FirstWhere(row => row.m_MaxCombo > comboCount) ?? At(Rows.Count - 1);

    public PLAYER_PITCH CalcPitch(SI_HDERBY_HIT_THROW_DATA data) => data.CalcPitch();

    public int CalcDerbyBalllTypeID(bool bLeftPitcher, PLAYER_PITCH ePitch) => SI2BallDataTBL.ComposeId(
        bLeftPitcher ? PITCHER_HAND.ePH_LP_OVER : PITCHER_HAND.ePH_RP_OVER,
        ePitch is >= 0 and < PLAYER_PITCH.eP_MAX ? ePitch : PLAYER_PITCH.eP_PITCH1_4SEAM);
}
