namespace Ballclub.Platform.Motion;

/// <summary>Moves the object along with the root motion of the clip. Without such a hook, the clip plays on the spot.</summary>
[Authored]
public sealed class FollowRoot : StateHook
{
    [Authored] public bool move = true;
    [Authored] public bool rotate = true;
    /// <summary>
    /// If false, the clip stops moving the object as soon as a transition to another state begins, although it is still fading out.
    /// </summary>
    [Authored] public bool fades = true;

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (!fades && animator.IsInTransition(layer)) return;
        var rotation = animator.RootRotation;
        if (move) animator.Object.Position = animator.RootPosition;
        if (rotate) animator.Object.Rotation = rotation;
    }
}
