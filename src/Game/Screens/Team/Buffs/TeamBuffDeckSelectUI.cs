/*
 * Shows a button for each club in the list it is given, with its state and a mark on the selected
 * one. Apply takes the list and rebuilds the buttons from a pool; SetSelect then marks one, so it
 * has to be called again after each Apply. A press goes from the button through onClickItem to the
 * owner, which decides what to show.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Buttons for the buffs of the other clubs.</summary>
[Authored("the way to another club's buffs")]
public sealed partial class TeamBuffDeckSelectUI : UIBase
{
    [Authored("takes the clubs")] SceneObject go_Item = null!;

    readonly List<TeamBuffDeckSelectItemUI> lstItem = [];
    List<TeamDeckInfo> lstInfo = [];
    GameObjectPool goPool = null!;

    public Action<int>? onClickItem { get; set; }

    public override void Init() => goPool = GameObjectPool.MakeComponent(Object, new UIResc("TeamBuff", "TeamBuffDeckSelectItemUI").GetObject(), 10, 5);

    public void Apply(List<TeamDeckInfo> decks)
    {
        lstInfo = decks;
        SetItem();
    }

    void SetItem()
    {
        // Old buttons go back to the pool before the list is filled again, so GetItem and
        // SetSelect don't find outdated ones.
        goPool.Remove(go_Item);
        lstItem.Clear();
        foreach (var deck in lstInfo)
        {
            // A club for which the pool gives no button is left out.
            if (goPool.AddChild<TeamBuffDeckSelectItemUI>(go_Item) is not { } item) continue;
            item.onClickItem = club => onClickItem?.Invoke(club);
            item.Init();
            item.Apply(deck);
            lstItem.Add(item);
        }
    }

    /// <summary>
    /// Gives null if the club has no button.
    /// </summary>
    public TeamBuffDeckSelectItemUI? GetItem(int teamGroupTID) => lstItem.Find(item => item.teamID == teamGroupTID);

    public void SetSelect(int teamGroupTID)
    {
        // Goes through all buttons, so the mark is also taken from the one selected before.
        foreach (var item in lstItem) item.SetSelect(item.teamID == teamGroupTID);
    }
}

[Authored("a club whose buffs can be looked at")]
public sealed class TeamBuffDeckSelectItemUI : UIBase
{
    [Authored] UISpriteAtlas? sprite_TeamBG = null;
    [Authored] SceneObject? progressGroup = null;
    [Authored] Label? txtProgress = null;
    [Authored] SceneObject? finishGroup = null;
    [Authored] Label? txtFinish = null;
    [Authored] SceneObject? selectGroup = null;
    [Authored] SceneObject? nonSelectGroup = null;
    [Authored] SceneObject? lockGroup = null;

    TeamDeckInfo? info;

    public Action<int>? onClickItem { get; set; }
    public int teamID => info?.teamGroupTID ?? 0;

    public override void Init()
    {
        UIUtil.SetText(txtProgress, TextId.Developing);
        UIUtil.SetText(txtFinish, TextId.BuffReady);
    }

    public void Apply(TeamDeckInfo deck)
    {
        info = deck;
        // Needs info from the line above, since teamID is 0 without it.
        if (TeamGroupTBL.GetData(teamID) is { } club) UIUtil.SetSpritePatchImage(sprite_TeamBG, SpriteAtlasType.TeamBuff, club.smallImgName);
        bool isPossible = deck.state == DeckState.Possible;
        UIUtil.SetActive(lockGroup, !isPossible);
        sprite_TeamBG?.SetClosed(!isPossible);
        // Both notes need isProgress: with isFinish the buff is shown as ready, without it as
        // developing. If isProgress is false, neither appears, whatever isFinish says.
        UIUtil.SetActive(finishGroup, deck is { isProgress: true, isFinish: true });
        UIUtil.SetActive(progressGroup, deck is { isProgress: true, isFinish: false });
    }

    public void SetSelect(bool value)
    {
        UIUtil.SetActive(selectGroup, value);
        UIUtil.SetActive(nonSelectGroup, !value);
    }

    [Authored]
    public void OnClickItem()
    {
        // A locked club ignores the press without a sound, and so does a button that has no club
        // yet, as null isn't Possible either.
        if (info?.state != DeckState.Possible) return;
        AppSound.PlayUISound(UIEffectSound.Select);
        onClickItem?.Invoke(teamID);
    }
}
