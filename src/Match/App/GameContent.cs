using Ballclub.Platform.Assets;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>What a host must know to load tables, people and parks: all that a match without screens needs.</summary>
public static class GameContent
{
    public static void Into(GameHost host)
    {
        Forget();
        Kinds.Register(typeof(GameContent).Assembly);
        TableReader.Source = static (folder, file) => AssetLoader.LoadAsset<TextAsset>(folder, file)?.Bytes;
        host.World.SceneMaker = MakeScene;
    }

    /// <summary>What an earlier host of this process has left where no world keeps it. A new manager belongs to the singletons and needs no word here.</summary>
    static void Forget()
    {
        Singletons.Forget();
        GameData.SetMatchData(null);
        AppSound.Destroy();
        Net.GServer.OnDefault(0);
    }

    /// <summary>
    /// A scene begins with the component that bears its name; that one opens the screens and loads the rest. Where the
    /// component needs parts of its own from the start, a template in "Screens/Scenes" has them. A ballpark is a scene too.
    /// </summary>
    static bool MakeScene(Scene scene)
    {
        if (AssetLoader.LoadAsset<SceneObject>("UI/Scenes", scene.Name) is { } template) template.Copy();
        else if (Kinds.Parts.TryGetValue(scene.Name, out var type)) new SceneObject(scene.Name).Add((Component)Activator.CreateInstance(type)!);
        // The match looks for it by its name, without the ending of a copy.
        else if (AssetLoader.LoadAsset<SceneObject>("Stadiums", scene.Name) is { } park) park.Copy().Name = scene.Name;
        else return false;
        return true;
    }
}
