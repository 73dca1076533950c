using Ballclub.Combine;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The six places around the ball, into which cards are put to combine them. They are filled in order, without gaps.</summary>
public sealed class CardGroupUI
{
    [Authored("what an empty place shows")] public SceneObject[] array_NoPlayer = [];
    [Authored("takes the card back")] public SceneObject[] array_Close = [];
    [Authored("an upgrade opens the place")] public SceneObject[] array_Lock = [];
    [Authored] public SceneObject[] array_CardRoot = [];
    [Authored("to the next place; the last one leads to the first")] public SceneObject[] array_SynergyLine = [];
    [Authored] public Label[] arrayLabel_Lock = [];
    [Authored] public PlayerCombineFxUI uiCombineFX = null!;
    [Authored] public PlayerCombineFxUI uiCombineCriticalFX = null!;

    readonly PlayerBase?[] cards = new PlayerBase?[CombineRules.Places];

    /// <summary>The cards in these places, in order.</summary>
    public List<PlayerBase> Players => [.. cards.OfType<PlayerBase>()];

    public void Init(Action onEndFx)
    {
        foreach (var label in arrayLabel_Lock) UIUtil.SetText(label, TextId.OpenWithATeamUpgrade);
        uiCombineFX.onEndFx = uiCombineCriticalFX.onEndFx = onEndFx;
    }

    public void Clear() => Array.Clear(cards);

    /// <summary>Empties all places and locks those after the open ones.</summary>
    public void Apply(int open)
    {
        for (int i = 0; i < cards.Length; i++)
        {
            Set(i, null);
            UIUtil.SetActive(array_Lock[i], i >= open);
        }
        // An effect that was interrupted would start again when the window is shown.
        HideFx();
    }

    void Set(int place, PlayerBase? card)
    {
        cards[place] = card;
        UIUtil.SetActive(array_CardRoot[place], card != null);
        UIUtil.SetActive(array_Close[place], card != null);
        UIUtil.SetActive(array_NoPlayer[place], card == null);
        if (card == null) return;
        var shown = Card.CardObjects.LoadPlayerCard<PlayerCard>(array_CardRoot[place], card.cardKind);
        shown?.Apply(card);
        shown?.SetRaycast(false);
    }

    /// <summary>Puts the cards into the empty places.</summary>
    public void Refresh(List<PlayerBase> players)
    {
        int next = 0;
        for (int i = 0; i < cards.Length && next < players.Count; i++)
            if (cards[i] == null) Set(i, players[next++]);
    }

    public void Remove(int place)
    {
        cards[place] = null;
        var left = Players;
        for (int i = 0; i < cards.Length; i++) Set(i, i < left.Count ? left[i] : null);
    }

    /// <summary>Shows the cards again after their equipment was taken off.</summary>
    public void Adjust()
    {
        for (int i = 0; i < cards.Length; i++)
        {
            if (cards[i] is not { } card) continue;
            if (CardManager.Inst.FindCard(card.uniqueID) is not { } same) return;
            Set(i, same);
        }
    }

    /// <summary>Shows lines between the cards if all of them are of the same kind.</summary>
    public void SetActiveSynergyUI()
    {
        var placed = Players;
        bool isSame = placed.Count >= PlayerCombineBoxUI.commonSlotSize && PlayerCombineBoxUI.CheckCardKindConsistent(placed);
        for (int i = 0; i < cards.Length; i++) UIUtil.SetActive(array_SynergyLine[i], isSame && cards[i] != null && cards[(i + 1) % cards.Length] != null);
    }

    public void ShowFx(List<PackageContentInfo> contents, bool isCritical)
    {
        HideFx();
        var chosen = isCritical ? uiCombineCriticalFX : uiCombineFX;
        chosen.SetListInfo(contents);
        chosen.SetEmblems(cards);
        chosen.SetActive(true);
        AppSound.PlayUISound(UIEffectSound.PlayerCombine);
    }

    void HideFx()
    {
        UIUtil.SetActive(uiCombineFX, false);
        UIUtil.SetActive(uiCombineCriticalFX, false);
    }
}
