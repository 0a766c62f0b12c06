namespace Longball.Game.Hud;

/// <summary>The moments of a result that have a sound of their own.</summary>
public enum eMATCHING_GAME_END
{
    MGE_NONE,
    MGE_VS_HIGHLIGHT,
    MGE_RESULT_HIGHLIGHT,
    MGE_PLAYER_UP,
    MGE_COIN_BATTING,
    MGE_COIN_REWARD,
}

/// <summary>Plays the sound for a moment of the result animation, which passes the moment's name.</summary>
public sealed class TPU2_IGGameEnd_SoundEvent : Component
{
    public void GameEnd_Anim_SoundPlay(string strAnim)
    {
        SoundManager.Instance.StopEFX(SOUND_TYPE.eST_EFX);
        AUDIO_CLIP? sound = Enum.TryParse(strAnim, out eMATCHING_GAME_END moment) ? moment switch
        {
            eMATCHING_GAME_END.MGE_VS_HIGHLIGHT => AUDIO_CLIP.eff_matching6,
            eMATCHING_GAME_END.MGE_RESULT_HIGHLIGHT => AUDIO_CLIP.eff_result_winner,
            eMATCHING_GAME_END.MGE_PLAYER_UP => AUDIO_CLIP.eff_result_player_up,
            eMATCHING_GAME_END.MGE_COIN_BATTING => AUDIO_CLIP.eff_matching5,
            eMATCHING_GAME_END.MGE_COIN_REWARD => AUDIO_CLIP.eff_result_reward_coin,
            _ => null,
        } : null;
        if (sound is { } clip)
        {
            SoundManager.Instance.PlayEffect(clip);
        }
    }
}
