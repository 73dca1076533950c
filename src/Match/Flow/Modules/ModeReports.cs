namespace Ballclub.Match;

/// <summary>
/// What the modules of all game modes do besides the play: they show a new skill only once, and report turns and the end of
/// the match to the server.
/// </summary>
static class ModeReports
{
    public static void Enter(GameStateType state) => Module.gameMgr!.skillMgr.Refresh(state);
    public static void EndTurn() => MatchLink.Turn?.Invoke();
    public static void EndMatch() => MatchLink.End?.Invoke();
}

/// <summary>
/// The goals of a campaign stage. They are reported after every turn, and the stage is over when they are met or its time is
/// up. A new module starts the time again.
/// </summary>
sealed class StageReports
{
    static CampaignMission mission => Module.gameMgr!.campaignMission;

    bool isSync;

    /// <summary>Called when the first pitch is due.</summary>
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
