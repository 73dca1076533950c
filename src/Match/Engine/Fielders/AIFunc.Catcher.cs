using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

public enum CATCHER_SIGN_TYPE
{
    None = 0, Sign_Normal = 1, Sign_Normal_2 = 2, Sign_Normal_3 = 3, Sign_Runner_2B_1 = 11, Sign_Runner_2B_2 = 12,
    Sign_Runner_2B_3 = 13, Sign_Runner_2B_4 = 14, Sign_Low = 21, Sign_Wide = 22,
}

/// <summary>How the catcher reacts to a pitch, and to a runner who comes home.</summary>
public static partial class AIFunc
{
    // --- Pitches in the dirt

    /// <summary>No runner could advance on a pitch that gets away, so the catcher doesn't have to block it with his body.</summary>
    public static bool IsNoRunner_NoBlock()
    {
        for (int i = 1; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, isScore: false }) return false;
        var info = Engine.INFO_CONTAINER;
        return info.strikeCount < 2 || info.strikeCount == 2 && info.hitResult == HitResult.Strike;
    }

    public static bool CalcWildPitchCatcherBlock()
    {
        if (Engine.GetDPlayer(E_PLAYER_POSITION.ePP_C) is not { } catcher) return false;
        if (Engine.OPTION.GetFlag(Option.Flag.Disable_WildPitch)) return true;
        return !Engine.OPTION.GetFlag(Option.Flag.Always_Catcher_Block_Fail) && Chance.Match.Value < catcher.Catcher_Block_Probability;
    }

    public static CATCHER_SIGN_TYPE GetCatcherSignType()
    {
        if (Engine.OFFENSE_MANAGER.GetRunner(2) != null) return CATCHER_SIGN_TYPE.Sign_Runner_2B_1 + Chance.Match.Range(0, 4);
        var info = Engine.INFO_CONTAINER;
        bool playful = GetRunnerCount(RunnerCountType.normal) == 0 && info.strikeCount > 0 && info.ballCount <= 2;
        int sign = Chance.Match.Range(0, playful ? 5 : 3);
        return sign < 3 ? CATCHER_SIGN_TYPE.Sign_Normal + sign : CATCHER_SIGN_TYPE.Sign_Low + sign - 3;
    }

    /// <summary>The pitcher has thrown to a base, and the receiver won't catch the ball.</summary>
    public static bool IsHoldCatchMiss() =>
        Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { SetupDone: true, Info: { IsHold: true, IsCatchMiss: true } };

    // --- The catch

    /// <summary>
    /// Catch motions by the place of the pitch. The rows go from far below the strike zone to above it, the five
    /// columns from third base to first.
    /// </summary>
    static readonly byte[,] CatchMotions =
    {
        { 20, 20, 19, 18, 18 },
        { 17, 17, 16, 15, 15 },
        { 17, 9, 8, 7, 15 },
        { 14, 6, 5, 4, 13 },
        { 12, 3, 2, 1, 10 },
        { 12, 12, 11, 10, 10 },
    };

    /// <summary>Lengths of the catch motions from number 10 on, in frames of 1/60 s. The others take 17.</summary>
    static readonly byte[] LongCatches = [30, 31, 34, 36, 36, 48, 51, 47, 50, 45, 60, 30, 30];

    public static int GetCatcherMotionNo(int xIndex, int yIndex) =>
        xIndex is >= -1 and <= 3 && yIndex is >= -2 and <= 3 ? CatchMotions[yIndex + 2, xIndex + 1] : 1;

    /// <summary>
    /// The catch motion for a pitch, and the one that reaches it if it is outside the strike zone. The rates say where it is in
    /// the zone. To the right and above, the mitt reaches a little farther.
    /// </summary>
    public static void GetCatcherCatchMotion(Vector2 pitchPos, out int motion, out int motionEx, out float xRate, out float yRate)
    {
        var zone = Engine.INFO_CONTAINER.StrikeZoneSize;
        xRate = Part(pitchPos.X, zone.width, 0.2f, 0);
        yRate = Part(pitchPos.Y - (zone.yMin + zone.height / 2 + 0.1f), zone.height, 0.25f, 0.15f);

        int x = Third(xRate), y = Third(yRate);
        motion = motionEx = GetCatchPos(GetCatcherMotionNo(x, y));
        int outX = xRate > 1 ? 3 : xRate < 0 ? -1 : x, outY = yRate > 1 ? 3 : yRate < -0.4f ? -2 : yRate < 0 ? -1 : y;
        if (outX != x || outY != y) motionEx = GetCatchPos(GetCatcherMotionNo(outX, outY));
    }

    static int Third(float rate) => Math.Clamp((int)(rate * 3), 0, 2);

    /// <summary>Where a point lies on a span that is longer on its upper side. A point just below the span counts as its end.</summary>
    static float Part(float fromMiddle, float size, float moreAbove, float moreBelow)
    {
        size += fromMiddle > 0 ? moreAbove : moreBelow;
        float part = (fromMiddle + size / 2) / size;
        return fromMiddle <= 0 && part is > -0.15f and < 0 ? 0 : part;
    }

    /// <summary>If no runner could advance, the catcher reaches for low pitches and stays on his feet.</summary>
    public static int GetCatchPos(int motion) => motion switch
    {
        18 or 19 when IsNoRunner_NoBlock() => 21,
        20 when IsNoRunner_NoBlock() => 22,
        >= 1 and <= 20 => motion,
        _ => 5,
    };

    public static float GetCatcherCatchMotionTime(int motion) => (motion is >= 10 and <= 22 ? LongCatches[motion - 10] : 17) / 60f;

    /// <summary>Moves the mitt a little back towards the strike zone, so that the umpire calls a strike (framing).</summary>
    public static void GetFramingRate(float rateX, float rateY, out float framingX, out float framingY)
    {
        const float draw = 0.04f;
        framingX = rateX > 0.7f ? rateX - draw : rateX < 0.2f ? rateX + draw : rateX;
        framingY = rateY > 0.6f ? rateY - draw : rateY < 0.1f ? rateY + draw : rateY;
    }

    // --- Fielders who start to run

    public static float GetRunStartRotateDelay(E_PLAYER_POSITION role, int runType) =>
        role == E_PLAYER_POSITION.ePP_P && !RunMotion.IsOverShoulder(runType) ? DDefine.Pitcher_Run_Rotate_Delay : DDefine.Run_Rotate_Delay;

    public static float GetRunStartRotateDuration(int runType) => RunMotion.IsOverShoulder(runType) ? DDefine.Fast_Run_Rotate_Duration
        : RunMotion.IsOfPitcher(runType) ? DDefine.Pitcher_Run_Rotate_Duration : DDefine.Run_Rotate_Duration;

    // --- Close plays at the plate

    /// <summary>Whether throw and runner come home nearly together, and how the catcher then tags him.</summary>
    public static HOME_BASE_TAG_TYPE IsBangBangPlayAtHomeTag(MBaseType Base, bool throwWide, float remainThrowTime, out RunnerAI? runner)
    {
        runner = null;
        if (throwWide || Base != MBaseType.BaseH || Engine.DEFENSE_MANAGER.CurTurn_BangBangPlay) return HOME_BASE_TAG_TYPE.None;
        runner = Engine.GetRunner(Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(MBaseType.BaseH));
        if (runner is not { isScore: false, isOut: false, isBaseReach: false, isForce: false, runState: RunDirection.RunToH }) return HOME_BASE_TAG_TYPE.None;
        float arrives = runner.moveRemainTime;
        if (arrives <= 0 || runner.GetCurrentMoveType() is not (RMoveType.Linear or RMoveType.Curve)) return HOME_BASE_TAG_TYPE.None;

        int variant = Chance.Match.Range(0, 3);
        HOME_BASE_TAG_TYPE longTag = HOME_BASE_TAG_TYPE.Home_Base_Tag_Long_1 + variant, shortTag = HOME_BASE_TAG_TYPE.Home_Base_Tag_Short_1 + variant;
        float afterLong = arrives - remainThrowTime - DDefine.Bang_Bang_Play_Long_Tag_MotionTime;
        float afterShort = arrives - remainThrowTime - DDefine.Bang_Bang_Play_Short_Tag_MotionTime;
        if (afterLong > 0) return afterLong < DDefine.Bang_Bang_Play_Plus_Margin ? longTag : HOME_BASE_TAG_TYPE.None;
        if (afterShort > 0) return afterShort < DDefine.Bang_Bang_Play_Plus_Margin ? shortTag : HOME_BASE_TAG_TYPE.None;

        bool canLong = -afterLong < DDefine.Bang_Bang_Play_Minus_Margin, canShort = -afterShort < DDefine.Bang_Bang_Play_Minus_Margin;
        if (!canShort) return canLong ? longTag : HOME_BASE_TAG_TYPE.None;
        return canLong && Chance.Match.Range(0f, 2f) <= 1 ? longTag : shortTag;
    }
}
