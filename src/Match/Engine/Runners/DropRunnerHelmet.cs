/*
 * Ties the helmet to a motion state: on entry it is dropped if Run holds, and each update then
 * keeps his head bare.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>A runner who dives for a base sometimes loses his helmet.</summary>
[Authored]
public sealed class DropRunnerHelmet() : DropGear("", DDefine.Motion_Runner_Helmet_Drop_Percent)
{
    protected override string[] Shapes { get; } = ["helmet"];
    protected override void Wear(bool on) => actorGraphic?.ActiveRunnerHelmet(on);

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        // The base goes first, so that Run is read only after its entry work is done.
        base.OnStateEnter(animator, state, layer);
        if (Run) Drop();
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (Run) StayBare();
    }
}
