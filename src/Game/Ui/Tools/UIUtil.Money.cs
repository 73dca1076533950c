using Ballclub.Platform.Canvas;

namespace Ballclub;

// Amounts of money and their symbols.
public static partial class UIUtil
{
    public static void SetMoneyValue(Label? text, int moneyType, int moneyValue, bool isMoneyText = true) => SetMoneyValue(text, Manage.Utility.ConvertMoneyType(moneyType), moneyValue, isMoneyText);
    public static void SetMoneyValue(Label? text, MoneyType type, int moneyValue, bool isMoneyText = true) => SetText(text, Manage.Utility.GetMoneyValue(type, moneyValue, isMoneyText));
    public static void SetMoneyIcon(Image? image, int moneyType, bool isNativeSize = false) => SetMoneyIcon(image, Manage.Utility.ConvertMoneyType(moneyType), isNativeSize, isCost: true);
    public static void SetMoneyIcon(Image? image, MoneyType type, bool isNativeSize = false, bool isCost = false) =>
        SetImage(image, Manage.Utility.GetSpriteAtlas(SpriteAtlasType.Common_New), Manage.Utility.GetMoneyIconName(type, isCost), isNativeSize);
}
