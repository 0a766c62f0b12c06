namespace Longball.Game.Scene;

/// <summary>The clips of the sound table by id, and which take of each was heard last.</summary>
public sealed class AudioCache
{
    private const float PitchSpread = 0.03f;

    private readonly AudioClip?[] m_Clips = new AudioClip?[(int)AUDIO_CLIP.eAC_MAX];
    private readonly int[] m_LastTake = new int[(int)AUDIO_CLIP.eAC_MAX];

    /// <summary>Dice of its own: whether sound is switched on must not change how a match goes.</summary>
    private readonly Random m_Dice = new(1);

    public AudioClip? GetAudioClip(AUDIO_CLIP eClip) =>
        (KOV.TBL?.GetTable(TBL2.eTBL_SISOUND_TBL) as SI2SoundTBL)?.m_List.ElementAtOrDefault((int)eClip) is { } row
            ? m_Clips[(int)eClip] ??= HDATA.IF.LoadSound($"{row.m_strPath}/{row.m_Name}")
            : null;

    /// <summary>No two hits sound alike: never the last take again, and bat and mitt, having no tune, vary in pitch.</summary>
    public Playing Vary(AUDIO_CLIP eClip, Playing how)
    {
        int takes = GetAudioClip(eClip)?.Takes ?? 1;
        if (takes == 1 || how.Take >= 0)
        {
            return how with { Take = Math.Clamp(how.Take, 0, takes - 1) };
        }
        int take = (m_LastTake[(int)eClip] + m_Dice.Next(1, takes)) % takes;
        m_LastTake[(int)eClip] = take;
        return how with { Take = take, Pitch = takes > 2 ? 1 + PitchSpread * (2 * m_Dice.NextSingle() - 1) : 1 };
    }
}
