namespace Longball.Game.Scene;

/// <summary>
/// On the root of a cut scene, beside its clip player: who stands where, which cameras there are, what is heard.
/// </summary>
public sealed class TPTimeLineObject : Component
{
    /// <summary>In the order of the cast.</summary>
    [TemplateName("places")]
    public List<TPTimeLineRole> m_ActorRoleList = [];

    [TemplateName("cameras")]
    public List<Camera> CULL_TARGET_CAMERA_LIST { get; set; } = [];

    /// <summary>For the clip's events: one of the common cues, by the name of its <see cref="BTC_TYPE"/>.</summary>
    public void PlaySound(string cue) => KOV.TL_DIRECTOR.PlaySound(Enum.Parse<BTC_TYPE>(cue));
}

/// <summary>A bare rig in a cut scene, and whom it waits for.</summary>
public sealed class TPTimeLineRole : Component
{
    [TemplateName("role")]
    public E_TLDIRECTOR_ACTOR_ROLE E_ACTOR_ROLE { get; set; }

    /// <summary>He laughs, whoever he is.</summary>
    public bool Rejoices { get; set; }

    /// <summary>Is put into his throwing hand.</summary>
    [TemplateName("ball")]
    public SceneObject? m_Ball;
}

/// <summary>A part of a cut scene that shows only for players from one grade to another.</summary>
public sealed class TimelineForGrades : Component
{
    public int From { get; set; }

    public int To { get; set; } = int.MaxValue;

    public void Suit(int grade) => Owner.SetActive(grade >= From && grade <= To);
}
