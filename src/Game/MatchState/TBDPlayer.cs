namespace Longball.Game.MatchState;

/// <summary>A roster entry: the match's own copy of a player card, and the AI stats that follow from it.</summary>
public sealed class TBDPlayer : TBAECacheObject
{
    private static readonly PLAYER_PITCH[] s_fastballs =
    [
        PLAYER_PITCH.eP_PITCH1_4SEAM, PLAYER_PITCH.eP_PITCH2_CUTTER, PLAYER_PITCH.eP_PITCH6_SINKER, PLAYER_PITCH.eP_PITCH7_2SEAM,
    ];

    public PlayerCard PLAYER_CARD { get; private set; } = null!;

    public AIStat AI_STAT { get; private set; } = null!;

    /// <summary>Fills an empty entry with a copy of <paramref name="cardInfo"/>; if null, with the table's card.</summary>
    public bool CreatePlayer(uint cardUID, DEF_POSITION BPos, PlayerCard? cardInfo)
    {
        if (PLAYER_CARD is not null)
        {
            return false;
        }

        PLAYER_CARD = KOV.TBAE_CACHE.PopTBAECache<PlayerCard>();
        if (cardInfo is null)
        {
            PLAYER_CARD.Initialize(cardUID);
        }
        else
        {
            PLAYER_CARD.CopyFrom(cardInfo);
        }

        PLAYER_CARD.m_DefensePosition = BPos;
        PLAYER_CARD.ResetPitchingCount();
        AI_STAT = new AIStat();
        AI_STAT.Initialize(PLAYER_CARD);
        return true;
    }

    public override void Destroy()
    {
        if (PLAYER_CARD is not null)
        {
            KOV.TBAE_CACHE.PushTBAECache(PLAYER_CARD);
        }

        PLAYER_CARD = null!;
        AI_STAT = null!;
    }

    public override void OnReturned() => Destroy();

    public int GetPitcherPitchType(PLAYER_PITCH ePitch) => PLAYER_CARD.PITCHING_STYLE.m_Pitch[(int)ePitch];

    public bool FindPitcherPitchType(int ballTypeID) => PLAYER_CARD.PITCHING_STYLE.m_Pitch.Contains(ballTypeID);

    /// <summary>The ball id of the pitcher's first fastball; 0 when he has none.</summary>
    public int GetFastBallTypeID(out PLAYER_PITCH ePitch)
    {
        ePitch = Array.Find(s_fastballs, pitch => GetPitcherPitchType(pitch) > 0);
        return Math.Max(0, GetPitcherPitchType(ePitch));
    }
}
