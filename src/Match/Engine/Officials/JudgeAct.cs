using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Something that an umpire does at a certain time. Afterwards it is removed from his list and may be used again.</summary>
public abstract class JudgeAct
{
    public bool Start, End;
    public abstract JUDGEMENT_ACTION_TYPE type { get; }

    public abstract void Update(Judge judge, float time);

    protected void Begin() => (Start, End) = (true, false);
}

/// <summary>Puts him at a point.</summary>
public sealed class JudgeSetPosAct : JudgeAct
{
    Vector3 point;

    public override JUDGEMENT_ACTION_TYPE type => JUDGEMENT_ACTION_TYPE.SetPos;

    public JudgeAct Setup(Vector3 point)
    {
        this.point = point;
        Begin();
        return this;
    }

    public override void Update(Judge judge, float time)
    {
        judge.SetPos(point);
        End = true;
    }
}

/// <summary>Walks in a straight line. Until the walk begins, he is kept at its start.</summary>
public sealed class JudgeMoveAct : JudgeAct
{
    float startTime, endTime;
    Vector3 startPos, endPos;

    public override JUDGEMENT_ACTION_TYPE type => JUDGEMENT_ACTION_TYPE.Move;

    public JudgeAct Setup(float startTime, float endTime, Vector3 startPos, Vector3 endPos)
    {
        (this.startTime, this.endTime, this.startPos, this.endPos) = (startTime, endTime, startPos, endPos);
        Begin();
        return this;
    }

    public override void Update(Judge judge, float time)
    {
        End = time >= endTime;
        judge.SetPos(End ? endPos : time <= startTime ? startPos : Vector3.Lerp(startPos, endPos, (time - startTime) / (endTime - startTime)));
    }
}

/// <summary>Turns to a point at a certain time: at once, or gradually from then on.</summary>
public sealed class JudgeRotateAct : JudgeAct
{
    bool isLerpRotate;
    float startTime;
    Vector3 from, target;

    public override JUDGEMENT_ACTION_TYPE type => JUDGEMENT_ACTION_TYPE.Rotate;

    public JudgeAct Setup(bool isLerpRotate, float startTime, Vector3 from, Vector3 target)
    {
        (this.isLerpRotate, this.startTime, this.from, this.target) = (isLerpRotate, startTime, from, target);
        Begin();
        return this;
    }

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
public sealed class JudgeAnimationAct : JudgeAct
{
    E_PARAMETER_JUDGE parameter;
    float startTime, turnAngle;
    int random;

    public override JUDGEMENT_ACTION_TYPE type => JUDGEMENT_ACTION_TYPE.Animation;

    public JudgeAct Setup(E_PARAMETER_JUDGE parameter, float startTime, float turnAngle, int random)
    {
        (this.parameter, this.startTime, this.turnAngle, this.random) = (parameter, startTime, turnAngle, random);
        Begin();
        return this;
    }

    public override void Update(Judge judge, float time)
    {
        if (time < startTime) return;
        End = true;
        judge.Signal(parameter, turnAngle, random);
    }
}
