namespace Longball.Game.Hud;

/// <summary>Shows how well the user released a pitch.</summary>
public sealed class PitchTrackUI_ReleaseCall : TPUIObject
{
    [At(".")] private readonly ClipPlayer m_ReleaseAni = null!;
    [At("Call")] private readonly Image m_CallBack = null!;
    [At("Call/ReleaseResult")] private readonly Text m_ReleaseCall = null!;

    /// <summary>Shows the grade of a release for a while; nothing for an ungraded one.</summary>
    public void ActiveCall(PITCHER_RELEASE release)
    {
        (string color, string clip) = release switch
        {
            PITCHER_RELEASE.ePR_BAD => ("b40000ff", "Bad"),
            PITCHER_RELEASE.ePR_NICE => ("00ae00ff", "Good"),
            PITCHER_RELEASE.ePR_GOOD => ("095ac9ff", "Good"),
            PITCHER_RELEASE.ePR_PERFECT => ("5109c9ff", "Perfect"),
            _ => ("", ""),
        };
        SetActive(clip.Length > 0);
        if (clip.Length > 0)
        {
            m_CallBack.Color = Color.Parse(color);
            m_ReleaseCall.Value = Texts.ReleaseCalls[(int)release];
            m_ReleaseAni.Play(clip);
        }
    }
}
