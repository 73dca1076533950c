using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// The abilities of a fielder. He reaches balls in three zones: always in the safe one, and with luck, which is drawn for each
/// ball, in the tough and the dynamic one. The speed of a zone is the average of a run, and grows with its length.
/// </summary>
public partial class DPlayer
{
    // Metres a second: for the shortest runs, and for runs of Full_Speed_Reach_Dist or more.
    public float Safe_Zone_Start_Speed = 1, Safe_Zone_Speed = 5;
    public float Tough_Zone_Start_Speed = 1.5f, Tough_Zone_Speed = 8;
    public float Dynamic_Zone_Start_Speed = 1.75f, Dynamic_Zone_Speed = 8.5f;
    public float Full_Speed_Reach_Dist = DDefine.Full_Speed_Reach_Dist;

    // Chances for each batted ball, in percent.
    public float Tough_Zone_Chance = 1, Dynamic_Zone_Chance = 1, Linedrive_Chance = 1;
    /// <summary>The most seconds that he needs to see where a ball goes when it comes off the wall.</summary>
    public float Fence_Play_Delay;

    public float Base_Throw_Speed_KPH, Base_Throw_Speed, Throw_Speed_Deviation;
    // Percent of Base_Throw_Speed.
    public float Throw_Front_Speed_Rate, Throw_Back_Speed_Rate, Throw_ForeHand_Speed_Rate, Throw_BackHand_Speed_Rate;

    // Percent.
    public float Throw_TwoStep_Motion_Probability, Throw_CancelDelay_Probability, Outfielder_Throw_OffTarget_Probability = 10;
    public float EasyCatch_Fumble_Probability = 100, Outfielder_Diving_Fail_Probability = 100, Throw_Juggle_Probability = 100, Throw_Wide_Probability = 13;
    public float Catcher_Block_Probability;
    public float Catcher_Steal_Throw_Delay;

    /// <summary>He may use this zone for the present ball.</summary>
    public bool ToughCatch, DynamicCatch;

    /// <summary>Reads his stats again if they have changed. Skills may do that during a match.</summary>
    public void CheckStatRefresh()
    {
        if (actor?.actorAttrib is not { IsDefenseRefresh: true } attributes) return;
        ReadStatistics();
        attributes.SetIsDefenseRefresh(false);
    }

    void ReadStatistics()
    {
        if (actor?.actorAttrib is not { } a) return;

        Safe_Zone_Speed = a.GetAttrib(ActorAttributeType.Safe_Zone_Speed);
        Safe_Zone_Start_Speed = a.GetAttrib(ActorAttributeType.Safe_Zone_Start_Speed);
        Tough_Zone_Speed = a.GetAttrib(ActorAttributeType.Tough_Zone_Speed);
        Tough_Zone_Start_Speed = a.GetAttrib(ActorAttributeType.Tough_Zone_Start_Speed);
        Dynamic_Zone_Speed = a.GetAttrib(ActorAttributeType.Dynamic_Zone_Speed);
        Dynamic_Zone_Start_Speed = a.GetAttrib(ActorAttributeType.Dynamic_Zone_Start_Speed);
        Full_Speed_Reach_Dist = a.GetAttrib(ActorAttributeType.Full_Speed_Reach_Dist);
        Tough_Zone_Chance = a.GetAttrib(ActorAttributeType.Tough_Zone_Chance);
        Dynamic_Zone_Chance = a.GetAttrib(ActorAttributeType.Dynamic_Zone_Chance);
        Linedrive_Chance = a.GetAttrib(ActorAttributeType.Linedrive_Chance);
        Fence_Play_Delay = a.GetAttrib(ActorAttributeType.Fence_Play_Delay);

        Base_Throw_Speed_KPH = a.GetAttrib(ActorAttributeType.Base_Throw_Speed_KPH);
        Base_Throw_Speed = a.GetAttrib(ActorAttributeType.Base_Throw_Speed);
        Throw_Speed_Deviation = a.GetAttrib(ActorAttributeType.Throw_Speed_Deviation);
        Throw_Front_Speed_Rate = a.GetAttrib(ActorAttributeType.Throw_Front_Speed_Rate);
        Throw_Back_Speed_Rate = a.GetAttrib(ActorAttributeType.Throw_Back_Speed_Rate);
        Throw_ForeHand_Speed_Rate = a.GetAttrib(ActorAttributeType.Throw_ForeHand_Speed_Rate);
        Throw_BackHand_Speed_Rate = a.GetAttrib(ActorAttributeType.Throw_BackHand_Speed_Rate);
        Throw_TwoStep_Motion_Probability = a.GetAttrib(ActorAttributeType.Throw_TwoStep_Motion_Probability);
        Throw_CancelDelay_Probability = a.GetAttrib(ActorAttributeType.Throw_CancelDelay_Probability);
        Outfielder_Throw_OffTarget_Probability = a.GetAttrib(ActorAttributeType.Outfielder_Throw_OffTarget_Prob);

        Throw_Wide_Probability = a.GetAttrib(ActorAttributeType.Throw_Wide_Probability);
        Throw_Juggle_Probability = a.GetAttrib(ActorAttributeType.Throw_Juggle_Probability);
        EasyCatch_Fumble_Probability = a.GetAttrib(ActorAttributeType.EasyCatch_Fumble_Probability);
        Outfielder_Diving_Fail_Probability = a.GetAttrib(ActorAttributeType.Outfielder_Diving_Fail_Prob);
        Catcher_Block_Probability = a.GetAttrib(ActorAttributeType.Catcher_Block_Probability);
        Catcher_Steal_Throw_Delay = a.GetAttrib(ActorAttributeType.Catcher_Steal_Throw_Delay);
    }

    // --- Speeds

    float PartOfFullSpeed(float distance) => Full_Speed_Reach_Dist > 0 ? distance / Full_Speed_Reach_Dist : 1;

    public float Safe_Speed_By_Dist(float distance) => Maths.Lerp(Safe_Zone_Start_Speed, Safe_Zone_Speed, PartOfFullSpeed(distance));
    public float Tough_Speed_By_Dist(float distance) => Maths.Lerp(Tough_Zone_Start_Speed, Tough_Zone_Speed, PartOfFullSpeed(distance));
    public float Dynamic_Speed_By_Dist(float distance) => Maths.Lerp(Dynamic_Zone_Start_Speed, Dynamic_Zone_Speed, PartOfFullSpeed(distance));

    /// <summary>The speed of a run that takes so much time. Its length is estimated as if he ran at full speed all the time.</summary>
    public float Safe_Speed_By_Time(float time) => Maths.Lerp(Safe_Zone_Start_Speed, Safe_Zone_Speed, PartOfFullSpeed(time * Safe_Zone_Speed));
    public float Tough_Speed_By_Time(float time) => Maths.Lerp(Tough_Zone_Start_Speed, Tough_Zone_Speed, PartOfFullSpeed(time * Tough_Zone_Speed));

    /// <summary>When they run for a ball that somebody else fields, all fielders are equally fast.</summary>
    public float Hustle_Speed_By_Dist(float distance) =>
        Maths.Lerp(DDefine.Hustle_Start_Speed, DDefine.Hustle_Full_Speed, distance / DDefine.Hustle_FullSpeed_Dist);

    /// <summary>Seconds to a point; its height counts too.</summary>
    public float Catch_Reach_Time(Vector3 target, HIT_CATCH_SPEED_TYPE speedType)
    {
        float distance = Vector3.Distance(FootStepPos, target);
        float speed = speedType switch
        {
            HIT_CATCH_SPEED_TYPE.ToughSpeed => Tough_Speed_By_Dist(distance),
            HIT_CATCH_SPEED_TYPE.DynamicSpeed => Dynamic_Speed_By_Dist(distance),
            HIT_CATCH_SPEED_TYPE.Hustle => Hustle_Speed_By_Dist(distance),
            _ => Safe_Speed_By_Dist(distance),
        };
        return Duration(distance, speed) + (OnDelay ? DDefine.Pitcher_Delay : 0);
    }

    const float LongestRun = 1000;

    /// <summary>
    /// Limited, since a player without speed would never arrive, and a time that is infinite or NaN would stop the play for ever.
    /// </summary>
    static float Duration(float distance, float speed) => distance <= 0 ? 0 : speed > 0 ? MathF.Min(distance / speed, LongestRun) : LongestRun;

    public float FencePlay_Reach_Time(float FenceHitTime, float FenceHitForce, Vector3 FenceImpactPos, Vector3 TargetPos) =>
        FencePlay_Reach_Time(FenceHitTime, FenceHitForce, FenceImpactPos, TargetPos, out _, out _, out _);

    /// <summary>
    /// When he has a ball that comes off the wall. He waits for it in front of the wall, farther away if it is harder, sees
    /// where it goes and runs after it.
    /// </summary>
    public float FencePlay_Reach_Time(float FenceHitTime, float FenceHitForce, Vector3 FenceImpactPos, Vector3 TargetPos, out Vector3 firstStopPos, out float firstStopTime, out float fencePlayDelay)
    {
        const float stops = 0.3f;
        var (foot, target) = (FootStepPos, TargetPos with { Y = 0 });
        float hard = (FenceHitForce - DDefine.FencePlayMinDistForce) / (DDefine.FencePlayMaxDistForce - DDefine.FencePlayMinDistForce);
        firstStopPos = FenceImpactPos with { Y = 0 } + (foot - target).Unit() * Maths.Lerp(DDefine.FencePlayMinDist, DDefine.FencePlayMaxDist, hard);
        float distance = Vector3.Distance(firstStopPos, foot), latest = FenceHitTime - stops;
        firstStopTime = Duration(distance, Tough_Speed_By_Dist(distance));
        if (firstStopTime > latest) (firstStopPos, firstStopTime) = (foot + (target - foot).Unit() * (latest * Tough_Speed_By_Time(latest)), latest);
        distance = Vector3.Distance(firstStopPos, target);
        fencePlayDelay = Maths.Lerp(0, Fence_Play_Delay, hard);
        return Duration(distance, Tough_Speed_By_Dist(distance)) + fencePlayDelay + FenceHitTime;
    }

    // --- Luck with a batted ball

    public void SetToughDynamicCatchChance()
    {
        ToughCatch = Tough_Zone_Chance > Chance.Match.Range(0f, 100f);
        DynamicCatch = Dynamic_Zone_Chance > Chance.Match.Range(0f, 100f) && DefenseRole != E_PLAYER_POSITION.ePP_P;
        Log.Info($"{DefenseRole} 선수의 이번 타구 터프 캐치(확률{Tough_Zone_Chance}%) : {ToughCatch}, 다이나믹 캐치(확률{Dynamic_Zone_Chance}%) : {DynamicCatch}");
    }

    public bool CheckLineDriveChance() => Utility.CheckRandomPer100(Linedrive_Chance);
}
