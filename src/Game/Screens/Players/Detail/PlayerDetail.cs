namespace Ballclub.PlayerDetail;

/// <summary>
/// The card in the detail window, and the values that its pages show. Nothing is stored here: after an answer, a page
/// just reads the values again.
/// </summary>
public sealed partial class PlayerInfo
{
    public PlayerBase? playerBase { get; private set; }
    public StuffInfo stuffInfo { get; } = new();
    public DetailInfo detailInfo { get; } = new();
    public EnchantInfo enchantInfo { get; } = new();

    public void SetPlayerBase(PlayerBase? card)
    {
        playerBase = card;
        stuffInfo.SetPlayerBase(card);
        detailInfo.SetPlayerBase(card);
        enchantInfo.SetPlayerBase(card);
    }
}

/// <summary>A card's abilities and records.</summary>
public sealed partial class DetailInfo
{
    public PlayerBase? playerBase { get; private set; }

    /// <summary>
    /// The records that the server has sent: those of the season and of ranked matches, each followed by the total of all
    /// seasons. Empty until the answer arrives.
    /// </summary>
    public List<IRecord> lstRecord { get; private set; } = [];

    /// <summary>Sets the card. The records of another one are removed.</summary>
    public void SetPlayerBase(PlayerBase? card)
    {
        if (card?.playerTID != playerBase?.playerTID) lstRecord = [];
        playerBase = card;
    }

    public void SetRecords(List<IRecord> records) => lstRecord = records;

    public bool isPitcher => playerBase?.isPitcher ?? false;
    public PlayerPositionData? positionData => playerBase?.positionData;
    public int[]? positionValues => positionData?.position;
    public PlayerBallStatData? ballStatData => playerBase?.playerBallStat;
    public PlayerPitchStat[]? pitchStatValues => ballStatData?.ballStat;

    public int GetPositionDataByValue(PlayerPosition position) => positionValues?.ElementAtOrDefault((int)position) ?? 0;
}

/// <summary>A card's level and enchantment, and their limits.</summary>
public sealed partial class EnchantInfo
{
    public PlayerBase? playerBase { get; private set; }
    public void SetPlayerBase(PlayerBase? card) => playerBase = card;

    public int playerLv => playerBase?.playerLevel ?? 1;
    /// <summary>The highest level at the card's current enchantment.</summary>
    public int playerMaxLv => playerBase?.GetMaxLevel() ?? 0;
    public PlayerLevelupExpData? currExpData => playerBase?.expData;

    bool isAtCap => playerBase is not { } card || card.isMaxLevel || card.playerLevel >= card.GetMaxLevel();
    /// <summary>
    /// The experience since the start of the current level. At the last level, this equals <see cref="nextExp"/>, which
    /// fills the bar.
    /// </summary>
    public int currentExp => currExpData is not { } row ? 0 : isAtCap ? row.prevExp : playerBase!.playerExp - row.prevExp;
    public int nextExp => currExpData is not { } row ? 0 : isAtCap ? row.prevExp : row.nextExp - row.prevExp;

    public int playerCount => playerBase?.playerCount ?? 0;
    public int playerEnchant => playerBase?.playerEnchant ?? 1;
    public bool isMaxEnchant => playerBase is { } card && PlayerEnchantTBL.IsMaxEnchant(card.cardKind, card.playerEnchant);
    /// <summary>The next step of the enchantment, or the last one if the card has reached it.</summary>
    public PlayerEnchantData? enchantData => playerBase is { } card ? PlayerEnchantTBL.GetData(card.cardKind, card.nextEnchant) : null;
    /// <summary>How many copies of the card the next step needs.</summary>
    public int enchantNeedCount => isMaxEnchant ? 0 : enchantData?.needCount ?? 0;

    public ItemManager itemMgr => ItemManager.Inst;
    /// <summary>The jokers for this kind of card, even if the player has none.</summary>
    public ItemBase? itemBase =>
        playerBase is { } card && PlayerDefineKindTBL.GetData(card.cardKind) is { } kind ? itemMgr.GetItemBase(kind.jokerItemID) ?? new ItemBase(kind.jokerItemID, 0, 0) : null;
    public ItemData? itemData => itemBase?.itemData;

    /// <summary>True if the card has the highest level of its kind. Its enchantment may still go up.</summary>
    public bool isMaxLv => playerBase is { } card && PlayerLevelupExpTBL.GetDataList(card.cardKind) is { } levels && card.playerLevel >= levels.maxLv;
    public bool isFullCard => isMaxLv && isMaxEnchant;
}

/// <summary>A card's equipment.</summary>
public sealed partial class StuffInfo
{
    public const int NoSlot = -1;

    public PlayerBase? playerBase { get; private set; }
    public int selectSlot { get; private set; } = NoSlot;

    public void SetPlayerBase(PlayerBase? card)
    {
        playerBase = card;
        ResetSelSlot();
    }

    public void ResetSelSlot() => selectSlot = NoSlot;
    public void SetSlotIndex(int slot) => selectSlot = slot;

    public PlayerBase.Equipment? stuffBases => playerBase?.equipment;
    public int playerTID => playerBase?.playerTID ?? 0;
    public bool isPitcher => stuffBases != null && playerBase!.isPitcher;
}

/// <summary>A place whose equipment is being changed, and the new piece for it.</summary>
public sealed partial class ChangeStuffInfo
{
    public int slot { get; private set; }
    public bool isPitcher { get; private set; }
    /// <summary>The piece that the card wears there now.</summary>
    public StuffBase? stuffBase { get; private set; }
    public StuffBase? materialStuff { get; private set; }

    public bool isEquip => stuffBase?.isEquip ?? false;
    public bool isMaterialStuff => materialStuff != null;

    public void SetSlot(int slot) => this.slot = slot;
    public void SetIsPitcher(bool isPitcher) => this.isPitcher = isPitcher;
    public void SetMaterialStuff(StuffBase? stuff) => materialStuff = stuff;
    public void ResetMaterialStuff() => materialStuff = null;

    public void SetTargetStuff(PlayerBase.SlotUnit? unit)
    {
        if (StuffManager.Inst.FindStuff(unit?.uID ?? 0) is { } worn) stuffBase = worn;
    }
}

/// <summary>A page of the detail window. It is updated after each answer of the server.</summary>
public interface IPlayerInfoRefresh
{
    void Refresh(PlayerInfo info);
}
