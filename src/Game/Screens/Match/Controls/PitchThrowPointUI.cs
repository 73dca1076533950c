/*
 * Keeps the aim as an offset, pointPos, which the stick sets and every frame applies to the aim
 * and its ring. The offset can change only in Ready2Hit, but lasts through the release, when
 * pitchingPosition turns it into a point in the world for the throw. Choosing a pitch changes the
 * arrows and the size of the ring, not the offset.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The pitcher's aim: where the ball should go, by how much it may miss, and in which direction the chosen pitch breaks.
/// </summary>
[Authored("the pitcher's aim")]
public sealed partial class PitchThrowPointUI : UIBase, IGameStateUI, IFrame
{
    /// <summary>Arrows that show how much a pitch breaks: the more it breaks, the more arrows are visible.</summary>
    public sealed class BallMovement
    {
        [Authored("the arrows together")] SceneObject? object_Group = null;
        [Authored("from the ball outwards")] Image[] img_Arrows = [];

        public bool IsNone => object_Group == null || img_Arrows.Length == 0;

        public void Set(int count)
        {
            // With a count of 2, the first two arrows show. A count of 0 hides them all, and one
            // beyond the array shows them all.
            for (int i = 0; i < img_Arrows.Length; i++) UIUtil.SetActive(img_Arrows[i], i < count);
        }

        public void SetActive(bool value) => UIUtil.SetActive(object_Group, value);
    }

    [Authored] BallMovement? object_movement = null;
    [Authored("turns into the way that the pitch breaks")] SceneObject? rct_pitchPoint = null;
    [Authored("the aim")] SceneObject? rct_pitchObj = null;
    [Authored("how far a pitch may miss it")] Image? img_pitcherTension = null;

    Vector2 pointPos;
    /// <summary>
    /// True only in Ready2Hit; otherwise Refresh leaves the offset as it is.
    /// </summary>
    bool isRefresh;

    public Vector3 pitchingPosition
    {
        get
        {
            if (rct_pitchObj == null) return MatchUtility.strikeZoneCenter;
            // The aim may have changed since it was last placed.
            PlaceAim();
            // The aim is an object on the screen, so its place is converted back to the world, and
            // the depth is set to 0, the plane of the plate.
            return GameUtil.ScreenToGameWorld(new Vector2(rct_pitchObj.Position.X, rct_pitchObj.Position.Y)) with { Z = 0 };
        }
    }

    public void Reposition()
    {
        var zone = GameUtil.GetStrikeZoneSize();
        Object.Position = new Vector3(zone.xMin, zone.yMin, 0);
    }

    /// <summary>Sets the aim's distance from the middle of the strike zone, in units of the stick.</summary>
    public void Refresh(Vector2 delta)
    {
        // The offset is replaced, not added to: a delta of (10, -4) at a rate of 2 gives (20, -8),
        // whatever it was before.
        if (rct_pitchObj != null && isRefresh) pointPos = delta * (TheMatch.gameMgr?.stickMoveRate_P ?? 1);
    }

    void IFrame.Frame() => PlaceAim();

    void PlaceAim()
    {
        if (rct_pitchObj != null) rct_pitchObj.LocalPosition = new Vector3(pointPos, 0);
        if (img_pitcherTension != null) img_pitcherTension.Object.LocalPosition = new Vector3(pointPos, 0);
    }

    public void OnSelectedPitchType(int slot)
    {
        RefreshCurveData((PitchType)slot);
        SetPitcherTension((PitchType)slot);
    }

    void RefreshCurveData(PitchType slot)
    {
        if (object_movement is not { IsNone: false } arrows) return;
        GameUtil.GetPitchDirIndicatorsData(slot, out int turn, out int count);
        arrows.Set(count);
        // Each step of turn takes away 45 degrees: 1 gives 360, which is upright, and 2 gives 315.
        if (rct_pitchPoint != null) rct_pitchPoint.LocalEuler = new Vector3(0, 0, 405 - turn * 45);
    }

    void SetPitcherTension(PitchType slot)
    {
        // The ring's width is a divisor below, so a ring without width is left alone.
        if (img_pitcherTension is not { Rect.Width: > 0 } ring || TheMatch.defenseTeam?.pitcher is not { } pitcher) return;
        if (PitcherDefineControlTBL.GetData((int)pitcher.playerAttribute.GetPitchStat(slot, PitchStatType.Control, false)) is not { } row) return;
        // This makes the ring as wide, compared with the zone on the screen, as expandSize is
        // compared with strikeZoneWidth. For a zone of 200 pixels, a ring of 100 and an expandSize
        // of half the strikeZoneWidth, the scale is 200 / 100 * 0.5 = 1, so the ring covers half
        // the zone.
        float scale = GameUtil.GetStrikeZoneSize().width / ring.Rect.Width * row.expandSize / GameGlobal.Inst.strikeZoneWidth;
        ring.Object.LocalScale = new Vector3(scale, scale, 1);
    }

    public void OnEnter(GameStateType state)
    {
        SetActive(state is GameStateType.Ready2Hit or GameStateType.ThrowRelease or GameStateType.ThrowWait);
        if (!isActive) return;
        // This has to be set before Refresh below, which would otherwise ignore the return to the
        // middle.
        isRefresh = state == GameStateType.Ready2Hit;
        object_movement?.SetActive(state != GameStateType.ThrowWait);
        if (!isRefresh) return;
        Reposition();
        Refresh(Vector2.Zero);
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
