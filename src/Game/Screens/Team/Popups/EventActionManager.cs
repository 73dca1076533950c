namespace Ballclub;

public enum EventActionType
{
    None, SkillUp, PlayerEnchant, StuffMaking, ChapterOpen, TeamLevelUp, VIPLevelUp, PVPRankingReward, MatchEndUI,
    PVPRankingFluctuate, PVPSeasonEnd, PVPReward,
}

/// <summary>
/// A popup that an answer of the server has brought. It finishes exactly once: when the player has dismissed it, or at
/// once when it has nothing to show.
/// </summary>
public interface IEventAction
{
    Action<IEventAction>? onFinish { get; set; }
    int orderNo { get; }
    EventActionType type { get; }
    float nextSeconds { get; }

    /// <summary>Opens it.</summary>
    void Action();
    void Finish();
    bool IsPlay();
}

/// <summary>
/// Shows such popups one at a time, in the order of their coming. After a sign-in it waits until a scene that can show
/// them has set itself up.
/// </summary>
public sealed class EventActionManager : Singleton<EventActionManager>
{
    /// <summary>Seconds until the sign-in has made room for the lobby.</summary>
    const float LoginDelay = 3;

    /// <summary>The first one is on the screen, or about to be.</summary>
    readonly List<IEventAction> lstEvents = [];
    Component? app;
    /// <summary>The first one, once it has been opened.</summary>
    IEventAction? opened;

    EventActionManager() { }

    public bool isPause { get; private set; }
    public bool isPlaying => lstEvents.Count > 0;

    /// <param name="app">Outlives the scenes, and with it what waits to be shown.</param>
    public void Initialize(Component app)
    {
        this.app = app;
        Clear();
        isPause = true;
    }

    public void Clear()
    {
        lstEvents.Clear();
        opened = null;
    }

    public static void Pause() => Inst.isPause = true;

    public static void Resume()
    {
        Inst.isPause = false;
        Inst.PlayEvent();
    }

    /// <param name="delay">Seconds, for one that nothing else stands before.</param>
    public void PushEvent(IEventAction? action, float delay = 0)
    {
        if (action == null) return;
        bool isFirst = lstEvents.Count == 0 && action.IsPlay();
        lstEvents.Add(action);
        if (!isFirst) return;
        action.onFinish = NextEvent;
        if (AppScene.sceneType == SceneType.LoginScene) delay = LoginDelay;
        if (delay > 0 && app is { IsAlive: true }) app.Run(OpenLater(action, delay));
        else Open(action);
    }

    // Meanwhile a scene may have opened it, or a new sign-in dropped it.
    IEnumerator<Wait> OpenLater(IEventAction action, float delay)
    {
        yield return Wait.Seconds(delay);
        if (lstEvents.Count > 0 && lstEvents[0] == action && opened != action) Open(action);
    }

    /// <summary>Opens what is next. One that stands open already is shown anew: the scene's change has closed it.</summary>
    public void PlayEvent()
    {
        if (isPause || lstEvents.Count == 0) return;
        var next = lstEvents.Find(static action => action.IsPlay()) ?? lstEvents[0];
        next.onFinish = NextEvent;
        Open(next);
    }

    void Open(IEventAction action)
    {
        opened = action;
        action.Action();
    }

    public void NextEvent(IEventAction? action)
    {
        if (action == null) return;
        lstEvents.Remove(action);
        if (opened == action) opened = null;
        PlayEvent();
    }
}
