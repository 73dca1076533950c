namespace Ballclub.Vell.Mechanism;

/// <summary>Begins a motion: numbers for the animator, then its trigger.</summary>
public sealed class DActAnimation(DPlayer player, float startTime, string trigger, (string Name, int Value) first, (string Name, int Value) second) : DAct
{
    public override D_ACT_TYPE type => D_ACT_TYPE.Animation;
    public float StartTime { get; private set; } = startTime;
    public string Trigger => trigger;

    internal bool Play(float time)
    {
        if (Start || time <= StartTime) return false;
        if (first.Name.Length > 0) player.SetParameter(first.Name, first.Value);
        if (second.Name.Length > 0) player.SetParameter(second.Name, second.Value);
        player.SetTrigger(trigger);
        Start = true;
        return true;
    }

    internal override bool IsDueFrom(float time) => !Start && StartTime >= time;
    internal override void ReCalcCurTime(float offset) => StartTime -= offset;
}
