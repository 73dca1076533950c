/*
 * Holds the labels and images of one row in a batting list, filled from a player card that may be
 * null.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class OffenseItemUI : UIBase
{
    [Authored] public Label? label_Index, label_Pos, label_Rating, label_Level, label_Name;
    [Authored] public UISpriteAtlas? img_Kind, img_BG;
    public void Apply(PlayerBase? card) { }
}
