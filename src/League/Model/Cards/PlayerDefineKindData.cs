namespace Ballclub;

public enum CardEmblemType { None, Season, Star, SpecialEdition, Legend, SeasonLive = 100 }

/// <summary>The glow of an item's icon.</summary>
public enum ItemFX_Type { Normal = 1, Legend }

/// <summary>The value and the look of a kind of card. Kind 0 means "any card" in the terms of team buffs.</summary>
[Rows(5)]
public sealed class PlayerDefineKindData : IRow
{
    [Valid("0..4", Each = true)] public CardKindType kind;
    [TextId] public int kindString;
    /// <summary>Not 0: such a card counts for team buffs of any year.</summary>
    public byte teamBuffCheckDeny_Year;
    /// <summary>Not 0: it counts for team buffs of any club.</summary>
    public byte teamBuffCheckDeny_Team;
    /// <summary>Not 0: it counts for team buffs of any kind.</summary>
    public byte teamBuffCheckDeny_Kind;
    /// <summary>The item into which a card of this kind can be turned.</summary>
    [RefersTo<ItemData>(Or = "0")] public int jokerItemID;
    /// <summary>How many of these items the card gives.</summary>
    public int value;
    [Valid("0..5")] public int skillMaxCount;
    public int skillMaxLevel;
    public CardEmblemType mainEmblemType;
    public int playerEnchant;
    [Asset("SpriteAtlas/PlayerCardNormal", "SpriteAtlas/PlayerCardStar", "SpriteAtlas/PlayerCardMVP", "SpriteAtlas/PlayerCardLegend")]
    public string frontBG = "";
    [Asset("SpriteAtlas/PlayerCardNormal", "SpriteAtlas/PlayerCardStar", "SpriteAtlas/PlayerCardMVP", "SpriteAtlas/PlayerCardLegend")]
    public string bottomBG = "";
    public string cardEffect = "";
    [Asset("UI/PlayerCard")] public string prefabName = "";
    [Asset("UI/PlayerCard")] public string backPrefabName = "";
    public ItemFX_Type fxType = ItemFX_Type.Normal;
    /// <summary>1: the player is asked before such a card is used up.</summary>
    [Valid("0 1")] public int needCombineCheck;
    [Asset("SpriteAtlas/TeamBuff")] public string tendencyBG = "";
    [Asset("Texture/ItemIcon")] public string jokerLargeImage = "";

    public void Read(ref Cells cells)
    {
        kind = (CardKindType)cells.Int();
        kindString = cells.Int();
        teamBuffCheckDeny_Year = cells.Byte();
        teamBuffCheckDeny_Team = cells.Byte();
        teamBuffCheckDeny_Kind = cells.Byte();
        jokerItemID = cells.Int();
        value = cells.Int();
        skillMaxCount = cells.Int();
        skillMaxLevel = cells.Int();
        mainEmblemType = (CardEmblemType)cells.Int();
        playerEnchant = cells.Int();
        frontBG = cells.Text();
        bottomBG = cells.Text();
        cardEffect = cells.Text();
        prefabName = cells.Text();
        backPrefabName = cells.Text();
        fxType = (ItemFX_Type)cells.Int();
        needCombineCheck = cells.Int();
        tendencyBG = cells.Text();
        jokerLargeImage = cells.Text();
    }
}
