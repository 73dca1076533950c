/*
 * Builds a wall of lockers for each card kind of a club, and opens one locker at a time over them.
 * Apply closes the open locker and rebuilds the walls from the list; a tap on a locker comes back
 * through OnClickGroup, which fills the open locker from the same list. The other taps and the
 * refreshes are only passed on to the owner. Zooming is off while a locker is open.
 */
using Ballclub.Platform.Base;
using Ballclub.TeamBuff;

namespace Ballclub;

/// <summary>
/// All buffs of a club, with a wall of lockers for each card kind. The player can move and zoom the view. An open locker
/// covers the walls.
/// </summary>
[Authored("the walls of lockers")]
public sealed class TeamBuffTreeUI : UIBase
{
    [Authored("holds the walls, and grows with the zoom")] SceneObject go_CardKind = null!;
    [Authored("the opened locker")] TeamBuffSelectGroupUI uiSelectGroup = null!;
    [Authored] UIZoomInOut? uiZoom = null;

    /// <summary>
    /// The walls in the order in which they were added, for access by index.
    /// </summary>
    readonly List<TeamBuffCardKindUI> lstCardKind = [];
    GameObjectPool goPool = null!;
    TeamBuffInfoList? infoList;

    public Action<List<TeamBuffInfo>, TeamBuffInfo>? onClickDevelopBuff { get; set; }
    public Action<TeamBuffInfo>? onClickCompleteBuff { get; set; }
    public Action<TeamBuffInfo>? onClickProgressBuff { get; set; }
    public Action<TeamBuffInfo>? onClickFinishDevelopBuff { get; set; }
    public Action? onRefresh { get; set; }

    public int teamID => infoList?.teamID ?? 0;
    public TeamBuffCardKindUI? getBuffCardKindUI(int index) => lstCardKind.ElementAtOrDefault(index);
    public TeamBuffSelectGroupUI getBuffSelectGroupUI => uiSelectGroup;

    public override void Init()
    {
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("TeamBuff", "TeamBuffCardKindUI").GetObject(), 5, 5);
        // These lambdas look up the owner's callback at the tap, so the owner may set it after
        // Init. The select group itself copies onRefresh and onClose in its Init, which is why
        // Init is called last.
        uiSelectGroup.onClickDevelopBuff = (group, info) => onClickDevelopBuff?.Invoke(group, info);
        uiSelectGroup.onClickCompleteBuff = info => onClickCompleteBuff?.Invoke(info);
        uiSelectGroup.onClickProgressBuff = info => onClickProgressBuff?.Invoke(info);
        uiSelectGroup.onRefresh = OnRefresh;
        uiSelectGroup.onClose = () => ActiveSelectGroup(false);
        uiSelectGroup.Init();
    }

    public override void Clear() => uiSelectGroup.Clear();

    public void Apply(TeamBuffInfoList? infoList)
    {
        this.infoList = infoList;
        // The open locker shows buffs of the old list, so it closes before the walls change.
        ActiveSelectGroup(false);
        SetCardKind(infoList);
    }

    void SetCardKind(TeamBuffInfoList? infoList)
    {
        // With null, the walls are not rebuilt, and taps on lockers are ignored as infoList is
        // null too.
        if (infoList == null) return;
        // Takes the walls of the last call away, or the new ones would be added next to them.
        goPool.Remove(go_CardKind);
        lstCardKind.Clear();
        foreach (var panel in infoList.lstSortData)
        {
            if (goPool.AddChild<TeamBuffCardKindUI>(go_CardKind) is not { } wall) continue;
            wall.onClickGroup = OnClickGroup;
            wall.onClickFinishDevelop = info => onClickFinishDevelopBuff?.Invoke(info);
            wall.onRefresh = OnRefresh;
            wall.Init();
            wall.Apply(panel, infoList);
            lstCardKind.Add(wall);
        }
    }

    void OnRefresh() => onRefresh?.Invoke();

    /// <summary>Shows or hides the open locker. While it is visible, the view can't be moved.</summary>
    public void ActiveSelectGroup(bool value)
    {
        uiSelectGroup.SetActive(value);
        ActiveZoomUI(!value);
    }

    /// <summary>
    /// Does nothing in a tree without a zoom.
    /// </summary>
    public void ActiveZoomUI(bool value) => uiZoom?.SetIsZoom(value);

    void OnClickGroup(Rect rect, TermsInfo terms)
    {
        if (infoList == null) return;
        ActiveSelectGroup(true);
        // Passes the zoom of the walls on, so that the open locker has the same scale as the one
        // it covers. The last argument tells whether the card kind is open; if it isn't, the
        // locker is grey and ignores taps.
        uiSelectGroup.Apply(rect, go_CardKind.LocalScale, terms, infoList.GetSearchList(terms), infoList.lstOpenCardKind.Contains(terms.cardKind));
    }
}
