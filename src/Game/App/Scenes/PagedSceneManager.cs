using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>What <see cref="PagedScene{TProtocol, TPages, TScreen}"/> needs from the class that manages its pages.</summary>
public interface IPages
{
    bool Initialize(object? scene);
    void Release();
    /// <summary>Returns true if there was a page to go back to.</summary>
    bool OnBack();
    bool Open(int page);
    /// <summary>True if no page has been opened yet, or if the open one waits for what it shows.</summary>
    bool isEmpty { get; }
}

/// <summary>
/// Manages the pages of a scene. They are created with the scene, and the open page is closed before the scene is
/// destroyed.
/// </summary>
/// <param name="missing">The log's message if <c>Initialize</c> gets no scene of the right type.</param>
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
    public bool isEmpty => currentObject is null or { isWaiting: true };

    public bool Open(int page) => Change((TPage)Enum.ToObject(typeof(TPage), page), force: true);

    public void Release()
    {
        if (scene == null) return;
        // Closing the open page still needs the scene.
        Destroy();
        scene = null;
    }
}
