namespace Ballclub.PlayerDetail;

/// <summary>The card that the detail window shows, and what its pages read from it. Nothing is kept: after an answer a page just reads again.</summary>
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

/// <summary>What a card can do, and what it has done.</summary>
public sealed partial class DetailInfo
{
    public PlayerBase? playerBase { get; private set; }

    /// <summary>The server's answer: season and ranked matches, each with the sum of all. Empty until it comes.</summary>
    public List<IRecord> lstRecord { get; private set; } = [];

    /// <summary>The figures of another card don't belong here.</summary>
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

/// <summary>How far a card has come, and how far it can go.</summary>
public sealed partial class EnchantInfo
{
    public PlayerBase? playerBase { get; private set; }
    public void SetPlayerBase(PlayerBase? card) => playerBase = card;

    public int playerLv => playerBase?.playerLevel ?? 1;
    /// <summary>Cap of the present enchant step.</summary>
    public int playerMaxLv => playerBase?.GetMaxLevel() ?? 0;
    public PlayerLevelupExpData? currExpData => playerBase?.expData;

    bool isAtCap => playerBase is not { } card || card.isMaxLevel || card.playerLevel >= card.GetMaxLevel();
    /// <summary>Within the level. At the last one both are the same, which fills the bar.</summary>
    public int currentExp => currExpData is not { } row ? 0 : isAtCap ? row.prevExp : playerBase!.playerExp - row.prevExp;
    public int nextExp => currExpData is not { } row ? 0 : isAtCap ? row.prevExp : row.nextExp - row.prevExp;

    public int playerCount => playerBase?.playerCount ?? 0;
    public int playerEnchant => playerBase?.playerEnchant ?? 1;
    public bool isMaxEnchant => playerBase is { } card && PlayerEnchantTBL.IsMaxEnchant(card.cardKind, card.playerEnchant);
    /// <summary>The next step; at the highest one, that.</summary>
    public PlayerEnchantData? enchantData => playerBase is { } card ? PlayerEnchantTBL.GetData(card.cardKind, card.nextEnchant) : null;
    /// <summary>Copies that the next step asks for.</summary>
    public int enchantNeedCount => isMaxEnchant ? 0 : enchantData?.needCount ?? 0;

    public ItemManager itemMgr => ItemManager.Inst;
    /// <summary>The jokers of the card's kind, also when there are none.</summary>
    public ItemBase? itemBase =>
        playerBase is { } card && PlayerDefineKindTBL.GetData(card.cardKind) is { } kind ? itemMgr.GetItemBase(kind.jokerItemID) ?? new ItemBase(kind.jokerItemID, 0, 0) : null;
    public ItemData? itemData => itemBase?.itemData;

    /// <summary>There is no higher level for a card of this kind, whatever its step.</summary>
    public bool isMaxLv => playerBase is { } card && PlayerLevelupExpTBL.GetDataList(card.cardKind) is { } levels && card.playerLevel >= levels.maxLv;
    public bool isFullCard => isMaxLv && isMaxEnchant;
}

/// <summary>What a card wears.</summary>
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

/// <summary>A place for equipment whose piece is to be changed, and the piece that shall come in.</summary>
public sealed partial class ChangeStuffInfo
{
    public int slot { get; private set; }
    public bool isPitcher { get; private set; }
    /// <summary>What is worn there now.</summary>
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

/// <summary>A page of the window: shows the card again after an answer.</summary>
public interface IPlayerInfoRefresh
{
    void Refresh(PlayerInfo info);
}
