namespace Ballclub;

/// <summary>The rewards for a round that is over. Ranked matches use this, too.</summary>
public sealed class SeasonRoundRewardInfo
{
    /// <summary>A copy of a card that already has its new experience.</summary>
    public readonly record struct LevelupPlayer(PlayerBase pBase, bool isLevelUP, int getExp);

    /// <summary>0 if the user had no game in the round.</summary>
    public int roundNo { get; private set; }
    public int getGold { get; private set; }
    public int getExp { get; private set; }
    public List<LevelupPlayer> lstPlayer { get; } = [];
    public List<ItemBase> lstItem { get; } = [];

    public void SetRoundNo(int round) => roundNo = round;
    public void SetGoldExp(int gold, int exp) => (getGold, getExp) = (gold, exp);
    public void AddItem(ItemBase item) => lstItem.Add(item);
    public void AddList(LevelupPlayer player) => lstPlayer.Add(player);

    /// <summary>Adds a copy of the card with its new experience. The card itself stays as it is until the reward is taken.</summary>
    public void AddCard(PlayerBase card, int experience)
    {
        if (card.isMaxLevel) return;
        if (card.Clone() is not { } grown) return;
        int next = card.nextTotalExp;
        grown.AddExp(experience);
        AddList(new LevelupPlayer(grown, grown.prevTotalExp >= next, experience));
    }

    public void SortList() => lstPlayer.Sort(SortLevelupPlayer);

    public static int SortLevelupPlayer(LevelupPlayer left, LevelupPlayer right) =>
        CompareExp(left, right) is var exp and not 0 ? exp : CompareBench(left, right) is var bench and not 0 ? bench : ComparePosition(left, right);

    /// <summary>Puts the card with more experience first.</summary>
    public static int CompareExp(LevelupPlayer left, LevelupPlayer right) => right.getExp.CompareTo(left.getExp);

    /// <summary>Puts players on the bench last.</summary>
    public static int CompareBench(LevelupPlayer left, LevelupPlayer right) =>
        (left.pBase.lineupPosition == PlayerPosition.BENCH).CompareTo(right.pBase.lineupPosition == PlayerPosition.BENCH);

    public static int ComparePosition(LevelupPlayer left, LevelupPlayer right) =>
        left.pBase.isPitcher != right.pBase.isPitcher ? right.pBase.isPitcher.CompareTo(left.pBase.isPitcher)
        : left.pBase.isPitcher ? Manage.Utility.CompareByPosition(left.pBase, right.pBase) : Manage.Utility.CompareToBatterIndex(left.pBase, right.pBase);
}

/// <summary>The result of the post-season for the user.</summary>
public sealed class SeasonPostResultInfo
{
    public enum Page { Rank, Reward, Max }

    /// <summary>1 for the champion.</summary>
    public int myRank { get; private set; }
    public ItemBase? iBase { get; private set; }
    public Page page { get; private set; }
    public bool isWinner => myRank == 1;

    public void SetRank(int rank) => myRank = rank;
    public void SetItemBase(ItemBase? item) => iBase = item;
    public void SetPage(Page page) => this.page = page;
}
