namespace Longball.Game.Ui;

/// <summary>Plays sounds of the interface with a volume of their own, which is stored in the player's data folder.</summary>
public static class UISoundSystem
{
    private const string FileName = "Sound";
    private const float Inaudible = 0.01f;

    private static readonly Voice[] s_voices = [new(), new(), new(), new()];

    private static float? s_volume;

    /// <summary>The volume of this class's sounds, 1 until it is first changed.</summary>
    public static float soundVolume
    {
        get => s_volume ??= DataFiles.Read(FileName) is { Length: sizeof(float) } kept ? BitConverter.ToSingle(kept) : 1;
        set
        {
            if (value != soundVolume)
            {
                s_volume = value;
                DataFiles.Write(FileName, BitConverter.GetBytes(value));
            }
        }
    }

    /// <summary>Returns the voice that plays the sound; null if there is no sound to hear or all voices are busy.</summary>
    public static Voice? PlaySound(AudioClip? clip, float volume = 1, float pitch = 1)
    {
        volume *= soundVolume;
        if (clip is null || volume <= Inaudible || Array.Find(s_voices, voice => !voice.IsPlaying) is not { } free)
        {
            return null;
        }

        free.Volume = volume;
        free.Play(clip, pitch: pitch);
        return free;
    }

    public static void Update(float seconds)
    {
        foreach (Voice voice in s_voices)
        {
            voice.Update(seconds);
        }
    }
}

/// <summary>The event at which a <see cref="UIPlaySound"/> plays.</summary>
public enum Trigger
{
    OnClick,
    OnEnter,
    OnExit,
    OnPress,
    OnRelease,
    OnEnable,
    OnDisable,
}

/// <summary>Plays a sound for one event of its control.</summary>
public sealed class UIPlaySound : Component, IPointerHandler
{
    public AudioClip? audioClip;
    public Trigger trigger;

    /// <summary>The setting that can mute the sound: 0 effects, 1 music, 2 ambience; none for other values.</summary>
    public int SoundType;

    public float volume = 1;
    public float pitch = 1;

    public bool canPlay => !CheckMute() && Owner.Get<Selectable>() is { CanBeUsed: true };

    public bool CheckMute() => SoundType switch
    {
        0 => !GAME_OPTION_MANAGER.EFFECT_SOUND_ON,
        1 => !GAME_OPTION_MANAGER.BGM_SOUND_ON,
        2 => !GAME_OPTION_MANAGER.AMBIENT_SOUND_ON,
        _ => false,
    };

    public void OnPointerEnter() => PlayOn(Trigger.OnEnter);

    public void OnPointerExit() => PlayOn(Trigger.OnExit);

    public void OnPointerDown(PointerEvent pointer) => PlayOn(Trigger.OnPress);

    public void OnPointerUp(PointerEvent pointer) => PlayOn(Trigger.OnRelease);

    public void OnPointerClick(PointerEvent pointer) => PlayOn(Trigger.OnClick);

    protected override void Shown() => PlayOn(Trigger.OnEnable);

    protected override void Hidden() => PlayOn(Trigger.OnDisable);

    private void PlayOn(Trigger happened)
    {
        bool switched = happened is Trigger.OnEnable or Trigger.OnDisable;
        if (happened == trigger && (switched ? !CheckMute() : canPlay))
        {
            UISoundSystem.PlaySound(audioClip, volume, pitch);
        }
    }
}
