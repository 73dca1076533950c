/*
 * Holds the picture of one entry in a scrolling list.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameLoadingPageItem : UnitLoopScrollItem
{
    public Image? imgTutorial;
}
