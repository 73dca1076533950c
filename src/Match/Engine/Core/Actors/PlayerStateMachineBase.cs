using System.Numerics;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Behaviour on a state of a player's animator. It knows the actor whose animator it sits on.</summary>
public abstract partial class PlayerStateMachineBase : StateHook
{
    protected Actor? _actor;
    protected readonly CustomTimer m_Timer = new();
    /// <summary>Most have none, and each player has eighty.</summary>
    Dictionary<int, string>? dicState;

    /// <summary>The machine it belongs to, "DEFENDER.CATCHER.C_CATCH".</summary>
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

    /// <summary>The hash of a state below the path; registered ones can be named again.</summary>
    public int AddHash(string name, bool register)
    {
        int hash = PathHash.Of(GetHashPath(name));
        if (register) (dicState ??= []).TryAdd(hash, name);
        return hash;
    }

    public string FindHash(int stateHash) => dicState?.GetValueOrDefault(stateHash) ?? "";

    /// <summary>
    /// Where the clip has carried the root, unless a fielder's act carries him just now. The steps of a tall man are longer
    /// than the clip's: with those of the clip his feet would slide.
    /// </summary>
    protected Vector3 RootPlace(Animator animator) => dPlayer switch
    {
        null => animator.RootPosition,
        { IsCarried: true } => animator.Object.Position,
        _ => animator.RootPosition + animator.DeltaPosition * ((model?.rootDummy?.LocalScale.Y ?? 1) - 1),
    };

    /// <summary>Puts the model, or without one the animator's own object, where the clip has carried the root.</summary>
    protected void FollowRoot(Animator animator)
    {
        if (model != null) model.SetPosition(RootPlace(animator), true);
        else animator.Object.Position = animator.RootPosition;
    }

    /// <summary>Place and turn of the clip's root, also below the ground's height.</summary>
    protected void PlaceOnRoot(Animator animator)
    {
        var o = model?.gameObject ?? animator.Object;
        var rotation = animator.RootRotation;
        o.Position = animator.RootPosition;
        if (model != null) o.Rotation = rotation;
    }
}
