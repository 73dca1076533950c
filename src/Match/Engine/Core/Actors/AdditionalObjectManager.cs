namespace Ballclub.Vell.Mechanism;

/// <summary>Caps and helmets that lie about on the field. Everything is cleared away before the next pitch.</summary>
public sealed class AdditionalObjectManager
{
    readonly List<SceneObject> additionalObjectList = [];

    public bool Flushed => additionalObjectList.Count == 0;

    public void AddToList(SceneObject obj) => additionalObjectList.Add(obj);

    public void Flush()
    {
        foreach (var o in additionalObjectList) o.Destroy();
        additionalObjectList.Clear();
    }
}
