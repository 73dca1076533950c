namespace Ballclub.Match;

public sealed partial class Team
{
    public bool catcherLead => isControl && gameMgr?.isCatcherLead == true;
    public bool autoDefThrow => isControl && gameMgr?.isAutoDefense == true;
    public bool autoBaseRun => isControl && gameMgr?.isAutoRunning == true;
    public int Overall => teamInfo.GetLineupTotalOverall();

    /// <summary>Sets up a side without players, for a lesson of the tutorial.</summary>
    public bool Initialize_Tutorial(TeamInfo info)
    {
        Take(info);
        controlType = info.myTeam ? ControlType.Player : ControlType.AI;
        return true;
    }
}
