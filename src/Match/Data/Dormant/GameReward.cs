/*
 * Collects what a match pays out: points, event rates, items, players, money and experience. It is
 * filled piece by piece through the setters and then read through the totals and the isValid
 * checks. Deco items, reward items and experience need their container created first, while the
 * player and money lists create themselves on the first entry. Clear makes the object ready for
 * another match.
 */
namespace Ballclub.Match;

/// <summary>The rewards for a match.</summary>
public sealed class GameReward
{
    public sealed class EXP
    {
        public int uID, TID, cardKind, position, addExp, totalExp;
        /// <summary>Its position among those that are shown.</summary>
        public int index;
        public PlayerBase? pBase;
        /// <summary>
        /// The total already contains the gain: 80 added with a total of 500 means 420 before the
        /// match.
        /// </summary>
        public int prevExp => totalExp - addExp;

        public static int CompareByIndex(EXP left, EXP right) => left.index.CompareTo(right.index);
    }

    public sealed class RewardPlayer
    {
        public int cardUID, cardTID;
        public byte cardRank, cardLv;
        public bool isCardLock;

        /// <summary>The value from the message: 0 or 1. Any other value is ignored.</summary>
        public byte btCardLock
        {
            set
            {
                // An ignored value leaves isCardLock as it was, which is false for a player just
                // created by NewPlayer.
                if (value <= 1) isCardLock = value == 1;
            }
        }
    }

    public struct RewardMoney
    {
        public MoneyType type;
        public long value;
    }

    /// <summary>
    /// Factors, not percentages: 1 leaves an amount unchanged when multiplied.
    /// </summary>
    public double eventGoldRate = 1, eventExpRate = 1;
    public int matchPoint, activePoint, additionPoint, missionPoint, mvpPoint, actionPoint, rankPoint, goldenBalls, streakWinBonusPoint, streakWin;
    public ItemUnit? pickItem, comboItem;
    public ItemUnits? decoItems, rewardItem, bonusRewardItem;
    public List<EXP>? addExpList;
    public List<RewardPlayer>? lstRewardPlayer, lstBonusRewardPlayer;
    public List<RewardMoney>? lstRewardMoney, lstBonusRewardMoney;

    /// <summary>
    /// Leaves out additionPoint and actionPoint; rankPoint and the streak bonus are summed in
    /// addTotalPoint. With 100, 20, 30 and 50 points it gives 200.
    /// </summary>
    public int totalPoint => matchPoint + activePoint + missionPoint + mvpPoint;
    public int addTotalPoint => rankPoint + streakWinBonusPoint;
    public bool isValidItem => rewardItem is { isValid: true };
    public bool isValidBonusItem => bonusRewardItem is { isValid: true };
    /// <summary>
    /// The pattern is false for null as well as for an empty list, so readers may use the list
    /// whenever this is true.
    /// </summary>
    public bool isValidPlayer => lstRewardPlayer is { Count: > 0 };
    public bool isValidBonusPlayer => lstBonusRewardPlayer is { Count: > 0 };
    public bool isValidMoney => lstRewardMoney is { Count: > 0 };
    public bool isValidBonusMoney => lstBonusRewardMoney is { Count: > 0 };

    public void Clear()
    {
        eventGoldRate = eventExpRate = 1;
        matchPoint = activePoint = additionPoint = missionPoint = mvpPoint = 0;
        actionPoint = rankPoint = goldenBalls = streakWinBonusPoint = streakWin = 0;
        (pickItem, comboItem, decoItems, addExpList) = (new ItemUnit(), new ItemUnit(), null, null);
        rewardItem?.Clear();
        bonusRewardItem?.Clear();
        // These lists are emptied in place, so whoever still holds one sees it become empty.
        // addExpList is dropped instead, so a reward that received it through CopyTo keeps the
        // entries.
        lstRewardPlayer?.Clear();
        lstBonusRewardPlayer?.Clear();
        lstRewardMoney?.Clear();
        lstBonusRewardMoney?.Clear();
    }

    /// <summary>
    /// Rank points, golden balls, the streak values and the reward items, players and money of the
    /// other object stay as they are. addExpList is shared, not duplicated, so an entry added to it
    /// later shows up in both.
    /// </summary>
    public void CopyTo(GameReward other)
    {
        (other.eventGoldRate, other.eventExpRate) = (eventGoldRate, eventExpRate);
        (other.matchPoint, other.activePoint, other.additionPoint) = (matchPoint, activePoint, additionPoint);
        (other.missionPoint, other.mvpPoint, other.actionPoint) = (missionPoint, mvpPoint, actionPoint);
        (other.pickItem, other.decoItems, other.comboItem, other.addExpList) = (pickItem, decoItems, comboItem, addExpList);
    }

    /// <summary>
    /// Takes percentages: 150 is stored as a factor of 1.5.
    /// </summary>
    public void SetEventRate(int gold, int exp) => (eventGoldRate, eventExpRate) = (gold * 0.01, exp * 0.01);
    /// <summary>
    /// Replaces the three values despite its name, so a second call doesn't add to the first. The
    /// other point setters work the same way.
    /// </summary>
    public void AddRewardPoint(int match, int active, int addition) => (matchPoint, activePoint, additionPoint) = (match, active, addition);
    public void AddRewardPointEx(int mission, int mvp) => (missionPoint, mvpPoint) = (mission, mvp);
    public void AddActionPoint(int points) => actionPoint = points;
    public void Set_RankPoint(int value) => rankPoint = value;
    public void Set_GoldenBalls(int value) => goldenBalls = value;
    public void SetStreakWinBonusPoint(int value) => streakWinBonusPoint = value;
    public void SetStreakWin(int value) => streakWin = value;

    public void SetPickItem(int itemTID, int count) => pickItem = new ItemUnit(itemTID, count);
    public void SetComboItem(int itemTID, int count) => comboItem = new ItemUnit(itemTID, count);
    /// <summary>
    /// Has to be called before AddDecoItem, and again after Clear, which sets decoItems to null. A
    /// repeated call starts over with an empty container.
    /// </summary>
    public void NewDecoItems(int capacity) => decoItems = new ItemUnits(capacity);

    public void AddDecoItem(int itemTID, int count)
    {
        // Entries without an item or a positive count are skipped, and so is everything while
        // decoItems is null.
        if (itemTID > 0 && count > 0) decoItems?.Add(new ItemUnit(itemTID, count));
    }

    public void SetRewardItemCount(int capacity) => rewardItem = new ItemUnits(capacity);
    public void SetBonusRewardItemCount(int capacity) => bonusRewardItem = new ItemUnits(capacity);
    /// <summary>
    /// Does nothing until SetRewardItemCount has created the container. Unlike AddDecoItem, it
    /// passes on an ID or count of zero.
    /// </summary>
    public void AddRewardItem(int itemTID, int count) => rewardItem?.Add(new ItemUnit(itemTID, count));
    public void AddBonusRewardItem(int itemTID, int count) => bonusRewardItem?.Add(new ItemUnit(itemTID, count));

    public void NewPlayerExp(int capacity) => addExpList = new List<EXP>(capacity);

    /// <summary>
    /// Ignored until NewPlayerExp has created the list. The entry takes over the card's IDs and
    /// position as they are now and also keeps the card itself.
    /// </summary>
    public void AddPlayerExp(PlayerBase card, int addExp, int totalExp, int index) => addExpList?.Add(new EXP
    {
        uID = card.uniqueID, TID = card.playerTID, cardKind = card.cardKind, position = (int)card.mainPosition,
        addExp = addExp, totalExp = totalExp, index = index, pBase = card,
    });

    /// <summary>
    /// The lock goes through btCardLock, so 1 locks the card and 0 or an unknown value leaves it
    /// unlocked.
    /// </summary>
    static RewardPlayer NewPlayer(int cardUID, int cardTID, byte rank, byte level, byte cardLock) =>
        new() { cardUID = cardUID, cardTID = cardTID, cardRank = rank, cardLv = level, btCardLock = cardLock };

    /// <summary>
    /// Creates the list on the first player, so no call has to come before it. After Clear the
    /// emptied list is used again.
    /// </summary>
    public void AddRewardPlayer(int cardUID, int cardTID, byte rank, byte level, byte cardLock) =>
        (lstRewardPlayer ??= []).Add(NewPlayer(cardUID, cardTID, rank, level, cardLock));

    public void AddBonusRewardPlayer(int cardUID, int cardTID, byte rank, byte level, byte cardLock) =>
        (lstBonusRewardPlayer ??= []).Add(NewPlayer(cardUID, cardTID, rank, level, cardLock));

    /// <summary>
    /// Appends rather than replaces: two calls with the same type leave two entries, which aren't
    /// summed.
    /// </summary>
    public void SetRewardMoney(MoneyType type, long value) => (lstRewardMoney ??= []).Add(new RewardMoney { type = type, value = value });
    public void SetBonusRewardMoney(MoneyType type, long value) => (lstBonusRewardMoney ??= []).Add(new RewardMoney { type = type, value = value });
}
