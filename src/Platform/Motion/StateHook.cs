using System.Reflection;

namespace Ballclub.Platform.Motion;

/// <summary>The state that a hook is called for.</summary>
/// <param name="FullHash"><see cref="PathHash"/> of the whole path, "DEFENDER.CATCHER.C_WAIT.HD_wait".</param>
/// <param name="ShortHash">That of the name alone.</param>
/// <param name="Time">1 is the end; loops and waiting states go on counting.</param>
/// <param name="Length">Seconds that the state takes at its present speed.</param>
public readonly record struct StateInfo(int FullHash, int ShortHash, float Time, float Length);

/// <summary>
/// Behaviour that a controller puts on a state or on a machine; on a machine it hears all states below. Every animator
/// has its own instances, which keep their fields between visits. <see cref="Animator"/> tells in which order they run.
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

    // PERF: most hooks answer one or two of the seven calls; skipping the empty ones is a third of a step.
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

/// <summary>One stable number for a state's name or its dotted path.</summary>
public static class PathHash
{
    public static int Of(ReadOnlySpan<char> path)
    {
        uint hash = 2166136261;
        foreach (char c in path) hash = (hash ^ c) * 16777619;
        // -1 means "no state" to those who keep hashes.
        return hash == uint.MaxValue ? 1 : (int)hash;
    }
}
