/*
 * Fills the front of a card through its UnitPlayerUI and adds what depends on the screen: the
 * lock, the marks for choosing and the button. Apply sets the lock from the player and turns the
 * button's tween off, so a screen that wants the tween has to call SetUseTween after each Apply.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

[Authored("the front of a card")]
public sealed partial class PlayerCard : PlayerCardUI, ICardFace
{
    const int Locked = ColourId.Sky, Plain = ColourId.Plain;

    [Authored] UnitPlayerUI? playerBaseUI = null;
    [Authored("the owner keeps it from being used up")] UISpriteAtlas? sprite_Lock = null;
    [Authored("round a card that is chosen, or that one may choose")] UISpriteAtlas? sprite_SelectEffect = null;
    [Authored("over a card that can be tapped now")] UISpriteAtlas? sprite_ButtonEffect = null;
    [Authored("takes the touches")] Image? img_Raycast = null;
    [Authored] UIButton? button_Card = null;

    public static string GetTemplateName(int cardKind) => PlayerDefineKindTBL.GetCardPrefabName(cardKind);

    public override void Apply(PlayerBase? pBase)
    {
        base.Apply(pBase);
        if (pBase == null) return;
        playerBaseUI?.Apply(pBase);
        SetLock(pBase.isLock);
        SetUseTween(false);
    }

    public void SetLock(bool isLock)
    {
        SetActiveLock(isLock);
        UIUtil.SetColor(sprite_Lock, isLock ? Locked : Plain);
    }

    /// <summary>
    /// Leaves the colour alone; SetLock sets both, so the colour is still that of the last SetLock.
    /// </summary>
    public void SetActiveLock(bool isActive) => UIUtil.SetActive(sprite_Lock, isActive);

    public void SetUseTween(bool isUse)
    {
        if (button_Card != null) button_Card.mUseTween = isUse;
    }

    public override void SetSelected(bool isActive, Card.SelectType type)
    {
        // A template without both effects ignores the whole call, so its button keeps its state
        // too.
        if (sprite_SelectEffect == null || sprite_ButtonEffect == null) return;
        // When active, None shows the button effect, Select the frame in state 0 and Enable the
        // frame in state 1. The button works for None and Enable only; when inactive, both effects
        // are hidden and it is disabled.
        UIUtil.SetActive(sprite_SelectEffect, isActive && type != Card.SelectType.None);
        UIUtil.SetActive(sprite_ButtonEffect, isActive && type == Card.SelectType.None);
        UIUtil.SetButtonEnabled(button_Card, isActive && type != Card.SelectType.Select);
        if (isActive && type != Card.SelectType.None) sprite_SelectEffect.UpdateState(type == Card.SelectType.Select ? 0 : 1, applyChild: false);
    }

    public override void SetRaycast(bool isRaycast) => TakeTouches(img_Raycast, isRaycast);

    public override void SetAddRating(bool bActive, int rating, int stringID) => playerBaseUI?.SetAddRating(bActive, rating, stringID);

    [Authored]
    public void OnClickCard() => onClickCard?.Invoke(playerBase);
}
