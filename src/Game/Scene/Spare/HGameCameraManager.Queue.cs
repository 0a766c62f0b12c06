namespace Longball.Game.Scene;

/// <summary>Where the next view comes from: single calls, or a queue of views.</summary>
public enum CAMERA_SYSTEM
{
    eCS_NORMAL,
    eCS_PUSH,
}

/// <summary>A queued view: its duration in seconds, and the events that the match gets when the view begins and ends.</summary>
public readonly record struct PUSH_CAMERA(
    E_CAMERA_TYPE2 eCamera, float fDuration, PLAY_EVENT eStartPlayEvent, PLAY_EVENT eEndPlayEvent);

// The queue of views.
public sealed partial class HGameCameraManager
{
    private readonly Queue<PUSH_CAMERA> m_PushedCameraList = [];
    private PUSH_CAMERA? m_stCurrPushedCamera;
    private CustomTimer m_PushedTimer;
    private E_CAMERA_TYPE2 m_ePushedCamera = E_CAMERA_TYPE2.eCT_NONE;
    private CAMERA_SYSTEM m_eCurrCameraSystem;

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

    /// <summary>Ends the current view and begins the next one in the queue. Returns false if there is none.</summary>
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

    /// <summary>Remembers one view for <see cref="PopCamera"/>, outside the queue.</summary>
    public void PushCamera(E_CAMERA_TYPE2 eCType) => m_ePushedCamera = eCType;

    public E_CAMERA_TYPE2 PopCamera()
    {
        E_CAMERA_TYPE2 noted = m_ePushedCamera;
        m_ePushedCamera = E_CAMERA_TYPE2.eCT_NONE;
        return noted;
    }

    /// <summary>Switches to the remembered view, if any.</summary>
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
