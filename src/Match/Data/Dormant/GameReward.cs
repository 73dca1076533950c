using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameReward
{
    public double eventGoldRate = 1;
    public double eventExpRate = 1;
    public int matchPoint, activePoint, additionPoint, missionPoint, mvpPoint, actionPoint, rankPoint, goldenBalls, streakWinBonusPoint, streakWin;
    public ItemUnit? pickItem, comboItem;
    public ItemUnits? decoItems, rewardItem, bonusRewardItem;
    public List<EXP>? addExpList;
    public List<RewardPlayer>? lstRewardPlayer, lstBonusRewardPlayer;
    public List<RewardMoney>? lstRewardMoney, lstBonusRewardMoney;
    public int totalPoint { get; private set; }
    public int addTotalPoint { get; private set; }
    public void Clear() { }
    public sealed partial class EXP
    {
        public int uID, TID, cardKind, position, addExp, totalExp, index;
        public PlayerBase? pBase;
        public int prevExp { get; private set; }
        public static int CompareByIndex(EXP left, EXP right) => default!;
    }
    public sealed partial class RewardPlayer
    {
        public int cardUID, cardTID;
        public byte cardRank, cardLv;
        public bool isCardLock;
        public byte btCardLock { set { } }
    }
    public partial struct RewardMoney
    {
        public MoneyType type;
        public long value;
    }
}
