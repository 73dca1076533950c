namespace Ballclub;

// Experience, level and enchant step. The server sends totals, and the tables say what they mean.
public sealed partial class PlayerBase
{
    int _playerEnchant = 1;

    /// <summary>How much a card has grown. The card itself only uses the experience, because its level follows from it.</summary>
    public partial struct Growth
    {
        public int exp { get; private set; }
        public int point { get; private set; }
        public int level { get; private set; }

        public static Growth init => new() { level = 1 };

        public void SetEXP(int value) => exp = Math.Max(0, value);
        public int AddEXP(int value) => exp += Math.Max(0, value);
    }

    public sealed partial class Upgrade
    {
        public byte cardLevel { get; private set; } = 1;
        public byte cardRank { get; private set; } = 1;
        public void SetCardLevel(byte level) => cardLevel = level;
        public void SetCardUpgradeData(byte level, byte rank) => (cardLevel, cardRank) = (level, rank);
    }

    public Upgrade playerUpgrade { get; private set; } = new();
    public int playerRank => playerUpgrade.cardRank;

    /// <summary>The row of the level to which the total experience belongs.</summary>
    public PlayerLevelupExpData? expData { get; set; }

    Growth playerGrowth = Growth.init;
    public int playerExp { get => playerGrowth.exp; set => SetExp(value); }
    public int playerLevel => expData?.level ?? 1;
    public int prevTotalExp => expData?.prevExp ?? playerExp;
    public int nextTotalExp => expData?.nextExp ?? playerExp;
    public bool isMaxLevel => expData?.isMax ?? false;
    public int GetMaxLevel() => PlayerEnchantTBL.GetData(cardKind, _playerEnchant)?.maxLevel ?? 0;

    public void SetExp(int value)
    {
        playerGrowth.SetEXP(value);
        expData = PlayerLevelupExpTBL.GetDataByExp(cardKind, playerExp);
        playerUpgrade.SetCardLevel((byte)playerLevel);
        tendencyBase ??= new PlayerTendencyBase(playerData?.tendencyID ?? 0);
        tendencyBase.SetTendencyPoint(expData?.totalTendencyPoint ?? 0);
    }

    /// <summary>
    /// Adds experience. All of it counts, even if the card goes beyond the highest level of its enchant step. A card that is
    /// already at that level gets none.
    /// </summary>
    public void AddExp(int gain)
    {
        if (PlayerEnchantTBL.GetData(cardKind, _playerEnchant) is { } step && playerLevel < step.maxLevel) SetExp(playerGrowth.AddEXP(gain));
    }

    public int playerEnchant { get => _playerEnchant; set => _playerEnchant = Math.Min(value, PlayerEnchantTBL.GetMaxEnchant(cardKind)); }
    public int nextEnchant => Math.Min(_playerEnchant + 1, PlayerEnchantTBL.GetMaxEnchant(cardKind));

    /// <summary>True if there is a next step and the user has enough copies of the card for it.</summary>
    public bool isEnchantAble =>
        _playerEnchant < PlayerEnchantTBL.GetMaxEnchant(cardKind) && PlayerEnchantTBL.GetData(cardKind, nextEnchant) is { } next && playerCount >= next.needCount;
}
