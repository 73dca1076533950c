using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// The steps of one tick of a match, in this order. The ball moves first, so that everybody sees where it is now. The state
/// may request the next one, which then begins in the same tick. Fielders come before runners, so that a catch beats a runner
/// who reaches the base at the same moment. When all components have had their tick, the platform moves the animators, and
/// this is when a pitch leaves the hand. The match, the tools and the checks all use this list.
/// </summary>
public static class MatchTick
{
    public readonly record struct Stage(string Name, Action<GameManager> Run);

    public static readonly Stage[] Stages =
    [
        new("ball", static match => match.ballMgr.FixedUpdate(Time.Step)),
        new("people", static match => match.playerMgr.Update()),
        new("state", static match => match.gameState.FixedUpdate()),
        new("camera", static match => match.gameCamera.TickUpdate()),
        new("fielders", static _ => Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.FixedUpdate)),
        new("umpires", static _ => Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.FixedUpdate)),
        new("runners", static _ => Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.FixedUpdate)),
        new("coaches", static _ => Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.FixedUpdate)),
        new("actors", static _ => Engine.UpdateActor()),
        new("scenes", static match => match.gameDirection.Update()),
        new("watch", static match => match.watch.Tick()),
    ];

    public static void Run(GameManager match)
    {
        foreach (ref readonly var stage in Stages.AsSpan()) stage.Run(match);
    }
}
