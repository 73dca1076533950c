using Ballclub.Platform.Content;

namespace Ballclub.Vell.Mechanism;

/// <summary>Caps and helmets that lie about on the field. Everything is cleared away before the next pitch.</summary>
public sealed class AdditionalObjectManager
{
    /// <summary>More than a play takes off people's heads.</summary>
    const int Usual = 6;

    readonly List<SceneObject> additionalObjectList = new(Usual);
    /// <summary>They lie ready out of sight, so that a running play needs no new memory.</summary>
    readonly List<SceneObject> ready = new(Usual);

    public bool Flushed => additionalObjectList.Count == 0;

    /// <summary>Between two plays: as many as the next one may want.</summary>
    public void Prepare()
    {
        while (ready.Count < Usual && Make() is { } made) ready.Add(made);
    }

    /// <summary>One more that lies about; null when there is no template for it.</summary>
    public SceneObject? Take()
    {
        if (ready.Count == 0 && Make() is { } made) ready.Add(made);
        if (ready.Count == 0) return null;
        var taken = ready[^1];
        ready.RemoveAt(ready.Count - 1);
        additionalObjectList.Add(taken);
        taken.Active = true;
        return taken;
    }

    static SceneObject? Make()
    {
        if (Library.Main.Build("Models/Model/HelmBouncePrefab") is not { } part) return null;
        part.Active = false;
        part.Wake();
        return part;
    }

    public void Flush()
    {
        foreach (var o in additionalObjectList) o.Destroy();
        additionalObjectList.Clear();
    }
}
