using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>A gauge beside an element that is being held. It fills until the screen that opened it closes it.</summary>
[Authored("a gauge beside what is being held")]
public sealed class LongTouchUI : UIBase, ILate
{
    const int Depth = 980;
    /// <summary>Distance between the gauge and the edge of the element.</summary>
    const float Beside = 20;

    static Kept<LongTouchUI> main;

    [Authored("the gauge with all that belongs to it")] SceneObject rt_Parent = null!;
    [Authored("what fills")] Image image_Fill = null!;

    Vector3 mTouchedItemPos;
    float mFillAmount, mAniTime, mItemWidth, mItemHeight;
    bool mUpdate;

    public bool isPlay { get; private set; }

    /// <summary>The only instance, created when first needed.</summary>
    public static LongTouchUI? instance
    {
        get => main.Value ?? (instance = MainUI.ActiveUI<LongTouchUI>(eUIRootType.Overlay, UI.LongTouch, new UIResc("Common", "LongTouchUI"), Depth, true, true));
        set => main = value;
    }

    public override void Init()
    {
        base.Init();
        rt_Parent.Active = false;
    }

    /// <param name="touchedItemPos">Position of the element that is held, in pixels.</param>
    /// <param name="w">The element's width in units of the screen's design.</param>
    /// <param name="h">The element's height in units of the screen's design.</param>
    /// <param name="aniTime">Speed of the gauge: at 1 it is full after a second, at 2 after half a second.</param>
    /// <param name="delayTime">Seconds until the gauge appears.</param>
    public static void Active(Vector3 touchedItemPos, float w, float h, float aniTime, float delayTime)
    {
        Inactive();
        instance?.Begin(touchedItemPos, w, h, aniTime, delayTime);
    }

    public static void Inactive()
    {
        if (main.Value is not { } gauge) return;
        (gauge.mUpdate, gauge.isPlay) = (false, false);
        gauge.rt_Parent.Active = false;
        gauge.CancelAfter();
    }

    void Begin(Vector3 place, float w, float h, float aniTime, float delayTime)
    {
        (mTouchedItemPos, mItemWidth, mItemHeight, mAniTime, mFillAmount, isPlay) = (place, w, h, aniTime, 0, true);
        SetActive(true);
        RefreshColor();
        Refresh();
        this.After(delayTime, nameof(Action), Action);
    }

    /// <summary>Positions the gauge above the element, on the side towards the middle of the screen.</summary>
    public void Refresh()
    {
        Object.Position = mTouchedItemPos;
        float x = mItemWidth / 2 + Beside;
        rt_Parent.MakeRect().Position = new Vector2(mTouchedItemPos.X >= Screen.Size.X / 2 ? -x : x, mItemHeight / 2 + Beside);
    }

    public void RefreshColor()
    {
        foreach (var setter in Object.GetAllBelow<ColorSetter>()) setter.SetColor(ColorSetter.State.Normal);
    }

    public void Action()
    {
        mUpdate = true;
        rt_Parent.Active = true;
        image_Fill.Fill = mFillAmount;
    }

    void ILate.Late()
    {
        if (mUpdate) image_Fill.Fill = mFillAmount += Time.Delta * mAniTime;
    }
}
