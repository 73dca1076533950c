using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>What a scene asks of its pages, whatever they are.</summary>
public interface IPages
{
    bool Initialize(object? scene);
    void Release();
    /// <summary>True when there was a page to go back to.</summary>
    bool OnBack();
    /// <summary>Opens a page by its number.</summary>
    bool Open(int page);
}

/// <summary>The pages of a scene: they are made with it, and the open one is closed while the scene still stands.</summary>
/// <param name="missing">What the log says when there is no scene.</param>
public abstract class PagedSceneManager<TScene, TPage>(string missing) : TSceneManager<TPage>(null, 8), IPages where TScene : class where TPage : struct, Enum
{
    protected TScene? scene { get; private set; }

    public bool Initialize(object? scene)
    {
        if (scene is not TScene own)
        {
            Log.Error(missing);
            return false;
        }
        this.scene = own;
        AddPages(own);
        return Initialize();
    }

    protected abstract void AddPages(TScene scene);

    public abstract bool OnBack();

    public bool Open(int page) => Change((TPage)Enum.ToObject(typeof(TPage), page), force: true);

    public void Release()
    {
        if (scene == null) return;
        // The page that is open still needs the scene to close its screen.
        Destroy();
        scene = null;
    }
}
