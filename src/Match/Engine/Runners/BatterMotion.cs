/*
 * Turns the state of a pitch into animator parameters for the batter. GetHitSwingMotion picks
 * swing and zone but only hands them back; OnBatterHitStepMotion reads both from the shared
 * INFO_CONTAINER, so they must be stored there before a step is played. Steps and events follow
 * one pattern: set the values, clear old triggers, then fire the trigger. Leaving the box is also
 * reported through the callback manager.
 */
using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>The steps of a swing.</summary>
public enum batter_hitstep { wait, ready, hit, swing, cancel, total }

/// <summary>The kind of a swing. It depends on the result, not on what the batter intended.</summary>
public enum batter_swing
{
    /// <summary>
    /// These numbers go to the animator as nSwing, so renumbering them changes which motion plays.
    /// </summary>
    none = -1, hit_normal = 0, hit_power = 1, hit_homerun_1 = 2, hit_homerun_2 = 3, miss = 4, miss_out = 5, foul = 6,
    bunt_swing = 100, bunt_foul = 101, bunt_miss = 102, bunt_out = 103, total = 104,
}

/// <summary>Plays the motions of the batter in his box.</summary>
public sealed partial class BatterMotion(RunnerAI runner)
{
    // Events of the animator.
    public const int HitByPitch = 3;
    const int ClearBatterBox = 9;

    Actor? actor => runner.actor;

    public void OnBatterHitStepMotion(batter_hitstep hitStep)
    {
        var info = Engine.INFO_CONTAINER;
        AniParamFunc.SetInt(actor, "nHitStep", (int)hitStep);
        AniParamFunc.SetInt(actor, "nStrikeZone", (int)info.strikezoneType);
        AniParamFunc.SetInt(actor, "nSwing", (int)info.swingType);
        AniParamFunc.SetBool(actor, "bBunt", info.isBuntReady);
        // Comes last because it fires the trigger, and the values above must be in place by then.
        SetHitStepParameter(hitStep);
    }

    public void SetHitStepParameter(batter_hitstep hitStep)
    {
        bool swings = hitStep is batter_hitstep.hit or batter_hitstep.swing;
        // Only a cancelled swing updates nBatterValue; other steps leave the earlier value
        // standing.
        if (hitStep == batter_hitstep.cancel) AniParamFunc.SetInt(actor, "nBatterValue", GetBatterAvoidType(runner.isLeftHand));
        AniParamFunc.SetBool(actor, "bReady", swings || hitStep == batter_hitstep.ready);
        AniParamFunc.SetBool(actor, "bHit", swings && Engine.INFO_CONTAINER.isHit);
        AniParamFunc.ClearTriggers(actor);
        AniParamFunc.SetTrigger(actor, "tCurrBatter");
    }

    public void OnBatterNotOutMotion() => AniParamFunc.SetBool(actor, "NotOut", true);

    public void PlayBatterEventMotion(int eventType, int detail)
    {
        AniParamFunc.SetInt(actor, "nEventType", eventType);
        AniParamFunc.SetInt(actor, "nEventDetailType", detail);
        AniParamFunc.ClearTriggers(actor);
        AniParamFunc.SetTrigger(actor, "tEvent");
    }

    public void SetClearBatterBoxMotion(int clearType)
    {
        // With IsRemote set, the motion is neither played nor reported from here.
        if (runner.playerRole != E_PLAYER_POSITION.ePP_BATTER || Engine.OFFENSE_MANAGER.IsRemote) return;
        PlayBatterEventMotion(ClearBatterBox, clearType);
        Engine.CALLBACK_MANAGER.OnSend_N_MATCH_ATTACKER_MOTION(
            new ORunnerMotionInfo(E_PLAYER_POSITION.ePP_BATTER, RMotionType.BatterEvent, runner.curTime, ClearBatterBox, clearType));
    }

    /// <summary>1 when the pitch comes at him and he has to get out of its way.</summary>
    static int GetBatterAvoidType(bool leftHanded)
    {
        var info = Engine.INFO_CONTAINER;
        // With a zone 0.5 wide the edge is 0.25: a ball 0.3 to the positive side gives 1 for a
        // left-hander, but -0.3 and so 0 for a right-hander.
        float aside = Engine.BALL_MANAGER.splineZeroPos.X - info.StrikeZoneCenter.X, edge = info.StrikeZoneSize.width / 2;
        return (leftHanded ? aside : -aside) > edge ? 1 : 0;
    }

    // --- Which swing

    static float DeadX => GameConfigTBL.GetData(GameConfigType.HitBlendDeadZone_X);
    static float DeadY => GameConfigTBL.GetData(GameConfigType.HitBlendDeadZone_Y);

    /// <summary>Chooses the swing for a bat that is aimed at a point, and the part of the strike zone to which it goes.</summary>
    public void GetHitSwingMotion(bool isBunt, Vector3 hitPos, out batter_swing swingType, out strikezoneArea zoneType)
    {
        var info = Engine.INFO_CONTAINER;
        // Scales the offset so that the zone's edge is 1; points farther out are clamped to it.
        float x = Math.Clamp((hitPos.X - info.StrikeZoneCenter.X) / (info.StrikeZoneSize.width / 2), -1, 1);
        float y = Math.Clamp((hitPos.Y - info.StrikeZoneCenter.Y) / (info.StrikeZoneSize.height / 2), -1, 1);
        AniParamFunc.SetFloat(actor, "fHitBlendX", x);
        AniParamFunc.SetFloat(actor, "fHitBlendY", y);
        zoneType = MathF.Abs(x) > DeadX || MathF.Abs(y) > DeadY ? GetHitBlendXYIndex(x, y) : strikezoneArea.mid_center;

        if (info.isHit)
        {
            swingType = info.isFoul ? GetHutSwingType(isBunt) : GetHitSwingType(isBunt);
            // A home run swing overrides the zone, though the blend values set above keep the real
            // aim.
            if (swingType is batter_swing.hit_homerun_1 or batter_swing.hit_homerun_2) zoneType = strikezoneArea.mid_center;
        }
        else if (info.isHitByPitch) swingType = batter_swing.hit_normal;
        else
        {
            swingType = GetHutSwingType(isBunt);
            // Set for a miss only, not for a foul or a hit batter, and not reset here.
            info.isMissSwing = true;
        }
    }

    static strikezoneArea GetHitBlendXYIndex(float x, float y)
    {
        // Columns count 1 to 3 with rising x, rows add 0, 3 or 6 from high to low. With dead zones
        // of 0.3, x = -0.8 and y = 0.9 give 1 + 0 = 1.
        int column = x < -DeadX ? 1 : x < DeadX ? 2 : 3, row = y < -DeadY ? 6 : y < DeadY ? 3 : 0;
        return (strikezoneArea)(column + row);
    }

    static batter_swing GetHitSwingType(bool isBunt)
    {
        var info = Engine.INFO_CONTAINER;
        if (isBunt) return batter_swing.bunt_swing;
        // The draw is repeated on each call, so a second call for the same hit may differ.
        if (info.IsBigHomeRun()) return Utility.CheckRandomPer100(50) ? batter_swing.hit_homerun_1 : batter_swing.hit_homerun_2;
        return info.impactDistance >= GameGlobal.Inst.bigHitDistance ? batter_swing.hit_power : batter_swing.hit_normal;
    }

    /// <summary>Swings that end in a miss or a foul. The third strike has one of its own.</summary>
    static batter_swing GetHutSwingType(bool isBunt)
    {
        var info = Engine.INFO_CONTAINER;
        // The second value is true below two strikes. Without a bunt a foul yields miss at any
        // count; only two strikes and no foul yield miss_out.
        return (isBunt, info.strikeCount < 2) switch
        {
            (true, true) => info.isFoul ? batter_swing.bunt_foul : batter_swing.bunt_miss,
            (true, false) => info.isHit ? batter_swing.bunt_foul : batter_swing.bunt_out,
            (false, true) => batter_swing.miss,
            _ => info.isFoul ? batter_swing.miss : batter_swing.miss_out,
        };
    }
}
