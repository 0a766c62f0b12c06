namespace Longball.Game.Ball;

// Shows, hides and moves markers in matches with fielders.
public sealed partial class GObjectManager
{
    private const float NearestMark = 30;
    private const float FarthestMark = 80;

    /// <summary>Whether to mark the landing point: only between 30 and 80 metres from home plate.</summary>
    public static bool CheckShowIngameBallPositionMark(BBHitBallObject hitball) =>
        hitball.GetFirstImpactPosition().Length() is > NearestMark and < FarthestMark;

    /// <summary>Shows or hides the landing mark, which shrinks as the ball comes down.</summary>
    public void UpdateMarkStatus(BBHitBallObject? HIT_BALL)
    {
        bool shown = HIT_BALL is not null
            && CheckShowIngameBallPositionMark(HIT_BALL) && HIT_BALL.GetDeryBallImpactMeshTYpe() is null;
        if (shown)
        {
            SetMarkerSize(CalcMarkerSize(HIT_BALL!.GetPosition().Y));
            SetObjectPosition(GOB.Mark, HIT_BALL.GetFirstImpactPosition());
        }

        SetActive(GOB.Mark, shown);
    }

    public void OnEnterBatterApp() => ActivePlayObject(false);

    public void OnEnter4BallThrowEnd() => Show(false, E_SZONE_OBJECT.StrikeZone, E_SZONE_OBJECT.PitcherBallPos);

    public void ActivePitcherObject(bool bActive)
    {
        Show(bActive, E_SZONE_OBJECT.StrikeZone, E_SZONE_OBJECT.PitcherBallPos);
        SetActive(GOB.IKPicker, bActive);
        Track.SetObjectPosition(E_SZONE_OBJECT.PitcherBallPos, s_zoneCenter);
    }

    public void SetBatterPredictPosition(Vector2 v2PredictPos) =>
        KOV.PITCH_TRACK?.SetObjectPosition(E_SZONE_OBJECT.BContact, new Vector3(v2PredictPos, 0));
}
