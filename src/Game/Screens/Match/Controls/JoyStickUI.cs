using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// The stick at the lower left: a finger that comes down on it moves the guess of the batter or the aim of the pitcher. The
/// arrow keys do the same; what they have moved stays where it is.
/// </summary>
[Authored("a stick for one finger")]
public sealed partial class JoyStickUI : UIBase, IGameStateUI, ILate
{
    /// <summary>Of the stick's picture: beyond it a finger goes no further.</summary>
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
    /// <summary>The area is measured anew at the end of the frame.</summary>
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
        // A finger that lies on it when it goes has nothing more to say, and finds the knob in the middle again.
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

    /// <summary>Whatever was aimed at before counts no more.</summary>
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

    /// <param name="ignoreResolution">Units instead of pixels.</param>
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
        // Pixels count anew in a window of another size.
        if (!isResize && measuredFor == Screen.Size) return;
        Measure();
        isResize = false;
    }

    // --- Fingers and keys

    /// <summary>Once a frame, by the group that it belongs to.</summary>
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
        // Arrow keys go on from where the finger has left it.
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
