namespace Longball.Content.Sound;

/// <summary>The sound table: a row for each clip, in the order of their ids.</summary>
public sealed class SoundTable : TableGenerator
{
    public static IEnumerable<AUDIO_CLIP> Clips => Enumerable.Range(0, (int)AUDIO_CLIP.eAC_MAX).Select(id => (AUDIO_CLIP)id);

    public override IEnumerable<string> Inputs => ["src/Game/Scene/Sound/AUDIO_CLIP.cs", "src/Content/Sound/SoundTable.cs"];

    public override void Generate(TableSet tables) => tables.Add<SI2SoundTBL>(
        Clips.Select(clip => new NMSoundTBL_INFO { m_id = (int)clip, m_btUse = 1, m_Name = $"{clip}", m_strPath = "Sound" }));
}

/// <summary>Every clip has a recipe or a song, or shares the files of another clip.</summary>
public sealed class SoundCheck : ContentStep
{
    public override IEnumerable<string> Inputs => ["assets/Sound", "src/Game/Scene/Sound/AUDIO_CLIP.cs"];

    public override Stage Stage => Stage.Check;

    public override void Run(ContentBuild build)
    {
        foreach (AUDIO_CLIP clip in SoundTable.Clips.Where(clip => Assets.Locate($"Sound/{clip}", AudioClip.Extension) is null))
        {
            build.Report(SoundStep.RecipeFile, 0, $"nothing makes the clip {clip}");
        }
    }
}
