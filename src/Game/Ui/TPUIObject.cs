namespace Longball.Game.Ui;

/// <summary>A panel or popup: a plain object, owned by a screen, that works on one branch of its layout.</summary>
public abstract class TPUIObject : LayoutOwner
{
    public void SetUIObject(SceneObject root)
    {
        Root = root;
        OnBind();
    }

    public virtual void SetActive(bool bActive) => Root.Alive()?.SetActive(bActive);

    public bool GetActive() => IsLoaded && Root.ActiveSelf;

    /// <summary>Gives back what the panel holds beyond its layout. The owner calls it before the layout goes.</summary>
    public virtual void Release() { }
}
