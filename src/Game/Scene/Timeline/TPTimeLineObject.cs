namespace Longball.Game.Scene;

/// <summary>
/// Sits on the root of a cut scene, beside its clip player. Holds the scene's roles and cameras and plays its sounds.
/// </summary>
public sealed class TPTimeLineObject : Component
{
    /// <summary>The roles, in the order in which players are assigned to them.</summary>
    [TemplateName("places")]
    public List<TPTimeLineRole> m_ActorRoleList = [];

    [TemplateName("cameras")]
    public List<Camera> CULL_TARGET_CAMERA_LIST { get; set; } = [];

    /// <summary>Plays a sound, or notes which camera the clip has switched to. Called by events of the clip.</summary>
    /// <param name="cue">The name of a <see cref="BTC_TYPE"/>.</param>
    public void PlaySound(string cue) => KOV.TL_DIRECTOR.PlaySound(Enum.Parse<BTC_TYPE>(cue));
}

/// <summary>A bare rig in a cut scene, and the role that it plays.</summary>
public sealed class TPTimeLineRole : Component
{
    [TemplateName("role")]
    public E_TLDIRECTOR_ACTOR_ROLE E_ACTOR_ROLE { get; set; }

    /// <summary>Whether the player in this role laughs.</summary>
    public bool Rejoices { get; set; }

    /// <summary>A ball that is put into the player's throwing hand.</summary>
    [TemplateName("ball")]
    public SceneObject? m_Ball;
}

/// <summary>A part of a cut scene that is shown only for players within a range of grades.</summary>
public sealed class TimelineForGrades : Component
{
    public int From { get; set; }

    public int To { get; set; } = int.MaxValue;

    public void Suit(int grade) => Owner.SetActive(grade >= From && grade <= To);
}
