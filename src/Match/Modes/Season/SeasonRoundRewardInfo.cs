namespace Ballclub;

/// <summary>What a finished round pays. Ranked matches use it too.</summary>
public sealed class SeasonRoundRewardInfo
{
    /// <summary>A card as it will be with its new experience.</summary>
    public readonly record struct LevelupPlayer(PlayerBase pBase, bool isLevelUP, int getExp);

    /// <summary>0 for a round that isn't the user's.</summary>
    public int roundNo { get; private set; }
    public int getGold { get; private set; }
    public int getExp { get; private set; }
    public List<LevelupPlayer> lstPlayer { get; } = [];
    public List<ItemBase> lstItem { get; } = [];

    public void SetRoundNo(int round) => roundNo = round;
    public void SetGoldExp(int gold, int exp) => (getGold, getExp) = (gold, exp);
    public void AddItem(ItemBase item) => lstItem.Add(item);
    public void AddList(LevelupPlayer player) => lstPlayer.Add(player);

    /// <summary>A preview: the real card stays as it is until the reward is taken.</summary>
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

    /// <summary>More first.</summary>
    public static int CompareExp(LevelupPlayer left, LevelupPlayer right) => right.getExp.CompareTo(left.getExp);

    /// <summary>Who only sits there comes after the others.</summary>
    public static int CompareBench(LevelupPlayer left, LevelupPlayer right) =>
        (left.pBase.lineupPosition == PlayerPosition.BENCH).CompareTo(right.pBase.lineupPosition == PlayerPosition.BENCH);

    public static int ComparePosition(LevelupPlayer left, LevelupPlayer right) =>
        left.pBase.isPitcher != right.pBase.isPitcher ? right.pBase.isPitcher.CompareTo(left.pBase.isPitcher)
        : left.pBase.isPitcher ? Manage.Utility.CompareByPosition(left.pBase, right.pBase) : Manage.Utility.CompareToBatterIndex(left.pBase, right.pBase);
}

/// <summary>How the post-season ended for the user.</summary>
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
