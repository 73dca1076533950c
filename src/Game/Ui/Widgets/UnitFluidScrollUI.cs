/*
 * Builds a picker from a SetInfo and reports the option that is scrolled to the selected place.
 * Apply shows either the wheel or the column, fills it with items, and Reset then moves the snap
 * to the initial page. Later page changes arrive in OnWheelPage or OnColumnPage, which turn the
 * page into an index of lstScrollItem, call onChanged and let Refresh move the mark. Both layouts
 * share that list, so its order must match the order of the items on screen.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>
/// Lets the player choose one of several options by scrolling it to the selected place. More than four options form an
/// endless wheel; up to four form a column with the last option on top.
/// </summary>
[Authored("picks an option by scrolling")]
public sealed class UnitFluidScrollUI : UIBase
{
    /// <summary>Number of options between the upper edge of the wheel and the selected place.</summary>
    const int INFINITE_SELECT_OFFSET = 2;
    /// <summary>
    /// Each option appears twice in the wheel, so five options make ten items.
    /// </summary>
    const int INFINITE_MULTIPLY_COUNT = 2, LIMITED_MAX_ITEM_COUNT = 4;

    public sealed class InfinityScrollUI
    {
        [Authored("shown for the wheel")] public SceneObject scrollGroup = null!;
        [Authored] public UnitLoopScrollUI loopScrollUI = null!;
        public PageSnap scrollSnap => scrollGroup.GetBelow<PageSnap>()!;
    }

    public sealed class LimitScrollUI
    {
        [Authored("shown for the column")] public SceneObject scrollGroup = null!;
        [Authored] public UnitScrollRectUI scrollRectUI = null!;
        public PageSnap scrollSnap => scrollGroup.GetBelow<PageSnap>()!;
    }

    /// <summary>An option: a name, or a price with the icon of its currency.</summary>
    public sealed record DetailItem(string text, int UID, UnitFluidScrollItemUI.ItemType itemType = UnitFluidScrollItemUI.ItemType.Default, int moneyType = 0)
    {
        /// <summary>
        /// The option stays in the list and can be scrolled to, but it starts in the disabled
        /// state, which Refresh respects.
        /// </summary>
        public bool isDisable { get; init; }
    }

    public sealed class SetInfo
    {
        /// <summary>The option selected at first, counted from 1.</summary>
        public int defaultIndex;
        public bool isScrollBlock;
        public string headTitle = "";
        public List<DetailItem> lstDetailItem = [];
        /// <summary>
        /// Receives the item at the selected place, whose value is the option's UID. It is called
        /// for disabled options too, so check the item's state.
        /// </summary>
        public Action<UnitFluidScrollItemUI>? onChanged;
    }

    [Authored] Label? text_HeadTitle = null;
    [Authored("keeps fingers away")] SceneObject? frame_Blocking = null;
    [Authored] LimitScrollUI limitScrollUI = null!;
    [Authored] InfinityScrollUI infinityScrollUI = null!;

    /// <summary>
    /// Items in page order: for the wheel the options twice over, for the column the options from
    /// last to first.
    /// </summary>
    readonly List<UnitFluidScrollItemUI> lstScrollItem = [];
    UnitFluidScrollItemUI? prevItemUI;
    SetInfo setInfo = new();

    public UnitFluidScrollItemUI? selectedItemUI { get; private set; }
    /// <summary>
    /// Four options or fewer, also none, use the column; five use the wheel.
    /// </summary>
    public bool isInfinite => setInfo.lstDetailItem.Count > LIMITED_MAX_ITEM_COUNT;

    /// <summary>
    /// Turns the number counted from 1 into an index. 0 and 1 both mean the first option.
    /// </summary>
    int DefaultIndex => Math.Max(setInfo.defaultIndex - 1, 0);

    /// <summary>Returns the wheel's page at which this option is in the selected place.</summary>
    public static int PageOf(int index, int options) => (index + options - INFINITE_SELECT_OFFSET) % options;

    public override void Init() => lstScrollItem.Clear();

    public void Apply(SetInfo? setInfo)
    {
        if (setInfo == null) return;
        this.setInfo = setInfo;
        UIUtil.SetActive(frame_Blocking, setInfo.isScrollBlock);
        UIUtil.SetText(text_HeadTitle, setInfo.headTitle);
        infinityScrollUI.scrollGroup.Active = isInfinite;
        limitScrollUI.scrollGroup.Active = !isInfinite;
        lstScrollItem.Clear();
        selectedItemUI = null;
        if (isInfinite) MakeWheel(setInfo.lstDetailItem);
        else MakeColumn(setInfo.lstDetailItem);
        Reset();
    }

    void MakeWheel(List<DetailItem> options)
    {
        var wheel = infinityScrollUI.loopScrollUI;
        // Listeners are removed before the wheel is rebuilt and added afterwards, so changes
        // signalled during the rebuild don't reach OnWheelPage while lstScrollItem is still
        // incomplete.
        wheel.onChangingItem.RemoveAll();
        var items = wheel.Apply(options.Count * INFINITE_MULTIPLY_COUNT);
        // The remainder repeats the options: with five of them, items 0 and 5 both show option 0.
        for (int i = 0; i < items.Count; i++) Add((UnitFluidScrollItemUI)items[i]!, options[i % options.Count]);
        wheel.onChangingItem.Add(OnWheelPage);
    }

    void MakeColumn(List<DetailItem> options)
    {
        var column = limitScrollUI.scrollRectUI;
        column.RemoveAll();
        // Added backwards, so that page 0 holds the last option. Reset relies on this order.
        for (int i = options.Count - 1; i >= 0; i--) Add(column.AddItem<UnitFluidScrollItemUI>()!, options[i]);
        limitScrollUI.scrollSnap.Changed.RemoveAll();
        limitScrollUI.scrollSnap.Changed.Add(OnColumnPage);
    }

    void Add(UnitFluidScrollItemUI item, DetailItem option)
    {
        item.Apply(option.text, option.UID, option.itemType, option.moneyType, option.isDisable ? UnitFluidScrollItemUI.State.Disable : UnitFluidScrollItemUI.State.NonSelected);
        lstScrollItem.Add(item);
    }

    /// <summary>Selects the initial option again, without raising an event.</summary>
    public void Reset()
    {
        int count = setInfo.lstDetailItem.Count;
        if (count == 0) return;
        var snap = isInfinite ? infinityScrollUI.scrollSnap : limitScrollUI.scrollSnap;
        // For the first of five options the wheel starts at page (0 + 5 - 2) % 5 = 3. In a column
        // of three it starts at page 3 - 1 - 0 = 2, and a default beyond the end gives page 0.
        snap.StartPage = isInfinite ? PageOf(DefaultIndex, count) : Math.Max(count - 1 - DefaultIndex, 0);
        snap.ResetPage();
        // The wheel's page is its upper edge, so the selected item lies two further on: page 3
        // selects item 5, the second copy of option 0.
        Refresh(isInfinite ? snap.StartPage + INFINITE_SELECT_OFFSET : snap.StartPage);
    }

    void OnWheelPage(int index)
    {
        if (lstScrollItem.Count == 0) return;
        // Wraps around the end of the wheel: with ten items, page 9 selects item 1.
        int selected = (index + INFINITE_SELECT_OFFSET) % lstScrollItem.Count;
        Refresh(selected);
        setInfo.onChanged?.Invoke(lstScrollItem[selected]);
    }

    void OnColumnPage(int page)
    {
        // As unsigned numbers, negative pages become huge, so one comparison rejects both ends of
        // the range.
        if ((uint)page >= (uint)lstScrollItem.Count) return;
        // Listeners run before the mark moves, so selectedItemUI is still the former option while
        // they do.
        setInfo.onChanged?.Invoke(lstScrollItem[page]);
        Refresh(page);
    }

    /// <summary>Marks the option as selected. An option that can't be chosen isn't marked, except as the first one.</summary>
    public void Refresh(int index)
    {
        if ((uint)index >= (uint)lstScrollItem.Count) return;
        var item = lstScrollItem[index];
        // The old mark goes first, so that selecting the same item again leaves it marked.
        if (prevItemUI is { state: not UnitFluidScrollItemUI.State.Disable }) prevItemUI.Show(UnitFluidScrollItemUI.State.NonSelected);
        if (prevItemUI == null || item.state != UnitFluidScrollItemUI.State.Disable) item.Show(UnitFluidScrollItemUI.State.Selected);
        // Set even if the item wasn't marked, so selectedItemUI can be a disabled option.
        prevItemUI = selectedItemUI = item;
    }
}

/// <summary>One option of the picker.</summary>
[Authored("an option of a picker")]
public sealed class UnitFluidScrollItemUI : UnitLoopScrollItem
{
    public enum ItemType { Default, Cost }
    public enum State { NonSelected, Selected, Disable }

    [Authored] Label text_DefaultName = null!;
    [Authored] Label? text_Cost = null;
    [Authored] Image? image_Cost = null;
    [Authored("shown for a name")] SceneObject group_Default = null!;
    [Authored("shown for a price")] SceneObject? group_Cost = null;

    /// <summary>
    /// Decides which label is written, read and coloured, so Apply sets it before it touches any of
    /// them.
    /// </summary>
    ItemType itemType;

    /// <summary>The option's number.</summary>
    public int value { get; private set; }
    public State state { get; private set; }
    public int moneyType { get; private set; }
    public string NameText => (itemType == ItemType.Cost ? text_Cost : text_DefaultName)?.Text ?? "";

    public void Apply(string text, int uid, ItemType itemType, int moneyType, State state)
    {
        (value, this.itemType, this.moneyType) = (uid, itemType, moneyType);
        UIUtil.SetActive(group_Cost, itemType == ItemType.Cost);
        group_Default.Active = itemType == ItemType.Default;
        UIUtil.SetText(itemType == ItemType.Cost ? text_Cost : text_DefaultName, text);
        if (itemType == ItemType.Cost) UIUtil.SetMoneyIcon(image_Cost, Manage.Utility.ConvertMoneyType(moneyType), isNativeSize: true, isCost: true);
        Show(state);
    }

    /// <summary>Shows another option's name and number, in the colours of this one.</summary>
    public void Apply(UnitFluidScrollItemUI other)
    {
        value = other.value;
        // NameText reads whichever label the other item uses, so a price can appear here as a
        // plain name.
        UIUtil.SetText(text_DefaultName, other.NameText);
        ApplyColor();
    }

    /// <summary>
    /// Only records the state. The colours follow at the next ApplyColor; Show does both.
    /// </summary>
    public void SetState(State state) => this.state = state;

    internal void Show(State state)
    {
        SetState(state);
        ApplyColor();
    }

    public void ApplyColor()
    {
        var colours = state switch
        {
            State.NonSelected => ColorSetter.State.Custom0,
            State.Selected => ColorSetter.State.Custom1,
            State.Disable => ColorSetter.State.Custom2,
            _ => ColorSetter.State.Normal,
        };
        ColorSetterUtil.SetColorSetter(itemType == ItemType.Cost ? text_Cost : text_DefaultName, colours);
        if (itemType == ItemType.Cost) ColorSetterUtil.SetColorSetter(image_Cost, colours);
    }
}
