/*
 * Holds two small tables about teams, the sprite names of their emblems and their divisions, each
 * filled by a Read that takes the cells in column order.
 */
namespace Ballclub;

/// <summary>A team's emblem in several sizes.</summary>
public sealed class TeamResourceData : IKeyedRow
{
    [Unique, RefersTo<TeamListData>, EachOf<TeamListData>] public int teamTID;
    public int teamGroupTID;
    [Asset("SpriteAtlas/TeamEmblem")] public string emblem_32 = "";
    [Asset("SpriteAtlas/TeamEmblem")] public string emblem_64 = "";
    [Asset("SpriteAtlas/TeamEmblem")] public string emblem_256 = "";
    [Asset("SpriteAtlas/TeamEmblem")] public string emblem_256_P = "";

    public int Key => teamTID;

    public void Read(ref Cells cells)
    {
        teamTID = cells.Int();
        teamGroupTID = cells.Int();
        emblem_32 = cells.Text();
        emblem_64 = cells.Text();
        emblem_256 = cells.Text();
        emblem_256_P = cells.Text();
    }
}

/// <summary>The division of each team. The league has only one.</summary>
public sealed class TeamDivisionData : IKeyedRow
{
    [CountsUp(1)] public int teamDivision;
    /// <summary>
    /// Compared with the latest team of each club, not with all teams of all seasons, so it has to
    /// follow TeamGroupData.teamTID when that changes.
    /// </summary>
    [RefersTo<TeamListData>, EachOf<TeamGroupData>(nameof(TeamGroupData.teamTID))] public int teamTID;

    /// <summary>
    /// The key is the running number, so a search for a team has to compare teamTID.
    /// </summary>
    public int Key => teamDivision;

    public void Read(ref Cells cells)
    {
        teamDivision = cells.Int();
        teamTID = cells.Int();
    }
}
