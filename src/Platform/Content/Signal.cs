using System.Reflection;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Content;

/// <summary>
/// An event of a component. Bindings from the template are permanent and called first; listeners that code has added can be removed again.
/// </summary>
public class Signal
{
    internal readonly record struct Bound(Component Target, MethodInfo Operation, object?[] Arguments, bool TakesValue);

    internal readonly List<Bound> Authored = [];
    Action? listeners;

    public virtual bool IsBound => Authored.Count > 0 || listeners != null;

    /// <summary>True if the template binds the event to this operation, with this argument if one is given.</summary>
    internal bool Calls(string operation, string? argument) => Authored.Exists(b => b.Operation.Name == operation &&
        (argument == null || Array.Exists(b.Arguments, a => string.Equals(Convert.ToString(a), argument, StringComparison.OrdinalIgnoreCase))));

    public void Add(Action listener) => listeners += listener;
    public void Remove(Action listener) => listeners -= listener;

    /// <summary>Removes the listeners that code has added. Bindings from the template stay.</summary>
    public virtual void RemoveAll() => listeners = null;

    public void Invoke()
    {
        CallAuthored(null);
        listeners?.Invoke();
    }

    // Listeners may build templates or destroy objects during this loop. That is safe, since the list only grows while its own
    // template is built.
    private protected void CallAuthored(object? value)
    {
        for (int i = 0; i < Authored.Count; i++)
        {
            var bound = Authored[i];
            if (!bound.Target.IsAlive) continue;
            if (bound.TakesValue) bound.Arguments[^1] = value;
            try { bound.Operation.Invoke(bound.Target, BindingFlags.DoNotWrapExceptions, null, bound.Arguments, null); }
            catch (Exception e) { bound.Target.World.Report(bound.Target, e); }
        }
    }
}

/// <summary>An event that passes on the new value.</summary>
public sealed class Signal<T> : Signal
{
    Action<T>? listeners;

    public override bool IsBound => listeners != null || base.IsBound;

    public void Add(Action<T> listener) => listeners += listener;
    public void Remove(Action<T> listener) => listeners -= listener;

    public override void RemoveAll()
    {
        base.RemoveAll();
        listeners = null;
    }

    public void Invoke(T value)
    {
        if (Authored.Count > 0) CallAuthored(value);
        listeners?.Invoke(value);
    }
}
