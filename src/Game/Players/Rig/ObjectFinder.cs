/*
 * Builds a lookup from name to object over the whole tree below its owner, once on creation and
 * again at each Initialize. Objects attached later are found only after AddValue or another
 * Initialize; an unknown name gives null.
 */
namespace Longball.Game.Players;

/// <summary>Finds the bones and attach points of a rig by name.</summary>
public sealed class ObjectFinder : Component
{
    private readonly Dictionary<string, SceneObject> m_ObjectList = [];

    public void Initialize()
    {
        Clear();
        P12_GLOBAL.IterateChildren(Owner, ChildCallBack, recursive: true);
    }

    public SceneObject? FindObject(string objName) => m_ObjectList.GetValueOrDefault(objName);

    /// <summary>
    /// Replaces an existing entry of that name, whereas the scan keeps the first object it meets
    /// and logs a warning for later ones.
    /// </summary>
    public void AddValue(string key, SceneObject value) => m_ObjectList[key] = value;

    public void Clear() => m_ObjectList.Clear();

    protected override void Created() => Initialize();

    private void ChildCallBack(SceneObject child)
    {
        if (!m_ObjectList.TryAdd(child.Name, child))
        {
            Log.Warning($"OBJECT FINDER!!, 이미 등록된 오브젝트가 존재 합니다.!! NAME = {child.Name}");
        }
    }
}
