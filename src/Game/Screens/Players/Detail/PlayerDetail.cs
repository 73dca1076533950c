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

    public bool isMaxEnchant => playerBase is { } card && PlayerEnchantTBL.GetMaxEnchant(card.cardKind) <= card.playerEnchant;
    public bool isMaxLv => isAtCap;
    public bool isFullCard => isMaxLv && isMaxEnchant;
}

/// <summary>A page of the window: shows the card again after an answer.</summary>
public interface IPlayerInfoRefresh
{
    void Refresh(PlayerInfo info);
}
