using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;

namespace Ballclub;

/// <summary>
/// Points at a control on a screen, which is found by the name of its field in the code. The finger covers the control
/// and follows it. The player touches the finger, and the tutorial's step does what the control would do.
/// </summary>
[Authored("points at something on the screens")]
public sealed class TutorialFinger : UIBase, IFrame
{
    const float SmallestRing = 72, LargestRing = 224;

    /// <summary>
    /// The distance from the fingertip to the edge of the control, and its largest distance from the middle. On larger
    /// controls, the finger points at the upper half.
    /// </summary>
    const float Tip = 30, Furthest = 90;

    /// <summary>
    /// The room that the hand needs below its fingertip. If there is less, it points from above. That is the exception,
    /// as it may cover the control's text.
    /// </summary>
    const float Room = 120;

    /// <summary>
    /// How many seconds pass between two searches for the control. If it isn't found within the second time, the finger
    /// appears in the middle of the screen, so that the player isn't stuck.
    /// </summary>
    const double Often = 0.1, Patience = 3;

    [Authored("SCREEN.FIELD; of several the one that the step chooses, else the first that is seen")] string[] aim = [];
    [Authored("from it to the line around it; more where its name hangs below")] float margin = 10;
    [Authored("so far beyond the line a touch counts as well: more where the screen says that any will do")] float reach = 0;
    [Authored("around it")] SceneObject ring = null!;
    [Authored("so it is drawn around a round button of a match")] SceneObject? round = null;
    [Authored("and so around all others")] SceneObject? frame = null;
    [Authored("comes from the side where there is room")] SceneObject glove = null!;
    [Authored("all that is seen of it")] SceneObject looks = null!;

    Kept<SceneObject> target;
    long found;
    int chosen = -1;
    double began, looked;

    public Action? onClickFinger { get; set; }
    public Action? onPressFinger { get; set; }
    public Action? onReleaseFinger { get; set; }

    /// <summary>True if the finger is in the middle of the screen, because its control wasn't found.</summary>
    public bool IsLost => looks.Active && target.Value == null;

    public void ApplyFingers(int number)
    {
        (chosen, target, looked) = (Math.Clamp(number - 1, 0, aim.Length - 1), default, 0);
        Follow();
    }

    protected override void OnEnabled()
    {
        began = Time.RealNow;
        Follow();
    }

    void IFrame.Frame() => Follow();

    void Follow()
    {
        // PERF: the search goes through all screens, so it ends once the control is found.
        if (target.Value is not { Shown: true } && Time.RealNow >= looked + Often)
        {
            looked = Time.RealNow;
            (target, found) = (Find(), Time.Frames);
            // The key of the covered control now presses the finger.
            if (Object.Get<PressControl>() is { } touch) touch.Key = target.Value?.GetBelow<PressControl>()?.Key ?? Key.None;
        }
        // A control that has just appeared only has its final position in the next frame.
        var place = Time.Frames > found ? target.Value?.Rect : null;
        // During a match, the finger is only visible together with its button, and not during a pause.
        bool plays = AppScene.sceneType == SceneType.GamePlayScene;
        UIUtil.SetActive(looks, plays ? place != null && TheMatch.gameMgr is { pause: false } : place != null || Time.RealNow > began + Patience);
        if (place == null) return;
        var (low, high) = place.Pixels;
        // Converts pixels of the window into units of the screen's design.
        float zoom = Screen.Zoom;
        var size = (high - low) / zoom;
        rectTransform.Size = size + new Vector2((margin + reach) * 2);
        Object.Position = new Vector3((low + high) / 2, 0);
        bool isRound = plays && size.X < size.Y * 1.5f;
        var around = Vector2.Max(size + new Vector2(margin * 2), new Vector2(SmallestRing));
        if (isRound) around = new Vector2(Math.Min(Math.Min(around.X, around.Y), LargestRing));
        ring.MakeRect().Size = around;
        UIUtil.SetActive(round, isRound);
        UIUtil.SetActive(frame, !isRound);
        float away = around.Y / 2 - Tip;
        if (away > Furthest) away = -around.Y / 8;
        bool isLow = (low + high).Y / 2 / zoom - away < Room;
        glove.LocalPosition = new Vector3(0, isLow ? away : -away, 0);
        glove.LocalEuler = new Vector3(0, 0, isLow ? 180 : 0);
    }

    SceneObject? Find()
    {
        if (chosen >= 0) return Sight.Find(Object.World, aim[chosen], out _);
        foreach (string name in aim)
            if (Sight.Find(Object.World, name, out _) is { } seen) return seen;
        return null;
    }

    [Authored] public void OnClickFinger() => onClickFinger?.Invoke();
    [Authored] public void OnPressFinger() => onPressFinger?.Invoke();
    [Authored] public void OnReleaseFinger() => onReleaseFinger?.Invoke();
}
