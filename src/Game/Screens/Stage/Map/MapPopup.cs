namespace Longball.Game.Screens.Stage;

/// <summary>A popup of the tour's screen. It lies over the bars, so its layout is loaded apart, when it is first shown.</summary>
public abstract class MapPopup(string layout) : TPUIObject
{
    public override void Release() => Root.Alive()?.DestroyNow();

    protected void Open(AUDIO_CLIP sound = AUDIO_CLIP.eff_popup_open1)
    {
        if (!IsLoaded)
        {
            SetUIObject(HDATA.IF.LoadObject(layout, KOV.UI_MANAGER.UPPER_UI_ROOT)!);
        }

        SetActive(true);
        Root.SetAsLastSibling();
        SoundManager.Instance.PlayEffect(sound);
    }
}
