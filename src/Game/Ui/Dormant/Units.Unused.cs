/*
 * Fills team and item widgets and gives access to the contents of the text and record widgets. A
 * team's number is first turned into that of its group, by which the name is then set.
 */
namespace Ballclub.Unit;

public sealed partial class UnitTeamUI
{
    /// <summary>
    /// The length of the name follows the widget's own isShort, and a year of 0 or less is passed
    /// on with bYear false.
    /// </summary>
    public void SetTeamNameByTeamTID(int teamTID, int year) => SetTeamNameByTeamTID(teamTID, year, team.isShort, year > 0);

    public void SetTeamNameByTeamTID(int teamTID, int year, bool bShort, bool bYear) =>
        SetTeamNameByTeamGroupTID(Manage.Utility.GetTeamGroupTIDFromTeamTID(teamTID), year, bShort, bYear);

    public void SetTeamNameByUserName(string name) => UIUtil.SetText(team.text_TeamName, name);
}

public sealed partial class UnitStringUI
{
    public List<UnitS.String> strings => mStrings;
}

public sealed partial class UnitRecordUI
{
    public void RemoveAll() => mRecords.Clear();
}

public sealed partial class UnitItemUI
{
    /// <summary>Shows a place without an item, with a text that says so.</summary>
    public void SetEmpty(string name)
    {
        UIUtil.SetActive(unitIcon, false);
        SetItemName(name);
    }

    /// <summary>Puts the icon before or after the texts.</summary>
    public void SetIconOrder(bool isFirst)
    {
        // The order among the parent's children decides the place: with 4 children the icon goes
        // to 0 or 3.
        if (unitIcon != null) unitIcon.Object.Index = isFirst ? 0 : unitIcon.Object.Parent!.Children.Count - 1;
    }
}
