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
