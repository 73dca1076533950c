namespace Ballclub.Match;

/// <summary>What all modules of the modes do beside the play: skills flash once, and the server hears of turns and of the end.</summary>
static class ModeReports
{
    public static void Enter(GameStateType state) => Module.gameMgr!.skillMgr.Refresh(state);
    public static void EndTurn() => MatchLink.Turn?.Invoke();
    public static void EndMatch() => MatchLink.End?.Invoke();
}

/// <summary>
/// A campaign stage: its goals are reported with every turn, and it is over when they are met or its time is up. A new
/// module begins the stage's time anew.
/// </summary>
sealed class StageReports
{
    static CampaignMission mission => Module.gameMgr!.campaignMission;

    bool isSync;

    /// <summary>The first pitch is due.</summary>
    public void Begin()
    {
        if (isSync) return;
        mission.OnStartTimer();
        MatchLink.Sync?.Invoke();
        isSync = true;
    }

    public static void EndTurn()
    {
        mission.Refresh();
        ModeReports.EndTurn();
    }

    public static bool IsTimeUp => mission.IsTimerExpire();
    public static bool IsOver => IsTimeUp || mission.IsSatisfy();
}
