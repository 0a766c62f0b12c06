namespace Longball.Game.Scene;

/// <summary>Who decides about the next view: its callers, or a list of views that were lined up beforehand.</summary>
public enum CAMERA_SYSTEM
{
    eCS_NORMAL,
    eCS_PUSH,
}

/// <summary>A view in line: how long it shows, and what the match hears as it begins and ends.</summary>
public readonly record struct PUSH_CAMERA(
    E_CAMERA_TYPE2 eCamera, float fDuration, PLAY_EVENT eStartPlayEvent, PLAY_EVENT eEndPlayEvent);

// Views that wait for their turn.
public sealed partial class HGameCameraManager
{
    private readonly Queue<PUSH_CAMERA> m_PushedCameraList = [];
    private PUSH_CAMERA? m_stCurrPushedCamera;
    private CustomTimer m_PushedTimer;
    private E_CAMERA_TYPE2 m_ePushedCamera = E_CAMERA_TYPE2.eCT_NONE;
    private CAMERA_SYSTEM m_eCurrCameraSystem;

    /// <summary>Going back to single views forgets those in line.</summary>
    public void SetCameraSystem(CAMERA_SYSTEM eCameraSystem)
    {
        m_eCurrCameraSystem = eCameraSystem;
        if (eCameraSystem == CAMERA_SYSTEM.eCS_NORMAL)
        {
            ClearPushedCamera();
        }
    }

    public void PushCamera(E_CAMERA_TYPE2 eCType, float fActionTime, PLAY_EVENT eStartPlayEvent, PLAY_EVENT eEndPlayEvent) =>
        m_PushedCameraList.Enqueue(new(eCType, fActionTime, eStartPlayEvent, eEndPlayEvent));

    /// <summary>Ends the view that shows and begins the next one. False when there is none.</summary>
    public bool NextPushCamera()
    {
        Announce(m_stCurrPushedCamera?.eEndPlayEvent);
        m_stCurrPushedCamera = m_PushedCameraList.TryDequeue(out PUSH_CAMERA next) ? next : null;
        m_PushedTimer.ACTIVE = m_stCurrPushedCamera is not null;
        if (m_PushedTimer.ACTIVE)
        {
            ActiveCamera(next.eCamera);
            Announce(next.eStartPlayEvent);
        }
        return m_PushedTimer.ACTIVE;
    }

    public void ClearPushedCamera()
    {
        m_PushedCameraList.Clear();
        m_stCurrPushedCamera = null;
        m_PushedTimer.ACTIVE = false;
    }

    /// <summary>Notes one view for later.</summary>
    public void PushCamera(E_CAMERA_TYPE2 eCType) => m_ePushedCamera = eCType;

    public E_CAMERA_TYPE2 PopCamera()
    {
        E_CAMERA_TYPE2 noted = m_ePushedCamera;
        m_ePushedCamera = E_CAMERA_TYPE2.eCT_NONE;
        return noted;
    }

    /// <summary>Goes to the view that was noted, if any.</summary>
    public void ProcessPushedCamra()
    {
        if (PopCamera() is var noted and not E_CAMERA_TYPE2.eCT_NONE)
        {
            ActiveCamera(noted);
        }
    }

    private static void Announce(PLAY_EVENT? moment)
    {
        if (moment is { } heard and not PLAY_EVENT.ePE_NONE)
        {
            KOV.TPLAY_MANAGER.OnPlayEvent(heard, null);
        }
    }

    private void AdvanceQueue()
    {
        if (m_eCurrCameraSystem == CAMERA_SYSTEM.eCS_PUSH && m_PushedTimer.ACTIVE)
        {
            m_PushedTimer.TIME += KOV.UPDATE_TIME;
            if (m_PushedTimer.TIME > m_stCurrPushedCamera?.fDuration)
            {
                NextPushCamera();
            }
        }
    }
}
