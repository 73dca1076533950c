using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameLoadingPageUI : UIBase
{
    public Label? txtTip;
    public Slider? sldLoadingBar;
    public static GameLoadingPageUI? main { get; private set; }
    public static void Open() { }
    public static void Close() { }
    public static void Doing(float progress) { }
    public void ApplyTip(bool flag) { }
    public void ApplyLoadingBar(float value) { }
}
