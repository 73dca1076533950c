namespace Ballclub.Manage;

// Money: amounts, symbols and whether there is enough of it. Screens and messages name a kind by its number.
public static partial class Utility
{
    public static MoneyType ConvertMoneyType(int moneyType) => moneyType switch
    {
        0 => MoneyType.Gold,
        1 => MoneyType.Cash,
        _ => MoneyType.Max,
    };

    public static string GetMoneyText(long nMoney) => GetNumberString(nMoney);

    /// <summary>The symbol in the common atlas.</summary>
    public static string GetMoneyString(MoneyType type) => type switch
    {
        MoneyType.Gold => "C_CASH_001",
        MoneyType.Cash => "C_CASH_002",
        _ => "",
    };

    public static string GetMoneyIconName(MoneyType type, bool isCost) =>
        CommonMoneyTypeTBL.GetData((int)type) is { } money ? isCost ? money.costIconName : money.moneyIconName : "";

    public static bool CheckUserMoney(int moneyType, int value) => CheckUserMoney(ConvertMoneyType(moneyType), value);

    /// <summary>A price in another kind is only met when it is none.</summary>
    public static bool CheckUserMoney(MoneyType type, int value) =>
        type is MoneyType.Gold or MoneyType.Cash ? UserInfo.Inst.GetMoney(type) >= value : value <= 0;
}
