using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Teaches that a runner stops at his base unless he is sent on, at the first hit on which he would get further. Whoever lets such
/// a chance go by hears of it.
/// </summary>
[Authored("teaches to send runners on")]
public sealed class RunLessonUI() : LessonUI("RunningTold", "RunnersSent")
{
    /// <summary>Seconds in which nobody can be blamed for not having pressed.</summary>
    const float Prompt = 0.5f;

    [Authored("that somebody would have got further")] SceneObject late = null!;

    /// <summary>Seconds for which somebody would have got further if he had been sent.</summary>
    float chance;

    public override void OnEnter(GameStateType state)
    {
        base.OnEnter(state);
        chance = 0;
        if (state is not (GameStateType.Control or GameStateType.Score or GameStateType.TurnEnd)) late.Active = false;
    }

    /// <summary>Each moment of a play: does somebody get further if he is sent? True when the coach begins to speak of it.</summary>
    /// <param name="isHeard">He would go at once. An order that has to wait may be in vain by then, and the coach wrong.</param>
    public bool Watch(bool isAsking, bool isHeard)
    {
        if (isAsking)
        {
            chance += Time.Delta;
            return isHeard && Tell();
        }
        // He has stopped, or the ball is back.
        if (chance > Prompt && isNeeded) late.Active = true;
        chance = 0;
        return false;
    }

    public override void OnDone()
    {
        base.OnDone();
        chance = 0;
    }
}
