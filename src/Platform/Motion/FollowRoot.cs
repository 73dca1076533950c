namespace Ballclub.Platform.Motion;

/// <summary>Lets the object go where its clip goes. Without such a hook the clip plays on the spot.</summary>
[Authored]
public sealed class FollowRoot : StateHook
{
    [Authored] public bool move = true;
    [Authored] public bool rotate = true;
    /// <summary>Off, he stays where he is put as soon as another motion begins, while this one still fades.</summary>
    [Authored] public bool fades = true;

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (!fades && animator.IsInTransition(layer)) return;
        var rotation = animator.RootRotation;
        if (move) animator.Object.Position = animator.RootPosition;
        if (rotate) animator.Object.Rotation = rotation;
    }
}
