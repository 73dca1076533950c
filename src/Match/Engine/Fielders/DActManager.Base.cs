using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Tags, and the way to a base with the ball in hand.</summary>
public partial class DActManager
{
    const int SideTag = (int)TAG_TYPE.ForeHandTag / 100, FrontTag = (int)TAG_TYPE.FrontTag / 100, BackTag = (int)TAG_TYPE.BackHandTag / 100;

    // What he does with the ball after a tag: a hundred and the family of the tag.
    const int MoreToDo = 100, AllDone = 200, InningOver = 300;

    static readonly Vector3 behindMound = new(0, 0, 19);

    public void TagCastAct(DTagInfo? Info)
    {
        if (Info is not { Player: { model: not null } p, TargetRunner: { } runner, motionInfo: { } row }) return;
        float start = Info.StartTime;
        DActFunc.RemoveCatchEndBehaviour(p);
        p.State = DEFENSE_STATE_TYPE.Tag;
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);
        p.AddActAnimation(start, "TagReady", "TagType", row.ParameterValue);
        // He would have left the bag to a batter who runs on across it. Now that one comes back.
        p.ClearNotStartMove();
        var from = p.FootStepPos;
        if (!Info.isHomeBangBangPlay) p.AddActMove(start, start + DDefine.Default_Rotation_Time, from, BesideWay(Info.Base, runner, from, AtTag), bAtStartTimePos: true);
        if (row.IncludeActionMotion)
        {
            p.ReachForRunner(start + row.MotionTime, runner);
            if (row.ParameterValue < (int)TAG_TYPE.HomeTag) TurnToDiver(p, Info.Base, runner, start, row.MotionTime);
            return;
        }

        // A tag that comes just too late is shown later still: everybody sees that the runner is safe.
        const float plainly = 0.1f;
        float tagTime = row.MotionTime + row.DelayTime;
        Info.IsBeaten = !runner.isBaseReach && runner.stateExitTime < runner.curTime + tagTime;
        if (Info.IsBeaten) p.ReachForRunner(start + tagTime + plainly, runner, isLate: true);

        var way = runner.GetFootStepPos() - from;
        bool low = row.ParameterValue % 100 == 1;
        switch (row.ParameterValue / 100)
        {
            case SideTag:
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, from + Turned(p, way, low ? -120 : -90));
                break;
            case FrontTag:
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, from + way);
                break;
            case BackTag:
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, from + Turned(p, way, low ? 120 : 100));
                break;
        }
    }

    /// <summary>He has looked to the mound for the throw, and who dives back to the bag comes in behind him.</summary>
    static void TurnToDiver(DPlayer p, MBaseType b, RunnerAI runner, float start, float duration)
    {
        // Degrees to his right where he comes down on him.
        const float aside = 60;
        var from = p.FootStepPos;
        var toBag = Utility.GetBasePos(b) - BesideWay(b, runner, from, AtTag);
        p.AddActRotation(start, duration, from, from + CalculateUtility.RotateVectorToAngle(toBag, aside));
    }

    /// <summary>Metres beside a runner's way: for a foot on the bag, to kneel down for a tag, and when he is there before the ball.</summary>
    const float AtArm = 0.75f, AtTag = 1.05f, OutOfReach = 1.1f;
    /// <summary>Metres from the middle of the bag to where a foot still reaches it, the longer step beside somebody who slides.</summary>
    const float AtEdge = 0.5f, AtStep = 0.62f;

    /// <summary>At a base, but beside the way on which a runner comes to it: two men don't fit on one bag.</summary>
    internal static Vector3 BesideWay(MBaseType b, RunnerAI runner, Vector3 from, float aside = AtArm)
    {
        var bag = Utility.GetBasePos(b);
        // Who has just slid in lies on the way that he came; only back from a lead or a turn he comes from the next base.
        bool isBack = runner.currentBase >= b && (runner.startBase >= b || runner.currState is not (RunnerState.Reach or RunnerState.MoveStop));
        var way = (bag - Utility.GetBasePos(isBack ? b + 1 : b == MBaseType.Base1 ? MBaseType.BaseH : b - 1)).Unit();
        var side = way.ToRight();
        return bag + side * (Vector3.Dot(side, from - bag) < 0 ? -aside : aside);
    }

    public void TagAct(DTagInfo? Info)
    {
        if (Info is not { Player: { } p, TargetRunner: { } runner, motionInfo: { IncludeActionMotion: false } row }) return;
        const float onRunner = 0.35f;
        DActFunc.RemoveCatchEndBehaviour(p);
        p.RemoveActAnimation("TagReady");
        if (!Info.IsBeaten) p.ReachForRunner(Info.Time + row.DelayTime, runner);
        p.SetParameter("TagEndAct", AfterTag(Info) + row.ParameterValue / 100);
        p.AddActAnimation(Info.Time + row.DelayTime + onRunner, "TagAction");
    }

    static int AfterTag(DTagInfo tag)
    {
        if (Instance.INFO_CONTAINER.outCount + (tag.TagOut ? 1 : 0) > 2) return InningOver;
        if (AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) < 2 || tag.TargetRunner is not { } tagged) return AllDone;
        for (var place = MBaseType.Base1; place <= MBaseType.BaseH; place++)
            if (place != tagged.targetBase && Instance.GetRunner(Instance.OFFENSE_MANAGER.GetRunnerAheadToBase(place)) is { isScore: false, isOut: false })
                return MoreToDo;
        return AllDone;
    }

    /// <summary>The tag is made: he relaxes, looks for the next runner or leaves the field.</summary>
    public void OnTagEndAct(DPlayer p, out bool bRounding)
    {
        bRounding = AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) == 0 ||
            Instance.INFO_CONTAINER.StealOrHoldOrWildPitch && AIFunc.GetRunnerCount(RunnerCountType.alive) == 0;
        float now = dManager.CurTime;
        int tag = p.GetParameter("TagType"), after = p.GetParameter("TagEndAct") / 100 * 100;
        if (tag >= (int)TAG_TYPE.HomeTag)
        {
            if (dManager.TAG_MANAGER.Info.motionInfo is { IncludeActionMotion: true, MotionEndTime: > 0 } row)
                Relax(row.MotionEndTime, row.MotionEndTime, DEFENSE_CATCH_END_TYPE.TURN_END_WALK);
        }
        else if (tag >= (int)TAG_TYPE.HoldTag) Relax(0.8f, 0.9f, DEFENSE_CATCH_END_TYPE.TURN_END_WALK);
        else if (after == MoreToDo) Relax(1.5f, 0.9f, DEFENSE_CATCH_END_TYPE.TAG_END_DEFENSE);
        else if (after == AllDone && !bRounding) Relax(1.5f, -1, DEFENSE_CATCH_END_TYPE.TURN_END_WALK);
        else if (after == InningOver) p.AddActRotation(now, DDefine.Default_Rotation_Time, p.FootStepPos, Utility.GetDugOutPos(p.isHomeTeam));

        void Relax(float end, float turn, DEFENSE_CATCH_END_TYPE type)
        {
            p.EndMotionTime = now + end;
            if (turn >= 0) p.AddActRotation(now + turn, DDefine.InningEnd_Rotation_Time, p.FootStepPos, behindMound);
            p.SetParameter("CatchEndType", (int)type);
            dManager.FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Tag_End_Act, p);
        }
    }

    // --- To the base on foot

    public void RunToBaseAct(DRunToBaseInfo? Info)
    {
        if (Info?.Player is not { } p) return;
        float start = Info.StartTime, time = Info.Time;
        p.State = DEFENSE_STATE_TYPE.RunToBase;
        DActFunc.RemoveCatchEndBehaviour(p);
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, -1);
        // A way that he is still on would pull him elsewhere.
        p.ClearMovemet();
        if (Info.MoveType == 0) StepOnBase(Info, p);
        else
        {
            p.AddActMove(SetsOff(Info), time, Info.Start_Pos, Info.End_Pos, bAtStartTimePos: true);
            p.AddActRotation(start, DDefine.Fast_Rotation_Time, Info.Start_Pos, Info.End_Pos, bThrow: true);
            p.AddActAnimation(start, "Run", "RunType", RunMotion.FromReady);
            p.AddActRotation(time + DDefine.Base_Step_Delay_Time, DDefine.Default_Rotation_Time, Info.End_Pos, Utility.MoundPos);
            p.AddActAnimation(time, "Idle");
        }
    }

    /// <summary>Over a step or two he hardly waits for his turn.</summary>
    static float SetsOff(DRunToBaseInfo info) => MathF.Min(info.StartTime + 0.2f, (info.StartTime + info.Time) / 2);

    void StepOnBase(DRunToBaseInfo info, DPlayer p)
    {
        var from = p.FootStepPos;
        var step = ChooseStep(Vector3.Distance(info.Start_Pos, info.End_Pos));
        var (end, lead) = step switch
        {
            DEFENSE_BASE_STEP_TYPE.BASE_STEP_RUN => (1, 0.38333f),
            DEFENSE_BASE_STEP_TYPE.BASE_STEP_STEP_LONG => (0.5f, 0.5f),
            _ => (2, 0.45f),
        };
        p.EndMotionTime = info.Time + end;
        p.CatchDelayEndTime = info.Time + 0.25f;
        // With a runner close behind the ball he touches the bag from his side of it. Over first base the batter runs on: only who
        // comes from out there is in his way.
        bool isFirst = info.Base == MBaseType.Base1;
        var to = Rival(info, from) is { } runner && (!isFirst || IsFromOutside(info, from)) ? BesideWay(info.Base, runner, from, isFirst ? AtEdge : AtStep)
            : Utility.ExtendVector(info.Start_Pos, info.End_Pos, -AtEdge);
        p.AddActMove(SetsOff(info), info.Time, info.Start_Pos, to, bAtStartTimePos: true);
        p.StepOn(info.Base, info.Time);
        if (RunsOver(info, from)) p.RunThrough(info.Time);
        else p.ComeToRest(info.Time);

        float stepTime = info.Time - lead;
        if (stepTime > info.StartTime + 0.8f)
        {
            int run = DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.RunToBase, info.End_Pos, p.forwadVector());
            Run(p, info.StartTime, run, from, info.End_Pos);
        }
        else if (info.StartTime < stepTime)
        {
            p.AddActAnimation(info.StartTime, "Run", "RunType", RunMotion.ToBase);
            p.AddActRotation(info.StartTime, DDefine.Fast_Rotation_Time, from, DPlayerFunc.GetRotateTarget_ByRunType(RunMotion.ToBase, from, info.End_Pos, p.isLeftHand));
        }
        else p.AddActRotation(info.StartTime, DDefine.Fast_Rotation_Time, info.Start_Pos, info.End_Pos, bThrow: true);
        p.AddActAnimation(stepTime, "BaseStep", "BaseStepType", (int)step);
        p.SetParameter("CatchEndType", (int)DEFENSE_CATCH_END_TYPE.THROW_CANCEL_END);
    }

    /// <summary>Whom he would meet on the bag. A batter who is well beaten to first leaves him room, unless his steps over it lead down the line.</summary>
    RunnerAI? Rival(DRunToBaseInfo info, Vector3 from)
    {
        const float race = 2.2f, alongLine = 0.8f;
        if (info.Base != MBaseType.Base1) return Comer(info.Base);
        bool isMet = Vector3.Dot((from - info.End_Pos).Unit(), info.End_Pos.Unit()) > alongLine || AIFunc.GetRunnerRemainTime(info.Base) < info.Time - dManager.CurTime + race;
        return isMet ? AIFunc.GetBaseAheadRunner(info.Base, false) : null;
    }

    /// <summary>Who comes running steps on it as he runs; the others reach out a foot.</summary>
    static DEFENSE_BASE_STEP_TYPE ChooseStep(float way) => way switch
    {
        > 1.2f => DEFENSE_BASE_STEP_TYPE.BASE_STEP_RUN,
        > 0.6f => DEFENSE_BASE_STEP_TYPE.BASE_STEP_STEP_LONG,
        _ => DEFENSE_BASE_STEP_TYPE.BASE_STEP_STEP_SHORT,
    };

    /// <summary>From outside, or when it ends the inning, he runs over a base; beside a runner, or with a throw to make, he stops on it.</summary>
    bool RunsOver(DRunToBaseInfo info, Vector3 from) => Rival(info, from) == null && (IsFromOutside(info, from) || Instance.INFO_CONTAINER.outCount >= 2);

    static bool IsFromOutside(DRunToBaseInfo info, Vector3 from) => Vector3.Distance(from, Utility.MoundPos) > Vector3.Distance(info.End_Pos, Utility.MoundPos);
}
