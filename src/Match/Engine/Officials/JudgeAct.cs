using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>One thing that an umpire does at its time. Over, it is dropped from his list.</summary>
public abstract class JudgeAct
{
    public bool Start = true, End;
    public abstract JUDGEMENT_ACTION_TYPE type { get; }

    public abstract void Update(Judge judge, float time);
}

/// <summary>Stands at a point from now on.</summary>
public sealed class JudgeSetPosAct(Vector3 point) : JudgeAct
{
    public override JUDGEMENT_ACTION_TYPE type => JUDGEMENT_ACTION_TYPE.SetPos;

    public override void Update(Judge judge, float time)
    {
        judge.SetPos(point);
        End = true;
    }
}

/// <summary>Walks in a straight line. Until it begins he is held at its start.</summary>
public sealed class JudgeMoveAct(float startTime, float endTime, Vector3 startPos, Vector3 endPos) : JudgeAct
{
    public override JUDGEMENT_ACTION_TYPE type => JUDGEMENT_ACTION_TYPE.Move;

    public override void Update(Judge judge, float time)
    {
        End = time >= endTime;
        judge.SetPos(End ? endPos : time <= startTime ? startPos : Vector3.Lerp(startPos, endPos, (time - startTime) / (endTime - startTime)));
    }
}

/// <summary>Turns to a point, at once or from now on bit by bit.</summary>
public sealed class JudgeRotateAct(bool isLerpRotate, float startTime, Vector3 from, Vector3 target) : JudgeAct
{
    public override JUDGEMENT_ACTION_TYPE type => JUDGEMENT_ACTION_TYPE.Rotate;

    public override void Update(Judge judge, float time)
    {
        if (!isLerpRotate) judge.needLerpRotate = false;
        if (time < startTime) return;
        End = true;
        if (isLerpRotate) judge.needLerpRotate = true;
        else judge.Face(target - from, 1);
    }
}

/// <summary>Gives a sign.</summary>
public sealed class JudgeAnimationAct(E_PARAMETER_JUDGE parameter, float startTime, float turnAngle, int random) : JudgeAct
{
    public override JUDGEMENT_ACTION_TYPE type => JUDGEMENT_ACTION_TYPE.Animation;

    public override void Update(Judge judge, float time)
    {
        if (time < startTime) return;
        End = true;
        judge.Signal(parameter, turnAngle, random);
    }
}
