/*
 * Adds the club's list row, looked up when the object is constructed.
 */
namespace Ballclub.TeamCreate;

public sealed partial class TeamCreateBase
{
    public readonly TeamCreateListData? teamListData = TeamCreateListTBL.GetData(teamGroupTID);
}
