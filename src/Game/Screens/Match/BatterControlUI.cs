/*
 * Declares the batter's controls on top of CommonControlUI: buttons to swing, get ready, steal and
 * bunt, and the entry points for their input. Swing, bunt and the pitch log have separate press
 * and release calls, while each steal takes a Toggle.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class BatterControlUI : CommonControlUI
{
    /// <summary>
    /// The buttons may be null, so a reader must check first. Their setters are private, so other
    /// classes can read but not replace them.
    /// </summary>
    public CommonControlItemUI? button_Swing { get; private set; }
    public CommonControlItemUI? button_Ready { get; private set; }
    public CommonControlItemUI? button_Steal1B { get; private set; }
    public CommonControlItemUI? button_Steal2B { get; private set; }
    public CommonControlItemUI? button_Steal3B { get; private set; }
    public CommonControlItemUI? button_Bunt { get; private set; }
    public void Initialize(MatchBatterUI batterUI) { }
    public void OnReady() { }
    public void OnSwingPress() { }
    public void OnSwingRelease() { }
    public void OnBuntPress() { }
    public void OnBuntRelease() { }
    [Authored] public void OnSteal1B(Toggle toggle) { }
    [Authored] public void OnSteal2B(Toggle toggle) { }
    [Authored] public void OnSteal3B(Toggle toggle) { }
    [Authored] public void OnCameraChange() { }
    [Authored] public void OnPitchLogPress() { }
    [Authored] public void OnPitchLogRelease() { }
    public void SetActive_PitchLog(bool value) { }
}
