/*
 * Shows one locker opened up, with an item for each buff of its group. Apply removes the previous
 * items, lays the locker over the tapped one, then copies a layout made for the number of buffs
 * and fills its items. A tap on an item selects it and goes to the callback for its state, which
 * the owner provides. Close removes the items and leaves the hiding to the owner through onClose.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.TeamBuff;

namespace Ballclub;

/// <summary>
/// A group of buffs, drawn as an open locker in place of the closed one. It lists all buffs that can be reached so far.
/// </summary>
[Authored("an open locker")]
public sealed class TeamBuffSelectGroupUI : UIBase
{
    /// <summary>
    /// The sizes of group that get a layout. Outside them, the locker opens without items.
    /// </summary>
    const int Fewest = 2, Most = 5;

    [Authored("is moved over the closed locker")] SceneObject goRoot = null!;
    [Authored("the locker once more; a tap on it closes it")] TeamBuffGroupUI uiGroup = null!;
    [Authored("takes the buffs")] SceneObject go_Item = null!;

    /// <summary>
    /// The copied layouts, which this class has to destroy. The items in lstItem are parts of them
    /// and go with them.
    /// </summary>
    readonly List<SceneObject> lstObj = [];
    readonly List<TeamBuffItemUI> lstItem = [];
    List<TeamBuffInfo> lstInfo = [];

    public Action<List<TeamBuffInfo>, TeamBuffInfo>? onClickDevelopBuff { get; set; }
    public Action<TeamBuffInfo>? onClickCompleteBuff { get; set; }
    public Action<TeamBuffInfo>? onClickProgressBuff { get; set; }
    public Action? onRefresh { get; set; }
    public Action? onClose { get; set; }

    public TeamBuffItemUI? getList(int index) => lstItem.ElementAtOrDefault(index);

    public override void Init()
    {
        // These two callbacks are copied now, so the owner has to set them before it calls Init. A
        // later change would not reach the inner locker.
        uiGroup.onRefresh = onRefresh;
        uiGroup.onClickClose = onClose;
        uiGroup.Init();
        SetActive(false);
    }

    public override void Clear() => Reset();

    public void Reset()
    {
        foreach (var made in lstObj) made.Destroy();
        lstObj.Clear();
        lstItem.Clear();
    }

    public void Apply(Rect place, Vector3 scale, TermsInfo terms, List<TeamBuffInfo> infos, bool isOpen)
    {
        // Has to come first: SetItemGroup does nothing while old items are left, so the new buffs
        // would land in the old layout.
        Reset();
        lstInfo = infos;
        // The scale is set before KeepOnScreen, which needs it to work out the real width.
        goRoot.LocalScale = scale;
        goRoot.Position = place.Object.Position;
        KeepOnScreen();
        // The type goes first, because Apply uses it to make the name.
        uiGroup.SetGroupType(terms.groupType);
        uiGroup.Apply(terms, infos, isOpen);
        SetItemGroup();
        SetItemInfo();
    }

    /// <summary>Moves the open locker so that it fits on the screen. It is wider than the closed one, which may be at the edge.</summary>
    void KeepOnScreen()
    {
        var area = rectTransform;
        var root = goRoot.MakeRect();
        // Keeps half a locker's width free on both sides. For an area from -960 to 960 and a width
        // of 800 at scale 1.5, half is 600 and x may go from -360 to 360, so 700 becomes 360. If
        // the locker is wider than the area, low exceeds high and it stays where it is, as Clamp
        // would throw.
        float half = root.Width * goRoot.LocalScale.X / 2, low = area.Low.X + half, high = area.High.X - half, x = goRoot.LocalPosition.X;
        if (low < high) goRoot.LocalPosition = goRoot.LocalPosition with { X = Math.Clamp(x, low, high) };
    }

    void SetItemGroup()
    {
        if (lstItem.Count > 0 || lstInfo.Count is < Fewest or > Most) return;
        // The name ends in the count with two digits, so 3 buffs load "TeamBuffItemGroup_03". If
        // the asset can't be loaded, there are no items.
        if (AssetLoader.LoadAsset<SceneObject>("UI/TeamBuff", $"TeamBuffItemGroup_{lstInfo.Count:D2}")?.Copy(go_Item) is not { } made) return;
        lstObj.Add(made);
        made.Active = true;
        foreach (var item in made.GetAllBelow<TeamBuffItemUI>())
        {
            item.onClickBuff = OnClickBuff;
            // lstInfo is read at the tap, so the group passed on is the one shown at that time.
            item.onClickDevelopBuff = info => onClickDevelopBuff?.Invoke(lstInfo, info);
            item.onClickCompleteBuff = info => onClickCompleteBuff?.Invoke(info);
            item.onClickProgressBuff = info => onClickProgressBuff?.Invoke(info);
            lstItem.Add(item);
        }
    }

    void SetItemInfo()
    {
        // The layout may hold another number of items than there are buffs; the shorter of the two
        // sets the limit.
        for (int i = 0; i < Math.Min(lstItem.Count, lstInfo.Count); i++) lstItem[i].Apply(lstInfo[i]);
    }

    void OnClickBuff(int buffTID)
    {
        // One pass sets the new highlight and clears the old one.
        foreach (var item in lstItem) item.SetSelect(item.buffTID == buffTID);
    }

    [Authored]
    public void Close()
    {
        Reset();
        onClose?.Invoke();
    }
}

/// <summary>A buff in the open locker, with its progress. If it can't be reached yet, the place is empty.</summary>
[Authored("a team buff to develop")]
public sealed class TeamBuffItemUI : UIBase
{
    [Authored("it counts, or will soon")] SceneObject? activeGroup = null;
    [Authored] SceneObject? completeMark = null;
    [Authored] Unit.UnitBuffUI? uiBuff = null;
    [Authored("it can be developed")] SceneObject? possibleGroup = null;
    [Authored] SceneObject? progressGroup = null;
    [Authored] SceneObject? selectGroup = null;

    TeamBuffInfo? info;

    public Action<TeamBuffInfo>? onClickDevelopBuff { get; set; }
    public Action<TeamBuffInfo>? onClickCompleteBuff { get; set; }
    public Action<TeamBuffInfo>? onClickProgressBuff { get; set; }
    public Action<int>? onClickBuff { get; set; }

    public int buffTID => info?.buffTID ?? 0;

    public override void Clear() => info = null;

    public void Apply(TeamBuffInfo info)
    {
        this.info = info;
        // A buff in the state None hides its whole item, but the item keeps its place in the list,
        // so the indexes still match the group.
        SetActive(info.state != BuffState.None);
        UIUtil.SetActive(activeGroup, info.state is BuffState.Progress or BuffState.Complete);
        UIUtil.SetActive(completeMark, info.state == BuffState.Complete);
        UIUtil.SetActive(possibleGroup, info.state == BuffState.Possible);
        UIUtil.SetActive(progressGroup, info.state == BuffState.Progress);
        SetSelect(false);
        uiBuff?.Apply(info);
    }

    public void SetSelect(bool value) => UIUtil.SetActive(selectGroup, value);

    [Authored]
    public void OnClickBuff()
    {
        // Stops for a missing buff as well as for the state None, since the pattern fails on null.
        // Past this line info is not null.
        if (info is not { state: not BuffState.None }) return;
        AppSound.PlayUISound(UIEffectSound.Select);
        // The highlight moves first; the callback for the state may then open a box.
        onClickBuff?.Invoke(info.buffTID);
        switch (info.state)
        {
            case BuffState.Complete: onClickCompleteBuff?.Invoke(info); break;
            case BuffState.Progress: onClickProgressBuff?.Invoke(info); break;
            case BuffState.Possible: onClickDevelopBuff?.Invoke(info); break;
        }
    }
}
