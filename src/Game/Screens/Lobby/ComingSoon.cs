using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>Ways to parts of the game that don't exist yet say so instead of leading nowhere.</summary>
public static class ComingSoon
{
    /// <param name="name">Number of the part's name.</param>
    public static void Tell(int name) => ToastUI.Active(Manage.Utility.GetStringFormat(TextId.NWillOpenSoon, Manage.Utility.GetString(name)));

    /// <summary>A scene is there as soon as a component bears its name.</summary>
    public static bool IsBuilt(SceneType scene) => Kinds.Parts.ContainsKey(scene.ToString());
}
