using Ballclub.Platform.Base;

namespace Ballclub.Net;

/// <summary>
/// The actions that open screens run when a message has changed the account's data. Each screen has at most one action
/// for each message.
/// </summary>
public sealed partial class PacketAction
{
    /// <summary>A screen's action for a message.</summary>
    public interface IAction
    {
        string uiName { get; }
        void Action();
        void Action(object? arg);
    }

    public sealed class PageAction(string uiName, Action act) : IAction
    {
        public string uiName { get; } = uiName;
        public void Action() => act();
        public void Action(object? arg) => Mismatch();
    }

    public sealed class PageAction<T>(string uiName, Action<T?> act) : IAction
    {
        public string uiName { get; } = uiName;
        public T? arg { get; private set; }

        public void Action() => Mismatch();

        public void Action(object? arg)
        {
            this.arg = arg is T value ? value : default;
            act(this.arg);
        }
    }

    /// <summary>An action that runs whether the message carries a value or not.</summary>
    public sealed class NoticeAction(string uiName, Action act) : IAction
    {
        public string uiName { get; } = uiName;
        public void Action() => act();
        public void Action(object? arg) => act();
    }

    /// <summary>Reports a fault in the code: the message carries a value and the action takes none, or the other way round.</summary>
    static void Mismatch() => Log.Error("Action : Error!!!");

    /// <summary>The lists keep the order in which the screens registered. A dictionary would lose it after a removal.</summary>
    readonly Dictionary<PROTOCOL_TYPE, List<IAction>> dicData = new(128);

    public bool RegisterListener(PROTOCOL_TYPE id, IAction action)
    {
        if (!dicData.TryGetValue(id, out var pages)) dicData.Add(id, pages = []);
        int known = pages.FindIndex(p => p.uiName == action.uiName);
        if (known < 0) pages.Add(action);
        else pages[known] = action;
        return true;
    }

    public bool DeleteListener(PROTOCOL_TYPE id, string uiName) =>
        dicData.TryGetValue(id, out var pages) && pages.RemoveAll(p => p.uiName == uiName) > 0;

    public bool Exec(PROTOCOL_TYPE id) => Exec(id, static (page, _) => page.Action(), null);
    public bool Exec(PROTOCOL_TYPE id, object? arg) => Exec(id, static (page, value) => page.Action(value), arg);

    bool Exec(PROTOCOL_TYPE id, Action<IAction, object?> call, object? arg)
    {
        if (!dicData.TryGetValue(id, out var pages) || pages.Count == 0) return false;
        // Uses a copy, as an action may close its screen or open another one.
        foreach (var page in pages.ToArray()) call(page, arg);
        return true;
    }
}

/// <summary>The only registry of these actions. It doesn't exist before the network has started.</summary>
public static partial class PacketHandler
{
    static PacketAction? registry;

    public static void Initialize() => registry ??= new PacketAction();

    public static void RegisterPacket(PROTOCOL_TYPE id, UI ui, Action action) => registry?.RegisterListener(id, new PacketAction.PageAction($"{ui}", action));
    public static void RegisterPacket<T>(PROTOCOL_TYPE id, UI ui, Action<T?> action) => registry?.RegisterListener(id, new PacketAction.PageAction<T>($"{ui}", action));
    public static void PacketNotice(PROTOCOL_TYPE id, UI ui, Action action) => registry?.RegisterListener(id, new PacketAction.NoticeAction($"{ui}", action));
    public static void PacketDelete(PROTOCOL_TYPE id, UI ui) => registry?.DeleteListener(id, $"{ui}");

    /// <summary>Runs the actions for a message. Returns false if there are none.</summary>
    public static bool PacketAction(PROTOCOL_TYPE id) => registry?.Exec(id) ?? false;
    public static bool PacketAction(PROTOCOL_TYPE id, object? arg) => registry?.Exec(id, arg) ?? false;
}
