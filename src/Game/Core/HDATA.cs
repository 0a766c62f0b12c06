namespace Longball.Game.Core;

/// <summary>Holds the loader through which the game asks for assets by path; a test may put another in its place.</summary>
public static class HDATA
{
    public static HDataInterface IF { get; set; } = new HDataManager();
}

/// <summary>Assets by path: forward slashes, no extension. A missing one answers null.</summary>
public abstract class HDataInterface : ITableSource
{
    /// <summary>
    /// A new instance of a template, named after the path's last part, with its local placement under the parent. A missing
    /// one is logged.
    /// </summary>
    public abstract SceneObject? LoadObject(string strName, SceneObject? parent = null);

    /// <inheritdoc/>
    public abstract byte[]? LoadTBL(string tblName);

    /// <summary>Shared by all who ask for it, as are pictures and sounds.</summary>
    public virtual Material? LoadMaterial(string strName) => Material.Load(strName);

    public virtual Texture? LoadTexture(string strName) => Texture.Load(strName);

    public virtual AudioClip? LoadSound(string strName) => AudioClip.Load(strName);

    public virtual VideoClip? LoadVideo(string strName) => VideoClip.Load(strName);
}

/// <summary>Loads from the game's own folders.</summary>
public class HDataManager : HDataInterface
{
    public override SceneObject? LoadObject(string strName, SceneObject? parent = null)
    {
        if (Template.Exists(strName))
        {
            return Template.Load(strName, parent);
        }
        Log.Error($"LoadObject !!! NULL file = {strName}");
        return null;
    }

    public override byte[]? LoadTBL(string tblName) => new TableFiles().LoadTBL(tblName);
}
