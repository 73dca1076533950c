using Ballclub.Platform.Content;

namespace Ballclub.Vell.Mechanism;

/// <summary>Caps and helmets that lie about on the field. Everything is cleared away before the next pitch.</summary>
public sealed class AdditionalObjectManager
{
    /// <summary>More caps and helmets than people lose in one play.</summary>
    const int Usual = 6;

    readonly List<SceneObject> additionalObjectList = new(Usual);
    /// <summary>Created in advance and hidden, so that no memory is allocated during a play.</summary>
    readonly List<SceneObject> ready = new(Usual);

    public bool Flushed => additionalObjectList.Count == 0;

    /// <summary>Called between two plays. Creates as many as the next play may need.</summary>
    public void Prepare()
    {
        while (ready.Count < Usual && Make() is { } made) ready.Add(made);
    }

    /// <summary>Shows another one; null if there is no template for it.</summary>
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
