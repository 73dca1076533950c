namespace Ballclub;

public enum EventActionType
{
    None, SkillUp, PlayerEnchant, StuffMaking, ChapterOpen, TeamLevelUp, VIPLevelUp, PVPRankingReward, MatchEndUI,
    PVPRankingFluctuate, PVPSeasonEnd, PVPReward,
}

/// <summary>
/// A step in the queue of popups, usually with news from the server. It finishes exactly once: when the player has closed
/// the popup, or at once if there is nothing to show.
/// </summary>
public interface IEventAction
{
    Action<IEventAction>? onFinish { get; set; }
    int orderNo { get; }
    EventActionType type { get; }
    float nextSeconds { get; }

    /// <summary>Opens the popup.</summary>
    void Action();
    void Finish();
    bool IsPlay();
}

/// <summary>
/// The queue of popups. It shows them one at a time, in the order in which they were added. After a sign-in, it waits for
/// a scene that can show them.
/// </summary>
public sealed class EventActionManager : Singleton<EventActionManager>
{
    /// <summary>How many seconds a popup waits during the sign-in, until the lobby is open.</summary>
    const float LoginDelay = 3;

    /// <summary>The first popup is visible or will open next.</summary>
    readonly List<IEventAction> lstEvents = [];
    Component? app;
    /// <summary>The popup that is open.</summary>
    IEventAction? opened;

    EventActionManager() { }

    public bool isPause { get; private set; }
    public bool isPlaying => lstEvents.Count > 0;

    /// <param name="app">A component that survives changes of the scene, so that waiting popups do too.</param>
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

    /// <param name="delay">How many seconds to wait if no other popup is open.</param>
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

    // After the wait, the popup may already have been opened by a new scene, or removed by a new sign-in.
    IEnumerator<Wait> OpenLater(IEventAction action, float delay)
    {
        yield return Wait.Seconds(delay);
        if (lstEvents.Count > 0 && lstEvents[0] == action && opened != action) Open(action);
    }

    /// <summary>Opens the next popup. If one is already open, it is opened again, as a change of the scene has closed it.</summary>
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
