/*
 * Collects the pitcher's controls: the pitch types, the function buttons for walks and holds, the
 * pitch log and the velocity slider. Button handlers are bound from the authored scene, while
 * other code listens through onChange and reads selectType.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class PitcherControlUI : CommonControlUI, IFrame
{
    [Authored] public SceneObject? obj_group_pitchType, obj_group_center;
    /// <summary>
    /// Unlike item_function, this array isn't marked as authored, so code has to fill it. Until
    /// then it is empty, not null.
    /// </summary>
    public CommonControlItemUI[] item_pitchType = [];
    [Authored] public CommonControlItemUI[] item_function = [];
    [Authored] public PitcherControlUI.VelocityUI uiVelocity = new();
    public Action? onChange { get; set; }
    public int selectType { get; private set; }
    /// <summary>
    /// An overload that takes the pitcher screen. It doesn't replace an Init without parameters.
    /// </summary>
    public void Init(MatchPitcherUI pitcherUI) { }
    public void Refresh() { }
    public void Reset() { }
    [Authored] public void OnChangetoggle(Toggle toggle) { }
    public void Changetoggle(CommonControlItemUI? item) { }
    [Authored] public void OnPitchPress() { }
    [Authored] public void OnPitchRelease() { }
    [Authored] public void OnIBB() { }
    [Authored] public void OnHold1Base() { }
    [Authored] public void OnHold2Base() { }
    [Authored] public void OnHold3Base() { }
    [Authored] public void OnPitchLogPress() { }
    [Authored] public void OnPitchLogRelease() { }
    public void SetActive_PitchLog(bool value) { }
    public void Frame() { }
    /// <summary>
    /// A hold's value is its base number plus 1: second base is hold2b = 3. Keep this in mind when
    /// converting between the two.
    /// </summary>
    public enum pitcherItem { pitch = 0, ibb = 1, hold1b = 2, hold2b = 3, hold3b = 4 }
    public sealed partial class VelocityUI
    {
        [Authored] public Slider? slider_Velocity;
        /// <summary>
        /// Only VelocityUI can set this, and it starts at 0.
        /// </summary>
        public float totalValue { get; private set; }
        public void Init() { }
        public void Reset() { }
    }
}
