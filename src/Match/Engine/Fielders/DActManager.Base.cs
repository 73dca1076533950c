/*
 * Plans what a fielder does with the ball in hand near a base, as acts with start times on his
 * DPlayer. A tag goes through three methods in order: TagCastAct turns him and plans the ready
 * motion, TagAct plans the reach and the motion that follows, and OnTagEndAct decides how he comes
 * to rest. They pass results on through the animator's numbers TagType and TagEndAct, so a later
 * step relies on the earlier motion having played. RunToBaseAct is a separate entry for taking the
 * ball to the base, either by a plain run or through StepOnBase. Old plans are cancelled before
 * new ones are added.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Tags, and the way to a base with the ball in hand.</summary>
public partial class DActManager
{
    /// <summary>
    /// The hundreds of a tag number are its kind and the rest is its variant, so 201 is kind 2,
    /// variant 1. These constants are compared with such a number after it is divided by 100.
    /// </summary>
    const int SideTag = (int)TAG_TYPE.ForeHandTag / 100, FrontTag = (int)TAG_TYPE.FrontTag / 100, BackTag = (int)TAG_TYPE.BackHandTag / 100;

    // What he does with the ball after a tag. The animator gets the sum of one of these numbers and the kind of the tag.
    const int MoreToDo = 100, AllDone = 200, InningOver = 300;

    /// <summary>
    /// Home is the origin and the mound lies on the z axis, so this is a point straight out from
    /// home. Relax turns a fielder towards it.
    /// </summary>
    static readonly Vector3 behindMound = new(0, 0, 19);

    public void TagCastAct(DTagInfo? Info)
    {
        // Without a model, a target runner or a motion row, he keeps his state and his earlier
        // plans untouched.
        if (Info is not { Player: { model: not null } p, TargetRunner: { } runner, motionInfo: { } row }) return;
        float start = Info.StartTime;
        DActFunc.RemoveCatchEndBehaviour(p);
        p.State = DEFENSE_STATE_TYPE.Tag;
        // Acts that have begun, or that are due before the start, stay; those due at the start or
        // later go. This must come before the new acts are added, as they are due from the start
        // on too.
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);
        // TagType reaches the animator when this act plays, not now. TagAct and OnTagEndAct read
        // it back from there.
        p.AddActAnimation(start, "TagReady", "TagType", row.ParameterValue);
        // Here the motion contains the reach itself, so the reach is planned at once. TagAct skips
        // such rows, otherwise he would reach twice.
        if (row.IncludeActionMotion)
        {
            p.ReachForRunner(start + row.MotionTime, runner);
            return;
        }
        var from = p.FootStepPos;
        p.AddActMove(start, start + DDefine.Default_Rotation_Time, from, Utility.GetBasePos(Info.Base), bAtStartTimePos: true);

        // The direction from his feet to the runner, from which the rotations below are derived.
        // Variant 1 is the low tag, which needs a wider turn on the side and on the back hand.
        var way = runner.GetFootStepPos() - from;
        bool low = row.ParameterValue % 100 == 1;
        // A front tag faces the runner. The other two turn that direction away, by 90 or 120 on
        // the fore hand and by -100 or -120 on the back hand, so that the runner ends up at his
        // side. Any other kind gets no rotation.
        switch (row.ParameterValue / 100)
        {
            case SideTag:
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, from + Turned(p, way, low ? 120 : 90));
                break;
            case FrontTag:
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, from + way);
                break;
            case BackTag:
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, from + Turned(p, way, low ? -120 : -100));
                break;
        }
    }

    public void TagAct(DTagInfo? Info)
    {
        // Rows whose motion includes the action are left out, because TagCastAct has planned their
        // reach already.
        if (Info is not { Player: { } p, TargetRunner: { } runner, motionInfo: { IncludeActionMotion: false } row }) return;
        DActFunc.RemoveCatchEndBehaviour(p);
        int tag = p.GetParameter("TagType");
        // A ready motion that is still waiting would otherwise start after the tag.
        p.RemoveActAnimation("TagReady");
        p.ReachForRunner(Info.Time + row.DelayTime, runner);
        // One number carries two facts: with more to do (100) and TagType 201, TagEndAct becomes
        // 100 + 2 = 102.
        p.AddActAnimation(Info.Time, "TagAction", "TagEndAct", AfterTag(Info) + tag / 100);
    }

    static int AfterTag(DTagInfo tag)
    {
        // The out of this tag is counted in advance: two outs and a successful tag give 3, which
        // ends the inning, while a missed tag leaves 2.
        if (Engine.INFO_CONTAINER.outCount + (tag.TagOut ? 1 : 0) > 2) return InningOver;
        if (AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) < 2 || tag.TargetRunner is not { } tagged) return AllDone;
        // The base that the tagged runner is heading for is passed over, so that he doesn't count
        // as the next one to play on. One other runner who is neither out nor home is enough.
        for (var place = MBaseType.Base1; place <= MBaseType.BaseH; place++)
            if (place != tagged.targetBase && Engine.GetRunner(Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(place)) is { isScore: false, isOut: false })
                return MoreToDo;
        return AllDone;
    }

    /// <summary>The tag is made: he relaxes, looks for the next runner or leaves the field.</summary>
    public void OnTagEndAct(DPlayer p, out bool bRounding)
    {
        // The && binds before the ||: either nobody is left, batter included, or it was a steal,
        // hold or wild pitch and no runner is left apart from the batter. If true, the AllDone
        // case below plans nothing.
        bRounding = AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) == 0 ||
            Engine.INFO_CONTAINER.StealOrHoldOrWildPitch && AIFunc.GetRunnerCount(RunnerCountType.alive) == 0;
        float now = dManager.CurTime;
        // Dividing and multiplying by 100 drops the kind of the tag again: 203 becomes 200, which
        // is AllDone.
        int tag = p.GetParameter("TagType"), after = p.GetParameter("TagEndAct") / 100 * 100;
        // HomeTag is tested first, so the HoldTag case gets just the values below it. For both,
        // what comes after the tag plays no part.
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
            // Both times count from now: with 1.5 and 0.9 the turn begins after 0.9 s and the
            // motion ends after 1.5 s. A negative turn means that he keeps his direction. The
            // formation is told last, when the end time and CatchEndType are already set.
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
        // The time -1 also takes out rotations due before the start, which would turn him away
        // from the base during the run.
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, -1);
        if (Info.MoveType == 0) StepOnBase(Info, p);
        else
        {
            // The turn and the run motion begin at the start, the movement a little later. With a
            // start of 2.0 and an arrival at 2.2, SetsOff gives the smaller of 2.2 and 2.1, so he
            // moves from 2.1.
            p.AddActMove(SetsOff(Info), time, Info.Start_Pos, Info.End_Pos, bAtStartTimePos: true);
            p.AddActRotation(start, DDefine.Fast_Rotation_Time, Info.Start_Pos, Info.End_Pos, bThrow: true);
            p.AddActAnimation(start, "Run", "RunType", RunMotion.FromReady);
            p.AddActRotation(time + DDefine.Base_Step_Delay_Time, DDefine.Default_Rotation_Time, Info.End_Pos, Utility.MoundPos);
            p.AddActAnimation(time, "Idle");
        }
    }

    /// <summary>
    /// When he starts to move, which is after his turn. For a single step, half of the time is left for the turn, as he
    /// would be there at once otherwise. If no time was planned, because he counted as standing there although a wide throw
    /// has drawn him off, he starts now.
    /// </summary>
    float SetsOff(DRunToBaseInfo info) => info.Time > info.StartTime ? MathF.Min(info.StartTime + 0.2f, (info.StartTime + info.Time) / 2) : dManager.CurTime;

    void StepOnBase(DRunToBaseInfo info, DPlayer p)
    {
        var from = p.FootStepPos;
        var step = ChooseStep(info, from);
        // The first number is how long the motion lasts after he reaches the base, the second how
        // long before that it must begin for the foot to arrive on time. For a run with arrival at
        // 5.0, BaseStep starts at about 4.62 and the motion ends at 6.0.
        var (end, lead) = step switch
        {
            DEFENSE_BASE_STEP_TYPE.BASE_STEP_RUN => (1, 0.38333f),
            DEFENSE_BASE_STEP_TYPE.BASE_STEP_STEP_LONG => (0.5f, 0.5f),
            _ => (2, 0.45f),
        };
        p.EndMotionTime = info.Time + end;
        p.CatchDelayEndTime = info.Time + 0.25f;
        p.AddActMove(SetsOff(info), info.Time, info.Start_Pos, Utility.ExtendVector(info.Start_Pos, info.End_Pos, -0.5f), bAtStartTimePos: true);
        p.StepOn(info.Base, info.Time);

        float stepTime = info.Time - lead;
        // The time left before the step decides how he gets there. With a start of 3.0 and a lead
        // of 0.38333, arrival at 4.2 leaves about 0.82 s and gives a full run in the fitting
        // direction; arrival at 4.0 leaves 0.62 s and gives the short run; arrival at 3.3 leaves
        // none, so he just turns and steps.
        if (stepTime > info.StartTime + 0.8f)
        {
            int run = DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.RunToBase, info.End_Pos, p.forwardVector());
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

    /// <summary>He runs over the base if he comes from outside the diamond, or if the out ends the inning.</summary>
    static DEFENSE_BASE_STEP_TYPE ChooseStep(DRunToBaseInfo info, Vector3 from)
    {
        bool isFromOutside = Vector3.Distance(from, Utility.MoundPos) > Vector3.Distance(info.End_Pos, Utility.MoundPos);
        var first = Vector3.Distance(info.Start_Pos, info.End_Pos) > 1 ? DEFENSE_BASE_STEP_TYPE.BASE_STEP_RUN : DEFENSE_BASE_STEP_TYPE.BASE_STEP_STEP_SHORT;
        // Within a distance of 1 the draw can give just the short step, farther away any type from
        // the run to the short step. It is made even if the next line overrules it, so each call
        // takes one draw from Chance.Match.
        var step = (DEFENSE_BASE_STEP_TYPE)Chance.Match.Range((int)first, (int)DEFENSE_BASE_STEP_TYPE.BASE_STEP_STEP_SHORT + 1);
        return isFromOutside || Engine.INFO_CONTAINER.outCount >= 2 ? DEFENSE_BASE_STEP_TYPE.BASE_STEP_RUN : step;
    }
}
