/*
 * Lists the players on the field so that one can be picked to go out. Apply fills either the
 * offence or the defence places from the change manager's mainPlayers and hands each place a
 * callback. A tap on a place runs that callback, which stores the index, tells the owner's
 * onSelectPlayer and hides the list. The owner has to show the list again and call Apply to refill
 * it.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The players who can be replaced: the fielders, or the batter and the runners.</summary>
[Authored("the players who could go")]
public sealed class GamePlayerChangeLineupUI : UIBase
{
    const int Title = TextId.Substitutions;

    [Authored] BoxFrameRC? frameUI = null;
    [Authored] SceneObject? go_OffenseGroup = null, go_DefenseGroup = null;
    [Authored("batter, then runners")] GamePlayerChangeOutItemUI[] item_Offense = [];
    [Authored("by their positions")] GamePlayerChangeOutItemUI[] item_Defense = [];

    public Action<PlayerChangeData?, int>? onSelectPlayer { get; set; }
    public int selectedIndex { get; private set; }

    public void Apply(MatchUI.ChangeCache cache)
    {
        frameUI?.SetTitle(Manage.Utility.GetString(Title));
        // Apply runs each time the list is opened, so the handler is added only if none is bound;
        // otherwise one tap would run it several times.
        if (frameUI != null && !frameUI.onClickClose!.IsBound) frameUI.onClickClose.Add(OnClickClose);
        UIUtil.SetActive(go_OffenseGroup, cache.isOffense);
        UIUtil.SetActive(go_DefenseGroup, !cache.isOffense);
        if (cache.changeMgr is not { mainPlayers: { } players } manager) return;
        var items = cache.isOffense ? item_Offense : item_Defense;
        for (int i = 0; i < players.Length && i < items.Length; i++)
        {
            items[i].onSelectPlayer = OnSelectPlayer;
            items[i].Apply(players[i], i, manager.IsChangedPlayer(players[i].cardTID));
        }
        // Has to come after the loop, because each place clears its own mark in Apply. The index
        // is kept from the last pick, so it may lie beyond the places of the group shown now.
        if (selectedIndex < items.Length) items[selectedIndex].SetSelect(true);
    }

    void OnSelectPlayer(PlayerChangeData? data, int index)
    {
        selectedIndex = index;
        if (data != null) onSelectPlayer?.Invoke(data, index);
        SetActive(false);
    }

    /// <summary>
    /// GamePlayerChangeUI keeps its own index of the outgoing player and sets both to 0 when the
    /// pause begins, so that the marked place matches the player shown.
    /// </summary>
    public void ResetSelectedIndex() => selectedIndex = 0;
    [Authored] public void OnClickClose() => SetActive(false);
}

/// <summary>A player who can be replaced.</summary>
[Authored("a player who could go")]
public sealed partial class GamePlayerChangeOutItemUI : UIBase
{
    const string Changed = "INGAME_C_POPUP_CHANGE", Selected = "INGAME_C_POPUP_SELECT";

    [Authored("around the mark")] SceneObject? go_Info = null;
    [Authored] SceneObject? go_CardGroup = null;
    [Authored("chosen, or changed already")] Vell.UI.UISpriteAtlas? img_Info = null;
    [Authored("what he plays")] Label? txtPlace = null;

    PlayerChangeData? changeData;
    int myIndex;

    public Action<PlayerChangeData?, int>? onSelectPlayer { get; set; }
    public int cardTID => changeData?.cardTID ?? 0;

    public void Apply(PlayerChangeData? data, int index, bool isChanged)
    {
        SetSelect(false);
        SetActive(data is { isValid: true });
        if (data is not { isValid: true }) return;
        (changeData, myIndex) = (data, index);
        // The image is set even while the mark is hidden, since OnClickItem only turns the mark on
        // and doesn't choose an image.
        UIUtil.SetSpritePatchImage(img_Info, SpriteAtlasType.GameMatch_New, isChanged ? Changed : Selected, isNativeSize: true);
        UIUtil.SetActive(go_Info, isChanged);
        // A pitcher keeps his own role: a reliever who replaces the starter is still a reliever.
        UIUtil.SetText(txtPlace, Manage.Utility.GetPositionNameENG(Manage.Utility.IsPitcher(data.position) ? data.player!.pitcherPos : data.position));
        // The handler is assigned, not added, so filling the place again doesn't stack handlers.
        if (ClubArt.ShowCard(go_CardGroup, data.player!.playerBase) is { } card) card.onClickCard = _ => OnClickItem();
    }

    public void SetSelect(bool on)
    {
        UIUtil.SetSpritePatchImage(img_Info, SpriteAtlasType.GameMatch_New, Selected, isNativeSize: true);
        UIUtil.SetActive(go_Info, on);
    }

    [Authored]
    public void OnClickItem()
    {
        if (onSelectPlayer == null) return;
        UIUtil.SetActive(go_Info, true);
        onSelectPlayer(changeData, myIndex);
    }
}
