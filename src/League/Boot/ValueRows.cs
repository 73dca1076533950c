/*
 * Describes currencies as table rows and names the game-wide values. A currency row fills itself
 * from its cells and is then found by its type, while a game-wide value is found by its position
 * in the enum.
 */
namespace Ballclub;

/// <summary>A currency: its name, its icon for prices, and its icon for amounts.</summary>
[Rows(3)]
public sealed class CommonMoneyTypeData : IKeyedRow
{
    [Valid("0 1 100", Each = true)] public int type;
    [TextId] public int typeStringID;
    [Asset("SpriteAtlas/Common_New")] public string costIconName = "";
    [Asset("SpriteAtlas/Common_New")] public string moneyIconName = "";

    public int Key => type;

    /// <summary>
    /// The cells are taken strictly in turn, so the order of these calls must match the table's
    /// columns; a swap of the two icons would still read without complaint.
    /// </summary>
    public void Read(ref Cells cells)
    {
        type = cells.Int();
        typeStringID = cells.Int();
        costIconName = cells.Text();
        moneyIconName = cells.Text();
    }
}

/// <summary>Values of the whole game, in the order of their table's only row.</summary>
public enum GameCommonType
{
    ToastPopupTime,
    BasicGold,
    BasicCash,
    TeamNameChangeCount,
    TeamNameChangeMoneyType,
    TeamNameChangeMoneyValue,
    BasicAccelProgressValue,
    PlayerInven_Default,
    PlayerStuffInven_Default,
    MailBox_RedPoint_Time,
    Mission_Reset_Hour,
    Mission_Reset_Day,
    SeasonAutoPlayCount,
    SeasonAutoPlayTime,
    FX_GoldAppear,
    FX_CashAppear,
    ShopResetHour,
    CombinePointPerGold,
    CombineBonusPointRatio,
    CombineBonusPointMultiple,
    CombineSlotCount,
    CRM_NoticeSecond,
    NewUserMaintainDate,
    ReturnUserMaintainDate,
    ReturnUserConditionDate,
    Option_IsShowCoupon,
    PositionPenalty_Stat,
    Campaign_RedText_Time,
    /// <summary>
    /// Equals 28, the number of values before it, so it must stay last.
    /// </summary>
    Max,
}
