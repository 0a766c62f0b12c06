namespace Longball.Game.Ui;

/// <summary>Plays a sound for each event of the object's clips. The event's name is the sound's name.</summary>
public sealed class ClipSounds : Component
{
    protected override void Created()
        => Owner.Get<ClipPlayer>()!.Raised += name => SoundManager.Instance.PlayEffect(Enum.Parse<AUDIO_CLIP>(name));
}
