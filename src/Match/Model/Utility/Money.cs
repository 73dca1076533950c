namespace Ballclub.Manage;

// Money: amounts, symbols, and whether the user has enough. Screens and messages use numbers for the kinds of money.
public static partial class Utility
{
    public static MoneyType ConvertMoneyType(int moneyType) => moneyType switch
    {
        0 => MoneyType.Gold,
        1 => MoneyType.Cash,
        _ => MoneyType.Max,
    };

    public static string GetMoneyText(long nMoney) => GetNumberString(nMoney);

    /// <summary>The name of the symbol in the common atlas.</summary>
    public static string GetMoneyString(MoneyType type) => type switch
    {
        MoneyType.Gold => "C_CASH_001",
        MoneyType.Cash => "C_CASH_002",
        _ => "",
    };

    public static string GetMoneyIconName(MoneyType type, bool isCost) =>
        CommonMoneyTypeTBL.GetData((int)type) is { } money ? isCost ? money.costIconName : money.moneyIconName : "";

    public static bool CheckUserMoney(int moneyType, int value) => CheckUserMoney(ConvertMoneyType(moneyType), value);

    /// <summary>For other kinds of money, only a price of 0 can be paid.</summary>
    public static bool CheckUserMoney(MoneyType type, int value) =>
        type is MoneyType.Gold or MoneyType.Cash ? UserInfo.Inst.GetMoney(type) >= value : value <= 0;
}
