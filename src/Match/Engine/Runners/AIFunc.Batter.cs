using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>The timing of the batter: his swing, the moment when the bat meets the ball, and his start for first base.</summary>
public static partial class AIFunc
{
    /// <summary>Seconds that he needs to see that the catcher has lost the third strike.</summary>
    const float NotOutDelay = 1.5f;

    static RunnerAI? Batter => Engine.OFFENSE_MANAGER.GetRunner(0);

    /// <summary>
    /// Plays a step of the swing and plans what follows. The moment of contact is always planned, even for a miss. The run to
    /// first base is planned if the ball is in play: now or, for a hit that is rewound, after the rewind.
    /// </summary>
    public static void SetBatterHitStep(batter_hitstep hitstep, bool rewind = false)
    {
        var info = Engine.INFO_CONTAINER;
        Batter?.batterMotion?.OnBatterHitStepMotion(hitstep);
        if (hitstep is not (batter_hitstep.hit or batter_hitstep.swing)) return;

        bool left = Batter?.isLeftHand ?? false;
        float start = GetSwingTime(info.swingType, left);
        if (hitstep == batter_hitstep.hit)
        {
            DInvokeManager.Invoke("offense_OnHit", static _ => Engine.OFFENSE_MANAGER.OnHit(), BatterConstTBL.GetData(BatterConst.HitEventDelayTime));
            start += GetHitStepTime(hitstep, info.swingType, info.isBuntReady, left);
        }
        if (!info.isHit || info.isFoul || info.swingType is batter_swing.hit_homerun_1 or batter_swing.hit_homerun_2) return;
        if (rewind || hitstep == batter_hitstep.hit && Utility.IsNoRewind()) DInvokeManager.Invoke("offense_OnRun", static _ => Engine.OFFENSE_MANAGER.OnRun(), start);
    }

    /// <summary>Seconds from the contact to the first step. It takes longer to get out of a swing at an awkward pitch.</summary>
    public static float GetSwingTime(batter_swing swingType, bool isLeft)
    {
        int area = (int)Engine.INFO_CONTAINER.strikezoneType;
        return swingType switch
        {
            batter_swing.bunt_swing => BatterConstTBL.GetData(BatterConst.BuntSwingTime),
            batter_swing.hit_power => BatterConstTBL.GetData(BatterConst.PowerSwingTime),
            batter_swing.hit_normal when area is >= 1 and <= 9 => BatterConstTBL.GetData((isLeft ? BatterConst.TopLeftSwingTime_L : BatterConst.TopLeftSwingTime_R) + area - 1),
            _ => 0,
        };
    }

    public static float GetHitStepTime(batter_hitstep step, batter_swing swingType, bool bBunt, bool isLeft) => step switch
    {
        batter_hitstep.swing => GetSwingTime(swingType, isLeft),
        batter_hitstep.hit => BatterConstTBL.GetData(bBunt ? BatterConst.BuntHitMotionTime : BatterConst.HitMotionTime),
        batter_hitstep.ready => BatterConstTBL.GetData(BatterConst.HitReadyTime),
        _ => 0,
    };

    /// <summary>The third strike got away: he looks, then runs.</summary>
    public static void SetBatterNotOut()
    {
        Batter?.batterMotion?.OnBatterNotOutMotion();
        DInvokeManager.Invoke("offense_OnRun", static _ => Engine.OFFENSE_MANAGER.OnRun(), NotOutDelay);
    }

    // --- The batter makes room for a play at the plate. Motion 1: he steps back, 2: he stops, 3: he signals to the
    // runner, 4 and 5: after a missed swing

    public static void SetBatterOnHomeSteal()
    {
        var info = Engine.INFO_CONTAINER;
        bool struckOut = info.hitResult == HitResult.StrikeOut;
        if (info.outCount >= 3 || struckOut && info.outCount == 2) return;
        Batter?.batterMotion?.SetClearBatterBoxMotion(!info.isMissSwing ? 1 : struckOut ? 5 : 4);
    }

    /// <summary>He makes room for a play at the plate.</summary>
    public static void SetBatterOnWildPitch()
    {
        var third = Engine.OFFENSE_MANAGER.GetRunner(3);
        Batter?.batterMotion?.SetClearBatterBoxMotion(Engine.INFO_CONTAINER.isMissSwing ? 4
            : third == null ? 1
            : third.runState is RunDirection.RunTo2B or RunDirection.RunTo3B or RunDirection.RunToH ? 3 : 2);
    }

    /// <summary>From the batter's box, he signals that the runner is safe, unless the tag was long ago.</summary>
    public static void SetBatterSafeSign_WildPitch()
    {
        if (Engine.INFO_CONTAINER.hitResult is HitResult.HitByPitch or HitResult.Balls || Batter is not { runState: RunDirection.OnBatterBox } batter) return;
        if (BatterConstTBL.GetData(BatterConst.SafeSignTime) > Engine.DEFENSE_MANAGER.GetTagWaitTime()) AniParamFunc.SetTrigger(batter.actor, "tRunnerArrive");
    }

    public static void GetSwingMotion(bool isBunt, Vector3 contactPoint, out batter_swing swingType, out strikezoneArea zoneType)
    {
        (swingType, zoneType) = (batter_swing.none, strikezoneArea.mid_center);
        Batter?.batterMotion?.GetHitSwingMotion(isBunt, contactPoint, out swingType, out zoneType);
    }

    /// <summary>The point that the batter passes when he has left the box.</summary>
    public static Vector3 GetBatterComparePos() => new(4.3f, 0, 3.5f);

    public static RReachMotion HomeSlidingLeftCheck() =>
        Utility.CheckRandomPer100(50) ? RReachMotion.HomeBaseHeadFirstLeft : RReachMotion.HomeBaseHeadFirstRight;
}
