namespace Longball.Game.Players;

public sealed partial class TBAEPlayer
{
    private const string MittUp = "C_Catch_Wait_Blend";

    /// <summary>Converts a point of the plate plane into the mitt's offset: x to the catcher's glove side, y up.</summary>
    public static Vector2 ConvertCatcherIKValue(Vector2 v2PickerPos)
    {
        Vector2 offset = BBMath.CalcZoneOffset(v2PickerPos);
        return new(-offset.X, offset.Y - 0.15f);
    }

    public void CatcherCatchWait(float fThrowTime) => TBA_PLAYER?.CatcherCatchWait(fThrowTime);

    public void CatcherThrowReturn() => TBA_PLAYER?.CatcherThrowReturn();

    /// <summary>
    /// Lobs a ball from behind the plate back to the pitcher. Works for any player: a derby calls it on the batter.
    /// </summary>
    public void CatcherThrowBall(TBAEPlayer receiver)
    {
        var ball = KOV.BALL_MANAGER.CreateThrowBall(this);
        PLAYER_AI.BuildCatcherThrowBall(ball.BBall, receiver.GetPosition());
        Throw(ball);
    }

    /// <summary>Releases a ball whose path has been built.</summary>
    public void Throw(BBThrowBallObject ball)
    {
        IsBallAttached = false;
        TBA_PLAYER?.BuildTHrowBallStatus(ball.BBall);
        ball.SetActive(true);
        ball.ForceUpdate(0);
    }

    /// <summary>Holds the mitt up at a point of the plate plane.</summary>
    public void CatcherIKMotionChange(Vector2 v2PickerPos, bool bFade)
    {
        if (POBJECT is { OBJECT.ActiveSelf: true, ANIMATOR: { } animator })
        {
            // The aim moves on every frame; a fade that began anew each time would never end.
            if (animator.StateHash != Animator.Hash(MittUp))
            {
                animator.CrossFade(MittUp, bFade ? BBMath.cfCatcherIKAnimDelay : 0);
            }

            CatcherIKMotionUpate(v2PickerPos);
        }
    }

    /// <summary>Moves the raised mitt to a point of the plate plane.</summary>
    public void CatcherIKMotionUpate(Vector2 v2PickerPos)
    {
        Vector2 blend = ConvertCatcherIKValue(v2PickerPos);
        POBJECT?.AnimatorParam("CLR", blend.X);
        POBJECT?.AnimatorParam("CLH", blend.Y);
    }

    /// <summary>Plays the catcher's motion for a caught pitch. Returns whether he is crouching.</summary>
    public bool CatcherCatchMotion()
    {
        switch (LAST_MOTION)
        {
            case PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_L_READY:
                PlayAnimation(PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_L_CATCH);
                return false;
            case PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_R_READY:
                PlayAnimation(PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_R_CATCH);
                return false;
            case PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_L_READY:
                TBA_PLAYER?.CatcherCatchMotionSatus(PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_L_CATCH);
                return false;
            case PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_R_READY:
                TBA_PLAYER?.CatcherCatchMotionSatus(PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_R_CATCH);
                return false;
            default:
                FramePitch(KOV.TB_PARAM.LAST_POS);
                return true;
        }
    }

    // Pulls the mitt with the ball 10 cm towards the middle of the strike zone.
    private void FramePitch(Vector3 ball)
    {
        var mitt = BBMath.CalcTVectorAdjustDistance(ball, new Vector3(0, BBMath.ZoneCenterY, ball.Z), 0.1f);
        KOV.OBJ_MANAGER.SetObjectPosition(GOB.IKPicker, mitt);
        SetPlayerLookIK(KOV.OBJ_MANAGER.GetObject(GOB.IKPicker)?.Transform, bHead: true);
        POBJECT?.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_DISABLE, BBMath.cfCatcherIKAnimDelay);

        var offset = BBMath.CalcZoneOffset(mitt.AsVector2());
        if (offset.Y >= -1.5f)
        {
            TBA_PLAYER?.CatcherCatchBlendSatus(offset with { X = -offset.X }, GetBaseObject() is { ActiveSelf: true });
            return;
        }

        TBA_PLAYER?.CatcherCatchMotionSatus(offset.X switch
        {
            < -0.23f => PLAYER_MOTION_TYPE.ePMT_C_CATCH_12,
            < 0.23f => PLAYER_MOTION_TYPE.ePMT_C_CATCH_11,
            _ => PLAYER_MOTION_TYPE.ePMT_C_CATCH_10,
        });
    }
}
