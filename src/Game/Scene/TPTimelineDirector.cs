namespace Longball.Game.Scene;

/// <summary>Holds the one cut scene that is loaded: a template whose clip player plays it. It casts no players yet.</summary>
public sealed class TPTimelineDirector
{
    private ClipPlayer? m_PlayableDirector;
    private bool m_bFinish;

    /// <summary>Loads a scene, stopped at its start, in place of the one before.</summary>
    public SceneObject? LoadDirector(string name)
    {
        Unload();
        m_PlayableDirector = HDATA.IF.LoadObject($"PreFabs/{name}")?.GetOrAdd<ClipPlayer>();
        m_PlayableDirector?.Stop();
        return m_PlayableDirector?.Owner;
    }

    public void RePlay() => m_PlayableDirector?.Play(m_PlayableDirector.StartClip ?? "");

    public bool IsPlaying() => m_PlayableDirector is { IsPlaying: true };

    /// <summary>The scene goes after this frame, so that one of its own events may end it.</summary>
    public void Finish() => m_bFinish = true;

    public void CheckDirector()
    {
        if (m_bFinish)
        {
            Unload();
        }
    }

    private void Unload()
    {
        m_PlayableDirector?.Owner.DestroyNow();
        m_PlayableDirector = null;
        m_bFinish = false;
    }
}
