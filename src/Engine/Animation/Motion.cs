namespace Longball.Engine;

/// <summary>Something an <see cref="Animator"/> can play: a clip, or a blend of clips.</summary>
public abstract record Motion(string Name)
{
    /// <summary>Seconds.</summary>
    public float Length { get; init; }

    public bool Loops { get; init; }

    /// <summary>The hand that this motion is always played for; null follows <see cref="Animator.LeftHanded"/>.</summary>
    public BodySide? Side { get; init; }

    /// <summary>Named moments, in seconds.</summary>
    public (string Name, float Time)[] Marks { get; init; } = [];

    /// <summary>The time of a mark in seconds; null if there is none.</summary>
    public float? TimeOf(string mark)
    {
        foreach ((string name, float time) in Marks)
        {
            if (name == mark)
            {
                return time;
            }
        }

        return null;
    }

    /// <summary>Writes the right-handed pose at a time in seconds.</summary>
    internal abstract void Sample(float time, Animator player, BodyPose pose);
}
