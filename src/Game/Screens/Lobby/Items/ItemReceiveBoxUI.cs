/*
 * Opens a window over the other screens that lists received contents. The Open overloads for items
 * turn them into package contents and end in the first overload, which activates the window and
 * hands the list to Apply. Apply places the list, fills its lines and sets the title, or shows a
 * text in its place when nothing was received.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>Where the items come from. This decides the window's title.</summary>
public enum ItemReceiveType { Mail, Stuff, Max }

/// <summary>Shows the items and cards that the player has just received.</summary>
[Authored("what was received")]
public sealed class ItemReceiveBoxUI : BoxUI
{
    /// <summary>The number of items in one line. A single line is centred, more lines start at the top.</summary>
    const int OneLine = 5;

    [Authored] BoxFrameUI? frameUI = null;
    [Authored] UnitScrollRectUI uiScrollRect = null!;
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_NoItem = null;
    [Authored] Label? label_OKBtn = null;

    public static ItemReceiveBoxUI? Open(List<PackageContentInfo> contents, ItemReceiveType type, bool isReceived)
    {
        var box = MainUI.ActiveUI<ItemReceiveBoxUI>(eUIRootType.Overlay, UI.ItemReceiveBoxUI, new UIResc("ItemUI", "ItemReceiveBoxUI"), 950);
        // If the window couldn't be activated, nothing is filled and the caller gets null, so
        // callers have to check the result.
        box?.Apply(contents, type, isReceived);
        return box;
    }

    public static ItemReceiveBoxUI? Open(ItemBase item) => Open([item]);
    /// <summary>
    /// An item without data becomes a line with the ID 0 instead of failing. The type Mail gives
    /// the window the title for rewards.
    /// </summary>
    public static ItemReceiveBoxUI? Open(List<ItemBase> items) => Open(items.ConvertAll(static item => Line(item.itemData?.TID ?? 0, item.itemCount)), ItemReceiveType.Mail, isReceived: false);
    public static ItemReceiveBoxUI? Open(List<ItemUnit> items) => Open(items.ConvertAll(static item => Line(item.itemTID, item.itemCount)), ItemReceiveType.Mail, isReceived: false);

    static PackageContentInfo Line(int item, int count) => new(PackageContentType.Item, item, count);

    public override void Init()
    {
        uiScrollRect.Init();
        UIUtil.SetText(label_NoItem, TextId.NothingWasReceived);
        UIUtil.SetText(label_OKBtn, TextId.ReceiveOK);
    }

    public void Apply(List<PackageContentInfo> contents, ItemReceiveType type, bool isReceived)
    {
        bool isAny = contents.Count > 0;
        // Both anchors and the pivot move to the same point, halfway across. Five contents put it
        // at a height of 0.5, six at 1.
        if (uiScrollRect.content is { } content)
            content.AnchorLow = content.AnchorHigh = content.Pivot = new(0.5f, contents.Count > OneLine ? 1 : 0.5f);
        MailContentUI.SetCells(uiScrollRect.content?.Object, contents);
        uiScrollRect.Show<MailContentUI>(contents.Count, (line, index) => line.Apply(contents[index], isReceived));
        // The list and its notice appear together, and the text for an empty result takes their
        // place, so the two are never switched on at once.
        UIUtil.SetActive(uiScrollRect, isAny);
        UIUtil.SetActive(label_Notice, isAny);
        UIUtil.SetActive(label_NoItem, !isAny);
        // Types other than Stuff share the title for rewards.
        frameUI?.SetTitle(type == ItemReceiveType.Stuff ? TextId.ItemsReceived : TextId.RewardsReceived);
        // Set on each Apply, so a text from SetNoticeLabel has to be set after Open or it is
        // overwritten here.
        UIUtil.SetText(label_Notice, TextId.ItemYouReceivedTheseItems);
    }

    /// <summary>Changes the text below the list, until the window is opened again.</summary>
    public void SetNoticeLabel(string text) => UIUtil.SetText(label_Notice, text);

    [Authored] public void OnClickOK() => OnClose();

    protected override UIEffectSound? closeSound => UIEffectSound.Ok;
}
