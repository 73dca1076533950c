using Ballclub.Platform.Assets;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>Prepares a host to load tables, people and ballparks, which is all that a match without screens needs.</summary>
public static class GameContent
{
    public static void Into(GameHost host)
    {
        Forget();
        Kinds.Register(typeof(GameContent).Assembly);
        TableReader.Source = static (folder, file) => AssetLoader.LoadAsset<TextAsset>(folder, file)?.Bytes;
        host.World.SceneMaker = MakeScene;
    }

    /// <summary>
    /// Clears what an earlier host of this process has left in static fields. A new manager that is a singleton needs no line
    /// here.
    /// </summary>
    static void Forget()
    {
        Singletons.Forget();
        GameData.SetMatchData(null);
        AppSound.Destroy();
        Net.GServer.OnDefault(0);
    }

    /// <summary>
    /// Fills a new scene. A scene begins with the component of the same name, which opens the screens and loads everything
    /// else. If this component needs other parts from the start, they are in a template in "content/Screens/Scenes". A
    /// ballpark is a scene, too.
    /// </summary>
    static bool MakeScene(Scene scene)
    {
        if (AssetLoader.LoadAsset<SceneObject>("UI/Scenes", scene.Name) is { } template) template.Copy();
        else if (Kinds.Parts.TryGetValue(scene.Name, out var type)) new SceneObject(scene.Name).Add((Component)Activator.CreateInstance(type)!);
        // The match looks for the ballpark by this name, but a copy gets a longer one.
        else if (AssetLoader.LoadAsset<SceneObject>("Stadiums", scene.Name) is { } park) park.Copy().Name = scene.Name;
        else return false;
        return true;
    }
}
