/*
 * Keeps one play module running and passes the match's states on to it. A change is made in two
 * steps: a type is noted first, and OnChange later builds that module and swaps it in. GameState
 * drives this when it leaves a state: Exit comes first, then OnChangeInning if an inning change
 * follows, then OnChange if a turn has ended, and Enter last.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>Holds the play module. Another module replaces it at the end of a turn, or at once if this is forced.</summary>
public sealed partial class GameModule(GameManager gameMgr)
{
    public Module? curModule { get; private set; }
    public PlayModuleType nextModuleType { get; private set; }
    /// <summary>The module that starts with the next half-inning.</summary>
    public PlayModuleType nextInningModuleType { get; private set; }
    public PlayModuleType moduleType => curModule?.GetModuleType() ?? PlayModuleType.Max;

    public Module? Create(PlayModuleType type)
    {
        Module? module = type switch
        {
            PlayModuleType.SinglePlay => new SinglePlayModule(),
            PlayModuleType.SingleView => new SingleViewModule(),
            PlayModuleType.CampaignSingleView => new CampaignSingleViewModule(),
            PlayModuleType.CampaignSinglePlay => new CampaignSinglePlayModule(),
            PlayModuleType.CampaignSinglePitcher => new CampaignSinglePitcherModule(),
            PlayModuleType.CampaignSingleBatter => new CampaignSingleBatterModule(),
            PlayModuleType.SeasonSingleView => new SeasonSingleViewModule(),
            PlayModuleType.SeasonSinglePlay => new SeasonSinglePlayModule(),
            PlayModuleType.PvpSingleView => new PvpSingleViewModule(),
            PlayModuleType.PvpSinglePlay => new PvpSinglePlayModule(),
            _ => null,
        };
        if (module == null) Log.Error($"Failed GameModule Create : {type}");
        return module;
    }

    public void OnChange()
    {
        // A module is never replaced by one of its own type, so calling this again without a new
        // request does nothing.
        if (curModule != null && curModule.GetModuleType() == nextModuleType || nextModuleType == PlayModuleType.None) return;
        // The new module is created before the old one is destroyed, so an unknown type leaves the
        // current module in place.
        if (Create(nextModuleType) is not { } module) return;
        curModule?.Destroy();
        curModule = module;
        module.Initialize(gameMgr);
        if (gameMgr.gameForce != null) gameMgr.gameForce.isActive = false;
        TheMatch.OnLinkProtocol();
    }

    public void OnChangeInning()
    {
        // This only notes the type. When TurnEnd leads to ChangeInning, OnChange follows at once
        // and uses it.
        if (curModule != null && curModule.GetModuleType() == nextInningModuleType) return;
        if (nextInningModuleType != PlayModuleType.None) nextModuleType = nextInningModuleType;
    }

    public bool Change(PlayModuleType type, bool force, GameStateType state)
    {
        // Both are set, or the next inning change could bring back an earlier type.
        nextModuleType = nextInningModuleType = type;
        if (!force) return true;
        OnChange();
        // Runs even if OnChange kept the current module, which then enters the state again.
        Enter(state);
        return true;
    }

    /// <summary>Called when the match is over.</summary>
    public void Destroy()
    {
        curModule?.Destroy();
        curModule = null;
        Module.Leave();
    }

    /// <summary>A line of the log for each state. They are created once, because a match enters thousands of states.</summary>
    static readonly string[] entered = [.. Enum.GetNames<GameStateType>().Select(static name => $"#GameStateType: {name}")];

    public void Enter(GameStateType state)
    {
        // The number of a state is its index here, because the states count up from 0 without
        // gaps: StartWait is 1 and finds the second line.
        Log.Step(entered[(int)state]);
        curModule?.OnEnter(state);
    }

    public void Update(GameStateType state) => curModule?.OnUpdate(state);
    public void Exit(GameStateType state) => curModule?.OnExit(state);
}
