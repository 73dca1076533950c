/*
 * Holds the on-screen stick, its background and input area, and the settings and events around
 * them. The three events pass a Joystick_N.Result, the same type that Joystick_N hands to its own
 * callbacks, and MatchBatterUI has handlers with that signature.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class JoyStickUI : UIBase, IGameStateUI, ILate
{
    [Authored] public SceneObject? go_Joystick;
    [Authored] public Image? sprite_StickMain;
    [Authored] public Rect? rt_StickBack, rt_InputArea;
    /// <summary>
    /// Other classes can't set this property directly and go through SetEnable, while the three
    /// settings below isDraging are open to them.
    /// </summary>
    public bool isEnable { get; private set; }
    public bool isDraging { get; private set; }
    public bool isResize { get; set; }
    public bool isFixedPosition { get; set; }
    public bool isReleaseReset { get; set; }
    public Action<Joystick_N.Result>? onBeginEvent { get; set; }
    public Action<Joystick_N.Result>? onMoveEvent { get; set; }
    public Action<Joystick_N.Result>? onEndEvent { get; set; }
    public void Refresh() { }
    public void ForceRefresh() { }
    public void MoveStick(Vector3 offset) { }
    public void SetEnable(bool value) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public void Late() { }
}
