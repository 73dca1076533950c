using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub.Platform.Motion;

public enum ParameterKind : byte { Bool, Int, Float, Trigger }

public sealed record Parameter(string Name, ParameterKind Kind, float Start);

/// <summary>A clip of a blend state and the parameter values at which it plays alone.</summary>
readonly record struct BlendClip(int Clip, Vector2 At);

sealed class State
{
    public required string Name { get; init; }
    public required string Path { get; init; }
    public int FullHash, ShortHash, Machine, Layer;
    /// <summary>One clip, or several that are blended.</summary>
    public BlendClip[] Clips = [];
    public int BlendX = -1, BlendY = -1;
    public float Rate = 1;
    public int RateBy = -1, MirrorBy = -1;
    public bool Mirrored;
    /// <summary>Parameters that the state itself sets while it plays, and when.</summary>
    public (int Parameter, float Value, float Seconds)[] Sets = [];
    public Transition[] Transitions = [];
    /// <summary>
    /// All triggers for which the state's transitions wait, and whether one of them needs no trigger. With these, most steps
    /// can skip the transitions.
    /// </summary>
    public ulong Triggers;
    public bool HasPlain;
    public float FirstEnd = float.MaxValue;
    /// <summary>Its own hooks and those of the machines that contain it, outermost first, and which calls any of them handles.</summary>
    public int[] Hooks = [];
    public StateHook.Uses HookUses;
}

/// <summary>A group of states. A transition to it leads to the child whose key equals a parameter, or to its first child.</summary>
sealed class Machine
{
    public required string Path { get; init; }
    public int PathHash, Parent = -1, PickBy = -1;
    /// <summary>Its own hooks and those of the machines that contain it.</summary>
    public int[] Hooks = [];
    public readonly List<Target> Children = [];
    public readonly Dictionary<int, Target> ByKey = [];
}

readonly record struct Target(bool IsMachine, int Index);

enum Test : byte { Trigger, Is, IsNot, Less, More }

readonly record struct Condition(Test Test, int Parameter, float Value);

sealed class Transition
{
    public Condition[] When = [];
    /// <summary>Normalised time that must have passed; below 0 none.</summary>
    public float End = -1;
    public float Fade;
    public Target To;
    public ulong Triggers;
}

/// <summary>A hook as the controller describes it. Each animator creates its own instance.</summary>
sealed record HookPlan(Type Type, List<(Member Member, object Value)> Values)
{
    public readonly StateHook.Uses Uses = StateHook.UsesOf(Type);

    public StateHook Make()
    {
        var hook = (StateHook)Activator.CreateInstance(Type)!;
        foreach (var (member, value) in Values) member.Set(hook, value);
        return hook;
    }
}

sealed record Layer(string Name, float Weight, Channels Channels, int Start);

/// <summary>
/// States, machines, transitions and parameters, read from a text and shared by all who are animated by it.
/// <code>
/// catcher: Controller
///   CatcherCatchTrigger: Trigger
///   CatcherCatchType: Int
///   CatcherMultiplier: Float value=1
///   DEFENDER: Machine
///     CatcherCatchTrigger -> C_CATCH fade=0.1          a transition from every state of the machine
///     C_WAIT: Machine PlayerCatcherStateWait           a hook on a machine
///       HD_wait: State clip=Catcher_Wait
///     C_CATCH: Machine pick=CatcherCatchType           a parameter picks the child with the same key
///       HD_catch_1: State key=1 clip=Catcher_Catch_Low speed=CatcherMultiplier PlayerCatcherStateBlocking AttachTime=@attach
///         end -> C_WAIT fade=0.2                       when the clip is over
/// </code>
/// Also possible: "A=2 &amp; !B &amp; end>0.8 -> X", <c>mirror=LeftHand</c> (on a machine for all below), <c>rate=1.2</c>,
/// <c>blend=X,Y</c> with lines <c>.clip name=Low at=0,-1</c>, a parameter that the state sets while it plays
/// <c>.set bDone=true at=@catch</c>, <c>upper: Layer weight=1 channels=hand.R,hand.L</c>, and
/// <c>LEFT: Machine like=RIGHT swap=Right>Left</c> for a machine that repeats another. Times may name an event of the clip.
/// </summary>
public sealed class Controller
{
    internal readonly List<Parameter> Parameters = [];
    internal readonly Dictionary<string, int> ParameterByName = [];
    internal State[] States = [];
    /// <summary>The largest number of clips that one state has.</summary>
    internal int MostBlended => States.Max(static s => s.Clips.Length);
    internal Machine[] Machines = [];
    internal Layer[] Layers = [];
    internal HookPlan[] Hooks = [];
    internal Clip[] ClipTable = [];
    internal readonly Dictionary<int, int> StateByHash = [];
    /// <summary>The bit of each parameter that is a trigger, and 0 for all others.</summary>
    internal ulong[] TriggerBits = [];

    internal Controller(string name) => Name = name;

    /// <summary>Null if the text has mistakes. All of them are added to <paramref name="faults"/>.</summary>
    public static Controller? Read(string name, string text, IReadOnlyDictionary<string, Clip> clips, List<Fault> faults) =>
        ControllerText.Read(name, text, clips, faults);

    public string Name { get; }
    /// <summary>All clips that the states play, in the order of the text.</summary>
    public IReadOnlyList<Clip> Clips => ClipTable;
    public IEnumerable<string> StatePaths => States.Select(static s => s.Path);

    /// <summary>The first clip whose name contains a text.</summary>
    public Clip? FindClip(string part) => Array.Find(ClipTable, c => c.Name.Contains(part, StringComparison.Ordinal));

    public override string ToString() => Name;
}

/// <summary>A controller with some of its clips replaced under their names, for one person's own way to move.</summary>
public sealed class ClipOverrides(Controller source)
{
    internal readonly Clip[] Table = [.. source.ClipTable];

    public Controller Source { get; } = source;

    /// <summary>The clip that plays in place of the named one. Names that the controller doesn't have are ignored.</summary>
    public Clip? this[string name]
    {
        get => Array.FindIndex(Source.ClipTable, c => c.Name == name) is var i and >= 0 ? Table[i] : null;
        set
        {
            for (int i = 0; i < Table.Length; i++)
                if (Source.ClipTable[i].Name == name) Table[i] = value ?? Source.ClipTable[i];
        }
    }
}
