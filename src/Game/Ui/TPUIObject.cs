namespace Longball.Game.Ui;

/// <summary>A panel: a plain object that works on a layout or on a part of one.</summary>
public abstract class TPUIObject : LayoutOwner, TPCacheObject
{
    private const float FadeInSeconds = 1;
    private const float FadeOutSeconds = 0.5f;

    /// <summary>The screen or panel that this panel was attached to.</summary>
    internal LayoutOwner? Owner { get; set; }

    protected TPUI2Group? ParentScreen => Owner as TPUI2Group ?? (Owner as TPUIObject)?.ParentScreen;

    public void SetUIObject(SceneObject root) => Bind(root);

    public virtual void SetActive(bool bActive) => Root.Alive()?.SetActive(bActive);

    public bool GetActive() => IsLoaded && Root.ActiveSelf;

    /// <summary>Fades the panel in or out. A panel that is still fading out can be faded in again.</summary>
    public void DelayActive(bool bActive, float fadeOut = FadeOutSeconds)
    {
        VGUITweenCanvasGroupAlphaActive fade = Root.Get<VGUITweenCanvasGroupAlphaActive>()
            ?? Root.Add(new VGUITweenCanvasGroupAlphaActive { from = 0, to = 1 });
        if (bActive != (GetActive() && fade.ActiveStatus != ACTIVE_STATUS.eAS_DEACTIVE))
        {
            fade.duration = bActive ? FadeInSeconds : fadeOut;
            fade.ActiveStatus = bActive ? ACTIVE_STATUS.eAS_ACTIVE : ACTIVE_STATUS.eAS_DEACTIVE;
            fade.PlayFromBeginning(forward: bActive);
        }
    }

    /// <summary>Releases what the panel holds besides its layout, which is still loaded.</summary>
    public virtual void Release() { }

    /// <summary>Releases the panel and those in it, and destroys its layout. It can then be bound to another layout.</summary>
    public void Destroy()
    {
        if (Root is not null)
        {
            ReleasePanels();
            Release();
            Root.Alive()?.DestroyNow();
        }
    }

    /// <summary>Returns whether the panel has handled the click. If not, the next panel gets it, and the screen last.</summary>
    public virtual bool OnClick(BTC_TYPE2 iButton) => false;

    public virtual bool OnClick(BTC_TYPE2 iButton, int iValue) => false;

    public virtual bool OnValueChange(BTC_TYPE2 iControl, bool bOn) => false;

    public virtual bool OnValueChange(BTC_TYPE2 iControl, int iValue) => false;

    public virtual bool OnValueChange(BTC_TYPE2 iControl, float fValue) => false;

    public virtual bool OnValueChange(BTC_TYPE2 iControl, string text) => false;

    internal bool Takes(Func<TPUIObject, bool> takes) => AnyPanelTakes(takes) || takes(this);
}
