using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// What happens in one tick of a match, in this order: the ball moves first, so everybody sees where it is now; the state
/// may ask for the next one, which then begins in the same tick; fielders come before runners, so a catch beats a base
/// that is reached at the same moment. After all ticks of components the platform steps the animators: there a pitch
/// leaves the hand. The match, the tools and the checks all walk through this list.
/// </summary>
public static class MatchTick
{
    /// <summary>A part of the tick. Where a play has no match around it, the match is none and something else decides.</summary>
    public readonly record struct Stage(string Name, Action<GameManager?, Action> Run);

    public static readonly Stage[] Stages =
    [
        new("ball", static (_, _) => Engine.BALL_MANAGER.FixedUpdate(Time.Step)),
        new("people", static (match, _) => match?.playerMgr.Update()),
        new("state", static (_, decide) => decide()),
        new("camera", static (match, _) => match?.gameCamera.TickUpdate()),
        new("fielders", static (_, _) => Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.FixedUpdate)),
        new("umpires", static (_, _) => Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.FixedUpdate)),
        new("runners", static (_, _) => Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.FixedUpdate)),
        new("coaches", static (_, _) => Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.FixedUpdate)),
        new("actors", static (_, _) => Engine.UpdateActor()),
        new("scenes", static (match, _) => match?.gameDirection.Update()),
        new("watch", static (match, _) => match?.watch.Tick()),
    ];

    /// <param name="decide">What the play has come to, and what follows from it.</param>
    public static void Run(GameManager? match, Action decide)
    {
        foreach (ref readonly var stage in Stages.AsSpan()) stage.Run(match, decide);
    }
}
