namespace Longball.Game.Core;

/// <summary>Holds the loader that the game uses for assets. A test may replace it.</summary>
public static class HDATA
{
    public static HDataInterface IF { get; set; } = new HDataManager();
}

/// <summary>Loads assets by path, with forward slashes and no extension. Returns null for a missing one.</summary>
public abstract class HDataInterface : ITableSource
{
    /// <summary>
    /// Creates an instance, named after the path's last part and placed relative to the parent. Logs a missing template.
    /// </summary>
    public abstract SceneObject? LoadObject(string strName, SceneObject? parent = null);

    /// <inheritdoc/>
    public abstract byte[]? LoadTBL(string tblName);

    /// <summary>All callers get the same object, as with textures and sounds.</summary>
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
