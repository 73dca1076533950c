using System.Reflection;

namespace Ballclub.Platform.Motion;

/// <summary>The state for which a hook is called.</summary>
/// <param name="FullHash"><see cref="PathHash"/> of the whole path, "DEFENDER.CATCHER.C_WAIT.HD_wait".</param>
/// <param name="ShortHash">The hash of the name alone.</param>
/// <param name="Time">1 is the end; loops and waiting states go on counting.</param>
/// <param name="Length">Seconds that the state takes at its present speed.</param>
public readonly record struct StateInfo(int FullHash, int ShortHash, float Time, float Length);

/// <summary>
/// Code that a controller attaches to a state or to a machine. On a machine, it is called for all states below. Every animator
/// has its own instances, which keep their fields when a state ends. <see cref="Animator"/> describes the order of the calls.
/// </summary>
public abstract class StateHook
{
    /// <summary>The state begins; in a cross-fade at its start.</summary>
    public virtual void OnStateEnter(Animator animator, in StateInfo state, int layer) { }
    public virtual void OnStateUpdate(Animator animator, in StateInfo state, int layer) { }
    /// <summary>The state is over; in a cross-fade at its end.</summary>
    public virtual void OnStateExit(Animator animator, in StateInfo state, int layer) { }
    /// <summary>The root has moved in the clip. Only what is done here moves the object.</summary>
    public virtual void OnStateMove(Animator animator, in StateInfo state, int layer) { }
    /// <summary>The body may still be shifted and turned for this step.</summary>
    public virtual void OnStateBody(Animator animator, in StateInfo state, int layer) { }
    /// <summary>A transition led into this machine or one below it.</summary>
    public virtual void OnMachineEnter(Animator animator, int pathHash) { }
    public virtual void OnMachineExit(Animator animator, int pathHash) { }

    [Flags]
    internal enum Uses : byte { None, Enter = 1, Update = 2, Exit = 4, Move = 8, Body = 16, MachineEnter = 32, MachineExit = 64 }

    static readonly Dictionary<Type, Uses> usesOf = [];

    // PERF: most hooks handle only one or two of the seven calls. Skipping the empty ones saves a third of a step.
    internal static Uses UsesOf(Type type)
    {
        if (usesOf.TryGetValue(type, out var uses)) return uses;
        foreach (var (name, use) in (ReadOnlySpan<(string, Uses)>)
            [(nameof(OnStateEnter), Uses.Enter), (nameof(OnStateUpdate), Uses.Update), (nameof(OnStateExit), Uses.Exit), (nameof(OnStateMove), Uses.Move),
             (nameof(OnStateBody), Uses.Body), (nameof(OnMachineEnter), Uses.MachineEnter), (nameof(OnMachineExit), Uses.MachineExit)])
            if (type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public)!.DeclaringType != typeof(StateHook)) uses |= use;
        return usesOf[type] = uses;
    }
}

/// <summary>A hash of a state's name or of its dotted path. It is the same in every run.</summary>
public static class PathHash
{
    public static int Of(ReadOnlySpan<char> path)
    {
        uint hash = 2166136261;
        foreach (char c in path) hash = (hash ^ c) * 16777619;
        // Code that stores hashes uses -1 for "no state".
        return hash == uint.MaxValue ? 1 : (int)hash;
    }
}
