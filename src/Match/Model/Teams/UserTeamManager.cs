namespace Ballclub;

/// <summary>The user's club, with its rosters and emblems.</summary>
public sealed partial class UserTeamManager : Singleton<UserTeamManager>, IRating
{
    UserTeamManager() { }

    static UserInfo userInfo => UserInfo.Inst;

    /// <summary>0 until the user has chosen a club.</summary>
    public int teamGroupTID { get; private set; }
    public int teamTID { get; private set; }
    /// <summary>The emblems that the account owns.</summary>
    public List<int> lstBadgeID { get; } = [];
    public RosterList rosters { get; } = new(Roster.maxRosterCount);

    public void Initialize()
    {
        teamGroupTID = teamTID = 0;
        rosters.Cleanup();
        lstBadgeID.Clear();
    }

    public void Destroy() => rosters.Cleanup();

    // --- The club

    public bool isTeamCreateState => teamGroupTID == 0 && teamTID == 0;
    /// <summary>The uniform that the club has from the start.</summary>
    public int teamUniformID => Manage.Utility.GetTeamListData(teamTID)?.teamUniform ?? 0;

    public void SetTeamListTID(int teamGroupTID)
    {
        this.teamGroupTID = teamGroupTID;
        teamTID = Manage.Utility.GetTeamTIDFromTeamGroupTID(teamGroupTID);
    }

    public int GetRating() => Manage.Rating.Utility.GetRatingByTeamManage();

    // --- Emblems and uniforms

    public int badgeID => userInfo.accountBadgeID;
    /// <summary>The uniform of the roster with which the user plays.</summary>
    public int uniformID => rosters[userInfo.selectRosterNo]?.uniformID ?? 0;

    /// <summary>Sets the emblem of the account and of all its rosters.</summary>
    public void SetBadgeID(int badgeID)
    {
        userInfo.SetTeamBadge(badgeID);
        rosters.SetBadgeID(badgeID);
    }

    public void AddBadgeID(int badgeID)
    {
        if (TeamBadgeTBL.GetData(badgeID) != null && !lstBadgeID.Contains(badgeID)) lstBadgeID.Add(badgeID);
    }

    /// <summary>If there is no such roster, the nearest one is used.</summary>
    public void SetUniformID(int uniformID, int rosterNo) => rosters[Math.Clamp(rosterNo, 0, Math.Max(0, rosterCount - 1))]?.SetTeamUniform(uniformID);

    /// <summary>True if the roster's emblem belongs to its uniform, so that its bonus counts.</summary>
    public bool IsUniformBadgeSet(int rosterNo) => FindRoster(rosterNo) is { isTeamUniformValid: true, isSetUniformBadge: true };

    // --- Rosters

    public int rosterCount => rosters.rosterCount;
    /// <summary>How many rosters there can be, including empty ones.</summary>
    public int openRosterCount => Roster.defRosterCount + TeamUpgradeManager.Inst.GetTypeTotalValue(TeamUpgradeType.RosterCount);
    public Roster? this[int index] => rosters[index];
    public Roster? FindRoster(int rosterNo) => rosters.FindRoster(rosterNo);
    public Roster BuildRoster(int rosterNo) => rosters.BuildRoster(rosterNo);
}
