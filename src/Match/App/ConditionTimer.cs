namespace Ballclub;

/// <summary>Runs a list of actions at one moment, and from then on once a day.</summary>
public sealed partial class ConditionTimer : Singleton<ConditionTimer>
{
    const int Day = 86400;

    public enum Type { MyClub_Player, Max }

    public sealed class Action(Type type, System.Action? action)
    {
        public readonly Type type = type;
        public readonly System.Action? action = action;
    }

    List<Action>? actions;
    ActionTimer? timer;

    ConditionTimer() { }

    public void Initialize() => actions = [];
    public void Destroy() => (actions, timer) = (null, null);

    public void OnStart(int timeSec) => timer ??= new ActionTimer(timeSec, OnAction, false);
    public void OnUpdate() => timer?.Action();

    public void OnAction()
    {
        foreach (var action in actions?.ToArray() ?? []) action.action?.Invoke();
        // The timer that has called this method can't be used again, so the next day needs a new one.
        if (timer is { isExpire: true }) timer = new ActionTimer(Day, OnAction, false);
    }

    public void AddAction(Action action) => actions?.Add(action);
}
