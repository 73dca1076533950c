using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A small list that unfolds below its head. What the values mean, its owner knows.</summary>
[Authored("a filter that unfolds")]
public sealed class PlayerFilterUI : UIBase
{
    [Authored("the entries, folded away at first")] SceneObject itemGroup = null!;
    [Authored] Label label_Name = null!;
    [Authored] UISprite? sprite_Arrow = null;
    [Authored] PlayerFilterItemUI[] items = [];

    public Action<int>? onClickItem { get; set; }
    public Action? onUnfold { get; set; }

    public override void Init()
    {
        foreach (var item in items) item.onClickItem = OnClickItem;
    }

    /// <summary>Folds it and shows a choice; the entries are named by their values from 0 on.</summary>
    public void Apply(int nameID, int count, Func<int, int> nameOf)
    {
        SetName(nameID);
        Fold(true);
        for (int i = 0; i < items.Length; i++)
        {
            items[i].SetActive(i < count);
            if (i < count) items[i].Apply(i, nameOf(i));
        }
    }

    public void SetName(int nameID) => UIUtil.SetText(label_Name, nameID);

    void Fold(bool isFolded)
    {
        UIUtil.SetActive(itemGroup, !isFolded);
        UIUtil.SetUpsideDown(sprite_Arrow, !isFolded);
    }

    [Authored]
    public void OnClickGroup()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        Fold(itemGroup.Active);
        if (itemGroup.Active) onUnfold?.Invoke();
    }

    [Authored]
    public void OnClickClose()
    {
        if (itemGroup.Active) Fold(true);
    }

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
