using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The pages of a scene: they are made with it, and the open one is closed while the scene still stands.</summary>
/// <param name="missing">What the log says when there is no scene.</param>
public abstract class PagedSceneManager<TScene, TPage>(string missing) : TSceneManager<TPage>(null, 8) where TScene : class where TPage : struct, Enum
{
    protected TScene? scene { get; private set; }

    public bool Initialize(TScene? scene)
    {
        if (scene == null)
        {
            Log.Error(missing);
            return false;
        }
        this.scene = scene;
        AddPages(scene);
        return Initialize();
    }

    protected abstract void AddPages(TScene scene);

    public void Destory()
    {
        if (scene == null) return;
        // The page that is open still needs the scene to close its screen.
        Destroy();
        scene = null;
    }
}
