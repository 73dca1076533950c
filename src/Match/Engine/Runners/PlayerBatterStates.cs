using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>The batter is moved by his swings, and by motions that take him out of the box. While he waits, he stays where he is.</summary>
[Authored]
public sealed class AnimatorBatter() : PlayerStateMachineBase("ATTACKER.BATTER")
{
    static readonly HashSet<int> ListMovePos = [.. Moves().Select(static name => PathHash.Of($"ATTACKER.BATTER.{name}"))];

    static IEnumerable<string> Moves()
    {
        string[] zones = ["Top_Left", "Top_Center", "Top_Right", "Center_Left", "Center", "Center_Right", "Bottom_Left", "Bottom_Center", "Bottom_Right"];
        string[] swings = ["hit_normal_swing", "hit_power_swing", "miss_swing", "miss_swing_out"];
        string[] events = ["BatterBox_Normal", "BatterBox_Stop", "BatterBox_Run_Action", "BatterBox_Run_End", "BatterBox_Swing"];
        foreach (var side in (string[])["RIGHT", "LEFT"])
        {
            foreach (var zone in zones)
                foreach (var swing in swings) yield return $"NORMAL.SWING.{side}.StrikeZone_{zone}.{swing}";
            foreach (var name in events) yield return $"BATTER_EVENT.CLEAR_BATTERBOX.{side}.{name}";
        }
        foreach (var name in (string[])["cancel_normal", "cancel_normal_L", "cancel_in", "cancel_in_L"]) yield return $"NORMAL.CANCEL.{name}";
        foreach (var name in (string[])["swing", "swing_L", "foul", "foul_L"]) yield return $"BUNT.BUNT_SWING.HIT_SWING.{name}";
        yield return "NORMAL.SWING.Batter_Right_Notout";
        yield return "NORMAL.SWING.Batter_Left_Notout";
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model == null || ListMovePos.Contains(state.FullHash)) FollowRoot(animator);
    }
}

/// <summary>The batter's way to first base after ball four.</summary>
[Authored]
public sealed class PlayerBatterStateBB : PlayerStateMachineBase
{
    readonly int bb_right, bb_left;

    public PlayerBatterStateBB() : base("ATTACKER.EVENT.BB") => (bb_right, bb_left) = (AddHash("right", true), AddHash("left", true));

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model == null || state.FullHash == bb_right || state.FullHash == bb_left) FollowRoot(animator);
    }
}

/// <summary>A part of the trot after a home run. It begins on its base, with a camera of its own.</summary>
public abstract class PlayerBatterHomeRunLeg(string path, MBaseType from, MCameraType camera) : PlayerStateMachineBase(path)
{
    public override void OnMachineEnter(Animator animator, int pathHash)
    {
        if (model is not { gameObject: { } o }) return;
        o.Rotation = Quaternion.Identity;
        model.SetPosition(Utility.GetBasePos(from));
        Engine.CALLBACK_MANAGER.OnActiveCamera(camera);
    }
}

[Authored]
public sealed class PlayerBatterStateHR1B() : PlayerBatterHomeRunLeg("ATTACKER.EVENT.HR.1B", MBaseType.Base1, MCameraType.HomeRun_Base1);

[Authored]
public sealed class PlayerBatterStateHR2B() : PlayerBatterHomeRunLeg("ATTACKER.EVENT.HR.2B", MBaseType.Base2, MCameraType.HomeRun_Base2);

[Authored]
public sealed class PlayerBatterStateHR3B() : PlayerBatterHomeRunLeg("ATTACKER.EVENT.HR.3B", MBaseType.Base3, MCameraType.HomeRun_Base3);

[Authored]
public sealed class PlayerBatterStateHRHB() : PlayerBatterHomeRunLeg("ATTACKER.EVENT.HR.HB", MBaseType.BaseH, MCameraType.HomeRun_Score1);

/// <summary>
/// The batter leaves the box with the bat in his other hand. It stays there from one such state to the next. After the last one it
/// goes back to his usual hand, or disappears if he is on his way to the dugout.
/// </summary>
[Authored]
public sealed class PlayerBatterState_BatOtherHand : PlayerStateMachineBase
{
    const string Safe = "ClearBatterBoxSafe", Wait = "ClearBatterBoxWait";

    [Authored] public bool bSafeMotion, bWaitMotion;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        animator.SetBool(Safe, false);
        animator.SetBool(Wait, false);
        Engine.CALLBACK_MANAGER.Bat_To_OtherHand();
        if (bSafeMotion) animator.SetBool(Safe, true);
        else if (bWaitMotion) animator.SetBool(Wait, true);
    }

    public override void OnStateExit(Animator animator, in StateInfo state, int layer)
    {
        if (!bSafeMotion && animator.GetBool(Safe) || !bWaitMotion && animator.GetBool(Wait)) return;
        Engine.CALLBACK_MANAGER.Bat_To_MainHand();
        if (aiRunner is { currState: RunnerState.MoveDugOut }) _actor!.SwitchBatter2RunnerParts();
    }
}
