/*
 * Moves a stick under the finger and turns the drag into a direction. PointerDown sets the middle,
 * from which Drag measures inputVector and places the knob, and PointerUp sets both back to zero.
 * OnEnter decides in which states the stick can be seen.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A stick that appears wherever a finger touches the screen. It is only there to test how that feels.</summary>
[Authored("a stick that comes to the finger")]
public sealed class JS_Test : UIBase, IGameStateUI, IPointerDown, IDrag, IPointerUp
{
    [Authored("how far the knob goes, in parts of the way to the rim")] float handleLimit = 1;
    [Authored] Image? background = null, handle = null;

    Vector2 joystickCenter;

    /// <summary>The finger's distance from the middle, at most 1 in each direction.</summary>
    public Vector2 inputVector { get; private set; }
    public float Horizontal => inputVector.X;
    public float Vertical => inputVector.Y;

    protected override void OnStart() => UIUtil.SetActive(background, true);

    public void PointerDown(Pointer pointer)
    {
        UIUtil.SetActive(background, true);
        if (background != null) background.Object.Position = new Vector3(pointer.Position, 0);
        MoveHandle(Vector2.Zero);
        joystickCenter = pointer.Position;
    }

    public void Drag(Pointer pointer)
    {
        // Without a background, or with one of no width, there is no radius to divide by.
        if (background is not { Rect.Width: > 0 and var width }) return;
        // The distance is measured in radii: with a width of 200 and a factor of 1, 50 pixels give
        // 0.5. Beyond the rim only the direction counts, so (3, 4) becomes (0.6, 0.8).
        var way = (pointer.Position - joystickCenter) * GameUtil.resolutionToWorld / (width / 2);
        inputVector = way.Length() > 1 ? Vector2.Normalize(way) : way;
        MoveHandle(inputVector * width / 2 * handleLimit);
    }

    public void PointerUp(Pointer pointer)
    {
        MoveHandle(Vector2.Zero);
        (joystickCenter, inputVector) = (pointer.Position, Vector2.Zero);
    }

    void MoveHandle(Vector2 place)
    {
        if (handle != null) handle.Rect.Position = place;
    }

    public void OnEnter(GameStateType state)
    {
        // The batter keeps the stick from Ready2Hit through the throw, unless his tracking is
        // automatic. The defending player has it only in Ready2Hit.
        bool bats = TheMatch.attackTeam is { isMyTeam: true } && !TheMatch.MatchInfo.isAutoTracking;
        SetActive(state switch
        {
            GameStateType.Ready2Hit => bats || TheMatch.defenseTeam is { isMyTeam: true },
            GameStateType.ThrowWait or GameStateType.ThrowStart or GameStateType.Throw => bats && TheMatch.MatchInfo.hitResult != HitResult.Balls,
            _ => false,
        });
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
