/*
 * Formats an amount of gold or cash with its unit.
 */
namespace Ballclub.Manage;

public static partial class Utility
{
    public static string GetMoneyValue(MoneyType type, long moneyValue, bool isMoneyText = true)
    {
        // Without isMoneyText the plain digits are used. Types other than gold and cash give an
        // empty text.
        var amount = isMoneyText ? GetMoneyText(moneyValue) : $"{moneyValue}";
        return type switch
        {
            MoneyType.Gold => GetStringFormat(TextId.GoodsNGold, amount),
            MoneyType.Cash => GetStringFormat(TextId.GoodsNRubies, amount),
            _ => "",
        };
    }
}
