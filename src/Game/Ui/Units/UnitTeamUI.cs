using Ballclub.Platform.Base;

namespace Ballclub.Unit;

/// <summary>A club's team in one season.</summary>
public readonly record struct TeamUnit(int teamTID, int teamGroupTID, int year)
{
    /// <summary>Returns null if the table has no such team.</summary>
    public static TeamUnit? Build(int teamTID) =>
        teamTID == 0 ? new TeamUnit() : TeamListTBL.GetData(teamTID) is { } row ? new TeamUnit(row.teamTID, row.teamGroupTID, row.year) : null;

    public static TeamUnit? BuildByGroupTID(int teamGroupTID) => TeamListTBL.GetDataByTeamGroupTID(teamGroupTID) is { } row ? Build(row.teamTID) : null;
}

/// <summary>A team's name and season.</summary>
[Authored("a team's name and season")]
public sealed partial class UnitTeamUI : UIBase
{
    [Authored] UnitS.TeamBase team = new();

    public void Apply(int teamTID) => Apply(TeamUnit.Build(teamTID));
    public void ApplyByGroupTID(int teamGroupTID) => Apply(TeamUnit.BuildByGroupTID(teamGroupTID));

    public void Apply(TeamUnit? unit)
    {
        if (unit is not { teamTID: not 0 } shown) return;
        SetTeamNameByTeamGroupTID(shown.teamGroupTID, shown.year, team.isShort, shown.year > 0);
        // With a short name there is room for all four digits of the year.
        SetTeamYear(shown.year, team.isShort);
    }

    public void SetTeamNameByTeamGroupTID(int teamGroupTID, int year, bool bShort, bool bYear)
    {
        var name = Manage.Utility.GetTeamName(teamGroupTID, bShort);
        UIUtil.SetText(team.text_TeamName, bYear ? $"'{year % 100} {name}" : name);
    }

    public void SetTeamYear(int year, bool bFull) => UIUtil.SetText(team.text_Year, bFull ? NumberTexts.Of("{0}", year) : NumberTexts.Of("{0}'", year % 100));
}
