namespace Ballclub;

/// <summary>Timed actions, such as those for an emblem that expires. Each has a time of its own and runs once or repeatedly.</summary>
public sealed class EventTimer : Singleton<EventTimer>
{
    public enum Type { User_Emblem, User_Skin, Max }

    public sealed class Action
    {
        readonly ActionTimer timer;

        public Action(Type type, int expireSec, System.Action? onAction, bool isRepeat, System.Action<Action> onExpire)
        {
            (this.type, this.onAction) = (type, onAction);
            timer = new ActionTimer(expireSec, () => onExpire(this), isRepeat);
        }

        public readonly Type type;
        public readonly System.Action? onAction;
        public bool isRepeat => timer.isRepeat;
        public bool isExpire => timer.isExpire;

        public void Update() => timer.Action();
    }

    List<Action>? actions;

    EventTimer() { }

    public void Initialize() => actions = [];
    public void Destroy() => actions = null;

    public void OnUpdate()
    {
        // This isn't a foreach, as an action may add and remove others.
        for (int i = 0; i < actions?.Count; i++) actions[i].Update();
    }

    /// <summary>An action with 0 seconds never runs.</summary>
    public void AddAction(Type type, int expireSec, System.Action? onAction, bool isRepeat) => actions?.Add(new Action(type, expireSec, onAction, isRepeat, OnAction));

    public void RemoveAction(Type type) => actions?.RemoveAll(action => action.type == type);

    void OnAction(Action action)
    {
        action.onAction?.Invoke();
        if (!action.isRepeat && action.isExpire) actions?.Remove(action);
    }
}
