namespace Longball.Game.Match;

/// <summary>Which class runs which kind of match.</summary>
public static class MatchPlayers
{
    /// <summary>Returns a pooled object that runs this kind of match.</summary>
    public static TMatchPlayer Take(TPMATCHPLAYER_TYPE eType) => eType switch
    {
        TPMATCHPLAYER_TYPE.eTPMT_QRZ7_PRACTICE_PITCHER => KOV.TBAE_CACHE.PopTBAECache<TMatchPlayQRZ7PracticePitcherPlay>(),
        TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY => KOV.TBAE_CACHE.PopTBAECache<TMatchPlayQRZ7HomerunDerbyPlay>(),
        TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY_AI => KOV.TBAE_CACHE.PopTBAECache<TMatchPlayQRZ7VXVSPlay_AI>(),
        TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY => KOV.TBAE_CACHE.PopTBAECache<TMatchPlayQRZ7VXVSPlay>(),
        _ => throw new InvalidOperationException($"빌드매치 매치타입이 없습니다. 타입 = {eType}"),
    };
}
