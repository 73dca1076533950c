/*
 * Holds the release gauge of a pitch: the moving indicator, the result image, and the resulting
 * release and velocity. Other code supplies the HP data and the indicator value, and listens
 * through onPitch and onSetPosition.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Unit;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class PitcherGaugeUI : UIBase, IGameStateUI
{
    [Authored] public RawImage? img_Gauge;
    [Authored] public TweenValue? tween_Indicator;
    [Authored] public UISpriteAtlas? sprite_ReleaseResult;
    [Authored] public SceneObject? goPitcherGauge;
    public Action? onPitch { get; set; }
    public Action? onSetPosition { get; set; }
    public PitcherDefineHPData? hpData { get; set; }
    public float indicatorValue { get; set; }
    /// <summary>
    /// Starts as the type's default. The "!" only silences the compiler's null warning, so reading
    /// this before it is set gives that default.
    /// </summary>
    public PitchRelease pitchRelease { get; private set; } = default!;
    public PitchVelocity pitchVelocity { get; private set; }
    public void SetVelocity(float value) { }
    public void OnRelease() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
