using System.Numerics;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Code that is attached to a state of a player's animator. It knows the actor to whom the animator belongs.</summary>
public abstract partial class PlayerStateMachineBase : StateHook
{
    protected Actor? _actor;
    protected readonly CustomTimer m_Timer = new();
    /// <summary>PERF: created only when needed. Each player has eighty of these objects, and most register no states.</summary>
    Dictionary<int, string>? dicState;

    /// <summary>The state machine to which it belongs, such as "DEFENDER.CATCHER.C_CATCH".</summary>
    public string m_szHashPath { get; set; } = "";
    public int m_nStateMachineHash { get; set; }

    protected PlayerStateMachineBase(string path = "")
    {
        if (path.Length == 0) return;
        m_szHashPath = path;
        m_nStateMachineHash = PathHash.Of(path);
    }

    public virtual void Initialize(Actor? actor) => _actor = actor;

    public ActorObject? model => _actor?.model;
    public ActorGraphic? actorGraphic => _actor?.actorGraphic;
    public RunnerAI? aiRunner => _actor?.aiRunner;
    public DPlayer? dPlayer => _actor?.dPlayer;

    public string GetHashPath(string name) => $"{m_szHashPath}.{name}";

    /// <summary>The hash of a state below the path. <see cref="FindHash"/> gives the names of registered ones.</summary>
    public int AddHash(string name, bool register)
    {
        int hash = PathHash.Of(GetHashPath(name));
        if (register) (dicState ??= []).TryAdd(hash, name);
        return hash;
    }

    public string FindHash(int stateHash) => dicState?.GetValueOrDefault(stateHash) ?? "";

    /// <summary>
    /// Where the clip has moved the root, unless an act of the fielder moves him at the moment. A tall man takes longer steps than
    /// the clip: at the clip's own speed his feet would slide.
    /// </summary>
    protected Vector3 RootPlace(Animator animator) => dPlayer switch
    {
        null => animator.RootPosition,
        { IsCarried: true } => animator.Object.Position,
        _ => animator.RootPosition + animator.DeltaPosition * ((model?.rootDummy?.LocalScale.Y ?? 1) - 1),
    };

    /// <summary>Moves the model, or without one the animator's own object, to where the clip has moved the root.</summary>
    protected void FollowRoot(Animator animator)
    {
        if (model != null) model.SetPosition(RootPlace(animator), true);
        else animator.Object.Position = animator.RootPosition;
    }

    /// <summary>Takes over position and rotation of the clip's root, even if that is below the ground.</summary>
    protected void PlaceOnRoot(Animator animator)
    {
        var o = model?.gameObject ?? animator.Object;
        var rotation = animator.RootRotation;
        o.Position = animator.RootPosition;
        if (model != null) o.Rotation = rotation;
    }
}
