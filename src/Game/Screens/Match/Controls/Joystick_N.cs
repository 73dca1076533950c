using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// Follows one finger from where it touches the screen, and reports how far it has moved. Distances are in units of the
/// screen's design, so a stick works the same in windows of any size.
/// </summary>
public sealed partial class Joystick_N
{
    public const int None = -1;

    // Directions by the angle in eighths of a turn, counted anticlockwise from the right. The values start with 0 for up
    // and go clockwise.
    static readonly int[] directions = [2, 1, 0, 7, 6, 5, 4, 3];

    public sealed class Result
    {
        public Vector2 inputPosition, deltaPosition, referPosition;
        /// <summary>0 is up, and the others follow clockwise up to 7. -1 means the middle.</summary>
        public int direction = None;

        public void Reset() => (inputPosition, deltaPosition, referPosition, direction) = (default, default, default, None);
    }

    public sealed class Option
    {
        public bool isAvailable = true;
        public float sensitivity = 1;
    }

    public sealed class Cache
    {
        public int fingerID = None;
        public bool isDragStart;
        public Vector2 centerPosition;
        /// <summary>The area in which the finger's movement counts, and the area in which it has to start, both in pixels.</summary>
        public ZoneRect controlRect, inputArea;

        public void Reset() => (isDragStart, fingerID, centerPosition) = (false, None, default);
    }

    public Action<Vector2>? onInit { get; set; }
    public Action<Result>? onBegin { get; set; }
    public Action<Result>? onMove { get; set; }
    public Action<Result>? onEnd { get; set; }
    public Result? result { get; private set; } = new();
    public Option options { get; } = new();
    public Cache caches { get; } = new();

    public void Init(ZoneRect inputArea) => caches.inputArea = inputArea;
    public void OnResize(ZoneRect inputArea) => caches.inputArea = inputArea;
    public void OnReposition(ZoneRect controlRect, Vector2 center) => (caches.controlRect, caches.centerPosition) = (controlRect, center);
    public void ResetData() => result?.Reset();

    public void Clear()
    {
        (onBegin, onMove, onEnd) = (null, null, null);
        result = null;
    }

    /// <summary>Called in every frame. Handles only the first touch that concerns this stick.</summary>
    public void OnTouchEvent()
    {
        var touches = Touches.All;
        for (int i = 0; i < touches.Count; i++)
            if (!touches[i].IsPinch && Take(touches[i])) return;
    }

    bool Take(in Touch touch)
    {
        bool isMine = caches.isDragStart && touch.Finger == caches.fingerID;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                if (caches.isDragStart) return true;
                onInit?.Invoke(touch.Position);
                if (!caches.inputArea.Contains(touch.Position.X, touch.Position.Y)) return false;
                if (options.isAvailable) (caches.isDragStart, caches.fingerID) = (true, touch.Finger);
                Report(touch.Position, onBegin);
                return true;
            case TouchPhase.Ended or TouchPhase.Cancelled:
                if (!isMine) return false;
                caches.Reset();
                if (result != null) onEnd?.Invoke(result);
                return true;
            default:
                if (!isMine) return false;
                Report(touch.Position, onMove);
                return true;
        }
    }

    void Report(Vector2 position, Action<Result>? call)
    {
        if (result == null) return;
        if (!options.isAvailable)
        {
            result.Reset();
            return;
        }
        result.inputPosition = position;
        result.deltaPosition = GetDeltaPosition(position, caches.controlRect, caches.centerPosition);
        float middle = caches.controlRect.width * DefaultCommonTBL.GetData(DefaultCommonData.Joystick_CenterRange);
        result.direction = GetCurrDirection(position - caches.centerPosition, middle);
        call?.Invoke(result);
    }

    internal static Vector2 GetDeltaPosition(Vector2 position, ZoneRect reach, Vector2 center) =>
        (Vector2.Clamp(position, new Vector2(reach.xMin, reach.yMin), new Vector2(reach.xMax, reach.yMax)) - center) * GameUtil.resolutionToWorld;

    /// <param name="middle">The radius in pixels within which there is no direction.</param>
    internal static int GetCurrDirection(Vector2 way, float middle)
    {
        if (way.Length() <= middle) return None;
        float angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        return directions[(int)MathF.Floor((angle + 360 + 22.5f) / 45) % 8];
    }
}
