using System.Collections;

namespace Longball.Game.Screens.Stage;

/// <summary>On a stage of the map: shows the stars won so far one after another and, if there are three, the crown.</summary>
public sealed class SingleClearEff : Component
{
    /// <summary>The three stars and the crown, in playing order; each has a clip "On".</summary>
    public List<ClipPlayer> m_AniList = [];

    /// <summary>Seconds to wait after showing a star, and after showing the crown.</summary>
    public float m_fNextStarTime = 0.5f, m_fNextClearTime = 1.5f;

    /// <summary>Plays the animations of the visible marks one after another. Each mark stays hidden until its turn.</summary>
    public void ClearStart()
    {
        ClearSet();
        var earned = m_AniList.FindAll(mark => mark.Owner.ActiveSelf);
        earned.ForEach(mark => mark.Owner.SetActive(false));
        StartRoutine(Replay(earned));
    }

    public void ClearSet() => m_AniList.ForEach(mark => mark.Enabled = false);

    private IEnumerator Replay(List<ClipPlayer> earned)
    {
        foreach (var mark in earned)
        {
            mark.Owner.SetActive(true);
            mark.Enabled = true;
            mark.Play("On");
            bool isCrown = mark == m_AniList[^1];
            SoundManager.Instance.PlayEffect(
                isCrown ? AUDIO_CLIP.eff_campaign_mission_allclear : AUDIO_CLIP.eff_campaign_mission_clear2);
            double next = Clock.ClipTime + (isCrown ? m_fNextClearTime : m_fNextStarTime);
            while (Clock.ClipTime < next)
            {
                yield return null;
            }
        }

        ClearSet();
    }
}
