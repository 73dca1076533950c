namespace Ballclub;

/// <summary>The steps of a swing.</summary>
public enum batter_hitstep { wait, ready, hit, swing, cancel, total }

/// <summary>Plays what the batter does in the box.</summary>
public sealed partial class BatterMotion(RunnerAI runner)
{
    public void SetHitStepParameter(batter_hitstep hitStep)
    {
        AniParamFunc.SetBool(runner.actor, "bReady", hitStep is batter_hitstep.ready or batter_hitstep.hit or batter_hitstep.swing);
        AniParamFunc.SetBool(runner.actor, "bHit", false);
        AniParamFunc.ClearTriggers(runner.actor);
        AniParamFunc.SetTrigger(runner.actor, "tCurrBatter");
    }
}
