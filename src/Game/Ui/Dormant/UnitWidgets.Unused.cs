/*
 * Answers small questions for three widgets: whether a scroll arrow has a target, which photo
 * belongs to a card, and which colour or position a tween's data stands for.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Unit;

public sealed partial class UnitScrollArrowUI
{
    public bool isValid => targetScroll != null;
}

public sealed partial class UnitPlayerUI
{
    public void SetActivePlayerName(bool isActive) => UIUtil.SetActive(playerName?.text_Name, isActive);

    public void SetPlayerPhoto(int cardTID)
    {
        // If no player can be built from the card, the photo stays as it was.
        if (PlayerFactory.BuildNewCard(cardTID) is { } player) SetPlayerPhoto(player);
    }
}

public sealed partial class UnitTweener
{
    public LoopType loopType { get => mLoopType; set => mLoopType = value; }
    public static Colour GetRealColor(TweenData data, bool bForward) => data.ColorOf(bForward);

    /// <summary>Moves a position by the target's pivot, multiplied by the size of the screen.</summary>
    public static Vector3 CalcRealPosition(TweenData data, Vector3 vector)
    {
        if (data.target?.Rect is not { } rect) return vector;
        // A pivot of (0.5, 0.5) on a screen of 1920 by 1080 adds (960, 540). Z becomes 0 here, but
        // is kept when there is no target.
        var moved = new Vector2(vector.X, vector.Y) + rect.Pivot * Platform.Input.Screen.Size;
        return new Vector3(moved, 0);
    }
}
