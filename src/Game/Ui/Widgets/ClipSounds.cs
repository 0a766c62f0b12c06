namespace Longball.Game.Ui;

/// <summary>Plays the sounds that the events of the object's clips name.</summary>
public sealed class ClipSounds : Component
{
    protected override void Created()
        => Owner.Get<ClipPlayer>()!.Raised += name => SoundManager.Instance.PlayEffect(Enum.Parse<AUDIO_CLIP>(name));
}
