using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Draws the frame of the strike zone at its place in the picture.</summary>
[Authored("the frame of the strike zone")]
public sealed partial class StrikeZoneUI : UIBase, IGameStateUI
{
    [Authored] Image? img_StrikeZone = null;

    public void Refresh()
    {
        var zone = GameUtil.GetStrikeZoneSize();
        if (img_StrikeZone is { Rect.Size: { X: > 0, Y: > 0 } size }) img_StrikeZone.Object.LocalScale = new Vector3(zone.width / size.X, zone.height / size.Y, 1);
        Object.Position = new Vector3(zone.xMin, zone.yMin, 0);
    }

    public Vector3 GetStrikeZoneScale() => img_StrikeZone?.Object.LocalScale ?? Vector3.One;

    public void OnEnter(GameStateType state)
    {
        if (state is GameStateType.Ready2Hit or GameStateType.ThrowRelease or GameStateType.ThrowStart) Refresh();
        SetActive(state switch
        {
            GameStateType.Ready2Hit or GameStateType.ThrowRelease => true,
            GameStateType.ThrowEnd => TheMatch.gameInfo is { hitResult: HitResult.Ball or HitResult.Strike, isPlayedOn: false },
            GameStateType.TurnEnd => isActive && !IsFollowed,
            _ => false,
        });
    }

    /// <summary>True if something else happened after the pitch, such as a steal, for which the frame would be in the way.</summary>
    static bool IsFollowed => TheMatch.gameInfo is { } info && (info.isSteal || info.isWildPitch || info.holdBase is not (BaseType.None or BaseType.Max));

    public void OnUpdate(GameStateType state)
    {
        if (state == GameStateType.Ready2Hit) Refresh();
    }

    public void OnExit(GameStateType state) { }
}
