namespace Ballclub.Vell.Mechanism;

/// <summary>Begins a motion: sets up to two numbers of the animator, then its trigger.</summary>
public sealed class DActAnimation(DPlayer player) : DAct
{
    (string Name, int Value) first, second;

    public override D_ACT_TYPE type => D_ACT_TYPE.Animation;
    public float StartTime { get; private set; }
    public string Trigger { get; private set; } = "";

    internal DActAnimation Setup(float time, string trigger, (string Name, int Value) one, (string Name, int Value) other)
    {
        (StartTime, Trigger, first, second) = (time, trigger, one, other);
        Start = End = false;
        return this;
    }

    internal bool Play(float time)
    {
        if (Start || time <= StartTime) return false;
        if (first.Name.Length > 0) player.SetParameter(first.Name, first.Value);
        if (second.Name.Length > 0) player.SetParameter(second.Name, second.Value);
        // The trigger may lead to a new plan, in which this object is used again.
        Start = true;
        player.SetTrigger(Trigger);
        return true;
    }

    internal override bool IsDueFrom(float time) => !Start && StartTime >= time;
    internal override void ReCalcCurTime(float offset) => StartTime -= offset;
}
