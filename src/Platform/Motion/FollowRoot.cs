namespace Ballclub.Platform.Motion;

/// <summary>Lets the object go where its clip goes. Without such a hook the clip plays on the spot.</summary>
[Authored]
public sealed class FollowRoot : StateHook
{
    [Authored] public bool move = true;
    [Authored] public bool rotate = true;

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        var rotation = animator.RootRotation;
        if (move) animator.Object.Position = animator.RootPosition;
        if (rotate) animator.Object.Rotation = rotation;
    }
}
