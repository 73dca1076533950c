using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// A drop-down list for a filter. It closes when the player touches anything else. The screen that uses it knows what the
/// values mean.
/// </summary>
[Authored("a filter that unfolds")]
public sealed class PlayerFilterUI : UIBase, IFrame
{
    [Authored("the entries, folded away at first")] SceneObject itemGroup = null!;
    [Authored] Label label_Name = null!;
    [Authored] UISprite? sprite_Arrow = null;
    [Authored("more are made when they are needed")] List<PlayerFilterItemUI> items = [];

    static Kept<PlayerFilterUI> open;

    public Action<int>? onClickItem { get; set; }

    public override void Init()
    {
        foreach (var item in items) item.onClickItem = OnClickItem;
    }

    /// <summary>
    /// Closes the list and shows a selection. Entries are the numbers from 0 on, and <paramref name="nameOf"/> returns
    /// their texts.
    /// </summary>
    public void Apply(int nameID, int count, Func<int, int> nameOf)
    {
        SetName(nameID);
        Fold(true);
        while (items.Count > 0 && items.Count < count)
        {
            var more = items[0].Object.Copy(items[0].Object.Parent).Get<PlayerFilterItemUI>()!;
            more.onClickItem = OnClickItem;
            items.Add(more);
        }
        for (int i = 0; i < items.Count; i++)
        {
            items[i].SetActive(i < count);
            if (i < count) items[i].Apply(i, nameOf(i));
        }
    }

    public void SetName(int nameID) => UIUtil.SetText(label_Name, nameID);

    void Fold(bool isFolded)
    {
        if (!isFolded) open = this;
        UIUtil.SetActive(itemGroup, !isFolded);
        UIUtil.SetUpsideDown(sprite_Arrow, !isFolded);
    }

    /// <summary>The back key closes an open list, but not the screen below. Returns true if there was one.</summary>
    public static bool Back()
    {
        if (open.Value is not { isActiveInHierarchy: true, itemGroup.Active: true } list) return false;
        list.Fold(true);
        return true;
    }

    [Authored]
    public void OnClickGroup()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        Fold(itemGroup.Active);
    }

    void IFrame.Frame()
    {
        if (itemGroup.Active && Touches.All is [{ Phase: TouchPhase.Began }, ..] && Pointers.Of(World).All is [{ Over: var touched }, ..] && touched?.IsBelow(Object) != true) Fold(true);
    }

    /// <summary>The list closes together with its screen.</summary>
    protected override void OnDisabled() => Fold(true);

    void OnClickItem(int value, int nameID)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        SetName(nameID);
        Fold(true);
        onClickItem?.Invoke(value);
    }
}

[Authored("an entry of a filter")]
public sealed class PlayerFilterItemUI : UIBase
{
    [Authored] Label label_Name = null!;

    int type, nameID;

    public Action<int, int>? onClickItem { get; set; }

    public void Apply(int type, int nameID)
    {
        (this.type, this.nameID) = (type, nameID);
        UIUtil.SetText(label_Name, nameID);
    }

    [Authored]
    public void OnClickItem() => onClickItem?.Invoke(type, nameID);
}
