namespace Longball.Game.Match;

// Cameras and sounds.
public abstract partial class PitchCycle
{
    private const float MusicFade = 0.3f;
    private const float SideAngle = 15;
    private const float HighAngle = 25;
    private const float ContactSeconds = 0.08f;

    protected static HGameCameraManager Camera => KOV.GAME_CAMERA;

    protected E_CAMERA_TYPE2 BattingCamera =>
        GAME_OPTION_MANAGER.GetBatCamera(BySide(E_CAMERA_TYPE2.eCT_BATTER_L, E_CAMERA_TYPE2.eCT_BATTER_R));

    /// <summary>While the user bats, the camera that he has chosen; otherwise the standard one.</summary>
    private E_CAMERA_TYPE2 FeverCamera
    {
        get
        {
            E_CAMERA_TYPE2 view = BySide(E_CAMERA_TYPE2.eCT_HDERBY_FEVER_BATTER_L, E_CAMERA_TYPE2.eCT_HDERBY_FEVER_BATTER_R);
            return UserBats ? GAME_OPTION_MANAGER.GetFeverCamera(view) : view;
        }
    }

    private E_CAMERA_TYPE2 BatterCamera => Derby.IsFeverRunning ? FeverCamera : BattingCamera;

    public bool OnValueChange(BTC_TYPE2 eControl, bool bOn)
    {
        if (eControl is < BTC_TYPE2.eBTC_BAT_CAMERA_SELECT_1 or > BTC_TYPE2.eBTC_FEVER_CAMERA_SELECT_2)
        {
            return false;
        }

        if (bOn)
        {
            SelectCameraStyle(eControl);
        }

        return true;
    }

    private static void PlaySound(SOUND_TYPE eChannel, AUDIO_CLIP eClip) => Sound.Play(eChannel, eClip, 0, false);

    private static void PlayMusic(AUDIO_CLIP eClip, float volume) =>
        Sound.Play(SOUND_TYPE.eST_BGM, eClip, MusicFade, bLoop: true, volume: volume);

    /// <summary>Changes the music and stops all other sounds. The crowd's noise starts again at once.</summary>
    private static void ChangeMood(bool bFever)
    {
        Sound.StopAll(MusicFade);
        PlaySound(SOUND_TYPE.eST_EFX, bFever ? AUDIO_CLIP.eff_hr_popup_fever2 : AUDIO_CLIP.eff_hr_fever_batter_out);
        PlayMusic(bFever ? AUDIO_CLIP.eff_hr_fever_bgm : AUDIO_CLIP.eff_hr_lobby_bgm, bFever ? 1 : 0.3f);
        Sound.PlayCheerSongPeople(true);
    }

    protected static void CutTo(E_CAMERA_TYPE2 eCamera) => Camera.ActiveCamera(eCamera);

    private static void ProcessNextCamera() =>
        CutTo(E_CAMERA_TYPE2.eCT_HDERBY_PLAY_C + HGameCameraManager.SideOf(Camera.CAMERA_TYPE));

    private static void StopFollowing(BBHitBallObject ball)
    {
        if (Camera.CAMERA_TYPE is >= E_CAMERA_TYPE2.eCT_HDERBY_PLAY_L and <= E_CAMERA_TYPE2.eCT_HDERBY_PLAY_R
            && Camera.CheckPossibleClear(ball.Owner))
        {
            Camera.ClearCameraType();
        }
    }

    protected T BySide<T>(T leftHitter, T rightHitter) => BatterCard.IS_LEFTHITTER ? leftHitter : rightHitter;

    /// <summary>Returns to the batter's camera: smoothly from the first view of a hit, else with a cut.</summary>
    private void ReturnToBatter()
    {
        bool glide = Camera.CAMERA_TYPE is >= E_CAMERA_TYPE2.eCT_BATTER_L_HIT_L and <= E_CAMERA_TYPE2.eCT_BATTER_R_HIT_R;
        Camera.ActiveCamera(BatterCamera, glide ? CAMERA_ACTION.eCA_LERP : CAMERA_ACTION.eCA_INSTANCE, m_Tuning.ReturnSeconds);
    }

    /// <summary>A moment after the contact, turns the camera in the direction of the hit, without ending its shake.</summary>
    private void ApplyHitDirectorCamera()
    {
        E_CAMERA_TYPE2 view = (Param.HIT_LHVALUE > HighAngle, Param.HIT_LRVALUE) switch
        {
            (true, > SideAngle) => BySide(E_CAMERA_TYPE2.eCT_BATTER_L_HIT_RH, E_CAMERA_TYPE2.eCT_BATTER_R_HIT_RH),
            (false, > SideAngle) => BySide(E_CAMERA_TYPE2.eCT_BATTER_L_HIT_R, E_CAMERA_TYPE2.eCT_BATTER_R_HIT_R),
            (true, < -SideAngle) => BySide(E_CAMERA_TYPE2.eCT_BATTER_L_HIT_LH, E_CAMERA_TYPE2.eCT_BATTER_R_HIT_LH),
            (false, < -SideAngle) => BySide(E_CAMERA_TYPE2.eCT_BATTER_L_HIT_L, E_CAMERA_TYPE2.eCT_BATTER_R_HIT_L),
            (true, _) => BySide(E_CAMERA_TYPE2.eCT_BATTER_L_HIT_H, E_CAMERA_TYPE2.eCT_BATTER_R_HIT_H),
            _ => BattingCamera,
        };
        Camera.ActiveCamera(view, CAMERA_ACTION.eCA_DELAY, ContactSeconds, disableShake: false);
    }

    private void SelectCameraStyle(BTC_TYPE2 eToggle)
    {
        if (eToggle is BTC_TYPE2.eBTC_BAT_CAMERA_SELECT_1 or BTC_TYPE2.eBTC_BAT_CAMERA_SELECT_2)
        {
            GAME_OPTION_MANAGER.BAT_CAMERA = (byte)(eToggle - BTC_TYPE2.eBTC_BAT_CAMERA_SELECT_1);
        }
        else
        {
            GAME_OPTION_MANAGER.FEVER_CAMERA = (byte)(eToggle - BTC_TYPE2.eBTC_FEVER_CAMERA_SELECT_1);
        }

        GAME_OPTION_MANAGER.SaveGameOptionData();
        if (HasBatter && Camera.CAMERA_TYPE is E_CAMERA_TYPE2.eCT_BATTER_L or E_CAMERA_TYPE2.eCT_BATTER_R
            or E_CAMERA_TYPE2.eCT_HDERBY_FEVER_BATTER_L or E_CAMERA_TYPE2.eCT_HDERBY_FEVER_BATTER_R
            or (>= E_CAMERA_TYPE2.eCT_OLD_BATTER_L and <= E_CAMERA_TYPE2.eCT_OLD_FEVER_R))
        {
            CutTo(BatterCamera);
        }
    }

    /// <summary>Turns the batter to the camera, with a gesture that fits the result.</summary>
    protected void ShowGameEnd(UI2_EVENT eEvent, E_GAME_END_STATUS eStatus)
    {
        // Called directly: if the event were queued, the in-game panels would cover the closing shot for a frame.
        Screen?.OnUIEvent(eEvent);
        (PLAYER_MOTION_TYPE gesture, E_CAMERA_TYPE2 left, E_CAMERA_TYPE2 right) = eStatus switch
        {
            E_GAME_END_STATUS.eGS_PERFECT => (PLAYER_MOTION_TYPE.ePMT_B_GESTURE_DANCE,
                E_CAMERA_TYPE2.eCT_HDERBY_END_PERFECT_L, E_CAMERA_TYPE2.eCT_HDERBY_END_PERFECT_R),
            E_GAME_END_STATUS.eGS_GOOD => (PLAYER_MOTION_TYPE.ePMT_B_GESTURE_GOOD,
                E_CAMERA_TYPE2.eCT_HDERBY_END_GOOD_L, E_CAMERA_TYPE2.eCT_HDERBY_END_GOOD_R),
            E_GAME_END_STATUS.eGS_NORMAL => (PLAYER_MOTION_TYPE.ePMT_B_GESTURE_NORMAL,
                E_CAMERA_TYPE2.eCT_HDERBY_END_NORMAL_L, E_CAMERA_TYPE2.eCT_HDERBY_END_NORMAL_R),
            _ => (PLAYER_MOTION_TYPE.ePMT_B_GESTURE_BAD,
                E_CAMERA_TYPE2.eCT_HDERBY_END_BAD_L, E_CAMERA_TYPE2.eCT_HDERBY_END_BAD_R),
        };
        FaceCamera(gesture, BySide(left, right));
    }

    /// <summary>
    /// Turns the batter to the camera, and aims the camera so that his head stays below the result's banner. With a joyful
    /// gesture he also laughs.
    /// </summary>
    protected void FaceCamera(PLAYER_MOTION_TYPE eGesture, E_CAMERA_TYPE2 eView)
    {
        // Hides the targets, because they could be mistaken for rewards when the result is shown.
        KOV.GROUND_MANAGER.HidePointTarget();
        Camera.AimAtFace(eView, BatterCard.m_CostumeInfo.m_fHeight);
        Batter.DerbyBatterResetPosition();
        Batter.LookAt(Batter.GetPosition() - 2 * Vector3.UnitZ);
        Batter.PlayAnimationForce(eGesture);
        if (eGesture is PLAYER_MOTION_TYPE.ePMT_B_GESTURE_GOOD or PLAYER_MOTION_TYPE.ePMT_B_GESTURE_DANCE)
        {
            Batter.Rejoice();
        }
    }
}
