using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>Decides who runs for a batted ball that somebody else fields, or that nobody reaches, and how far.</summary>
public sealed partial class DFieldFormationManager
{
    /// <summary>
    /// The reactions of pitcher and infielders are decided at the swing. When the hit is fielded for
    /// good, they are repeated exactly.
    /// </summary>
    Reaction? PitcherRecordedAction;

    readonly Reaction?[] InfielderRecordedHustle = new Reaction?[Roles];

    /// <summary>The values of a behaviour. They are still valid when the behaviour itself is used again.</summary>
    readonly record struct Reaction(FIELD_FORMATION_BEHAVIOUR actionType, Vector3 endPos, float startTime, float endTime, int parameter)
    {
        public static Reaction? Of(DFieldFormationBehaviour? behaviour) =>
            behaviour == null ? null : new(behaviour.actionType, behaviour.endPos, behaviour.startTime, behaviour.endTime, behaviour.parameter);
    }

    void CheckHustleAction(DPlayer player, bool isForGood)
    {
        int role = RoleOf(player);
        if (isForGood && InfielderRecordedHustle[role] is { } recorded)
        {
            // A run after a short fly begins at once. The time with which it is planned is that of its end.
            float start = recorded.actionType == Hustle_To_Texas_Fly_Ball ? recorded.endTime : recorded.startTime;
            AddFormationBehaviour(player, recorded.actionType, recorded.endPos, start, recorded.parameter);
        }
        else if (!isForGood && React(player)) InfielderRecordedHustle[role] = Reaction.Of(GetFormationBehaviour(player));
        else Give(player, Look_Hit_Ball);
    }

    bool React(DPlayer player)
    {
        if (DFieldFormationFunction.CalcInfielderLinedriveHustle(player, out var at, out _)) AddFormationBehaviour(player, Hustle_LineDrive_Infielder, at, 0);
        else if (!DFieldFormationFunction.CalcInfielderHustle(player, out var ball, out at, out float time, out bool shortFly)) return false;
        else if (shortFly) AddFormationBehaviour(player, Hustle_To_Texas_Fly_Ball, ball, time);
        else if (Now > MathF.Max(time - DDefine.Hustle_Motion_Time, 0)) Give(player, Hustle_To_Ball_Action, at);
        else AddFormationBehaviour(player, Hustle_To_Ball, at, time);
        return true;
    }

    public void CheckPitcherHustleAction(bool isForGood)
    {
        if (Fielder(E_PLAYER_POSITION.ePP_P) is not { } pitcher || pitcher == Plan.CatchPlayer || Doing(pitcher) is Cover_To_Base or Cover_Near_Base) return;
        if (Engine.INFO_CONTAINER is { isFoul: false, LRValue: > 30, LHValue: < 20 })
        {
            Give(pitcher, Pitcher_1B_Cover_Try, Utility.GetBaseNearPos(MBaseType.Base1));
            return;
        }
        if (isForGood && PitcherRecordedAction is { } recorded)
        {
            AddFormationBehaviour(pitcher, recorded.actionType, recorded.endPos, recorded.startTime, recorded.parameter);
            return;
        }
        if (!isForGood && DFieldFormationFunction.CalcPitcherLinedriveHustle(pitcher, out var at, out _)) Give(pitcher, Hustle_LineDrive_Pitcher, at);
        else AddFormationBehaviour(pitcher, Look_Hit_Ball_Pitcher, Plan.SetupDone ? Plan.CatchPos : dManager.Ball?.GetPosition(1.5f) ?? Vector3.Zero, Now, 0);
        if (!isForGood) PitcherRecordedAction = Reaction.Of(GetFormationBehaviour(pitcher));
    }
}
