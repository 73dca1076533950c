/*
 * Places a mark and a line of text at a point of the plate, depending on the state of the match.
 * OnEnter decides whether anything may be seen and prepares the place and the text, OnUpdate keeps
 * the batter's mark up to date during the throw, and OnTurnResult reveals the text once the call
 * is made. The text is therefore filled in before it becomes visible.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Marks a pitch. While the ball is in the air, the batter sees where it will cross the plate. After a perfect release,
/// the mark is still moving there. Afterwards it shows where the ball has crossed the plate, with the kind of pitch and
/// its speed.
/// </summary>
[Authored("where a pitch comes to")]
public sealed partial class PitchPointUI : UIBase, IGameStateUI
{
    [Authored("the mark")] Image? img_Picker = null;
    [Authored("what stands beside it")] SceneObject? go_PitchInfo = null;
    [Authored] Label? text_PitchInfo = null;

    static bool isMyAttack => TheMatch.attackTeam is { isMyTeam: true };

    public override void Init()
    {
        base.Init();
        TheMatch.AttachDelegate(nameof(GameInterface.OnTurnResult), OnTurnResult);
        UIUtil.SetActive(go_PitchInfo, false);
    }

    void SetPosition(Vector2 point)
    {
        // The point lies in the world at depth 0 and is converted anew on each call, so a repeated
        // call follows the camera.
        var place = new Vector3(GameUtil.GameWorldToScreen(new Vector3(point, 0)), 0);
        if (img_Picker != null) img_Picker.Object.Position = place;
        if (go_PitchInfo != null) go_PitchInfo.Position = place;
    }

    void Show(Vector2 point)
    {
        UIUtil.SetActive(img_Picker, true);
        SetPosition(point);
    }

    void SetPitchInfo(GameInfo info) =>
        UIUtil.SetText(text_PitchInfo, "{0} / {1}km", Manage.Utility.GetPitchTypeEngString(info.pitchTID), GameUtil.CalcPitchSpeedForUI(info.ballReachTime));

    /// <summary>Shows the kind and speed of the pitch when the umpire has made his call.</summary>
    public void OnTurnResult(object?[] args) =>
        UIUtil.SetActive(go_PitchInfo, isMyAttack || TheMatch.Ball.ballType is BallType.PitchBall or BallType.CatchBall);

    public void OnEnter(GameStateType state)
    {
        var info = TheMatch.gameInfo!;
        // TurnEnd keeps whatever visibility there was, so that a mark still showing reaches Hide
        // below. At ThrowEnd the mark appears only for a ball or a strike after which play didn't
        // go on.
        SetActive(state switch
        {
            GameStateType.ThrowStart or GameStateType.Throw => info.hitResult != HitResult.Balls,
            GameStateType.ThrowEnd => info is { hitResult: HitResult.Ball or HitResult.Strike, isPlayedOn: false },
            GameStateType.TurnEnd => isActive,
            _ => false,
        });
        if (!isActive) return;
        switch (state)
        {
            case GameStateType.ThrowStart:
                Hide();
                if (!isMyAttack) break;
                // After a perfect release the mark is placed but stays hidden, because the final
                // point would give the pitch away. OnUpdate shows it once there is a moving point.
                if (info.pitchRelease != PitchRelease.Perfect) UIUtil.SetActive(img_Picker, true);
                SetPosition(info.pitchPos);
                break;
            case GameStateType.Throw when TheMatch.Ball.ballType == BallType.PitchBall: SetPitchInfo(info); break;
            // This is the place taken from the ball itself, not the target in pitchPos, and both
            // teams see it.
            case GameStateType.ThrowEnd: Show(new Vector2(TheMatch.Ball.zeroPosition.X, TheMatch.Ball.zeroPosition.Y)); break;
            case GameStateType.TurnEnd: Hide(); break;
        }
    }

    void Hide()
    {
        UIUtil.SetActive(img_Picker, false);
        UIUtil.SetActive(go_PitchInfo, false);
    }

    public void OnUpdate(GameStateType state)
    {
        // Only the batting player gets the mark during the flight.
        if (state != GameStateType.Throw || !isMyAttack) return;
        var info = TheMatch.gameInfo!;
        // These releases show the final point at once. A perfect one shows a point worked out
        // between the indicator's start and pitchPos, and leaves the mark alone in frames that
        // yield none.
        if (info.pitchRelease is PitchRelease.Normal or PitchRelease.Good or PitchRelease.Miss) Show(info.pitchPos);
        else if (info.pitchRelease == PitchRelease.Perfect && GameUtil.GetBallPickingPosition(info.pitchIndicatorStartPos, info.pitchPos, true, 0, out var point))
            Show(new Vector2(point.X, point.Y));
    }

    public void OnExit(GameStateType state) { }
}
