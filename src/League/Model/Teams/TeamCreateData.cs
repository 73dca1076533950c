namespace Ballclub;

/// <summary>A club that a new player can choose, and what he gets with it.</summary>
[Rows(5)]
public sealed class TeamCreateListData : IRow
{
    [Unique, Valid("1..5", Each = true)] public int teamGroupTID;
    [RefersTo<TeamListData>] public int teamID;
    [Unique] public int orderNo;
    [RefersTo<ItemData>] public int itemID;
    [Valid("1..")] public int itemCount;
    [Asset("SpriteAtlas/TeamEmblem")] public string rescTeamEmblem = "";

    public void Read(ref Cells cells)
    {
        teamGroupTID = cells.Int();
        teamID = cells.Int();
        orderNo = cells.Int();
        itemID = cells.Int();
        itemCount = cells.Int();
        rescTeamEmblem = cells.Text();
    }
}

/// <summary>A card of a club's first roster.</summary>
[Rows(90)]
public sealed class TeamCreateLineupData : IRow
{
    [Valid("1..5", Each = true), Rises(OrStays = true)] public int teamGroupTID;
    [Unique(nameof(teamGroupTID)), RefersTo<PlayerData>] public int playerTID;
    /// <summary>The place in the roster, 0 to 25.</summary>
    [Unique(nameof(teamGroupTID))] public byte lineupIndex;
    [NumberOf<PlayerPosition>] public int position;
    public bool isOpen = true;

    public void Read(ref Cells cells)
    {
        teamGroupTID = cells.Int();
        playerTID = cells.Int();
        lineupIndex = cells.Byte();
        position = cells.Int();
    }
}
