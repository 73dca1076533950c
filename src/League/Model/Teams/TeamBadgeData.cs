namespace Ballclub;

/// <summary>An emblem for the account. With its uniform, it gives a bonus to the cards that fit its terms.</summary>
public sealed class TeamBadgeData : IKeyedRow
{
    [Unique, Valid("1..")] public int badgeID;
    [Asset("Texture/TeamBadge")] public string rescName = "";
    [Asset("Texture/TeamBadge")] public string rescLarge = "";
    [TextId] public int nameID;
    [TextId] public int descID;
    /// <summary>The uniform that belongs to the emblem; below 1 for any uniform.</summary>
    [RefersTo<UniformListData>(Or = "0")] public int pairUniformID;
    public AddStatData addStat = new(0, 0);
    public int ratingBadgeSet;
    [RefersTo<ItemData>(Or = "0")] public int replaceItemID;
    public int replaceItemCount;
    [TextId] public int hintStringID;
    public readonly TeamBadge.UniformSetTerms terms = new();

    public int Key => badgeID;

    public void Read(ref Cells cells)
    {
        badgeID = cells.Int();
        rescName = cells.Text();
        rescLarge = cells.Text();
        nameID = cells.Int();
        descID = cells.Int();
        pairUniformID = cells.Int();
        addStat = new AddStatData(cells.Int(), cells.Int());
        terms.teamGroupTID = cells.Int();
        terms.positionType = cells.Int();
        ratingBadgeSet = cells.Int();
        replaceItemID = cells.Int();
        replaceItemCount = cells.Int();
        hintStringID = cells.Int();
    }

    /// <summary>Whether a card gets the bonus while its team wears the uniform.</summary>
    public bool Reaches(PlayerData player, int uniformID) => IsBadgeUniformSet(uniformID) && terms.IsSatisfy(new TeamBadge.PlayerInfo(player));

    public bool IsBadgeUniformSet(int uniformID) => uniformID < 1 || pairUniformID < 1 || uniformID == pairUniformID;
}
