using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// The stick in the lower left corner. A finger on it moves the batter's guess box or the pitcher's aim. The arrow keys
/// do the same. When they are released, the aim stays where it is.
/// </summary>
[Authored("a stick for one finger")]
public sealed partial class JoyStickUI : UIBase, IGameStateUI, ILate
{
    /// <summary>The part of the stick's picture within which a finger has an effect.</summary>
    const float AreaShare = 0.9f;
    const float KeySpeed = 180;

    [Authored("knob and background")] SceneObject? go_Joystick = null;
    [Authored("the knob")] Image? sprite_StickMain = null;
    [Authored("the background")] Image? rt_StickBack = null;
    [Authored("where a finger may come down")] SceneObject? rt_InputArea = null;

    readonly Joystick_N.Result keyed = new();
    Joystick_N? joystick;
    Vector3 centerPos;
    ZoneRect inputArea;
    Vector2 measuredFor;

    public bool isEnable => joystick is { options.isAvailable: true };
    public bool isDragging => joystick is { caches.isDragStart: true };
    /// <summary>True if the area has to be measured again at the end of the frame.</summary>
    public bool isResize { get; set; }
    public bool isFixedPosition { get; set; }
    public bool isReleaseReset { get; set; }
    public Action<Joystick_N.Result>? onBeginEvent { get; set; }
    public Action<Joystick_N.Result>? onMoveEvent { get; set; }
    public Action<Joystick_N.Result>? onEndEvent { get; set; }

    static bool isPaused => TheMatch.gameMgr is { pause: true };

    public override void Init()
    {
        base.Init();
        joystick = new Joystick_N { onInit = OnInitStickEvent, onBegin = OnBeginStickEvent, onMove = OnMoveStickEvent, onEnd = OnEndStickEvent };
        if (rt_InputArea != null && rt_StickBack != null) rt_InputArea.MakeRect().Size = rt_StickBack.Rect.Size * AreaShare;
        Measure();
        isResize = isFixedPosition = true;
    }

    public override void Clear()
    {
        joystick?.Clear();
        joystick = null;
        (onBeginEvent, onMoveEvent, onEndEvent) = (null, null, null);
    }

    public override void SetActive(bool value)
    {
        // Ends the touch of a finger that is on the stick while it is hidden. The knob is in the middle when it appears again.
        if (!value && isActive) Release();
        base.SetActive(value);
        isResize = value;
    }

    public void SetEnable(bool value)
    {
        if (joystick != null) joystick.options.isAvailable = value;
    }

    public void MoveStick(Vector3 offset)
    {
        if (sprite_StickMain != null) sprite_StickMain.Object.LocalPosition = offset;
    }

    /// <summary>Moves the knob back to the middle, and forgets the last aim.</summary>
    public void Center()
    {
        keyed.Reset();
        MoveStick(Vector3.Zero);
    }

    void Release()
    {
        joystick?.caches.Reset();
        Center();
    }

    // --- Area

    /// <param name="ignoreResolution">True for units of the screen's design, false for pixels.</param>
    ZoneRect CalcInputRect(Vector2 center, bool ignoreResolution)
    {
        var size = (rt_InputArea?.MakeRect().Size ?? Vector2.Zero) * (ignoreResolution ? 1 : GameUtil.resolutionMin);
        return new ZoneRect(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);
    }

    void Measure()
    {
        var (low, high) = rectTransform.Pixels;
        inputArea = CalcInputRect((low + high) / 2, false);
        measuredFor = Screen.Size;
        joystick?.OnResize(inputArea);
    }

    void ILate.Late()
    {
        // The area is in pixels, so it has to be measured again if the window has another size.
        if (!isResize && measuredFor == Screen.Size) return;
        Measure();
        isResize = false;
    }

    // --- Fingers and keys

    /// <summary>Called in every frame by the screen that has this stick.</summary>
    public void Refresh()
    {
        if (isPaused || !isActiveInHierarchy) return;
        joystick?.OnTouchEvent();
        TakeKeys();
    }

    void TakeKeys()
    {
        if (isDragging || !isEnable) return;
        var way = new Vector2(Way(Key.Right) - Way(Key.Left), Way(Key.Up) - Way(Key.Down));
        if (way == Vector2.Zero) return;
        var reach = (rt_InputArea?.MakeRect().Size ?? Vector2.Zero) / 2;
        keyed.deltaPosition = Vector2.Clamp(keyed.deltaPosition + way * KeySpeed * Time.Delta, -reach, reach);
        MoveStick(new Vector3(keyed.deltaPosition, 0));
        onMoveEvent?.Invoke(keyed);
    }

    static float Way(Key key) => Keys.IsDown(key) ? 1 : 0;

    void OnInitStickEvent(Vector2 point)
    {
        SetEnable(TheMatch.MatchInfo.gameState == GameStateType.Ready2Hit);
        if (isFixedPosition) centerPos = new Vector3(point, 0);
        else if (go_Joystick != null)
        {
            centerPos = new Vector3(point, 0);
            if (inputArea.Contains(point.X, point.Y)) go_Joystick.Position = centerPos;
        }
        var center = new Vector2(centerPos.X, centerPos.Y);
        joystick?.OnReposition(CalcInputRect(center, false), center);
    }

    void OnBeginStickEvent(Joystick_N.Result result) => Tell(result, onBeginEvent);
    void OnMoveStickEvent(Joystick_N.Result result) => Tell(result, onMoveEvent);

    void Tell(Joystick_N.Result result, Action<Joystick_N.Result>? call)
    {
        if (!isEnable) return;
        MoveStick(new Vector3(result.deltaPosition, 0));
        // The arrow keys continue from where the finger stops.
        keyed.deltaPosition = result.deltaPosition;
        call?.Invoke(result);
    }

    void OnEndStickEvent(Joystick_N.Result result)
    {
        if (!isEnable) return;
        if (isReleaseReset && go_Joystick != null) go_Joystick.MakeRect().Position = Vector2.Zero;
        onEndEvent?.Invoke(result);
    }

    // --- States

    public void OnEnter(GameStateType state)
    {
        bool isMine = TheMatch.attackTeam is { isMyTeam: true } || TheMatch.defenseTeam is { isMyTeam: true };
        SetActive(state == GameStateType.Ready2Hit && (TheMatch.defenseTeam is { isMyTeam: true } || isMine && !TheMatch.MatchInfo.isAutoTracking));
        SetEnable(state == GameStateType.Ready2Hit && isMine);
        if (state != GameStateType.Ready2Hit) return;
        Release();
        joystick?.ResetData();
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
