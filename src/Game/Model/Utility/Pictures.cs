using Ballclub.Platform.Assets;
using Ballclub.Platform.Canvas;

namespace Ballclub.Manage;

public static partial class Utility
{
    public static SpriteAtlas? GetSpriteAtlas(SpriteAtlasType type) => UIUtil.GetAtlas(type.ToString());

    /// <summary>The icon of a currency, as it stands on a price or beside an amount.</summary>
    public static void SetMoneyIcon(Image? image, int moneyType, bool isNativeSize = false, bool isCost = false)
    {
        if (CommonMoneyTypeTBL.GetData(moneyType) is { } money)
            UIUtil.SetImage(image, GetSpriteAtlas(SpriteAtlasType.Common_New), isCost ? money.costIconName : money.moneyIconName, isNativeSize);
    }
}
