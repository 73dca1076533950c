/*
 * Shows a card's enchantment and top level before and after the change, as a step in the queue of
 * popups. The queue calls Action, which opens and fills the box. Begin ties the box to its step,
 * so that closing it finishes the step and the next one can open.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The new enchantment of a card, as a step in the queue of popups.</summary>
public sealed class EffectPlayerEnchantInfo : EffectInfo
{
    /// <summary>
    /// Set these before the step is queued, as it may open at once and Apply copies them into the
    /// labels.
    /// </summary>
    public int prevEnchant, currEnchant, prevMaxLevel, currMaxLevel;

    public override EventActionType type => EventActionType.PlayerEnchant;
    public override void Action() => Show(EffectPlayerEnchantBoxUI.Open(this));
}

[Authored("tells that a card was enchanted")]
public sealed class EffectPlayerEnchantBoxUI : EffectBoxUI
{
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_PrevEnchant = null;
    [Authored] Label? label_CurrEnchant = null;
    [Authored] Label? label_PrevMaxLevel = null;
    [Authored] Label? label_CurrMaxLevel = null;

    public static EffectPlayerEnchantBoxUI? Open(EffectPlayerEnchantInfo info)
    {
        var box = MainUI.ActiveUI<EffectPlayerEnchantBoxUI>(eUIRootType.Overlay, UI.EffectPlayerEnchantBoxUI, new UIResc("PlayerDetailUI", "EffectPlayerEnchantBoxUI"), 930);
        box?.Apply(info);
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.EnchantComplete);
        UIUtil.SetText(label_Desc, TextId.TheCardsTopLevelHasRisen);
    }

    public void Apply(EffectPlayerEnchantInfo info)
    {
        // Also notes the opening time: with a closeTime of 0.6, OnClose does nothing during the
        // first 0.6 seconds.
        Begin(info);
        UIUtil.SetText(label_PrevEnchant, TextId.PlusN, info.prevEnchant);
        UIUtil.SetText(label_CurrEnchant, TextId.PlusN, info.currEnchant);
        UIUtil.SetText(label_PrevMaxLevel, TextId.LevelN, info.prevMaxLevel);
        UIUtil.SetText(label_CurrMaxLevel, TextId.LevelN, info.currMaxLevel);
    }
}
