namespace Ballclub.Vell.Mechanism;

public sealed partial class JudgeManager
{
    /// <summary>Marks the call at a base as close. A strikeout is never close.</summary>
    public void JudgeCompeteState(bool flag, MBaseType Base)
    {
        if (Info.turnResult != TurnResult.StrikeOut && GetJudge(Base) is { } judge) judge.isCompete = flag;
    }
}

public abstract partial class CoachAct
{
    public virtual void HitTimeRecord() { }
    public virtual void OnRewind(float hitTime) { }
}
