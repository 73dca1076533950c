/*
 * Gives a drop-down its shared look and keeps that look in step with the list. DropdownEx takes
 * its parts from a DropdownContent, loading the common one if the template names none, and swaps
 * two backgrounds as the list is made and removed. DropdownTemplate sets the arrow and height of
 * the open list, and DropdownItemBG marks a row according to its toggle.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>A drop-down list with the common look, so that a screen only has to position it.</summary>
[Authored("a drop-down with the common looks")]
public sealed class DropdownEx : DropDown
{
    [Authored("its parts; the common ones without it")] DropdownContent? mContent = null;

    bool isValid;
    SceneObject? mBG, mOpenBG, dropdownList;

    protected override void OnCreated()
    {
        // Comes before the base call, so that Template, Caption and ItemText are already set when
        // the base class starts.
        CreateContent();
        base.OnCreated();
    }

    public void CreateContent()
    {
        // Lets a screen call this early: the later call from OnCreated then does nothing.
        if (isValid) return;
        if (mContent == null)
        {
            // Children left from the template would otherwise be shown beside the loaded parts.
            UIUtil.DestroyChildren(Object);
            mContent = UIBase.MakeUI<DropdownContent>(Object, new UIResc("Common", "Base/DropdownContent"));
            // isValid stays false here, so a later call tries again.
            if (mContent == null) return;
        }
        (mBG, mOpenBG, Template, Caption, ItemText) = (mContent.BG, mContent.openBG, mContent.template, mContent.captionText, mContent.itemText);
        isValid = true;
        ShowBack(open: false);
    }

    void ShowBack(bool open)
    {
        UIUtil.SetActive(mBG, !open);
        UIUtil.SetActive(mOpenBG, open);
    }

    protected override SceneObject MakeList(SceneObject pattern)
    {
        ShowBack(open: true);
        return dropdownList = base.MakeList(pattern);
    }

    protected override void RemoveList(SceneObject open)
    {
        ShowBack(open: false);
        base.RemoveList(open);
        dropdownList = null;
    }

    public override void PointerClick(Pointer pointer)
    {
        base.PointerClick(pointer);
        // MakeList sets dropdownList if the base call opens the list. While none is open the field
        // is null and nothing happens.
        dropdownList?.GetBelow<UnitScrollArrowUI>()?.Init();
    }
}

/// <summary>The parts of a drop-down list.</summary>
[Authored("the parts of a drop-down")]
public sealed class DropdownContent : UIBase
{
    [Authored("behind it while it is closed")] public SceneObject BG = null!;
    [Authored("behind it while it is open")] public SceneObject openBG = null!;
    [Authored("the pattern of the list")] public SceneObject template = null!;
    [Authored("the present choice")] public Label captionText = null!;
    [Authored("the text of a row; its first one unless it is named")] public Label? itemText = null;
}

/// <summary>The open list. It is as high as its rows, but no higher than in its template.</summary>
[Authored("the open list of a drop-down")]
public sealed class DropdownTemplate : UIBase, ILate
{
    [Authored("shown while it lies above")] SceneObject? go_TopArrow = null;
    [Authored("shown while it lies below")] SceneObject? go_BotArrow = null;
    [Authored("holds the rows")] SceneObject go_Content = null!;

    bool bInit;

    /// <summary>
    /// Makes Late measure again each time the list is enabled, as the number of rows may have
    /// changed.
    /// </summary>
    protected override void OnEnabled() => bInit = false;

    void ILate.Late()
    {
        if (bInit) return;
        bInit = true;
        SetArrow(rectTransform.AnchorHigh.Y != 0);
        // The list's height minus that of the rows' parent is what the frame needs. With a list of
        // 300, a parent of 280 and rows of 120, the result is 120 + 300 - 280 = 140; rows of 500
        // would give 520, so the height stays at 300.
        rectTransform.Height = Math.Min(rectTransform.Height, go_Content.MakeRect().Height + rectTransform.Height - go_Content.Parent!.Rect!.Height);
    }

    public void SetArrow(bool isTop)
    {
        UIUtil.SetActive(go_TopArrow, isTop);
        UIUtil.SetActive(go_BotArrow, !isTop);
    }
}

/// <summary>A row of the list. The chosen one is marked.</summary>
[Authored("a row of a drop-down's list")]
public sealed class DropdownItemBG : Component
{
    [Authored("colours the text")] ColorSetter? textColor = null;
    [Authored("marks the chosen one")] Image? image_Line = null;

    /// <summary>
    /// Gives the row its look before any change of the toggle. A row without a toggle counts as not
    /// chosen.
    /// </summary>
    protected override void OnStart() => OnValueChanged(Object.Get<Toggle>() is { IsOn: true });

    [Authored]
    public void OnValueChanged(bool isOn)
    {
        var state = isOn ? ColorSetter.State.Custom1 : ColorSetter.State.Custom0;
        UIUtil.SetActive(image_Line, isOn);
        ColorSetterUtil.SetColorSetter(image_Line, state);
        textColor?.SetColor(state);
    }
}
