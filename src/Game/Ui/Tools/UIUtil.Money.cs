/*
 * Shows the icon of a kind of money, looked up by name in the Common_New atlas; the overload for
 * numbers converts them first and passes isCost as true.
 */
using Ballclub.Platform.Canvas;

namespace Ballclub;

// Amounts of money and their symbols.
public static partial class UIUtil
{
    public static void SetMoneyIcon(Image? image, int moneyType, bool isNativeSize = false) => SetMoneyIcon(image, Manage.Utility.ConvertMoneyType(moneyType), isNativeSize, isCost: true);
    public static void SetMoneyIcon(Image? image, MoneyType type, bool isNativeSize = false, bool isCost = false) =>
        SetImage(image, Manage.Utility.GetSpriteAtlas(SpriteAtlasType.Common_New), Manage.Utility.GetMoneyIconName(type, isCost), isNativeSize);
}
