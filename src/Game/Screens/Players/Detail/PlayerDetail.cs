namespace Ballclub.PlayerDetail;

/// <summary>The card that the detail window shows, and what its pages read from it. Nothing is kept: after an answer a page just reads again.</summary>
public sealed class PlayerInfo
{
    public PlayerBase? playerBase { get; private set; }
    public EnchantInfo enchantInfo { get; } = new();

    public void SetPlayerBase(PlayerBase? card)
    {
        playerBase = card;
        enchantInfo.SetPlayerBase(card);
    }
}

/// <summary>How far a card has come, and how far it can go.</summary>
public sealed class EnchantInfo
{
    public PlayerBase? playerBase { get; private set; }
    public void SetPlayerBase(PlayerBase? card) => playerBase = card;

    public int playerLv => playerBase?.playerLevel ?? 1;
    /// <summary>Cap of the present enchant step.</summary>
    public int playerMaxLv => playerBase?.GetMaxLevel() ?? 0;
    public PlayerLevelupExpData? currExpData => playerBase?.expData;

    bool isAtCap => playerBase?.isMaxLevel ?? true;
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

    /// <summary>The jokers of the card's kind, also when there are none.</summary>
    public ItemBase? itemBase =>
        playerBase is { } card && PlayerDefineKindTBL.GetData(card.cardKind) is { } kind ? ItemManager.Inst.GetItemBase(kind.jokerItemID) ?? new ItemBase(kind.jokerItemID, 0, 0) : null;

    public bool isMaxLv => isAtCap;
    public bool isFullCard => isMaxLv && isMaxEnchant;
}

/// <summary>A page of the window: shows the card again after an answer.</summary>
public interface IPlayerInfoRefresh
{
    void Refresh(PlayerInfo info);
}
