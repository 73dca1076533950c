using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The bones of a player's model by name, and their sizes.</summary>
public sealed class PlayerBiped
{
    const string Root = "Root_Dummy";

    Dictionary<string, SceneObject>? hashBone;
    Dictionary<string, PlayerScaleDataItem> hashOrgScale = [];

    /// <summary>
    /// Collects the bones of a model. <paramref name="isRoot"/> is true for the model's object in the scene, where the bones
    /// are below "Root_Dummy".
    /// </summary>
    public void LoadBiped(SceneObject? model, bool isRoot)
    {
        if (isRoot) model = model?.Children.FirstOrDefault(static c => c.Name == Root);
        if (model == null) return;
        hashBone ??= [];
        hashBone.Clear();
        hashBone[Root] = model;
        IterateChildren(model, o => hashBone.TryAdd(o.Name, o), true);
    }

    public SceneObject? FindBone(string name) => hashBone?.GetValueOrDefault(name);

    /// <summary>Uses the player's own build if he has one, otherwise that of his card.</summary>
    public void ApplyPlayerScale(int playerTID, int scaleTID) => ApplyPlayerScale(PlayerScaleTBL.GetData(playerTID, out _) ? playerTID : scaleTID);

    public void ApplyPlayerScale(int tid)
    {
        if (!PlayerScaleTBL.GetData(tid, out var data)) return;
        foreach (var item in data.boneData) Apply(item);
    }

    void Apply(in PlayerScaleDataItem item)
    {
        if (FindBone(item.name) is not { } bone) return;
        bone.LocalScale = item.scale;
        // The place and the rotation of this bone come from the motion.
        if (bone.PlaceSource != null) return;
        bone.LocalPosition = item.position;
        bone.LocalRotation = Turn.FromEuler(item.rotation);
    }

    public static void IterateChildren(SceneObject o, Action<SceneObject> handler, bool recursive)
    {
        foreach (var child in o.Children)
        {
            handler(child);
            if (recursive) IterateChildren(child, handler, true);
        }
    }

    public void SetDefaultScale() =>
        hashOrgScale = (hashBone ?? []).ToDictionary(static b => b.Key, static b => new PlayerScaleDataItem(b.Key, b.Value.LocalPosition, b.Value.LocalEuler, b.Value.LocalScale));

    public void ResetScale()
    {
        foreach (var item in hashOrgScale.Values) Apply(item);
    }
}
