/*
 * Times the batter's swing by the ball's distance. ThrowStart places the mark and hides the ring,
 * Throw reads the two depths between which the ring shrinks, and OnUpdate sizes it from the ball's
 * Z in each frame of the throw. Later states keep the panel only if it was already visible, but
 * without the mark.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// A ring that closes around the place of the pitch. When it is closed, it is time to swing. If the pitcher's release was
/// good, the ring isn't shown.
/// </summary>
[Authored("a ring that closes when it is time to swing")]
public sealed partial class TimingContactUI : UIBase, IGameStateUI
{
    [Authored("around the place of the pitch")] SceneObject? go_PitchPoint = null;
    [Authored("the ring that closes; it begins twice as large as here")] Image? img_Scale = null;
    [Authored("where it is closed")] Image? img_Center = null;

    float startPos, endPos, nativeSize, centerSize;

    public override void Init()
    {
        base.Init();
        // The ring is authored at half its starting size: a width of 100 here makes it begin at
        // 200.
        nativeSize = (img_Scale?.Rect.Width ?? 0) * 2;
        centerSize = img_Center?.Rect.Width ?? 0;
        (startPos, endPos) = (0, 0);
    }

    public void OnEnter(GameStateType state)
    {
        var info = TheMatch.gameInfo!;
        SetActive(state switch
        {
            GameStateType.ThrowStart or GameStateType.Throw => info.pitchRelease is PitchRelease.Normal or PitchRelease.Miss,
            GameStateType.ThrowEnd => isActive && info.hitResult is HitResult.Ball or HitResult.Strike,
            GameStateType.TurnEnd => isActive,
            _ => false,
        });
        if (!isActive) return;
        switch (state)
        {
            // The ring stays hidden until Throw, because its start and end depths are only read
            // there.
            case GameStateType.ThrowStart:
                SetSize(nativeSize);
                UIUtil.SetActive(img_Scale, false);
                if (go_PitchPoint == null) break;
                go_PitchPoint.Position = new Vector3(GameUtil.GameWorldToScreen(new Vector3(info.pitchPos, 0)), 0);
                go_PitchPoint.Active = true;
                break;
            case GameStateType.Throw:
                startPos = TheMatch.defenseTeam?.pitcher?.GetPitchHandPos().Z ?? 0;
                endPos = DefaultCommonTBL.GetData(DefaultCommonData.Swing_Time_Correction);
                UIUtil.SetActive(img_Scale, true);
                break;
            case GameStateType.ThrowEnd or GameStateType.TurnEnd:
                UIUtil.SetActive(go_PitchPoint, false);
                break;
        }
    }

    public void OnUpdate(GameStateType state)
    {
        // Outside Throw, z is -1, which leaves the size alone, as does a ball that is past depth
        // 0. Equal depths, as after Init, would divide by zero.
        float z = state == GameStateType.Throw ? TheMatch.Ball.position.Z : -1;
        if (z < 0 || startPos == endPos) return;
        // With sizes 200 and 50 and depths from 18 to 2, the ring stays at 200 until z is 14, has
        // 150 at z = 10 and 50 at z = 2. After that it shrinks further, but never below 0.
        SetSize(Math.Max(Math.Min(nativeSize, centerSize + nativeSize * (z - endPos) / (startPos - endPos)), 0));
    }

    void SetSize(float size)
    {
        if (img_Scale != null) img_Scale.Rect.Size = new Vector2(size);
    }

    public void OnExit(GameStateType state) { }
}
