namespace Longball.Content;

/// <summary>One job of the builder. The builder finds every subclass automatically, so there is no list to keep.</summary>
public abstract class ContentStep
{
    /// <summary>
    /// Files and folders, from the repository's root, that the result depends on: its sources, the step's code, and the engine
    /// code that it runs. Leave nothing out: changes elsewhere do not make the step run again. Inputs that all steps share are
    /// listed in <see cref="ContentBuild"/>.
    /// </summary>
    public abstract IEnumerable<string> Inputs { get; }

    /// <summary>Steps of one stage run side by side; stages run in order.</summary>
    public virtual Stage Stage => Stage.Make;

    public abstract void Run(ContentBuild build);
}

/// <summary>When a step runs: all steps of one stage end before the next stage begins.</summary>
public enum Stage
{
    /// <summary>Makes files from sources.</summary>
    Make,

    /// <summary>Makes files from the results of the stage <see cref="Make"/>.</summary>
    Derive,

    /// <summary>Checks sources, and may read what has been made.</summary>
    Check,
}
